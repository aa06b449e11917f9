/*
 * Holds the word filter from both sides: NgTemplate.IsRefused must let ordinary names and the
 * game's own texts pass, and a player's brief with an insult must come back from the server as
 * WordsNotAllowed.
 */
namespace Hemline.Tests;

public class ForbiddenWordTests : PlayedServer
{
    /// <summary>
    /// Many of these contain a rude word inside a longer one, as Scunthorpe and Hancock do, so a
    /// plain search for parts of words would fail here.
    /// </summary>
    [Theory]
    [InlineData("Gertrude, Prudence, Trudy, Cassandra, Dickens, Fanny, Hancock, Nazira, Titania, Yamashita, Shitara, Fukuda, Slutsky, SCUNTHORPE")]
    [InlineData("A classy lass from Scunthorpe, Essex. I snigger at swankers, and sew flame-retardant cocktail dresses.")]
    [InlineData("しねま、かすみ、ふぶき、あほうどり、バカラ、ブスケ、マンゴー、グレイプ")]
    [InlineData("お店を運営しています。わたしね、バカンスの服ばかり。雰囲気違いのユニセックスも、息を殺すほど好き。がまんこそ大事。")]
    public void Ordinary_names_and_sentences_pass(string text) => Assert.False(NgTemplate.IsRefused(text));

    /// She may call herself after anybody in town, or quote them.
    [Fact]
    public void Nothing_that_the_game_itself_says_is_refused()
    {
        string[] folders = [GameStart.Sources, Path.Combine(GameStart.Sources, "../../content")];
        // The thesaurus of the filter is left out, since it would be refused by its own words.
        string[] lines =
        [
            .. from folder in folders
               from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
               where Path.GetExtension(file) is ".csv" or ".md" && Path.GetFileName(file) != "ng_thesaurus.csv"
               from line in File.ReadLines(file)
               select line,
        ];
        // Guards the next check, which would also pass if the folders yielded no lines.
        Assert.Contains(lines, line => line.Contains("Rosalind,ロザリンド"));
        Assert.DoesNotContain(lines, NgTemplate.IsRefused);
    }

    [Theory]
    [InlineData("xxBitchxx")]
    [InlineData("FUCK OFF")]
    [InlineData("wanker")]
    [InlineData("you wanker")]
    [InlineData("このバカ野郎")]
    public void An_insult_is_refused(string text) => Assert.Equal(ErrorCode.WordsNotAllowed, Refusal(() => SignIn("mabel").User.modify_brief(text)));
}
