/*
 * Holds one floor restriction as a type and the values that belong to it. Each constructor fixes
 * the type and fills only its own values, so the others stay null or empty. HasRestrictions and
 * ToString then switch on the type and look at nothing else.
 */
namespace Velmora.Model.InfiniteTower;

using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.Item;

/// <summary>One restriction of a floor, as players see it. Only the values of its type are set.</summary>
public class InfiniteTowerBattleCondition
{
    /// <summary>
    /// Takes long values. Two plain int arguments, or two nulls, bind to the item level constructor
    /// instead, because int? is the better match.
    /// </summary>
    public InfiniteTowerBattleCondition(long? requiredCp, long? maxCp) =>
        (Type, RequiredCp, MaxCp) = (BattleConditionType.CP, requiredCp, maxCp);

    /// <summary>
    /// Without the flag the arguments would be those of the item level constructor. Passing false
    /// throws rather than choosing another type.
    /// </summary>
    public InfiniteTowerBattleCondition(int? minItemGrade, int? maxItemGrade, bool isItemGrade)
    {
        Require(isItemGrade, nameof(isItemGrade));
        (Type, MinItemGrade, MaxItemGrade) = (BattleConditionType.ItemGrade, minItemGrade, maxItemGrade);
    }

    public InfiniteTowerBattleCondition(int? minItemLevel, int? maxItemLevel) =>
        (Type, MinItemLevel, MaxItemLevel) = (BattleConditionType.ItemLevel, minItemLevel, maxItemLevel);

    /// <summary>
    /// A null list becomes an empty one, so readers can count and join it without a null check.
    /// </summary>
    public InfiniteTowerBattleCondition(List<RuneType>? forbiddenRuneTypes) =>
        (Type, ForbiddenRuneTypes) = (BattleConditionType.ForbiddenRuneTypes, forbiddenRuneTypes ?? []);

    public InfiniteTowerBattleCondition(List<ElementalType>? requiredElementalTypes, bool isElementalType)
    {
        Require(isElementalType, nameof(isElementalType));
        (Type, RequiredElementalTypes) = (BattleConditionType.RequiredElementalType, requiredElementalTypes ?? []);
    }

    public InfiniteTowerBattleCondition(List<ItemSubType>? forbiddenItemSubTypes, bool isItemSubTypes)
    {
        Require(isItemSubTypes, nameof(isItemSubTypes));
        (Type, ForbiddenItemSubTypes) = (BattleConditionType.ForbiddenItemSubTypes, forbiddenItemSubTypes ?? []);
    }

    /// <summary>
    /// Set once by the constructor; it decides which of the properties below have a meaning.
    /// </summary>
    public BattleConditionType Type { get; }

    public long? RequiredCp { get; }

    public long? MaxCp { get; }

    public int? MinItemGrade { get; }

    public int? MaxItemGrade { get; }

    public int? MinItemLevel { get; }

    public int? MaxItemLevel { get; }

    public List<RuneType> ForbiddenRuneTypes { get; } = [];

    public List<ElementalType> RequiredElementalTypes { get; } = [];

    public List<ItemSubType> ForbiddenItemSubTypes { get; } = [];

    /// <summary>
    /// A numeric limit counts as soon as it is set, even at 0: RequiredCp 0 with MaxCp null gives
    /// true. A list counts only when it has an entry, so a condition made from a null list gives
    /// false.
    /// </summary>
    public bool HasRestrictions() => Type switch
    {
        BattleConditionType.CP => RequiredCp is not null || MaxCp is not null,
        BattleConditionType.ItemGrade => MinItemGrade is not null || MaxItemGrade is not null,
        BattleConditionType.ItemLevel => MinItemLevel is not null || MaxItemLevel is not null,
        BattleConditionType.ForbiddenRuneTypes => ForbiddenRuneTypes.Count > 0,
        BattleConditionType.RequiredElementalType => RequiredElementalTypes.Count > 0,
        BattleConditionType.ForbiddenItemSubTypes => ForbiddenItemSubTypes.Count > 0,
        _ => false,
    };

    /// <summary>
    /// A limit that is null prints as nothing, so RequiredCp 1000 without a maximum gives "CP:
    /// Required=1000, Max=".
    /// </summary>
    public override string ToString() => Type switch
    {
        BattleConditionType.CP => $"CP: Required={RequiredCp}, Max={MaxCp}",
        BattleConditionType.ItemGrade => $"ItemGrade: Min={MinItemGrade}, Max={MaxItemGrade}",
        BattleConditionType.ItemLevel => $"ItemLevel: Min={MinItemLevel}, Max={MaxItemLevel}",
        BattleConditionType.ForbiddenRuneTypes => $"ForbiddenRuneTypes: {string.Join(", ", ForbiddenRuneTypes)}",
        BattleConditionType.RequiredElementalType => $"RequiredElementalTypes: [{string.Join(", ", RequiredElementalTypes)}]",
        BattleConditionType.ForbiddenItemSubTypes => $"ForbiddenItemSubTypes: {string.Join(", ", ForbiddenItemSubTypes)}",
        _ => "Unknown",
    };

    /// <summary>The flag only tells constructors of like arguments apart.</summary>
    private static void Require(bool flag, string name)
    {
        if (!flag)
        {
            throw new ArgumentException($"{name} must be true for this constructor");
        }
    }
}
