namespace Brannock.Atelier.Sound.Kit;

/// <summary>A strip of tape. On a loop, what rings over the end rings on at the start.</summary>
public sealed class Track(int length, bool loop = false)
{
    public float[] Samples { get; } = new float[length];

    public void Add(float[] sound, double at, double gain = 1)
    {
        var start = Audio.Frames(at);
        for (var i = 0; i < sound.Length; i++)
        {
            var to = start + i;
            if (loop)
                to = (to % length + length) % length;
            else if (to < 0)
                continue;
            else if (to >= length)
                break;
            Samples[to] += (float)(sound[i] * gain);
        }
    }
}
