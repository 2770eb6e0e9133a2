namespace Tivra;

public static class ModifierDataExtensions
{
    /// <summary>Gives every record the category that its id names.</summary>
    public static void InitializeCategories(this IEnumerable<IModifierData> modifierDatas, IStaticDataManager staticDataManager)
    {
        foreach (var modifierData in modifierDatas)
        {
            modifierData.Initialize(staticDataManager.GetData<IModifierCategoryData>(modifierData.modifierCategoryId));
        }
    }
}
