namespace Velmora.GameData.Schema;

using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.Skill;
using Velmora.Model.Stat;

/// <summary>One column: what its cells may hold and which rows they name.</summary>
public sealed partial record ColumnSchema(string Name, string Kind, bool IsOptional, bool IsKey, string? Target, bool ZeroMeansNone)
{
    private static readonly Dictionary<string, string[]> Members = new()
    {
        ["ItemType"] = Enum.GetNames<ItemType>(),
        ["ItemSubType"] = Enum.GetNames<ItemSubType>(),
        ["ElementalType"] = Enum.GetNames<ElementalType>(),
        ["StatType"] = Enum.GetNames<StatType>(),
        ["SkillType"] = Enum.GetNames<SkillType>(),
        ["SkillCategory"] = Enum.GetNames<SkillCategory>(),
        ["SkillTargetType"] = Enum.GetNames<SkillTargetType>(),
        ["QuestEventType"] = Enum.GetNames<QuestEventType>(),
        ["TradeType"] = Enum.GetNames<TradeType>(),
        ["SizeType"] = ["XS", "S", "M", "L", "XL"],
        ["OperationType"] = ["Add", "Percentage"],
        ["ActionBuffType"] = ["Bleed", "Stun", "Vampiric", "Focus", "Dispel", "IceShield"],
        ["ArenaType"] = ["OffSeason", "Season", "Championship"],
        ["BuffRank"] = ["SS", "S", "A", "B"],
        ["ServiceType"] = ["Combination"],
        ["StakeRewardType"] = ["Item", "Rune", "Currency"],
        ["StatReferenceType"] = ["Caster", "Target"],
        ["FavTarget"] = ["Agent", "Avatar"],
        ["RewardType"] = ["Item", "Gold"],
        ["GlobalCounterType"] = ["STAGE_FIRST_CLEAR", "STAGE_PLAY", "RECIPE_CRAFT"],
        ["PetOptionType"] =
        [
            "ReduceRequiredBlock", "ReduceRequiredBlockByFixedValue", "AdditionalOptionRate", "AdditionalOptionRateByFixedValue",
            "IncreaseBlockPerHourglass", "DiscountMaterialCostCrystal",
        ],
    };

    private static readonly Dictionary<string, int[]> Numbers = new()
    {
        ["RuneType"] = [.. Enum.GetValues<RuneType>().Select(value => (int)value)],
        ["RuneUsePlace"] = [.. Enum.GetValues<RuneUsePlace>().Select(value => (int)value)],
        ["StatType"] = [.. Enum.GetValues<StatType>().Select(value => (int)value)],
        ["SkillTargetType"] = [.. Enum.GetValues<SkillTargetType>().Select(value => (int)value)],
        ["ItemSubType"] = [.. Enum.GetValues<ItemSubType>().Select(value => (int)value)],
        ["ElementalType"] = [.. Enum.GetValues<ElementalType>().Select(value => (int)value)],
        ["OperationType"] = [0, 1],
    };

    public static ColumnSchema Parse(string text)
    {
        Match match = Form().Match(text);
        if (!match.Success)
        {
            throw new FormatException($"Not a column: {text}");
        }

        string target = match.Groups["target"].Value;
        bool zero = target.StartsWith('0');
        return new(
            match.Groups["name"].Value, match.Groups["kind"].Value, match.Groups["marks"].Value.Contains('?'),
            match.Groups["marks"].Value.Contains('!'), target is "" ? null : target[(zero ? 1 : 0)..], zero);
    }

    /// <summary>What is wrong with a cell, or null.</summary>
    public string? Fault(string cell)
    {
        if (cell.Length == 0)
        {
            return IsOptional ? null : "is empty";
        }

        CultureInfo culture = CultureInfo.InvariantCulture;
        bool fits = Kind switch
        {
            "" => int.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "l" => long.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "i" => BigInteger.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "d" => decimal.TryParse(cell, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, culture, out _),
            "t" => true,
            "b" => cell is "True" or "False",
            ['#', .. var name] => cell.Split(':').All(part => int.TryParse(part, culture, out int number) && Numbers[name].Contains(number)),
            _ => Members[Kind].Contains(cell),
        };
        return fits ? null : $"is no {Describe()}: {cell}";
    }

    private string Describe() => Kind switch
    {
        "" => "32-bit integer",
        "l" => "64-bit integer",
        "i" => "integer",
        "d" => "decimal number",
        "b" => "True or False",
        _ => Kind.TrimStart('#'),
    };

    [GeneratedRegex(@"^(?<name>\w+)(:(?<kind>#?\w+))?(?<marks>[?!]*)(>(?<target>\w+))?$")]
    private static partial Regex Form();
}
