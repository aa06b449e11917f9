/*
 * Watches over the numbers of refusals while the code is compiled. Check runs for types named
 * ErrorCode, finds out which constant holds which number, and reports a constant whose number is 0
 * or belongs to an earlier one. With the report goes a free number: FirstOf turns the name of the
 * folder into a starting point, and Check counts up from there. Nothing is kept between calls, so
 * several can run side by side.
 */
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Hemline.Generators;

/// Features choose the numbers of their refusals by themselves. Under one number for two, the player would read the wrong sentence.
/// Each folder has a hundred that follows from its name, so that two people who ask at the same time get different numbers.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RefusalRules : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor taken =
        new("HEM22", "Number taken", "{0} is the number of {1} already; the next one of {2} is {3}", "Hemline", DiagnosticSeverity.Error, true);

    static readonly DiagnosticDescriptor missing =
        new("HEM23", "No number", "0 says that all went well; the next number of {0} is {1}", "Hemline", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [taken, missing];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    static void Check(SymbolAnalysisContext context)
    {
        if (context.Symbol is not INamedTypeSymbol { Name: "ErrorCode" } type) return;
        IFieldSymbol[] codes = [.. type.GetMembers().OfType<IFieldSymbol>().Where(field => field.IsConst)];
        // Of several constants with one number the first keeps it, so only the later ones are
        // reported.
        var names = codes.GroupBy(NumberOf).ToDictionary(same => same.Key, same => same.First().Name);
        foreach (var code in codes)
        {
            var (number, feature) = (NumberOf(code), Path.GetFileName(Path.GetDirectoryName(code.Locations[0].SourceTree!.FilePath)));
            if (number != 0 && names[number] == code.Name) continue;
            var free = FirstOf(feature);
            while (names.ContainsKey(free)) free++;
            // The proposal counts as taken at once, so two constants refused in the same run get
            // different numbers.
            names[free] = code.Name;
            context.ReportDiagnostic(number == 0
                ? Diagnostic.Create(missing, code.Locations[0], feature, free)
                : Diagnostic.Create(taken, code.Locations[0], number, names[number], feature, free));
        }
    }

    static int NumberOf(IFieldSymbol code) => (int)code.ConstantValue!;

    /// <summary>
    /// The remainder is 0 to 8998, so starts lie between 100001 and 999801. For the folder "ab":
    /// 97, then 97 * 31 + 98 = 3105, which gives 410501.
    /// </summary>
    static int FirstOf(string feature) => 100_001 + feature.Aggregate(0, (sum, letter) => (sum * 31 + letter) % 8999) * 100;
}
