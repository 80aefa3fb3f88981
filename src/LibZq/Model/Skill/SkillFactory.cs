namespace Velmora.Model.Skill;

using Libzarn.Action;
using LibZq;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.Skill.Arena;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

public static class SkillFactory
{
    public static Skill Get(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    {
        var values = new SkillValues(skillRow, power, chance, statPowerRatio, referencedStatType);
        return skillRow is { SkillType: SkillType.Attack, SkillCategory: SkillCategory.ShatterStrike }
            ? new ShatterStrike(values)
            : Make(values);
    }

    /// <summary>The older choice: a shatter strike may miss and looks like a normal attack; its damage stays its own.</summary>
    public static Skill GetV1(SkillSheet.Row skillRow, long power, int chance) => Make(new(skillRow, power, chance, 0, StatType.NONE));

    /// <summary>In the arena, too, a shatter strike may miss and looks like a normal attack.</summary>
    public static ArenaSkill GetForArena(SkillSheet.Row skillRow, long power, int chance, int statPowerRatio, StatType referencedStatType)
    {
        var values = new SkillValues(skillRow, power, chance, statPowerRatio, referencedStatType);
        return skillRow.SkillType switch
        {
            SkillType.Buff or SkillType.Debuff => new ArenaBuffSkill(values),
            SkillType.Heal => new ArenaHealSkill(values),
            SkillType.Attack => skillRow.SkillCategory switch
            {
                SkillCategory.BlowAttack => new ArenaBlowAttack(values),
                SkillCategory.DoubleAttack => new ArenaDoubleAttack(values),
                SkillCategory.AreaAttack => new ArenaAreaAttack(values),
                SkillCategory.BuffRemovalAttack => new ArenaBuffRemovalAttack(values),
                SkillCategory.FullBuffRemovalAttack => new ArenaFullBuffRemovalAttack(values),
                _ => new ArenaNormalAttack(values),
            },
            _ => throw UnknownKind(skillRow),
        };
    }

    /// <summary>The skill of a custom craft: drawn by weight, then its share of a stat, its power and its chance.</summary>
    public static Skill SelectSkill(
        ItemSubType itemSubType,
        CustomEquipmentCraftRecipeSkillSheet recipeSkillSheet,
        EquipmentItemOptionSheet itemOptionSheet,
        SkillSheet skillSheet,
        IRandom random)
    {
        var selector = new WeightedSelector<CustomEquipmentCraftRecipeSkillSheet.Row>(random);
        foreach (var row in recipeSkillSheet.OrderedList!.Where(row => row.ItemSubType == itemSubType))
        {
            selector.Add(row, row.Ratio);
        }

        var optionId = selector.Select(1)[0].ItemOptionId;
        var option = itemOptionSheet.OrderedList!.First(row => row.Id == optionId);
        var skillRow = skillSheet.OrderedList!.First(row => row.Id == option.SkillId);
        var (ratio, statType) = option.StatDamageRatioMin != 0 && option.StatDamageRatioMax != 0
            ? (random.Next(option.StatDamageRatioMin, option.StatDamageRatioMax + 1), option.ReferencedStatType)
            : (0, StatType.NONE);
        var power = random.NextLong(option.SkillDamageMin, option.SkillDamageMax + 1);
        var chance = random.Next(option.SkillChanceMin, option.SkillChanceMax + 1);
        return Get(skillRow, power, chance, ratio, statType);
    }

    public static Skill Deserialize(IValue serialized) => serialized switch
    {
        Dictionary dictionary => DeserializeFromDictionary(dictionary),
        List list => DeserializeFromList(list),
        _ => throw new ArgumentException($"Unsupported serialization format: {serialized.GetType().Name}"),
    };

    private static Skill DeserializeFromDictionary(Dictionary serialized) => Get(
        SkillSheet.Row.Deserialize(serialized[SerializeKeys.SkillRowKey]),
        serialized[SerializeKeys.PowerKey].ToLong(),
        serialized[SerializeKeys.ChanceKey].ToInteger(),
        serialized.GetInteger(SerializeKeys.StatPowerRatioKey),
        serialized.TryGetValue(SerializeKeys.ReferencedStatTypeKey, out var statType)
            ? StatTypeExtension.Deserialize((Binary)statType)
            : StatType.NONE);

    private static Skill DeserializeFromList(List serialized) => Get(
        SkillSheet.Row.Deserialize(serialized[0]),
        serialized[1].ToLong(),
        serialized[2].ToInteger(),
        serialized.Count < 4 ? 0 : serialized[3].ToInteger(),
        serialized.Count < 4 ? StatType.NONE : StatTypeExtension.Deserialize((Binary)serialized[4]));

    private static Skill Make(SkillValues values) => values.Row.SkillType switch
    {
        SkillType.Buff or SkillType.Debuff => new BuffSkill(values),
        SkillType.Heal => new HealSkill(values),
        SkillType.Attack => values.Row.SkillCategory switch
        {
            SkillCategory.BlowAttack => new BlowAttack(values),
            SkillCategory.DoubleAttack => new DoubleAttack(values),
            SkillCategory.AreaAttack => new AreaAttack(values),
            SkillCategory.BuffRemovalAttack => new BuffRemovalAttack(values),
            SkillCategory.FullBuffRemovalAttack => new FullBuffRemovalAttack(values),
            _ => new NormalAttack(values),
        },
        _ => throw UnknownKind(values.Row),
    };

    private static UnexpectedOperationException UnknownKind(SkillSheet.Row row) =>
        new($"{row.Id}, {row.SkillType}, {row.SkillTargetType}, {row.SkillCategory}");
}
