using Brannock.Atelier.Sound.Kit;
using OggVorbisEncoder;

namespace Brannock.Atelier.Sound.Output;

internal static class OggFile
{
    /// <summary>Players drop the first half block of a file: there is nothing before it to blend it with.</summary>
    private const int Lead = 1024;

    private const int Chunk = 1024;

    /// <summary>0.4 sounds clean at some 100 kbit/s. From 0.6 on this encoder distorts the middle of the range.</summary>
    private const float Quality = 0.4f;

    /// <summary>
    /// Writes a file that plays exactly the given samples. The codec also hears what comes before and after them,
    /// which on a loop is its other end, so that the seam is coded like any other place.
    /// </summary>
    public static void Write(string path, Stereo sound, bool loops)
    {
        var info = VorbisInfo.InitVariableBitRate(2, Audio.Rate, Quality);
        var ogg = new OggStream(1);
        ogg.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        ogg.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        ogg.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));

        using var file = File.Create(path);
        Flush(ogg, file, force: true);

        float[][] channels = [Surround(sound.Left, loops), Surround(sound.Right, loops)];
        var state = ProcessingState.Create(info);
        for (var at = 0; !ogg.Finished; at += Chunk)
        {
            state.WriteData(channels, Chunk, at);
            while (!ogg.Finished && state.PacketOut(out var packet))
            {
                var last = packet.GranulePosition >= sound.Length;
                ogg.PacketIn(last ? new OggPacket(packet.PacketData, true, sound.Length, packet.PacketNumber) : packet);
                Flush(ogg, file, force: last);
            }
        }
    }

    private static float[] Surround(float[] samples, bool loops)
    {
        var wide = new float[Lead + samples.Length + 16 * Chunk];
        samples.CopyTo(wide, Lead);
        if (loops)
        {
            samples.AsSpan(samples.Length - Lead).CopyTo(wide);
            samples.AsSpan(0, 16 * Chunk).CopyTo(wide.AsSpan(Lead + samples.Length));
        }
        return wide;
    }

    private static void Flush(OggStream ogg, FileStream file, bool force)
    {
        while (ogg.PageOut(out var page, force))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
