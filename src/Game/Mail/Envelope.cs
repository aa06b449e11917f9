/*
 * Works out what a letter shows from its sender, title, value and content. A single item lends its
 * icon and number, while no item or several give the parcel and 1. For a friend, title and value
 * name the contestant; otherwise they pick and fill the localized text.
 */
namespace Hemline;

public partial class Envelope
{
    const string Parcel = "banners/draw/parcel-1";

    CorrespondentTemplateData Sender => CorrespondentTemplate.Row(sender);

    /// Several things are wrapped into one parcel.
    string Icon => content is [var only] ? Items.IconPath(only.templateid) : Parcel;
    int Number => content is [var only] ? only.num : 1;

    bool IsFromFriend => sender == CorrespondentTemplateData.Friend;
    string From => IsFromFriend ? Contestants.NameOf(value, title) : Localization.GetText(Sender.NameIndex);
    string Title => !IsFromFriend ? Localization.GetText($"Letter.{title}") : content is [var first, ..] ? Items.NameOf(first.templateid) : "";
    string Words => IsFromFriend ? Texts.UI_Gift.NoNote : Localization.GetText($"Letter.{title}.Text").Replace("{0}", value, StringComparison.Ordinal);
}
