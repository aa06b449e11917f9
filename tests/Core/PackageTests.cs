/*
 * Restores a small project with the real dotnet command against an audit source that runs inside
 * the test, and looks for the warning in its output. The source serves three JSON pages, each
 * leading to the next: the index, the list of pages, and what is known of the package. In one case
 * it answers, in the other it is stopped before the restore; both must warn and still exit with 0.
 */
using System.Diagnostics;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Logging;

namespace Hemline.Tests;

/// The build, where package sources say more than the one here.
public class PackageTests
{
    /// What is found out about a package tomorrow is told to whoever builds the game, and she plays all the same.
    [Theory]
    [InlineData("NU1903", true)]
    [InlineData("NU1900", false)]
    public async Task A_package_of_which_something_is_known_still_builds(string warning, bool isAnswered)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        await using var source = builder.Build();
        // Port 0 lets the system choose, so the address is known only after the start and is read
        // when a page is asked for.
        source.MapGet("/index.json", () => $$"""{"version":"3.0.0","resources":[{"@id":"{{source.Urls.First()}}/known.json","@type":"VulnerabilityInfo/6.7.0"}]}""");
        source.MapGet("/known.json", () => $$"""[{"@name":"all","@id":"{{source.Urls.First()}}/all.json","@updated":"2026-06-01T00:00:00Z"}]""");
        source.MapGet("/all.json", () => """{"microsoft.data.sqlite":[{"url":"https://hemline.example/","severity":2,"versions":"(, 1000.0.0)"}]}""");
        await source.StartAsync();
        var address = source.Urls.First();
        // The address is taken before this, so the restore then asks where nobody listens.
        if (!isAnswered) await source.StopAsync();

        var folder = Scratch.Folder();
        // The reference below names no version; that comes from the copied props.
        foreach (var file in new[] { "Directory.Build.props", "Directory.Packages.props" }) File.Copy(Path.Combine(GameStart.Folder, file), Path.Combine(folder, file));
        File.WriteAllText(Path.Combine(folder, "NuGet.config"), $"""
            <configuration><auditSources><clear/><add key="known" value="{address}/index.json" allowInsecureConnections="true"/></auditSources></configuration>
            """);
        File.WriteAllText(Path.Combine(folder, "Game.csproj"), """
            <Project Sdk="Microsoft.NET.Sdk">
              <PropertyGroup><TargetFramework>net10.0</TargetFramework></PropertyGroup>
              <ItemGroup><PackageReference Include="Microsoft.Data.Sqlite"/></ItemGroup>
            </Project>
            """);
        var start = new ProcessStartInfo("dotnet", ["restore", folder]) { RedirectStandardOutput = true };
        start.Environment["no_proxy"] = new Uri(address).Host;
        using var restore = Process.Start(start)!;
        // Reading to the end comes before waiting: a full pipe would stop dotnet, and the wait
        // with it.
        var said = await restore.StandardOutput.ReadToEndAsync();
        await restore.WaitForExitAsync();
        Assert.Contains($"warning {warning}", said);
        Assert.Equal(0, restore.ExitCode);
    }
}
