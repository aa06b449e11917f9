using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Logging.Console;

namespace Hemline.Platform;

/// The services of others, as far as this game speaks with them. It is for whoever builds the game; players have no such program.
public sealed class PlatformServer : IAsyncDisposable
{
    readonly WebApplication web;

    PlatformServer(string data, int port)
    {
        Directory.CreateDirectory(data);
        // As the game's own server: nothing that lies where it was started is its matter, and its first line is its address.
        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory, Args = ["--hostBuilder:reloadConfigOnChange=false"] });
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        builder.Services.Configure<ConsoleLoggerOptions>(static console => console.LogToStandardErrorThreshold = LogLevel.Trace);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.Configure();
            kestrel.Listen(IPAddress.Loopback, port);
        });
        web = builder.Build();
        web.Use(Behave);
        web.MapPut(Behaviour.Path, (Behaviour behaviour) => { Behaviour = behaviour; });
        // Each service has a file of its own, and one line here.
        Collector.Map(web, data);
        Publisher.Map(web, data);
    }

    /// What goes wrong from now on.
    public Behaviour Behaviour { get; set; } = new();

    public Uri Address => new(web.Urls.First());

    public Task Ended => web.WaitForShutdownAsync();

    public static async Task<PlatformServer> Start(string data, int port = 0)
    {
        var platform = new PlatformServer(data, port);
        await platform.web.StartAsync();
        return platform;
    }

    async Task Behave(HttpContext context, RequestDelegate next)
    {
        var now = context.Request.Path == Behaviour.Path ? new() : Behaviour;
        // Whoever has lost patience doesn't keep it from ending.
        await Task.Delay(TimeSpan.FromSeconds(now.Seconds), context.RequestAborted).ContinueWith(_ => { }, TaskScheduler.Default);
        // A short answer would be on its way before the line is cut.
        if (now.LosesAnswers) context.Response.Body = Stream.Null;
        if (now.Status != StatusCodes.Status200OK) context.Response.StatusCode = now.Status;
        else if (now.Says != null) await context.Response.WriteAsync(now.Says);
        else await next(context);
        if (now.LosesAnswers) context.Abort();
    }

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await web.DisposeAsync();
    }
}

/// How the services answer: so many seconds late, with an error, with these words in place of an answer, or not at all after all is done.
public sealed record Behaviour(double Seconds = 0, int Status = StatusCodes.Status200OK, string? Says = null, bool LosesAnswers = false)
{
    internal const string Path = "/behaviour";
}
