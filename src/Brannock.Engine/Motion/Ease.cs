/*
 * Maps a share of time to a share of the way. At clamps the time, deals with Unset, Linear and the
 * flashes, and splits the other values by arithmetic into a family and a direction. In holds the
 * curve of each family, from which At derives the other directions by mirroring.
 */
namespace Brannock.Engine;

/// <summary>How a value goes from start to end. Data files store the numbers.</summary>
public enum Ease
{
    /// <summary>
    /// The order matters beyond the stored numbers: At counts in threes from InSine, always In,
    /// Out, InOut, with the families in the order of the cases in In, and takes everything from
    /// Flash on as a flash.
    /// </summary>
    Unset, Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    Flash, InFlash, OutFlash, InOutFlash,
}

public static class Easing
{
    private const float Overshoot = 1.70158f;
    /// <summary>
    /// Runs up and down in turn; the number is odd, so the last run climbs to the end value.
    /// </summary>
    private const int Flashes = 5;

    /// <summary>The share of the way after a share of the time. Unset slows down towards the end.</summary>
    public static float At(Ease ease, float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (ease == Ease.Unset) ease = Ease.OutQuad;
        if (ease == Ease.Linear) return t;
        if (ease >= Ease.Flash) return Flash(ease, t);
        // InOutCubic is 10 and InSine 2: 8 / 3 gives family 2, the cubic one, and 8 % 3 gives 2,
        // in and out.
        var family = (ease - Ease.InSine) / 3;
        // Out is In turned around, so OutQuad at 0.5 is 1 - 0.25 = 0.75. InOut joins a half-size
        // In to its mirror image; Back and Elastic take a different strength or period there, so
        // their cases come first.
        return ((ease - Ease.InSine) % 3) switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ when family == 8 => t < 0.5f ? Back(2 * t, Overshoot * 1.525f) / 2 : 1 - Back(2 - 2 * t, Overshoot * 1.525f) / 2,
            _ when family == 7 => t < 0.5f ? Elastic(2 * t, 0.45f) / 2 : 1 - Elastic(2 - 2 * t, 0.45f) / 2,
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => Elastic(t, 0.3f),
        8 => Back(t, Overshoot),
        9 => 1 - OutBounce(1 - t),
        _ => throw new ArgumentOutOfRangeException(nameof(family)),
    };

    /// <summary>
    /// Dips below 0 before it rises: about -0.088 at t = 0.5 with the usual overshoot.
    /// </summary>
    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    /// <summary>
    /// The ends are pinned because the power is still about 0.001 at t = 0.
    /// </summary>
    private static float Elastic(float t, float period) =>
        t <= 0 ? 0 : t >= 1 ? 1 : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * MathF.Tau / period);

    /// <summary>
    /// Four parabolas that meet at 1, with low points of 0.75, 0.9375 and 0.984375 between the
    /// bounces.
    /// </summary>
    private static float OutBounce(float t) => t switch
    {
        < 1 / 2.75f => 7.5625f * t * t,
        < 2 / 2.75f => 7.5625f * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
        < 2.5f / 2.75f => 7.5625f * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
        _ => 7.5625f * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
    };

    /// <summary>Flickers between start and end; the named ones get stronger, calm down, or both.</summary>
    private static float Flash(Ease ease, float t)
    {
        // At t = 0.3 the phase is 1.5 and the wave 0.5; InFlash makes 0.15 of it and OutFlash
        // 0.65.
        var phase = t * Flashes % 2;
        var wave = t >= 1 ? 1 : phase <= 1 ? phase : 2 - phase;
        return ease switch
        {
            Ease.InFlash => wave * t,
            Ease.OutFlash => 1 - (1 - wave) * (1 - t),
            Ease.InOutFlash => t < 0.5f ? wave * t * 2 : 1 - (1 - wave) * (1 - t) * 2,
            _ => wave,
        };
    }
}
