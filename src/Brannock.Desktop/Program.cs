using System.Net.Sockets;
using Autofac;
using Brannock.App;
using Brannock.Check;
using Brannock.Composition;
using Brannock.Desktop;
using Brannock.Engine;

const string NAME = "Brannock";

Icu.DoWithout();
// Not when it is only played: Ctrl+C, typed later in that terminal, would end it
if (args.Length > 0) ParentConsole.Use();
if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 1;
}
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

// Who has clicked an icon sees nothing else
var showsMessages = options is { Headless: null, Preview: null, Script: null };
GameProgram game;
try
{
    game = GameProgram.Open(new()
    {
        DataFolder = scratch?.Path ?? options.Data, ListenPort = options.Port, Stage = options.Stage, Time = options.Time,
        IsHeadless = options.Headless is not null, IsLook = options.Preview is not null, IsQuiet = options.IsQuiet,
        Clipboard = options.Headless is null ? new SystemClipboard() : null,
        AskAgain = showsMessages ? AskAgain : null,
    }, page is null ? null : GameGallery.Bind(page));
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    if (!showsMessages) Console.Error.WriteLine(e.Message);
    return e is FolderTakenException ? 3 : 4;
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
try
{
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
    host.Run();
    // What goes wrong with the last save is a fault too
    host.Dispose();
    if (script?.Fault is { } fault)
    {
        Console.Error.WriteLine(fault);
        return 1;
    }
    return 0;
}
catch (NoDisplayException e)
{
    Console.Error.WriteLine(e.Message);
    if (showsMessages) WindowHost.ShowMessage(NAME, e.Message);
    return 2;
}

static bool AskAgain(string message)
{
    Console.Error.WriteLine(message);
    return WindowHost.AskAgain(NAME, message);
}
