namespace Hemline;

public partial class Portrait
{
    /// The opening of a frame, and a little more so that no gap shows.
    const float Opening = 0.76f;

    string? Frame => ItemTemplate.GetData(frame)?.ExtParam1;
    float Face => size * Opening;
}
