using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>Puts sprites on pages and writes down where they are.</summary>
internal static class Atlas
{
    private const int Largest = 2048, Gap = 2;

    private static readonly JsonSerializerOptions Short = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>What the index says about a sprite. Box and Stretch are left, top, right and bottom in its pixels.</summary>
    public sealed record Entry(int Page, int X, int Y, int W, int H, int Ax, int Ay, float? Detail, int[]? Box, int[]? Stretch);

    /// <summary>Writes name_0.png and so on, and name.json with an entry for each sprite. A group never shares a page with another one.</summary>
    public static void Pack(string folder, string name, IEnumerable<IReadOnlyCollection<Baked>> groups)
    {
        var index = new SortedDictionary<string, Entry>(StringComparer.Ordinal);
        var pages = new List<Page>();
        foreach (var group in groups)
        {
            int first = pages.Count, width = Width(group);
            var places = new Dictionary<string, (int Page, SKPointI At)>(); // equal pictures share one
            foreach (var b in group.OrderByDescending(b => b.Picture.Height).ThenBy(b => b.Sprite.Name, StringComparer.Ordinal))
            {
                using var pixels = b.Picture.PeekPixels();
                string key = $"{b.Picture.Width} " + Convert.ToHexString(SHA256.HashData(pixels.GetPixelSpan()));
                if (!places.TryGetValue(key, out var place)) places[key] = place = Put(b.Picture);
                index.Add(b.Sprite.Name, new(place.Page, place.At.X, place.At.Y, b.Picture.Width, b.Picture.Height, b.Anchor.X, b.Anchor.Y,
                    b.Detail == 1 ? null : b.Detail, b.BoxInPixels, b.Stretch));
            }

            (int, SKPointI) Put(SKImage picture)
            {
                for (int page = first; ; page++)
                {
                    if (page == pages.Count) pages.Add(new(width));
                    if (pages[page].Place(picture) is { } at) return (page, at);
                }
            }
        }
        Parallel.For(0, pages.Count, k => pages[k].Save(Path.Combine(folder, $"{name}_{k}.png")));
        var lines = index.Select(e => $"  {JsonSerializer.Serialize(e.Key, Short)}: {JsonSerializer.Serialize(e.Value, Short)}");
        File.WriteAllText(Path.Combine(folder, name + ".json"), "{\n" + string.Join(",\n", lines) + "\n}\n");
    }

    /// <summary>Makes the page about as wide as high.</summary>
    private static int Width(IReadOnlyCollection<Baked> group)
    {
        double area = group.Sum(b => (b.Picture.Width + Gap) * (double)(b.Picture.Height + Gap)), side = Math.Sqrt(area * 1.1);
        return side > Largest * 0.9 ? Largest : Math.Max((int)side, group.Max(b => b.Picture.Width) + Gap);
    }

    /// <summary>Saves large pictures under their own names, cut to their boxes.</summary>
    public static void SaveEach(string folder, IEnumerable<Sprite> pictures) => Parallel.ForEach(pictures, sprite =>
    {
        var box = sprite.Box!.Value;
        string path = Path.Combine(folder, sprite.Name + ".png");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Draw(path, (int)box.Width, (int)box.Height, p => p.At(-box.Left, -box.Top, 1, () => sprite.Draw(p))).Dispose();
    });

    /// <summary>Draws a picture of its own into a file.</summary>
    public static SKImage Draw(string path, int width, int height, Action<Pen> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(new Pen(surface.Canvas));
        Save(surface, path);
        return surface.Snapshot();
    }

    private static void Save(SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>A page while it fills, as high as what lies on it.</summary>
    private sealed class Page(int width)
    {
        private readonly List<(SKImage Picture, SKPointI At)> _pictures = [];
        private readonly List<(int X, int Y, int W)> _steps = [(0, 0, width)]; // the lower edge of what lies there so far

        /// <summary>Takes the highest free place, if there is one.</summary>
        public SKPointI? Place(SKImage picture)
        {
            int w = picture.Width + Gap, h = picture.Height + Gap, best = -1, top = Largest - h + 1;
            for (int k = 0; k < _steps.Count && _steps[k].X + w <= width; k++)
            {
                int y = _steps.Skip(k).TakeWhile(s => s.X < _steps[k].X + w).Max(s => s.Y);
                if (y < top) (best, top) = (k, y);
            }
            if (best < 0) return null;
            int x = _steps[best].X, end = x + w;
            _steps.Insert(best, (x, top + h, w));
            while (best + 1 < _steps.Count && _steps[best + 1].X < end)
            {
                var covered = _steps[best + 1];
                _steps.RemoveAt(best + 1);
                if (covered.X + covered.W > end) { _steps.Insert(best + 1, (end, covered.Y, covered.X + covered.W - end)); break; }
            }
            _pictures.Add((picture, new(x, top)));
            return new(x, top);
        }

        public void Save(string path) => Draw(path, width, _steps.Max(s => s.Y), p =>
        {
            foreach (var (picture, at) in _pictures) p.Canvas.DrawImage(picture, at.X, at.Y, SKSamplingOptions.Default);
        }).Dispose();
    }
}
