/*
 * Writes Features.g.cs during the build from the interfaces and attributes found in the code.
 * Initialize sets up four searches: classes with one of three interfaces, members with news,
 * members that are due, and members that give ways. Each find is boiled down to a small record of
 * text, numbers and flags. Write receives them all together, sorts them, and turns them into
 * arrays and a switch in the partial class Features.
 */
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Hemline.Generators;

/// From the managers: who takes a part of the login and of changes, who knows a kind of activity, whose news light which dot, what is due at home, and who gives what.
[Generator]
public sealed class FeatureGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The first test sees only the text of the base list, so an interface written with its
        // namespace in front isn't noticed. Describe then asks the compiler which interfaces these
        // really are, and gives null for a namesake from elsewhere.
        var managers = context.SyntaxProvider.CreateSyntaxProvider(
            (node, _) => node is ClassDeclarationSyntax { BaseList: { } bases } && bases.Types.Any(one => $"{one.Type}" is "ILogin" or "IChanges" or "IActivityKind"),
            (found, _) => Describe((INamedTypeSymbol)found.SemanticModel.GetDeclaredSymbol(found.Node)!)).Where(manager => manager != null);
        // One member may carry several attributes. Their windows are joined by spaces, as in "A
        // B", and Write splits them again. As plain text they also compare by value, so an
        // unchanged find can be recognised.
        var news = context.SyntaxProvider.ForAttributeWithMetadataName(
            "Hemline.NewsAttribute", (node, _) => true,
            (found, _) => new News(string.Join(" ", found.Attributes.Select(WindowOf)), Reach(found.TargetSymbol)));
        var (due, givers) = (Turns("Hemline.DueAttribute"), Turns("Hemline.GivesAttribute"));

        // The pairs nest: managers and news on the left, due and givers on the right.
        context.RegisterSourceOutput(managers.Collect().Combine(news.Collect()).Combine(due.Combine(givers)),
            (output, all) => Write(output, all.Left.Left, all.Left.Right, all.Right.Left, all.Right.Right));

        // The number is the attribute's first argument. An enum value arrives here as its
        // underlying number, which must be an int for this cast to work.
        IncrementalValueProvider<ImmutableArray<Turn>> Turns(string attribute) => context.SyntaxProvider.ForAttributeWithMetadataName(
            attribute, (node, _) => true,
            (found, _) => new Turn((int)(found.Attributes[0].ConstructorArguments[0].Value ?? 0), Reach(found.TargetSymbol))).Collect();
    }

    static Manager? Describe(INamedTypeSymbol type)
    {
        // A kind of activity counts only if its class is public.
        var manager = new Manager(type.Name, Is("ILogin"), Is("IChanges"), Is("IActivityKind") && type.DeclaredAccessibility == Accessibility.Public);
        return manager.HasLogin || manager.HasChanges || manager.IsActivityKind ? manager : null;

        // Interfaces holds what the class itself declares, not what it has from a base class.
        bool Is(string name) => type.Interfaces.Any(i => i.Name == name && i.ContainingNamespace.ToDisplayString() == "Hemline");
    }

    /// The class of a window may not be written yet, so its name is taken as it stands in nameof.
    static string WindowOf(AttributeData news) =>
        ((AttributeSyntax)news.ApplicationSyntaxReference!.GetSyntax()).ArgumentList!.Arguments[0].Expression switch
        {
            LiteralExpressionSyntax text => text.Token.ValueText,
            InvocationExpressionSyntax nameOf => nameOf.ArgumentList.Arguments[0].Expression.ToString().Split('.').Last(),
            var constant => constant.ToString(),
        };

    /// <summary>
    /// Gives the text by which generated code gets at a member, such as
    /// WorkshopManager.Instance.WaysTo, or without Instance if it is static.
    /// </summary>
    static string Reach(ISymbol member) => $"{member.ContainingType.Name}{(member.IsStatic ? "" : ".Instance")}.{member.Name}";

    static void Write(SourceProductionContext output, ImmutableArray<Manager?> found, ImmutableArray<News> news, ImmutableArray<Turn> due, ImmutableArray<Turn> givers)
    {
        // A partial class that names its interfaces in two places is found twice. Both records are
        // equal, so Distinct leaves one. Sorting keeps the output the same in whatever order they
        // were found.
        var managers = found.Distinct().OrderBy(manager => manager!.Name).ToArray();
        // Without managers no source is added at all, whatever news or turns there are.
        if (managers.Length == 0) return;

        // Turns members with windows into windows with members. If M has "A B" and N has "A", then
        // A becomes Count(M) + Count(N), and B becomes Count(M). Grouping gives each window a
        // single arm in the switch.
        var doors = news.OrderBy(one => one.Member).SelectMany(one => one.Windows.Split(' '), (one, window) => (window, one.Member))
            .GroupBy(one => one.window, one => $"Count({one.Member})").OrderBy(door => door.Key);
        // With two dollar signs, single braces are plain text and only double ones are filled in.
        // The generated lines call Done and Count, which Features must be able to reach.
        output.AddSource("Features.g.cs", $$"""
            // Written by the build from the managers.
            #nullable enable
            namespace Hemline;

            partial class Features
            {
                static readonly System.Func<ILogin>[] logins = [{{string.Join(", ", managers.Where(m => m!.HasLogin).Select(m => $"() => {m!.Name}.Instance"))}}];
                static readonly System.Func<IChanges>[] changed = [{{string.Join(", ", managers.Where(m => m!.HasChanges).Select(m => $"() => {m!.Name}.Instance"))}}];
                internal static readonly System.Func<IActivityKind>[] ActivityKinds = [{{string.Join(", ", managers.Where(m => m!.IsActivityKind).Select(m => $"() => {m!.Name}.Instance"))}}];

                internal static readonly System.Func<System.Threading.Tasks.Task<bool>>[] DueAtHome =
                [
            {{InTurn(due, one => $"        () => Done({one.Member}),")}}
                ];

                internal static readonly System.Func<int, System.Collections.Generic.IEnumerable<DropWay>>[] Givers =
                [
            {{InTurn(givers, one => $"        item => {one.Member}(item),")}}
                ];

                /// How much waits behind the door to that window.
                public static int CountNews(string window) => window switch
                {
            {{string.Join("\n", doors.Select(door => $"        \"{door.Key}\" => {string.Join(" + ", door)},"))}}
                    _ => 0,
                };
            }

            """);
    }

    /// <summary>
    /// The lowest number comes first, and members with the same number go by name.
    /// </summary>
    static string InTurn(ImmutableArray<Turn> all, System.Func<Turn, string> line) => string.Join("\n", all.OrderBy(one => one.Number).ThenBy(one => one.Member).Select(line));

    /// <summary>
    /// As records these compare by value, on which Distinct relies.
    /// </summary>
    sealed record Manager(string Name, bool HasLogin, bool HasChanges, bool IsActivityKind);

    sealed record News(string Windows, string Member);

    sealed record Turn(int Number, string Member);
}
