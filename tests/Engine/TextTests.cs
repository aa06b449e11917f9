/*
 * Checks how text becomes lines: which tags are read, how names written from the right are turned,
 * where lines break and how letters shrink to fit a place. The layout tests call Measure first,
 * which breaks the text for a given room, then read LinesOfText, or call SizeIn to fit the result
 * into a box. Expected breaks hold only with the Japanese font, so those tests skip themselves
 * without it.
 */
using Hemline.ContentBuilding;

namespace Hemline.Tests;

public class TextTests
{
    const string Type = "28/400";

    /// <summary>
    /// Same size and weight as Type. The test of players' names relies on the 28.
    /// </summary>
    static readonly LetterStyle plain = new(28, 400, null);

    /// <summary>
    /// A tag counts only if its value can be read too: with color=nobody both the opening and the
    /// closing tag stay as letters. A known tag that is never closed is still taken out.
    /// </summary>
    [Theory]
    [InlineData("<b>Silk</b> and <color=#9E3159>lace</color>", "Silk and lace")]
    [InlineData("3 < 4 and <i>so on</i>", "3 < 4 and <i>so on</i>")]
    [InlineData("<color=nobody>lace</color>", "<color=nobody>lace</color>")]
    [InlineData("<b>never closed", "never closed")]
    public void Only_known_tags_are_taken_out(string text, string letters) =>
        Assert.Equal(letters, new RichText().Read(text, plain, hasTags: true).Letters);

    [Fact]
    public void A_players_name_brings_no_tags_with_it()
    {
        // Only the name goes through Plain, while the b around it is real markup. So the name's
        // size tag must come out as letters, and no span may have a size other than 28.
        var text = new RichText().Read($"<b>{Localization.Plain("<size=900>Eve")}</b>", plain, hasTags: true);
        Assert.Equal("<size=900>Eve", text.Letters);
        Assert.DoesNotContain(text.Spans, span => span.Style.Size != 28);
    }

    /// Signs of the joined forms, from left to right as they are seen.
    [Theory]
    [InlineData("بيت", "\uFE96\uFEF4\uFE91")]
    [InlineData("دار", "\uFEAD\uFE8D\uFEA9")]
    [InlineData("שלום", "םולש")]
    public void Names_from_the_right_are_turned_and_joined(string name, string seen) => Assert.Equal(seen, FromTheRight.Turn(name));

    [Theory]
    [InlineData("仕立屋は型紙を二度たたみ、裾にチョークで印をつける。夕方の鐘が鳴るまで、だれにも急かされない（本当に？）。")]
    [InlineData("The tailor folds the pattern twice, chalks the hem, and lets nobody hurry her.")]
    public void Lines_fit_their_room_and_never_begin_with_what_clings(string text)
    {
        // Steps of 7 give 83 widths from 120 to 694, so that breaks fall at many different places
        // in the text.
        for (var room = 120f; room < 700; room += 7)
        {
            var lines = new TextLines();
            var size = lines.Measure(text, Type, room);
            Assert.True(size.Width <= room);
            // Closing marks and spaces may not begin a line, and an opening bracket may not end
            // one.
            Assert.All(lines.LinesOfText, line => Assert.DoesNotContain(line[0], "、。）？ "));
            Assert.All(lines.LinesOfText, line => Assert.NotEqual('（', line[^1]));
            // A break may swallow the space it falls on, so spaces are left out on both sides.
            // Every other letter must still be there, in order.
            Assert.Equal(text.Replace(" ", ""), string.Concat(lines.LinesOfText).Replace(" ", ""));
        }
    }

