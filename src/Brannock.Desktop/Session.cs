using System.Net.Sockets;
using Autofac;
using Brannock.App;
using Brannock.Check;
using Brannock.Composition;
using Brannock.Engine;

namespace Brannock.Desktop;

/// <summary>One run of the program. Whatever ends it too early is thrown.</summary>
internal static class Session
{
    /// <summary>Returns the program's exit code.</summary>
    public static int Play(Options options)
    {
        if (options.ChecksContent)
        {
            var errors = ContentCheck.Run();
            foreach (var error in errors) Console.Error.WriteLine(error);
            Console.WriteLine(errors.Count == 0 ? "The content is sound" : $"{errors.Count} {(errors.Count == 1 ? "error" : "errors")} in the content");
            return errors.Count == 0 ? 0 : 1;
        }

        if (options is { Gallery: false, Preview: null, Headless: null }) StartProfile.Use(Device.FindFolder(options.Data));

        var page = options.Gallery ? GamePages.All.FirstOrDefault(p => p.Name.Equals(options.Page ?? p.Name, StringComparison.OrdinalIgnoreCase)) : null;
        if (options.Gallery && page is null)
        {
            Console.Error.WriteLine($"The gallery has these pages: {string.Join(", ", GamePages.All.Select(static p => p.Name))}");
            return 1;
        }
        // The gallery wipes its save for each page, so it never gets the player's folder
        using var scratch = page is null ? null : new ScratchFolder();

        DriveScript? script = options.Preview is { } look ? new(["wait 0.2", $"picture {look.File}"])
            : options.Script is { } file ? new(File.ReadAllLines(file))
            : null;
        // What goes wrong while the game is put together is a fault too
        if (options.Script is not null) Log.Sink = script!.Watch(Log.Sink);

        GameProgram game;
        try
        {
            game = new(new()
            {
                DataFolder = scratch?.Path ?? options.Data, ListenPort = options.Port, Stage = options.Stage, Time = options.Time,
                IsHeadless = options.Headless is not null, IsLook = options.Preview is not null, IsQuiet = options.IsQuiet,
                Clipboard = options.Headless is null ? new SystemClipboard() : null,
            }, page is null ? null : GameGallery.Bind(page));
        }
        catch (SocketException e)
        {
            Console.Error.WriteLine($"Port {options.Port} can't be opened: {e.Message}");
            return 1;
        }
        var loop = game.Loop;
        var crashReporter = game.Services.Resolve<ICrashReporter>();
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => crashReporter.Report(crash.ExceptionObject);
        if (options.Meter) StartMeter.Attach(loop);
        EndSignals.Follow(loop);
        if (options.Headless is { } seconds)
        {
            game.Start();
            return WindowlessRun.Play(loop, seconds) ? 0 : 1;
        }

        var isUnseen = options.Preview is not null || options.Script is not null;
        var (width, height) = options.Size ?? (540, 960);
        using var host = new WindowHost(loop, width, height, isUnseen) { FitsScreen = options.Size is null && !isUnseen };
        if (options.Meter) MeterText.Show(loop, host.Meter);
#if DEBUG
        game.Services.Resolve<FileResources>().WatchLayouts(loop);
#endif

        if (options.Preview is { } preview) GameGallery.Preview(game, preview.Layout);
        else if (page is not null) GameGallery.Start(game);
        else game.Start();
        if (script is not null && page is not null) script.IsReady = () => game.Services.Resolve<GameGallery>().IsShown;
        if (script is not null)
        {
            host.Step = 1 / 60f;
            if (!options.Meter) host.DrawsEvery = 30;
            loop.Routines.Run(script.Play(loop, host.SavePicture));
        }
        try
        {
            host.Run();
        }
        catch (Exception e) when (e is not (IOException or NoDisplayException))
        {
            crashReporter.Report(e);
            throw;
        }
        // What goes wrong with the last save is a fault too
        host.Dispose();
        if (script?.Fault is not { } fault) return 0;
        Console.Error.WriteLine(fault);
        return 1;
    }
}
