using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Brannock.Atelier.Art;

/// <summary>Puts sprites on pages and writes down where they are.</summary>
static class Atlas
{
    const int Page = 2048, Levels = 3;

    // sprites begin on whole pixels of the smallest copy, and their neighbours don't shine through there
    const int Grid = 1 << Levels, Gap = Grid / 2;

    static readonly JsonSerializerOptions Short = new(JsonSerializerDefaults.Web) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>What the index says about a sprite. Box and Stretch are left, top, right and bottom in its pixels.</summary>
    sealed record Entry(int Page, int X, int Y, int W, int H, int Ax, int Ay, float? Detail, int[]? Box, int[]? Stretch);

    /// <summary>Writes name_0.png and so on, and name.json with an entry for each sprite.</summary>
    public static void Pack(string folder, string name, IEnumerable<Baked> sprites)
    {
        var index = new SortedDictionary<string, Entry>(StringComparer.Ordinal);
        var pages = new List<(SKSurface Surface, Skyline Free)>();
        var places = new Dictionary<string, (int Page, SKPointI At)>(); // equal pictures share one
        foreach (var b in sprites.OrderByDescending(b => b.Picture.Height).ThenBy(b => b.Sprite.Name, StringComparer.Ordinal))
        {
            int w = b.Picture.Width, h = b.Picture.Height;
            using var pixels = b.Picture.PeekPixels();
            string key = $"{w} {h} " + Convert.ToHexString(SHA256.HashData(pixels.GetPixelSpan()));
            if (!places.TryGetValue(key, out var place)) places[key] = place = Put(b.Picture);
            index.Add(b.Sprite.Name, new(place.Page, place.At.X, place.At.Y, w, h, b.Anchor.X, b.Anchor.Y, b.Detail == 1 ? null : b.Detail, b.BoxInPixels, b.Stretch));
        }
        Parallel.For(0, pages.Count, k => { SaveLevels(pages[k].Surface, Path.Combine(folder, $"{name}_{k}")); pages[k].Surface.Dispose(); });
        var lines = index.Select(e => $"  {JsonSerializer.Serialize(e.Key, Short)}: {JsonSerializer.Serialize(e.Value, Short)}");
        File.WriteAllText(Path.Combine(folder, name + ".json"), "{\n" + string.Join(",\n", lines) + "\n}\n");

        (int, SKPointI) Put(SKImage picture)
        {
            for (int page = 0; ; page++)
            {
                if (page == pages.Count) pages.Add((SKSurface.Create(new SKImageInfo(Page, Page)), new Skyline(Page)));
                if (pages[page].Free.Place(Cell(picture.Width), Cell(picture.Height)) is not { } at) continue;
                pages[page].Surface.Canvas.DrawImage(picture, at.X, at.Y, SKSamplingOptions.Default);
                return (page, at);
            }
        }

        static int Cell(int size) => (size + Gap + Grid - 1) / Grid * Grid;
    }

    /// <summary>Saves large pictures under their own names, cut to their boxes.</summary>
    public static void SaveEach(string folder, IEnumerable<Sprite> pictures) => Parallel.ForEach(pictures, sprite =>
    {
        var box = sprite.Box!.Value;
        string path = Path.Combine(folder, sprite.Name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var surface = SKSurface.Create(new SKImageInfo((int)box.Width, (int)box.Height));
        var pen = new Pen(surface.Canvas);
        pen.At(-box.Left, -box.Top, 1, () => sprite.Draw(pen));
        SaveLevels(surface, path);
    });

    /// <summary>Saves name.png, and for smaller windows name.1.png of half the size, name.2.png of a quarter and so on.</summary>
    static void SaveLevels(SKSurface surface, string path)
    {
        Save(surface, path + ".png");
        var larger = surface.Snapshot();
        for (int level = 1; level <= Levels; level++)
        {
            using var half = SKSurface.Create(new SKImageInfo(larger.Width / 2, larger.Height / 2));
            half.Canvas.DrawImage(larger, new SKRect(0, 0, larger.Width / 2, larger.Height / 2), new SKSamplingOptions(SKFilterMode.Linear));
            Save(half, $"{path}.{level}.png");
            larger.Dispose();
            larger = half.Snapshot();
        }
        larger.Dispose();
    }

    /// <summary>Draws a picture of its own into a file.</summary>
    public static SKImage Draw(string path, int width, int height, Action<Pen> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        draw(new Pen(surface.Canvas));
        Save(surface, path);
        return surface.Snapshot();
    }

    static void Save(SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 90);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    /// <summary>The lower edge of what lies on a page so far: steps with a place, a height and a width.</summary>
    sealed class Skyline(int size)
    {
        readonly List<(int X, int Y, int W)> steps = [(0, 0, size)];

        /// <summary>Finds the highest free place for a rectangle and takes it.</summary>
        public SKPointI? Place(int w, int h)
        {
            int best = -1, top = size - h + 1;
            for (int k = 0; k < steps.Count && steps[k].X + w <= size; k++)
            {
                int y = steps.Skip(k).TakeWhile(s => s.X < steps[k].X + w).Max(s => s.Y);
                if (y < top) (best, top) = (k, y);
            }
            if (best < 0) return null;
            int x = steps[best].X, end = x + w;
            steps.Insert(best, (x, top + h, w));
            while (best + 1 < steps.Count && steps[best + 1].X < end)
            {
                var covered = steps[best + 1];
                steps.RemoveAt(best + 1);
                if (covered.X + covered.W > end) { steps.Insert(best + 1, (end, covered.Y, covered.X + covered.W - end)); break; }
            }
            return new(x, top);
        }
    }
}
