namespace Brannock.Story;

/// <summary>Where the hand points, and what ends that.</summary>
public sealed record TutorialStep
{
    private const float HINT_SECONDS = 8;

    /// <summary>Asked every frame; null or inactive while the target is missing. A step without one only waits.</summary>
    public Func<Node?>? Target { get; private init; }
    public Func<bool>? Until { get; private init; }
    /// <summary>The key of the line in the bubble; empty for none.</summary>
    public string TextKey { get; private init; } = "";
    /// <summary>The target is only shown: no tap reaches it, and any tap ends the step.</summary>
    public bool IsLook { get; private init; }
    /// <summary>A tap reaches the target of a look all the same.</summary>
    public bool LetsTapThrough { get; init; }
    /// <summary>Stays bright together with the target, and takes taps as it does.</summary>
    public Node? Around { get; init; }
    /// <summary>The step ends by itself after so long; 0 for never.</summary>
    public float Seconds { get; private init; }
    /// <summary>World units that the camera stands above a target in the town.</summary>
    public float CameraOffset { get; init; }
    /// <summary>Without it the shade blocks but can't be seen, so that a page stays readable.</summary>
    public bool Dims { get; init; } = true;
    /// <summary>Called when the step has ended or was broken off.</summary>
    public Action? OnEnd { get; init; }
    /// <summary>The hand comes from above, for a target that has words below it.</summary>
    public bool IsHandAbove { get; init; }

    /// <param name="until">Without it the step ends with a tap on the target, which must be a button.</param>
    public static TutorialStep Tap(Func<Node?> target, Func<bool>? until = null, string textKey = "") =>
        new() { Target = target, Until = until, TextKey = textKey };

    /// <summary>A tap that is only suggested: the hand goes away by itself.</summary>
    public static TutorialStep Hint(Func<Node?> target, string textKey) =>
        new() { Target = target, TextKey = textKey, Seconds = HINT_SECONDS };

    public static TutorialStep Look(Func<Node?> target, string textKey) => new() { Target = target, TextKey = textKey, IsLook = true };

    public static TutorialStep WaitUntil(Func<bool> until) => new() { Until = until };
}
