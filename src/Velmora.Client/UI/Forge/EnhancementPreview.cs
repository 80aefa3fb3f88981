namespace Velmora.UI;

using System.Numerics;
using Libzarn.Action;
using Velmora.Action;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.State;
using Velmora.TableData;

/// <summary>A piece, what it shall take in, and how far it comes with that. Growth has luck in it: there is a least and a most.</summary>
public sealed class EnhancementPreview
{
    private readonly EnhancementCostSheetV3.Row[] _levels;

    /// <param name="equipment">As it is.</param>
    /// <param name="materials">Equipment and hammers with their numbers, in the order in which they were chosen.</param>
    public EnhancementPreview(Equipment equipment, IEnumerable<(ItemBase Item, int Count)> materials)
    {
        _levels = [.. Costs.Values.Where(row => row.ItemSubType == equipment.ItemSubType && row.Grade == equipment.Grade)];
        Equipment = equipment;
        Materials = [.. materials];
        Exp = ExpOf(equipment);
        TargetExp = Exp + Materials.Sum(material => ExpOf(material.Item) * material.Count);
        var start = _levels.FirstOrDefault(row => row.Level == equipment.Level) ?? new();
        var target = _levels.OrderByDescending(row => row.Exp).FirstOrDefault(row => row.Exp <= TargetExp);
        target = target is null || target.Level < start.Level ? start : target;
        (TargetLevel, Cost, Blocks) = (target.Level, target.Cost - start.Cost, target.RequiredBlockIndex - start.RequiredBlockIndex);
        Info = equipment.GetOptionInfo();
    }

    public Equipment Equipment { get; }

    public IReadOnlyList<(ItemBase Item, int Count)> Materials { get; }

    public ItemOptionInfo Info { get; }

    public long Exp { get; }

    public long TargetExp { get; }

    public int TargetLevel { get; }

    public int MaxLevel => ItemEnhancement.GetEquipmentMaxLevel(Equipment, Costs);

    /// <summary>Whether the piece has its highest level already, and would take things in for nothing.</summary>
    public bool IsGrown => Equipment.Level >= MaxLevel;

    /// <summary>The first level that the piece jumps over although a quest asks for it, which counts pieces that end right there.</summary>
    public int? PassedGoal => States.Instance.CurrentAvatarState!.QuestList.OfType<ItemEnhancementQuest>()
        .Where(quest => !quest.Complete && quest.Grade == Equipment.Grade && quest.Goal > Equipment.Level && quest.Goal < TargetLevel)
        .Min(quest => (int?)quest.Goal);

    public BigInteger Cost { get; }

    public long Blocks { get; }

    /// <summary>The experience at which the level after the gained one is reached; at the highest level, its own.</summary>
    public long NextExp => ExpAt(Math.Min(TargetLevel + 1, MaxLevel));

    /// <summary>Whether the materials lead to the highest level; more of them would burn for nothing.</summary>
    public bool IsEnough => TargetLevel >= MaxLevel;

    public bool IsFull => Materials.Count >= ItemEnhancement.MaterialCountLimit;

    /// <summary>How much of the way to the next level is done, from the piece's own level now and from the one that it gains.</summary>
    public (float Now, float Then) Progress => (Share(Exp, Equipment.Level), Share(TargetExp, TargetLevel));

    /// <summary>Says how much of the way to the level after the gained one is done.</summary>
    public string WayToNextLevel => TargetLevel >= MaxLevel
        ? $"+{TargetLevel}"
        : L10nManager.Localize("UI_WORKSHOP_WAY_TO_LEVEL", EnhancementExpSlider.PercentOf(Progress.Then), TargetLevel + 1);

    private static EnhancementCostSheetV3 Costs => TableSheets.Instance.EnhancementCostSheetV3;

    public static bool IsHammer(ItemBase item) => ItemEnhancement.HammerIds.Contains(item.Id);

    /// <summary>How many of the thing are chosen.</summary>
    public int CountOf(ItemBase item) => Materials.FirstOrDefault(material => material.Item.Equals(item)).Count;

    /// <summary>Hammers help with all but auras and grimoires; everything else wants its own kind.</summary>
    public bool CanTake(ItemBase item) => !IsFull && !IsGrown
        && (IsHammer(item)
            ? !ItemEnhancement.HammerBannedTypes.Contains(Equipment.ItemSubType)
            : item.ItemSubType == Equipment.ItemSubType);

    /// <summary>The enhancement with so many of the thing; without it, when that is none.</summary>
    public EnhancementPreview Put(ItemBase item, int count) => new(
        Equipment, (CountOf(item) > 0 ? Materials : Materials.Append((Item: item, Count: count)))
            .Select(material => (material.Item, Count: material.Item.Equals(item) ? count : material.Count))
            .Where(material => material.Count > 0));

    /// <summary>The piece after the enhancement, as the rule makes it with nothing but bad luck, or nothing but good.</summary>
    public ItemOptionInfo Grow(bool isLucky)
    {
        Equipment grown = new(Equipment.Serialize());
        grown.SetLevel(new Luck(isLucky), TargetLevel, Costs);
        return grown.GetOptionInfo();
    }

    private static long ExpOf(ItemBase item) => item switch
    {
        Equipment equipment => equipment.GetRealExp(TableSheets.Instance.EquipmentItemSheet, Costs),
        _ when IsHammer(item) => BoostScheduleFrontHelper.GetHammerExp(item.Id),
        _ => 0,
    };

    private long ExpAt(int level) => _levels.FirstOrDefault(row => row.Level == level)?.Exp ?? 0;

    private float Share(long exp, int level) => level < MaxLevel
        ? Math.Max(0, (float)(exp - ExpAt(level)) / (ExpAt(level + 1) - ExpAt(level)))
        : 1;

    /// <summary>Draws the highest number each time, or the lowest.</summary>
    private sealed class Luck(bool isGood) : IRandom
    {
        public int Seed => 0;

        public int Next() => Next(int.MaxValue);

        public int Next(int upperBound) => Next(0, upperBound);

        public int Next(int lowerBound, int upperBound) => isGood ? upperBound - 1 : lowerBound;

        public void NextBytes(byte[] buffer) => Array.Fill(buffer, isGood ? byte.MaxValue : byte.MinValue);
    }
}
