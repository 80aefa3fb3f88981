namespace Velmora.Lookup;

using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Model.Pet.PetOptionType;

/// <summary>What a companion changes at one craft.</summary>
public static partial class PetFrontHelper
{
    /// <summary>How many options of a recipe are common; only the chances of the others are shown.</summary>
    private const int CommonOptions = 2;

    /// <summary>What the companion changes at the craft, or what it can do in general when the craft gains nothing.</summary>
    public static (string Text, bool IsApplied) GetDescriptionText(PetOptionSheet.Row.PetOptionInfo option, CraftInfo craft, PetState pet)
    {
        var text = option.OptionType switch
        {
            ReduceRequiredBlock or ReduceRequiredBlockByFixedValue => Blocks(option, craft, pet),
            AdditionalOptionRate or AdditionalOptionRateByFixedValue => Chances(craft, pet),
            IncreaseBlockPerHourglass =>
                Gain("hourglass", $"+{Seconds(option.OptionValue)}"),
            DiscountMaterialCostCrystal => Crystals(option, craft, pet),
            _ => null,
        };
        return (text ?? GetDefaultDescriptionText(option), text is not null);
    }

    /// <summary>The blocks that a work takes with a companion's help, or without any.</summary>
    public static long ReduceBlocks(long blocks, int? petId) =>
        petId is { } id && States.Instance.PetStates.TryGetPetState(id, out var pet)
            ? PetHelper.CalculateReducedBlockOnCraft(blocks, 0, pet, Tables.PetOptionSheet)
            : blocks;

    private static string? Blocks(PetOptionSheet.Row.PetOptionInfo option, CraftInfo craft, PetState pet)
    {
        long Reduced(long blocks) => PetHelper.CalculateReducedBlockOnCraft(blocks, 0, pet, Tables.PetOptionSheet);

        var least = craft.RequiredBlockMin - Reduced(craft.RequiredBlockMin);
        var most = craft.RequiredBlockMax - Reduced(craft.RequiredBlockMax);
        return most == 0
            ? null
            : Gain("clock", "-" + Numbers.Range(least.BlockRangeToTimeSpanString(), most.BlockRangeToTimeSpanString()));
    }

    /// <summary>The changed chances of the recipe's last skill and last stat.</summary>
    private static string? Chances(CraftInfo craft, PetState pet)
    {
        if (!Tables.EquipmentItemSubRecipeSheetV2.TryGetValue(craft.SubrecipeId, out var recipe))
        {
            return null;
        }

        string Chance(string icon, int ratio) => Gain(
            icon, "+" + Percent(Math.Min(PetHelper.GetBonusOptionProbability(ratio, pet, Tables.PetOptionSheet), 10_000) - ratio));

        var stat = Chance("power", 10_000);
        var skill = string.Empty;
        foreach (var option in recipe.Options.Where(option => option.Id % 10 > CommonOptions))
        {
            if (Tables.EquipmentItemOptionSheet.TryGetValue(option.Id, out var row))
            {
                (stat, skill) = row.SkillId == 0 ? (Chance("power", option.Ratio), skill) : (stat, Chance("spark", option.Ratio) + "   ");
            }
        }

        return skill + stat;
    }

    private static string? Crystals(PetOptionSheet.Row.PetOptionInfo option, CraftInfo craft, PetState pet)
    {
        var cost = PetHelper.CalculateDiscountedMaterialCost(craft.CostCrystal, pet, Tables.PetOptionSheet);
        return cost == craft.CostCrystal
            ? null
            : Gain("crystal", "-" + (craft.CostCrystal - cost).ToAmount());
    }

    private static string Seconds(decimal blocks) => L10nManager.Localize("UI_SECOND_FORMAT", SecondsOf(blocks));

    private static string Percent(int ratio) => string.Create(Numbers.Culture, $"{ratio / 100m:0.##}%");

    private static string Gain(string icon, string gain) =>
        $"<sprite name=icon/{icon}> <color=#{Palette.GetColor(ColorType.TextPositive).ToHex()}>{gain}</color>";
}
