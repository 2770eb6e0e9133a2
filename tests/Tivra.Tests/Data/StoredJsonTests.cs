/*
 * Checks the JSON form of stored definitions: former keys, class names, the list of permitted
 * classes, and missing values. Texts go through StoredJson and the resulting objects or strings
 * are compared, so a change to a key or to the number format shows up here.
 */
namespace Tivra.Tests;

public class StoredJsonTests
{
    /// <summary>
    /// The second and third cases hold the same keys in opposite order; the current key wins in
    /// both.
    /// </summary>
    [Theory]
    [InlineData("""{"_generatorIds":["old"]}""", "old")]
    [InlineData("""{"_generatorIds":["old"],"_generatorEntityIds":["new"]}""", "new")]
    [InlineData("""{"_generatorEntityIds":["new"],"_generatorIds":["old"]}""", "new")]
    public void AFormerKeyIsReadUnlessTheCurrentOneIsThere(string text, string expected) =>
        Assert.Equal([expected], StoredJson.Read<StageData>(text).generatorEntityIds);

    [Fact]
    public void AClassIsNamedByItsPlainNameAnywhereInTheObject()
    {
        ITagData[] tags = [new RarityData("rare", 4), new TagData("metal")];
        Assert.Equal(
            """[{"$type":"RarityData","_id":"rare","_defaultExchangeValue":4.0},{"$type":"TagData","_id":"metal"}]""",
            StoredJson.Write(tags));

        // Only the plain class name counts when reading: namespace and assembly are dropped, so
        // "Some.Older.Place.RarityData, Elsewhere" still gives a RarityData. The name may also
        // come last in the object.
        var read = StoredJson.Read<ITagData[]>("""[{"_id":"rare","_defaultExchangeValue":4,"$type":"Some.Older.Place.RarityData, Elsewhere"}]""");
        Assert.Equal(4, Assert.IsType<RarityData>(Assert.Single(read)).defaultExchangeValue);
    }

    [Fact]
    public void OnlyAllowedClassesAreMadeFromTheirNames()
    {
        var text = $$"""[{"$type":"{{typeof(StrangerData).AssemblyQualifiedName}}","_id":"x"}]""";
        Assert.ThrowsAny<Exception>(() => StoredJson.Read<IStaticData[]>(text));

        // The permission goes into a shared registry that outlives this test, so the refusal has
        // to be checked first.
        StoredTypes.shared.Allow(typeof(StrangerData));
        Assert.IsType<StrangerData>(StoredJson.Read<IStaticData[]>(text)[0]);
    }

    /// <summary>
    /// A list that is null and a list that is missing altogether both read as empty, so callers
    /// need no null check.
    /// </summary>
    [Fact]
    public void AbsentListsAndTextsStayEmpty()
    {
        var content = StoredJson.Read<ContentData>("""{"_id":"main_game","_stageIds":null}""");
        Assert.Equal("main_game", content.id);
        Assert.Empty(content.stageIds);
        Assert.Empty(content.collectorEntityIds);
    }
}

public class StrangerData() : StaticData("");
