/*
 * Checks that Authored.Check finds slips in JSON files and reports them by file and line. Each
 * test writes its documents into a temporary folder, runs the check over that folder and reads the
 * message of the FormatException. xUnit makes a new instance for each case, so each has a folder
 * of its own, which Dispose removes.
 */
using Brannock.Atelier.Packing;

namespace Brannock.Atelier.Tests;

public sealed class AuthoredTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-authored-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("{ 'a': [\n{ 'b': 1 },\n{ 'b': 2 }\n] }", null)]
    [InlineData("{ 'a': 'x'\n\n'b': 2 }", "(1): error JSON: a comma is missing")]
    [InlineData("{ 'a': [\n{ 'b': 1 }\n{ 'b': 2 }] }", "(2): error JSON: a comma is missing")]
    [InlineData("{ 'a': [\n'b'\n12] }", "(2): error JSON: a comma is missing")]
    [InlineData("{ 'a': [\n1,\n2,\n] }", "(3): error JSON: there is a comma too many")]
    [InlineData("{\n'a': { 'b': 1 },\n\n}", "(2): error JSON: there is a comma too many")]
    [InlineData("{\n'a': 1,,\n'b': 2 }", "(2): error JSON: there is a comma too many")]
    [InlineData("{\n'a': 1,\n'b': 2,\n'a': 3 }", "(4): error JSON: \"a\" stands here twice")]
    [InlineData("{\n'a' 1 }", "(2): error JSON: ")]
    [InlineData("{\n'a': 'b,\n'c': 1 }", "(2): error JSON: ")]
    [InlineData("{\n'a': yes }", "(2): error JSON: ")]
    [InlineData("{ 'a': 1 }\n}", "(2): error JSON: ")]
    [InlineData("{ 'a': [\n1 }", "(2): error JSON: ")]
    [InlineData("{ 'a':\n{ 'b': 1 }\n", "(3): error JSON: ")]
    [InlineData("", "(1): error JSON: ")]
    public void A_slip_in_a_document_is_named_with_its_line(string document, string? fault)
    {
        string file = Path.Combine(_folder, "prices.json");
        // The cases write ' for JSON's double quote, so no document here can hold a real
        // apostrophe.
        File.WriteAllText(file, document.Replace('\'', '"'));
        // No exception counts as an empty message; an exception of another type fails the test
        // here.
        string found = Record.Exception(() => Authored.Check(_folder)) is { } error ? Assert.IsType<FormatException>(error).Message : "";
        // Only the start is compared, so cases that end in "error JSON: " leave the rest of the
        // wording open. A missing comma is expected on the line that should end with it, not on
        // the later one where the next value stands.
        if (fault is null) Assert.Empty(found);
        else Assert.StartsWith(file + fault, found, StringComparison.Ordinal);
    }

    [Fact]
    public void All_files_with_slips_are_named_at_once()
    {
        foreach (string name in (string[])["a", "b", "sound"]) File.WriteAllText(Path.Combine(_folder, name + ".json"), name == "sound" ? "{}" : "{ 1 }");
        // The message has one line for each faulty file and no line break at its end; sound.json
        // adds nothing.
        Assert.Equal(2, Assert.Throws<FormatException>(() => Authored.Check(_folder)).Message.Split('\n').Length);
    }
}
