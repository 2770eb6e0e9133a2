using Brannock.Atelier.Packing;

namespace Brannock.Atelier.Tests;

public sealed class LicenceTests : IDisposable
{
    private const string Terms = "Permission is hereby granted, free of charge, to everybody.";

    private readonly string _home = Directory.CreateTempSubdirectory("brannock").FullName;

    public void Dispose() => Directory.Delete(_home, recursive: true);

    [Fact]
    public void A_package_that_only_names_its_licence_gets_the_words_of_another_one()
    {
        Pack("Wordy", "<authors>Anne</authors><license type=\"file\">LICENSE</license>", $"Copyright Anne\n{Terms}");
        Pack("Brief", "<authors>Bob</authors><copyright>© Bob</copyright><license type=\"expression\">MIT</license><licenseUrl>mit.example</licenseUrl>", null);
        // The paths are a file deep inside a package, a package folder, and a folder that is no
        // package itself. Splitting at the rows of 80 equals signs makes each package a part of
        // its own; Brief comes before Wordy although it is handed in later.
        string[] parts = Licences.Collect([Path.Combine(_home, "Wordy", "lib", "Wordy.dll"), Path.Combine(_home, "Brief"), _home]).Split(new string('=', 80));
        Assert.Equal($"\nBrief 1.0\n© Bob\nMIT: mit.example\n\n{Terms}\n\n", parts[^2]);
        Assert.Equal($"\nWordy 1.0\nAnne\n\nCopyright Anne\n{Terms}\n", parts[^1]);
    }

    private void Pack(string name, string facts, string? licence)
    {
        string folder = Directory.CreateDirectory(Path.Combine(_home, name)).FullName;
        File.WriteAllText(Path.Combine(folder, name + ".nuspec"), $"<package xmlns=\"x\"><metadata><id>{name}</id><version>1.0</version>{facts}</metadata></package>");
        if (licence != null) File.WriteAllText(Path.Combine(folder, "LICENSE"), licence);
    }
}
