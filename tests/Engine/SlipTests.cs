/*
 * Compiles a tiny game in memory, with templates given as text, and checks which errors its build
 * reports and where. Build puts the template under test beside healthy files, runs
 * TemplateGenerator and TextGenerator over them, and returns the errors of the generators and the
 * compiler together, each once. The tests demand an empty list or a single error, so a slip that
 * brings further errors behind it fails as well. Places are compared by the mapped line, which
 * leads from generated code back to the template.
 */
using Hemline.Generators;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Hemline.Tests;

/// What the build says of a slip in a template: one thing, at its place. All else in the game compiles.
public class SlipTests
{
    /// <summary>
    /// A second window, without a slip, in each build: an error that comes from it or from the
    /// shared files shows up in the tests that expect none.
    /// </summary>
    const string Healthy = """
        <window layer="Popup" takes="int[] numbers, string? name = null">
          <list name="Numbers" each="int number in numbers"><Line title="Common.OK" count="{number}"/></list>
          <sample numbers="{[1, 2]}"/>
        </window>
        """;

    /// <summary>
    /// It becomes Line.xml. The first two parameters have to be given, the last may be left out, so
    /// a Line with nothing but a title lacks just count.
    /// </summary>
    const string Fragment = """<fragment takes="string title, int count, bool isLast = false"><text text="{title}"/></fragment>""";

