namespace Velmora.GameData.Schema;

using System;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Velmora.Model;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Pet;
using Velmora.Model.Quest;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>One column: what its cells may hold and which rows they name.</summary>
public sealed partial record ColumnSchema(string Name, string Kind, bool IsOptional, bool IsKey, string? Target, bool ZeroMeansNone)
{
    private static readonly Dictionary<string, Type> Enums = new Type[]
    {
        typeof(ItemType), typeof(ItemSubType), typeof(ElementalType), typeof(StatType), typeof(SkillType), typeof(SkillCategory),
        typeof(SkillTargetType), typeof(QuestEventType), typeof(TradeType), typeof(SizeType), typeof(StatModifier.OperationType),
        typeof(ActionBuffType), typeof(ArenaType), typeof(CrystalRandomBuffSheet.Row.BuffRank), typeof(CrystalFluctuationSheet.ServiceType),
        typeof(StakeRegularRewardSheet.StakeRewardType), typeof(StatReferenceType), typeof(CreateAvatarFavSheet.Target),
        typeof(RedeemRewardSheet.RewardType), typeof(GlobalCounterType), typeof(PetOptionType), typeof(RuneType), typeof(RuneUsePlace),
    }.ToDictionary(type => type.Name);

    public static ColumnSchema Parse(string text)
    {
        var match = Form().Match(text);
        if (!match.Success)
        {
            throw new FormatException($"Not a column: {text}");
        }

        var target = match.Groups["target"].Value;
        var zero = target.StartsWith('0');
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

        var culture = CultureInfo.InvariantCulture;
        var fits = Kind switch
        {
            "" => int.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "l" => long.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "i" => BigInteger.TryParse(cell, NumberStyles.AllowLeadingSign, culture, out _),
            "d" => decimal.TryParse(cell, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, culture, out _),
            "t" => true,
            "b" => cell is "True" or "False",
            ['#', .. var name] =>
                cell.Split(':').All(part => int.TryParse(part, culture, out var number) && Enum.IsDefined(Enums[name], number)),
            _ => Enum.GetNames(Enums[Kind]).Contains(cell),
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
