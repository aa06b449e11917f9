namespace Hemline;

public static class UI_Chapter
{
    public static readonly Event<Chapter> SelectChapterEvent = new("UI_Chapter.SelectChapterEvent");
}
