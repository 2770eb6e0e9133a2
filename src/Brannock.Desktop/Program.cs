using System.Diagnostics;
using Brannock.Desktop;
using Brannock.Engine;

Icu.DoWithout();
// Not when it is only played: Ctrl+C, typed later in that terminal, would end it
if (args.Length > 0) ParentConsole.Use();
if (Options.Read(args) is not { } options)
{
    Console.Error.WriteLine(Options.Help);
    return 1;
}
try
{
    return Session.Play(options);
}
catch (Exception cause)
{
    var text = FailedStart.Explain(cause);
    if (options.IsPlayed)
    {
        // Who has clicked an icon sees nothing but the box. A console that is closed, full or stuck must not hold it back
        _ = Task.Run(() => Log.Error(text, cause));
        // What has failed once may stay broken in this process
        if (WindowHost.AskAgain("Brannock", text)) Process.Start(Environment.ProcessPath!, args).Dispose();
    }
    else Log.Error(text, cause);
    return cause switch
    {
        NoDisplayException => 2,
        FolderTakenException => 3,
        IOException or UnauthorizedAccessException => 4,
        _ => 1,
    };
}
