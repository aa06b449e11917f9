using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Hemline.Generators;

/// Features choose the numbers of their refusals by themselves. Under one number for two, the player would read the wrong sentence.
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RefusalRules : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor taken =
        new("HEM22", "Number taken", "{0} is the number of {1} already; the next free one is {2}", "Hemline", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [taken];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Check, SymbolKind.NamedType);
    }

    static void Check(SymbolAnalysisContext context)
    {
        if (context.Symbol is not INamedTypeSymbol { Name: "ErrorCode" } codes) return;
        var names = new Dictionary<int, string>();
        foreach (var code in codes.GetMembers().OfType<IFieldSymbol>().Where(field => field.IsConst))
        {
            var number = (int)code.ConstantValue!;
            if (!names.ContainsKey(number)) names[number] = code.Name;
            else context.ReportDiagnostic(Diagnostic.Create(taken, code.Locations[0], number, names[number], Free(codes, number)));
        }
    }

    static int Free(INamedTypeSymbol codes, int from)
    {
        var taken = new HashSet<object>(codes.GetMembers().OfType<IFieldSymbol>().Where(field => field.IsConst).Select(field => field.ConstantValue!));
        while (taken.Contains(from)) from++;
        return from;
    }
}
