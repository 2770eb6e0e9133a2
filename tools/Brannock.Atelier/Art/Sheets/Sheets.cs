namespace Brannock.Atelier.Art;

/// <summary>Overviews of all that has been drawn, to check it side by side.</summary>
internal static partial class Sheets
{
    public static IEnumerable<(string Name, int Width, int Height, Action<Pen> Draw)> All => [.. OfTown, .. OfCast, .. OfKit];

    /// <summary>Draws those whose name holds the given text.</summary>
    public static void Draw(string folder, string text)
    {
        Directory.CreateDirectory(folder);
        Parallel.ForEach(All.Where(s => s.Name.Contains(text)),
            s => Atlas.Draw(Path.Combine(folder, s.Name + ".png"), s.Width, s.Height, s.Draw).Dispose());
    }
}
