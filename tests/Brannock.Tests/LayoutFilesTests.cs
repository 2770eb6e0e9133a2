/*
 * Creates a layout from each XML file below the first content root and fails with one list of what
 * went wrong. Exceptions and logged texts are gathered instead of stopping at the first, so one
 * run names the faults of several files.
 */
using System.Reflection;
using Brannock.Engine;

namespace Brannock.Tests;

public sealed class LayoutFilesTests
{
    [Fact]
    public void Every_layout_loads()
    {
        foreach (var assembly in new[] { "Brannock", "Tivra.PlotPoint" }) ComponentTypes.Register(Assembly.Load(assembly));
        using var loop = new Loop();
        using var resources = new FileResources();
        var folder = Path.Combine(ContentFiles.Roots[0], "layouts");
        var faults = new List<string>();
        var warnings = new List<string>();
        Log.Sink = (level, text) => warnings.Add(text);
        // The name of a layout is its path below the folder, without the four characters of ".xml"
        // and with forward slashes.
        var paths = Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f)[..^4].Replace('\\', '/')).ToList();
        foreach (var path in paths)
        {
            try
            {
                resources.CreateLayout(path);
            }
            catch (LayoutException e)
            {
                faults.Add(e.Message);
            }
        }
        // An empty folder would otherwise pass without a single layout loaded.
        Assert.NotEmpty(paths);
        Assert.True(faults.Count + warnings.Count == 0, string.Join("\n", faults.Concat(warnings)));
    }
}
