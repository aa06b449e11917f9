/*
 * Pins down the text forms that the Nuq library writes and reads: queries, paths, dates and the
 * JSON messages about dialogs, network and layout. The last test works on static properties of
 * Nuq.Nuq, so it first sends a good message and then shows that a broken one leaves those values
 * standing.
 */
using System.Text;
using System.Text.Json;
using Nuq;
using Nuq.Api;

namespace Hemline.Tests;

public sealed class PublisherWordsTests
{
    [Fact]
    public void Addresses_are_written_and_read_alike_everywhere()
    {
        // Normalising sorts by name, so a comes before b, and a space becomes %20 instead of a
        // plus.
        Assert.Equal("a=1%202&b=2", NetUtility.EncodeQuery([("b", "2"), ("a", "1 2")], normarize: true));
        // A name without "=" gets null, and so does z, whose part holds two of them.
        Assert.Equal([("x", "1"), ("y", null), ("z", null)], NetUtility.ParseQueryString("?x=1&y&z=a=b"));
        Assert.Empty(NetUtility.ParseQueryString("?"));
        // Null and empty parts leave no double slash; a slash inside a part is escaped, while @
        // and the comma stay.
        Assert.Equal("people/@me/a%2Fb,c", NetUtility.ToPath(["people", null, "@me", "", "a/b,c"]));
        Assert.Throws<ArgumentException>(() => NetUtility.ToPath(["people", "..", "@friends"]));
        Assert.Equal("?a", Encoding.ASCII.GetString(NetUtility.StringToAscii("針a")));
    }

    [Fact]
    public void Times_have_one_form_and_no_other()
    {
        var (plain, ofTexts, time) = (new NuqDateTimeConverter(), new NuqUserText.CustomDateTimeConverter(), new DateTime(2019, 4, 1, 12, 30, 0));
        Assert.Equal(("2019-04-01 12:30:00", "2019-04-01T12:30:00"), (plain.ConvertToInvariantString(time), ofTexts.ConvertToInvariantString(time)));
        Assert.Equal(time, ofTexts.ConvertFromInvariantString("2019-04-01T12:30:00"));
        Assert.Throws<FormatException>(() => plain.ConvertFromInvariantString("2019-04-01T12:30:00"));
        Assert.Throws<NotSupportedException>(() => plain.ConvertFrom(7));
    }

    [Theory]
    [InlineData("\"lace\"", "lace")]
    [InlineData("7", 7)]
    [InlineData("7.5", 7.5)]
    [InlineData("true", true)]
    [InlineData("null", null)]
    [InlineData("[1,\"a\"]", new[] { "1", "\"a\"" })]
    public void A_page_tells_what_came_of_it(string result, object? read)
    {
        // The result goes in as raw JSON. Elements of an array come back as their JSON text, so 1
        // becomes "1" and "a" keeps its quotes.
        var told = TaskEventArgs.Read(JsonElement.Parse($$"""{"classType":259,"eventType":260,"result":{{result}},"error":"declined"}"""));
        Assert.Equal((TaskEventClassType.PaymentDialog, TaskEventType.Error, "declined"), (told.ClassType, told.EventType, told.Error?.Message));
        Assert.Equal(read, told.Result);
    }

    [Fact]
    public void What_cant_be_read_changes_nothing()
    {
        Nuq.Nuq.ReceiveNetwork("""{"connected":true}""");
        Assert.Throws<KeyNotFoundException>(() => Nuq.Nuq.ReceiveNetwork("{}"));
        Assert.True(Nuq.Nuq.IsNetworkAvailable);

        Nuq.Nuq.ReceiveWidgetLayout("""{"left":10,"top":20,"right":110,"bottom":70}""");
        // The left edge is there and the others are missing: 0 must not replace the 10 before the
        // message fails.
        Assert.Throws<KeyNotFoundException>(() => Nuq.Nuq.ReceiveWidgetLayout("""{"left":0}"""));
        // Width and height are differences: 110 - 10 = 100 and 70 - 20 = 50.
        Assert.Equal((10, 20, 100, 50), (Nuq.Nuq.WidgetRect.Left, Nuq.Nuq.WidgetRect.Top, Nuq.Nuq.WidgetRect.Width, Nuq.Nuq.WidgetRect.Height));
    }
}
