namespace Velmora.Testbed;

using Velmora.Model.Item;
using Velmora.TableData;

public static class BestOptions
{
    /// <summary>Gives the equipment every option of the recipe, each as good as it can be.</summary>
    public static void AddBestOptions(
        this Equipment equipment, EquipmentItemSubRecipeSheetV2.Row subRecipe, EquipmentItemOptionSheet options, SkillSheet skills)
    {
        foreach (var option in subRecipe.Options.Select(option => options[option.Id]))
        {
            CreateAvatarManager.AddOptionToEquipment(equipment, option, skills);
        }
    }
}