    /// Also where lines are made as long as one another.
    [Theory]
    [InlineData("裾は千枚、ドレスはまだ一着も。", 300, 0, "裾は千枚、", "ドレスはまだ一着も。")]
    [InlineData("月のチュールドレス", 215, 1, "月の", "チュールドレス")]
    [InlineData("綱に日のない方は、着せ手になれません。", 480, 0, "綱に日のない方は、", "着せ手になれません。")]
    [InlineData("仕立て部屋のぺたんこ靴", 215, 1, "仕立て部屋の", "ぺたんこ靴")]
    [InlineData("注釈は、お忘れください。", 230, 0, "注釈は、", "お忘れください。")]
    [InlineData("浅い川は昔を映すえ。のぞいてみよし。", 450, 0, "浅い川は昔を映すえ。", "のぞいてみよし。")]
    [InlineData("「最後の一個」で勝った人に。", 300, 0, "「最後の一個」で", "勝った人に。")]
    [InlineData("おわびの宛名「がちょう様」は、誤りでした。", 330, 0, "おわびの宛名", "「がちょう様」は、", "誤りでした。")]
    [InlineData("長い糸を買った方が、お得です。", 230, 0, "長い糸を", "買った方が、", "お得です。")]
    [InlineData("なくさなかった方のものです。", 300, 0, "なくさなかった", "方のものです。")]
    [InlineData("コンテスト「最後の一個」のあとで開きます。", 360, 1, "コンテスト", "「最後の一個」のあとで", "開きます。")]
    [InlineData("「最後の一個」", 150, 1, "「最後の", "一個」")]
    [InlineData("「幕」とおっしゃった。", 300, 0, "「幕」", "とおっしゃった。")]
    [InlineData("「縫江（ぬいえ）へようこそ」。", 300, 0, "「縫江（ぬいえ）", "へようこそ」。")]
    [InlineData("子ども用　掛け違えられています。", 330, 0, "子ども用", "掛け違えられています。")]
    [InlineData("よそゆき　今日です。", 145, 0, "よそゆき", "今日です。")]
    [InlineData("2027年1月21日〜2027年1月29日", 280, 0, "2027年1月21日〜", "2027年1月29日")]
    [InlineData("Which? One dress is an answer. Five are a laundry.", 600, 1, "Which? One dress is an answer.", "Five are a laundry.")]
    public void Lines_end_with_a_phrase(string text, float room, float leastLine, params string[] expected)
    {
        // Skips only texts with a letter beyond ÿ, so the English row is checked even without the
        // font.
        SkipWithoutFont(text);
        var lines = new TextLines();
        lines.Measure(text, Type, room, newLeastLine: leastLine);
        Assert.Equal(expected, lines.LinesOfText);
    }

    /// As on the card of a garment. What no size can save keeps its own.
    [Theory]
    [InlineData("黒のレースアップブーツ", 210, "黒の", "レースアップブーツ")]
    [InlineData("レースアップブーツ", 210, "レースアップブーツ")]
    [InlineData("レースアップブーツ", 140, "レースアッ", "プブーツ")]
    [InlineData("アンコールの椿", 180, "アンコールの椿")]
    public void Letters_become_smaller_before_a_word_is_split_or_a_letter_left_alone(string text, float width, params string[] expected)
    {
        SkipWithoutFont(text);
        var lines = new TextLines();
        lines.Measure(text, Type, width, newLeastLine: 1);
        // Measure breaks at size 28, and only SizeIn may shrink. Nine full-width letters need
        // about 252, so in 210 they get smaller and stay whole. In 140 the word is split after
        // five letters, which is 5 × 28.
        lines.SizeIn(new(width, 100));
        Assert.Equal(expected, lines.LinesOfText);
    }

    [Theory]
    [InlineData(float.PositiveInfinity, 200, 50)]
    [InlineData(200, 200, 80)]
    public void A_text_that_is_too_long_stays_in_its_place(float room, float width, float height)
    {
        var lines = new TextLines();
        lines.Measure("The tailor folds the pattern twice, chalks the hem, and lets nobody hurry her before the evening bell.", Type, room);
        var size = lines.SizeIn(new(width, height));
        // With endless room Measure leaves one long line, which SizeIn has to break anew. One unit
        // is allowed for rounding, and the ellipsis shows that the rest was cut off.
        Assert.True(size.Width <= width + 1 && size.Height <= height + 1);
        Assert.EndsWith("…", lines.LinesOfText.Last());
    }

    [Fact]
    public void The_caret_returns_to_where_it_was()
    {
        var lines = new TextLines();
        const string Text = "Rosalind ロザリンド";
        lines.Measure(Text, Type, float.PositiveInfinity);
        // Runs up to and including Text.Length, since the caret can also stand behind the last
        // letter. Latin and kana are mixed so that letters of different widths meet.
        for (var index = 0; index <= Text.Length; index++) Assert.Equal(index, lines.IndexAt(lines.XOf(index)));
    }

    /// In another font the same words need more room or less.
    static void SkipWithoutFont(string text) => Assert.SkipWhen(Lettering.Japanese == null && text.Any(letter => letter > 'ÿ'), "M PLUS 1 isn't installed");
}