    /// <summary>
    /// The runtime lists here the assemblies that the test process can load. Those of the game and
    /// its tests are left out, or their types would stand beside the ones of the same names that
    /// Build compiles.
    /// </summary>
    static readonly MetadataReference[] references =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(file => !Path.GetFileName(file).StartsWith("Game.", StringComparison.Ordinal) && !Path.GetFileName(file).StartsWith("Tests.", StringComparison.Ordinal))
            .Select(file => MetadataReference.CreateFromFile(file)),
    ];

    /// <summary>
    /// A null stands for a line that is right and brings no error. The names that are suggested
    /// come from the small files in Build, so a change there can change what is expected here.
    /// </summary>
    [Theory]
    [InlineData("""<text text="Common.OK"/>""", null)]
    [InlineData("""<list name="Things"><text/></list>""", """needs each="Type entry in entries" """)]
    [InlineData("""<list name="Things" each="int things"><text/></list>""", "like a foreach")]
    [InlineData("""<text at="left topp"/>""", "at can't be 'topp', did you mean 'top'?")]
    [InlineData("""<text grow="wide"/>""", "grow is a number, not 'wide'")]
    [InlineData("""<text heigth="400"/>""", "<text> has no attribute 'heigth', did you mean 'height'?")]
    [InlineData("""<text heigth="{count}"/>""", "did you mean 'height'?")]
    [InlineData("""<txt/>""", "<txt> is no widget, did you mean 'text'?")]
    [InlineData("""<list name="Things" each="Thingg thing in things"><text/></list>""", "'Thingg' could not be found")]
    [InlineData("""<Lime title="Common.OK" count="{count}"/>""", "There is no fragment Lime.xml, did you mean 'Line'?")]
    [InlineData("""<Line title="Common.OK"/>""", """<Line> needs count="…", which is int""")]
    [InlineData("""<column><text/>""", "'column' start tag")]
    [InlineData("""<text text="{cout}"/>""", "'cout' does not exist")]
    [InlineData("""<slider edit="{cout}"/>""", "'cout' does not exist")]
    [InlineData("""<text name="Twice"/><text name="Twice"/>""", "Another widget is called 'Twice'")]
    [InlineData("""<text text="Common.Ok"/>""", "did you mean 'Common.OK'?")]
    [InlineData("""<text text="Look up"/>""", "There is no text 'Look up' in any texts.csv: write the words there, and here their key")]
    [InlineData("""<text text="{count"/>""", "every { needs its }")]
    [InlineData("""<text show="{count}}"/>""", "every { needs its }")]
    [InlineData("""<text text="{things.Length} of {'}'}"/>""", null)]
    [InlineData("""<button click="LookUp"/>""", """click needs code in braces: click="{LookUp()}" """)]
    [InlineData("""<input edit="name"/>""", """edit needs code in braces: edit="{name}" """)]
    [InlineData("""<text show="isOpen"/>""", "show is true, false or code in braces, not 'isOpen'")]
    [InlineData("""<text enter="x from -260 inn 0.4"/>""", "enter can't be 'inn', did you mean 'in'?")]
    [InlineData("""<text enter="opacity from 0, z from 3"/>""", "enter can't be 'z'")]
    [InlineData("""<text leave="x from far"/>""", "leave needs a number behind 'from'")]
    [InlineData("""<text enter="scale from 0 in 0.3 out-back after 0.1, rotation to 360 in 8 linear forever"/>""", null)]
    [InlineData("""<picture path="icons/items/coinn"/>""", "There is no picture 'icons/items/coinn', did you mean 'icons/items/coin'?")]
    [InlineData("""<button icon="bak"/>""", "There is no icon 'bak', did you mean 'back'?")]
    [InlineData("""<picture path="small/cat-idle"/>""", null)]
    [InlineData("""<sample counts="{[1]}"/>""", "doesn't take 'counts', did you mean 'count'?")]
    [InlineData("""<sample count="{'one'}"/>""", "cannot convert from 'string' to 'int'")]
    public void A_slip_is_one_error_at_its_place(string line, string? message)
    {
        // The line under test stands alone in the second row, which is 1 when counted from 0.
        var errors = Build($"<window layer=\"Popup\" takes=\"int count = 0\">\n{line}\n</window>");
        if (message == null) Assert.Empty(errors);
        else
        {
            var error = Assert.Single(errors);
            // A raw string can't end in a quote right before its closing quotes, so some messages
            // carry a space there, which Trim takes off.
            Assert.Contains(message.Trim(), error.GetMessage());
            var place = error.Location.GetMappedLineSpan();
            // A tag that isn't closed is noticed at the end tag that doesn't match, one row
            // further down.
            Assert.Equal(("UI_Slip.xml", message.Contains("start tag") ? 2 : 1), (place.Path, place.StartLinePosition.Line));
        }
    }

    [Theory]
    [InlineData("Thingg thing", "'Thingg' could not be found")]
    [InlineData("thing", "takes is written like the parameters of a method")]
    [InlineData("Action<int> pick", "< is written &lt;")]
    public void So_is_one_in_the_first_line(string takes, string message)
    {
        // The line break before takes puts the slip in the second row, though it still belongs to
        // the first tag.
        var error = Assert.Single(Build($"<window layer=\"Popup\"\n takes=\"{takes}\"/>"));
        Assert.Contains(message, error.GetMessage());
        Assert.Equal(("UI_Slip.xml", 1), (error.Location.GetMappedLineSpan().Path, error.Location.GetMappedLineSpan().StartLinePosition.Line));
    }

    /// Only one of them would be seen, and in the other feature's windows, too.
    [Fact]
    public void Two_features_have_no_look_of_the_same_name()
    {
        // One name for a text, a button and its pressed state is no clash, as the first build
        // shows. Two buttons of that name in two files are one, and it is reported in the file
        // that comes later.
        const string Look = """<look><text look="twice"/><button look="twice"><pressed look="twice"/></button></look>""";
        Assert.Empty(Build("<window/>", new SourceText("Shop/look.xml", Look)));
        var errors = Build("<window/>", new SourceText("Shop/look.xml", Look), new SourceText("Album/look.xml", """<look><button look="twice"/></look>"""));
        Assert.Contains("stands in Shop/look.xml, too", Assert.Single(errors).GetMessage());
        Assert.Equal("Album/look.xml", errors[0].Location.GetMappedLineSpan().Path);
    }

    /// Otherwise nobody would ever see it.
    [Theory]
    [InlineData("UI_Slip 40", null)]
    [InlineData("UI_Slop 40", "There are no <doors/> in UI_Slop.xml, did you mean 'UI_Slip'?")]
    [InlineData("UI_Slip", "by a number after which others")]
    public void A_door_hangs_where_there_are_doors(string place, string? message)
    {
        // The file name has no say in where the door hangs: the window comes from the attribute,
        // and the number behind it is required.
        var errors = Build("<window><doors/></window>", new SourceText("ShopDoor.xml", $"<fragment door=\"{place}\" show=\"{{DateTime.Now.Year > 0}}\"/>"));
        if (message == null) Assert.Empty(errors);
        else Assert.Contains(message, Assert.Single(errors).GetMessage());
    }

    /// As the compiler does: what the build itself finds broken, or a name that nobody knows, ends it before it reads any method.
    static Diagnostic[] Build(string template, params AdditionalText[] others)
    {
        // The field things is what the templates loop over and count. Elsewhere opens both
        // windows, so the generated Open methods have to exist and to fit these calls: UI_Slip
        // without arguments, UI_Healthy with numbers alone.
        const string Code = """
            global using System;
            global using System.Collections.Generic;
            namespace Hemline;
            public partial class UI_Slip { readonly int[] things = [1]; protected override void OnOpen() => things.ToString(); }
            public static class Elsewhere { public static void Go() { UI_Slip.Open(); UI_Healthy.Open([1]); } }
            """;
        // A library, as a program would be an error without a Main.
        var game = CSharpCompilation.Create("Game", [CSharpSyntaxTree.ParseText(Code, new(LanguageVersion.Preview))], references, new(OutputKind.DynamicallyLinkedLibrary));
        // These hold the few names that exist: one text, one fragment and three drawings. The path
        // small/cat-idle is right although the list has it with a number at its end.
        AdditionalText[] files =
        [
            new SourceText("UI_Slip.xml", template), new SourceText("UI_Healthy.xml", Healthy), new SourceText("Line.xml", Fragment),
            new SourceText("texts.csv", "key,en,ja\nCommon.OK,OK,OK"), new SourceText("look.xml", "<look/>"),
            new SourceText("drawings.txt", "icons/items/coin\nicons/line/back\nsmall/cat-idle-1"), .. others,
        ];
        // The generators parse with the same language version as the code above, because a
        // compilation doesn't take syntax trees of different versions.
        CSharpGeneratorDriver.Create([new TemplateGenerator().AsSourceGenerator(), new TextGenerator().AsSourceGenerator()], files, new(LanguageVersion.Preview))
            .RunGeneratorsAndUpdateCompilation(game, out var built, out var found);
        // What can be found without reading the body of a method: the messages of the generators
        // and, for instance, a parameter of the unknown type Thingg.
        Diagnostic[] declared = [.. found, .. built.GetDeclarationDiagnostics()];
        // Compiler errors carry this tag. With such an error the list ends here; without one the
        // bodies are read, too, which is where an unknown name such as cout in a text is found.
        var isOver = declared.Any(error => error.Severity == DiagnosticSeverity.Error && error.Descriptor.CustomTags.Contains(WellKnownDiagnosticTags.NotConfigurable));
        // What is edited is read and written, so the compiler says the same twice.
        return [.. (isOver ? declared : [.. found, .. built.GetDiagnostics()]).Where(error => error.Severity == DiagnosticSeverity.Error).DistinctBy(error => error.ToString())];
    }

    /// <summary>
    /// A file that exists in memory only. It has the name of the compiler's own SourceText and
    /// hides it, so that one is written out in full below.
    /// </summary>
    sealed class SourceText(string path, string text) : AdditionalText
    {
        public override string Path => path;
        public override Microsoft.CodeAnalysis.Text.SourceText GetText(CancellationToken stop) => Microsoft.CodeAnalysis.Text.SourceText.From(text);
    }
}
