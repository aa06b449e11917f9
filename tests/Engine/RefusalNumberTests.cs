/*
 * Runs the analyzer RefusalRules on a tiny compilation and checks what it says of error numbers.
 * Ask builds one file with a number that is taken, 1001, and one of a feature, and returns the
 * messages in the order of the code.
 */
using Hemline.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Hemline.Tests;

public class RefusalNumberTests
{
    [Fact]
    public async Task Two_features_that_ask_at_the_same_time_get_different_numbers()
    {
        // The code doesn't name its feature, so the "Mail" in the message comes from the path of
        // the file.
        var mail = await Ask("Mail", "First = 0, Second = 0");
        var shop = await Ask("Shop", "First = 0, Second = 1001");
        Assert.Matches("^0 says that all went well; the next number of Mail is [0-9]{6}$", mail[0]);
        Assert.Matches("^1001 is the number of NotEnough already; the next one of Shop is [0-9]{6}$", shop[1]);
        // Each message ends in its proposed number of six digits, and all four must differ, within
        // a feature as between two.
        Assert.Equal(4, mail.Concat(shop).Select(message => message[^6..]).Distinct().Count());
    }

    [Fact]
    public async Task Numbers_of_ones_own_are_right() => Assert.Empty(await Ask("Shop", "First = 1002, Second = 1003"));

    static async Task<string[]> Ask(string feature, string codes)
    {
        SyntaxTree[] files =
        [
            CSharpSyntaxTree.ParseText("public static partial class ErrorCode { public const int NotEnough = 1001; }", path: "Shared/Core/ErrorCodes.cs"),
            CSharpSyntaxTree.ParseText($"public static partial class ErrorCode {{ public const int {codes}; }}", path: $"Shared/{feature}/{feature}.cs"),
        ];
        var game = CSharpCompilation.Create("Shared", files, [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)]);
        // Analyzers promise no order, hence the sorting by place below.
        var errors = await game.WithAnalyzers([new RefusalRules()]).GetAnalyzerDiagnosticsAsync();
        return [.. errors.OrderBy(error => error.Location.SourceSpan.Start).Select(error => error.GetMessage())];
    }
}
