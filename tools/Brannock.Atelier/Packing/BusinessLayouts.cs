using Brannock.Atelier.Art;

namespace Brannock.Atelier.Packing;

/// <summary>The layouts that follow from a business alone: its panel in the town, and its look from each card level that has one.</summary>
internal static class BusinessLayouts
{
    public static void Save(string folder)
    {
        foreach (var business in Business.All)
        {
            Write($"generator_{business.Word}", "", """<Use src="world/GeneratorPanel"/>""");
            for (int stage = 0; stage < Business.Stages; stage++)
            {
                string sprite = business.Sprite(stage);
                Write($"generator_card_{business.Word}", sprite[sprite.LastIndexOf('_')..], $"""<Thing class="MovingPicture" MovingPicture.sprite="{sprite}"/>""");
            }
        }

        void Write(string resource, string level, string layout)
        {
            string prefabs = Path.Combine(folder, "Generators", resource, "Prefabs");
            Directory.CreateDirectory(prefabs);
            File.WriteAllText(Path.Combine(prefabs, $"{resource}{level}.xml"), layout);
        }
    }
}
