using System.Collections;
using System.Diagnostics;
using System.Globalization;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>
/// Plays the program from a text file, one step a line; the rest of a line after # is a remark:
/// <code>
/// wait 0.5                   seconds
/// until ConfirmButton        until it is on the screen
/// until CoinsText 12         until it shows that text
/// tap ConfirmButton          by name or end of the path
/// play 60 CollectButton SkipButton   taps whatever of these is there, for so many seconds
/// drag List 0 -300 0.2       pixels to the right and up, seconds
/// key Escape
/// type Hello
/// picture out.png
/// </code>
/// </summary>
public sealed class DriveScript(IReadOnlyList<string> lines)
{
    private const float Patience = 30;

    private readonly ScriptedInput _input = new();

    /// <summary>What went wrong, once the script has ended.</summary>
    public string? Fault { get; private set; }

    /// <summary>The first step waits for this.</summary>
    public Func<bool> IsReady { get; set; } = static () => true;

    /// <summary>A sink for the log that passes everything on, and ends the script at the first error.</summary>
    public Action<LogLevel, string> Watch(Action<LogLevel, string> sink) => (level, text) =>
    {
        sink(level, text);
        if (level == LogLevel.Error) Fault ??= "An error was logged";
    };

    /// <summary>Takes the input over, and asks to quit at the end.</summary>
    public IEnumerator Play(Loop loop, Action<string> savePicture)
    {
        do yield return null;
        while (Fault is null && !IsReady());
        loop.Use<Pointers>().Source = _input;
        for (var i = 0; i < lines.Count && Fault is null; i++)
        {
            var words = lines[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var step = Step(loop, words, savePicture);
            while (Fault is null && Next(step, i)) yield return step.Current;
        }
        loop.Use<ProgramState>().RequestQuit();
    }

    private bool Next(IEnumerator step, int line)
    {
        try
        {
            return step.MoveNext();
        }
        catch (Exception e)
        {
            Fault = $"line {line + 1}, \"{lines[line]}\": {e.Message}";
            return false;
        }
    }

    private IEnumerator Step(Loop loop, string[] words, Action<string> savePicture)
    {
        var cameras = loop.Use<Cameras>();
        switch (words[0])
        {
            case "wait":
                yield return Wait.Seconds(Number(words[1]));
                break;
            case "until":
                // A fast picture does not hurry the server, nor a slow one the clips
                var (end, started) = (loop.Time.RealNow + Patience, Stopwatch.GetTimestamp());
                while (!Shows(words[1], string.Join(' ', words[2..])))
                {
                    if (loop.Time.RealNow > end && Stopwatch.GetElapsedTime(started).TotalSeconds > Patience)
                        throw new TimeoutException($"it did not come in {Patience} seconds");
                    yield return null;
                }
                // It gets its place at the end of this frame
                yield return null;
                break;
            case "tap":
                for (var tap = Tap(Find(words[1])); tap.MoveNext();) yield return null;
                break;
            case "play":
                for (var over = loop.Time.RealNow + Number(words[1]); loop.Time.RealNow < over;)
                {
                    foreach (var name in words[2..])
                        if (loop.Scenes.FindActive(name) is { } found && found.Get<Button>() is { Interactable: true })
                            for (var tap = Tap(found); tap.MoveNext();) yield return null;
                    yield return null;
                }
                break;
            case "drag":
                var (from, way) = (cameras.ScreenPoint(Find(words[1])), new Vector2(Number(words[2]), Number(words[3])));
                var seconds = words.Length > 4 ? Number(words[4]) : 0.2f;
                for (var passed = 0f; passed < seconds; passed += loop.Time.RealDelta)
                {
                    _input.Move(from + way * passed / seconds, down: true);
                    yield return null;
                }
                _input.Move(from + way, down: true);
                yield return null;
                _input.Move(from + way, down: false);
                yield return null;
                break;
            case "key":
                _input.Next.Pressed.Add(Enum.Parse<Keys>(words[1], ignoreCase: true));
                yield return null;
                break;
            case "type":
                _input.Next.Typed.AddRange(string.Join(' ', words[1..]));
                yield return null;
                break;
            case "picture":
                savePicture(words[1]);
                yield return null;
                yield return null;
                break;
            default:
                throw new FormatException("there is no such step");
        }

        bool Shows(string name, string text) => loop.Scenes.FindActive(name) is { } node && (text.Length == 0 || node.Get<Label>()?.Text == text);

        IEnumerator Tap(Node node)
        {
            var point = cameras.ScreenPoint(node);
            _input.Move(point, down: true);
            yield return null;
            _input.Move(point, down: false);
            yield return null;
        }

        Node Find(string name) => loop.Scenes.FindActive(name) ?? throw new ArgumentException($"\"{name}\" is not on the screen");
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
