/*
 * Writes the text that tells how a companion alters one craft: its time, the chances of its
 * options or its crystal price. GetDescriptionText picks a teller by the option's type. A teller
 * returns null when nothing changes, and the general description then takes its place. The tellers
 * get the new values from PetHelper and share Change, which sets old and new side by side, and
 * OnOneLine, which controls where a line may break.
 */
namespace Velmora.Lookup;

using System.Text.RegularExpressions;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.ViewData;
using static Velmora.Model.Pet.PetOptionType;

/// <summary>What a companion changes at one craft.</summary>
public static partial class PetFrontHelper
{
    /// <summary>
    /// The ratio of an option that comes every time; 2500 is a chance of 25%.
    /// </summary>
    private const int Certain = 10000;

    /// <summary>What this craft gains by the companion, and whether it gains; without a gain, what the companion can do.</summary>
    public static (string Text, bool IsApplied) GetDescriptionText(PetOptionSheet.Row.PetOptionInfo option, CraftInfo craft, PetState pet)
    {
        // Null stands for no gain. The hourglass effect uses the general text but is not null, so
        // it counts as applied.
        var text = option.OptionType switch
        {
            ReduceRequiredBlock or ReduceRequiredBlockByFixedValue => TellTime(craft, pet),
            AdditionalOptionRate or AdditionalOptionRateByFixedValue => TellChances(craft, pet),
            DiscountMaterialCostCrystal => TellPrice(craft, pet),
            IncreaseBlockPerHourglass => GetDefaultDescriptionText(option),
            _ => null,
        };
        return (text ?? GetDefaultDescriptionText(option), text is not null);
    }

    /// <summary>The blocks that a work takes with a companion's help, or without any.</summary>
    public static long ReduceBlocks(long blocks, int? petId) =>
        petId is { } id && States.Instance.PetStates.TryGetPetState(id, out var pet) ? ReduceBlocks(blocks, pet) : blocks;

    /// <summary>How a companion lowers the price of missing materials; null when the price stays.</summary>
    public static string? TellDiscount(FungibleAssetValue cost, PetState pet)
    {
        var due = PetHelper.CalculateDiscountedMaterialCost(cost, pet, Tables.PetOptionSheet);
        // A started crystal counts as a whole one: 89.5 due is told as 90. With a cost of 100,
        // 99.5 due also becomes 100, so no discount is told.
        var price = due.MajorUnit + due.MinorUnit.Sign; // it may save parts of a crystal
        if (price == cost.MajorUnit)
        {
            return null;
        }

        return Change(cost.MajorUnit.Parted(), $"{price.Parted()} (-{TellPercent(OptionOf(pet))})");
    }

    /// <summary>
    /// Needs a row for the companion and for its present level; callers must not pass a pet that
    /// the table lacks.
    /// </summary>
    private static PetOptionSheet.Row.PetOptionInfo OptionOf(PetState pet) => Tables.PetOptionSheet[pet.PetId].LevelOptionMap[pet.Level];

    private static string TellPercent(PetOptionSheet.Row.PetOptionInfo option) => $"{option.OptionValue.ToString(Numbers.Culture)}%";

    private static long ReduceBlocks(long blocks, PetState pet) =>
        PetHelper.CalculateReducedBlockOnCraft(blocks, 0, pet, Tables.PetOptionSheet);

    private static string? TellTime(CraftInfo craft, PetState pet)
    {
        var (least, most) = (ReduceBlocks(craft.RequiredBlockMin, pet), ReduceBlocks(craft.RequiredBlockMax, pet));
        // The longest time alone decides whether there is a gain.
        if (most == craft.RequiredBlockMax)
        {
            return null;
        }

        var option = OptionOf(pet);
        // A saving by share is told in percent; a fixed one is a number of blocks, so it is told
        // as a time.
        var saved = option.OptionType == ReduceRequiredBlock ? TellPercent(option) : ((long)option.OptionValue).BlockRangeToCountdown();
        return L10nManager.Localize(
            "UI_REMAINING_TIME", Change(Times(craft.RequiredBlockMin, craft.RequiredBlockMax), $"{Times(least, most)} (-{saved})"));

        static string Times(long least, long most) =>
            Numbers.Range(least.BlockRangeToCountdown(limitUnit: true), most.BlockRangeToCountdown(limitUnit: true));
    }

    /// <summary>The chances of all options that are not certain.</summary>
    private static string? TellChances(CraftInfo craft, PetState pet)
    {
        if (!Tables.EquipmentItemSubRecipeSheetV2.TryGetValue(craft.SubrecipeId, out var way))
        {
            return null;
        }

        // Options without a row are left out here, which lets the lookups below index the table
        // directly.
        var chances = way.Options.Where(option => option.Ratio < Certain && Tables.EquipmentItemOptionSheet.ContainsKey(option.Id))
            .Select(option =>
            {
                // The bonus may lift the ratio past certainty; a result of 10400 is cut to 10000
                // and told as certain.
                var better = Math.Min(PetHelper.GetBonusOptionProbability(option.Ratio, pet, Tables.PetOptionSheet), Certain);
                // The cast to decimal avoids whole-number division, which would make 2500 / 10000
                // zero.
                var change = Change(Numbers.Share(option.Ratio / (decimal)Certain), Numbers.Share(better / (decimal)Certain));
                return OnOneLine($"{NameOf(Tables.EquipmentItemOptionSheet[option.Id])} {change}");
            })
            .ToArray();
        // The blanks within each entry do not break, so a line can end only at these plain ones
        // between two options. An empty list gives null and so the general text.
        return chances.Length > 0 ? string.Join("   ", chances) : null;

        // The stat names the option; without one its skill does, and a skill missing from the
        // table gets the general word.
        static string NameOf(EquipmentItemOptionSheet.Row option) =>
            option.StatType != StatType.NONE ? option.StatType.GetAcronym()
            : Tables.SkillSheet.TryGetValue(option.SkillId, out var skill) ? skill.GetLocalizedName()
            : L10nManager.Localize("UI_SKILL");
    }

    private static string? TellPrice(CraftInfo craft, PetState pet) => TellDiscount(craft.CostCrystal, pet) is { } change
        ? L10nManager.Localize("PET_DESCRIPTION_MATERIAL_COST", change)
        : null;

    /// <summary>
    /// The blanks around the arrow stay plain, so a long pair may break there unless the caller
    /// binds the whole text again, as TellChances does.
    /// </summary>
    private static string Change(string before, string after) =>
        $"{OnOneLine(before)} → {OnOneLine(after).In(Palette.GetColor(ColorType.TextPositive))}";

    /// <summary>Keeps blanks from ending the line, and also the ends of Chinese and Japanese units, which have none.</summary>
    private static string OnOneLine(string text) => EndOfUnit().Replace(text.Replace(' ', '\u00A0'), "\u2060");

    /// <summary>
    /// Matches the empty place between such a character and a digit, so Replace inserts a word
    /// joiner and removes nothing: in 1時間30分 it goes between 間 and 3.
    /// </summary>
    [GeneratedRegex(@"(?<=[\u2E80-\u9FFF])(?=[0-9])")]
    private static partial Regex EndOfUnit();
}
