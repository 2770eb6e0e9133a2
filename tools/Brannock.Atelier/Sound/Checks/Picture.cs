/*
 * Draws spectrograms and small lettering into a buffer of RGB bytes and writes that out as a PNG
 * by hand. Spectrogram and Text both paint through Set, which ignores points outside the canvas,
 * and later drawing covers earlier. Save compresses the rows and wraps them in chunks, whose
 * order, header, data, end, is fixed by the format.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using Brannock.Atelier.Sound.Kit;

namespace Brannock.Atelier.Sound.Checks;

/// <summary>A canvas for spectrograms: time to the right, pitch upwards by octaves, a line at each C.</summary>
internal sealed class Picture(int width, int height)
{
    private const double LowestHertz = 40;
    /// <summary>
    /// The top edge thus lies at 40 * 2^8.6, about 15500 Hz.
    /// </summary>
    private const double Octaves = 8.6;

    /// <summary>Letters of 3 x 5 dots, a row an octal digit; a to z, 0 to 9 and the underscore.</summary>
    private const string Letters =
        "25755 65656 34443 65556 74647 74644 34553 55755 72227 11152 55655 44447 57755 65555 25552 65644 25563 65655 34216 72222 " +
        "55557 55552 55775 55255 55222 71247 75557 26227 71747 71717 55711 74717 74757 71111 75757 75717 00007";

    private readonly byte[] _pixels = new byte[width * height * 3];

    public void Spectrogram(float[] samples, double seconds, int x, int y, int w, int h, int window = 4096)
    {
        for (var column = 0; column < w; column++)
        {
            // Centres the window on the column's moment; the first columns therefore begin before
            // the sound, where Spectrum.Of reads silence.
            var at = (int)(seconds * Audio.Rate * column / w) - window / 2;
            if (at >= samples.Length)
                break;
            var power = Spectrum.Of(samples, at, window);
            for (var row = 0; row < h; row++)
            {
                var from = Band(row, h, window);
                // Low rows are narrower than one band, so at least a full band's width is
                // searched. The loudest band wins, which keeps thin tones visible in the high rows
                // that span many.
                var to = Math.Max(from + 1, Band(row + 1, h, window));
                var loud = 0.0;
                for (var band = (int)from; band < Math.Min(to, power.Length); band++)
                    loud = Math.Max(loud, power[band]);
                // Maps -95 dB and less to 0 and -20 dB and more to 1; -57.5 dB gives 0.5.
                var shade = Math.Clamp((10 * Math.Log10(loud + 1e-12) + 95) / 75, 0, 1);
                Set(x + column, y + h - 1 - row, Heat(shade));
            }
        }
        // Starts at the C of 65.4 Hz and doubles for each octave; with h = 500 the first line is
        // in row 41.
        for (var c = 65.406; c < 16000; c *= 2)
        {
            var row = (int)(h * Math.Log2(c / LowestHertz) / Octaves);
            for (var column = 0; column < w; column += 6)
                Set(x + column, y + h - 1 - row, (90, 110, 130));
        }
    }

    public void Text(string text, int x, int y)
    {
        var rows = Letters.Replace(" ", "", StringComparison.Ordinal);
        foreach (var letter in text.ToLowerInvariant())
        {
            // Gives the letter's index in Letters; a character outside a to z and 0 to 9 is drawn
            // as the underscore, 36.
            var place = letter is >= 'a' and <= 'z' ? letter - 'a' : letter is >= '0' and <= '9' ? 26 + letter - '0' : 36;
            for (var dot = 0; dot < 15; dot++)
            {
                // The highest bit is the left dot: a is 25755, and its first digit, 2, sets only
                // the middle dot of the top row.
                if ((rows[place * 5 + dot / 3] - '0' & 4 >> dot % 3) != 0)
                    Set(x + dot % 3, y + dot / 3, (255, 255, 255));
            }
            x += 4;
        }
    }

    public void Save(string path)
    {
        using var file = File.Create(path);
        file.Write([0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10]);
        // Width, height, then 8 bits a channel and colour type 2, which is RGB; the last three
        // bytes stay zero for the standard compression and filtering and no interlacing.
        var head = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head.AsSpan(4), height);
        (head[8], head[9]) = (8, 2);
        Chunk(file, "IHDR"u8, head);

        using var packed = new MemoryStream();
        // The inner stream must be closed before ToArray, since closing writes the end of the
        // compressed data; leaveOpen keeps the memory readable afterwards.
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            for (var row = 0; row < height; row++)
            {
                // Each row of a PNG begins with its filter type; 0 means the bytes are stored as
                // they are.
                zip.WriteByte(0);
                zip.Write(_pixels, row * width * 3, width * 3);
            }
        }
        Chunk(file, "IDAT"u8, packed.ToArray());
        Chunk(file, "IEND"u8, []);
    }

    private static double Band(int row, int h, int window) => LowestHertz * Math.Pow(2, Octaves * row / h) * window / Audio.Rate;

    /// <summary>
    /// Runs from black through blue and purple to orange and yellow.
    /// </summary>
    private static (int R, int G, int B) Heat(double shade) =>
        ((int)(255 * Math.Clamp(shade * 2.2 - 0.5, 0, 1)), (int)(255 * Math.Clamp(shade * 2 - 1, 0, 1)),
            (int)(255 * Math.Clamp(Math.Sin(shade * 4) * 0.6, 0, 1)));

    private void Set(int x, int y, (int R, int G, int B) colour)
    {
        if (x < 0 || y < 0 || x >= width || y >= height)
            return;
        var at = (y * width + x) * 3;
        (_pixels[at], _pixels[at + 1], _pixels[at + 2]) = ((byte)colour.R, (byte)colour.G, (byte)colour.B);
    }

    private static void Chunk(FileStream file, ReadOnlySpan<byte> kind, byte[] data)
    {
        byte[] body = [.. kind, .. data];
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        file.Write(number);
        file.Write(body);

        // The CRC-32 that PNG asks for, bit by bit, over the kind and the data but not the length.
        var sum = uint.MaxValue;
        foreach (var value in body)
        {
            sum ^= value;
            for (var bit = 0; bit < 8; bit++)
                sum = (sum >> 1) ^ ((sum & 1) * 0xEDB88320);
        }
        BinaryPrimitives.WriteUInt32BigEndian(number, ~sum);
        file.Write(number);
    }
}
