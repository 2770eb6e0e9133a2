/*
 * Holds two sample buffers of equal length, which callers fill in place.
 */
namespace Brannock.Atelier.Sound.Kit;

public sealed class Stereo(int length)
{
    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => Left.Length;
    public double Seconds => (double)Length / Audio.Rate;

    /// <summary>
    /// One gain for both sides keeps the balance between them.
    /// </summary>
    public void Scale(double gain)
    {
        Audio.Scale(Left, gain);
        Audio.Scale(Right, gain);
    }

    public float Peak() => Math.Max(Audio.Peak(Left), Audio.Peak(Right));
}
