namespace Velmora.UI;

using System.Globalization;
using System.Numerics;
using Libzarn.Action;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;

/// <summary>Sends the hero into a stage in things that he does not have, once to look at it or many times to count.</summary>
public sealed partial class BattleSimulator : DeveloperWindow
{
    public const string WorldKey = "battle_simulator_world";
    public const string StageKey = "battle_simulator_stage";
    public const string LevelKey = "battle_simulator_level";

    public required TextField World { get; init; }

    public required TextField Stage { get; init; }

    public required TextField Level { get; init; }

    // Fields for the weapon's id, its level and two options; the other kinds have the same four.
    public required IReadOnlyList<TextField> Weapon { get; init; }

    public required IReadOnlyList<TextField> Armor { get; init; }

    public required IReadOnlyList<TextField> Belt { get; init; }

    public required IReadOnlyList<TextField> Necklace { get; init; }

    public required IReadOnlyList<TextField> RingR { get; init; }

    public required IReadOnlyList<TextField> RingL { get; init; }

    public required IReadOnlyList<TextField> Food { get; init; }

    public required TextField Trials { get; init; }

    public required Label Clear { get; init; }

    public required Label Odds { get; init; }

    public required Button GoButton { get; init; }

    public required Button SimulateButton { get; init; }

    private IEnumerable<(string Key, TextField Field)> Kept =>
    [
        (WorldKey, World), (StageKey, Stage), (LevelKey, Level),
        .. Keys("weapon", Weapon), .. Keys("armor", Armor), .. Keys("belt", Belt), .. Keys("necklace", Necklace),
        .. Keys("ringR", RingR), .. Keys("ringL", RingL), .. Keys("food", Food),
    ];

    public void LoadField()
    {
        var preferences = EngineHost.Current.Services.Preferences;
        foreach (var (key, field) in Kept.Where(kept => preferences.Has(kept.Key)))
        {
            field.Text = preferences.GetText(key);
        }

        QmDebug.Log("[LoadField] SUCCESS");
    }

    public void SaveField()
    {
        foreach (var (key, field) in Kept)
        {
            EngineHost.Current.Services.Preferences.Set(key, field.Text);
        }

        QmDebug.Log("[SaveField] SUCCESS");
    }

    public override void OnClickActive()
    {
        base.OnClickActive();
        SaveField();
    }

    public void OnClickGoStage()
    {
        Trial.Show(new(Simulate()));
        SaveField();
        Close();
    }

    public void OnClickSimulate()
    {
        var count = TextToInt(Trials.Text);
        var cleared = Enumerable.Range(0, Math.Max(0, count)).Count(_ => Simulate().IsClear);
        var rate = cleared == 0 ? 0 : (float)cleared / count * 100;
        Clear.Text = cleared.ToString(CultureInfo.InvariantCulture);
        Odds.Text = string.Create(CultureInfo.InvariantCulture, $"{rate:f2}%");
        QmDebug.LogFormat("[Simulate] SUCCESS / count : {0} /clear {1} / odds : {2:f2}", count, cleared, rate);
    }

    public BattleLog Simulate()
    {
        var hero = Trial.Hero();
        var random = new Cheat.DebugRandom();
        hero.Level = TextToInt(Level.Text);
        hero.Exp = TableSheets.Instance.CharacterLevelSheet.TryGetValue(hero.Level, out var level) ? level.Exp : 0;
        foreach (var piece in hero.Inventory.Equipments.Where(item => item.Equipped))
        {
            piece.Unequip(); // costumes stay on, and count
        }

        foreach (var slot in (IReadOnlyList<TextField>[])[Weapon, Armor, Belt, Necklace, RingR, RingL])
        {
            AddEquipment(
                hero, TextToInt(slot[0].Text), TextToInt(slot[1].Text),
                slot.Skip(2).Where(option => option.Text.Length > 0).Select(option => TextToInt(option.Text)), random);
        }

        List<Guid> foods = [];
        foreach (var id in Food.Where(field => field.Text.Length > 0).Select(field => TextToInt(field.Text)))
        {
            var meal = ItemFactory.CreateItemUsable(TableSheets.Instance.ConsumableItemSheet[id], random.GenerateRandomGuid(), 0);
            hero.Inventory.AddItem(meal);
            foods.Add(meal.ItemId);
        }

        return Trial.Fight(hero, TextToInt(World.Text), TextToInt(Stage.Text), random, foods);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        GoButton.SetAction(OnClickGoStage);
        SimulateButton.SetAction(OnClickSimulate);
        LoadField();
    }

    private static IEnumerable<(string Key, TextField Field)> Keys(string name, IReadOnlyList<TextField> fields) =>
        fields.Select((field, i) => ($"battle_simulator_{name}_{i}", field));

    /// <summary>An empty text counts as 1, and one that is no number as 0.</summary>
    private static int TextToInt(string text) => text.Length == 0 ? 1
        : BigInteger.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? (int)BigInteger.Clamp(
            number, int.MinValue, int.MaxValue)
        : 0;

    private static void AddEquipment(AvatarState hero, int id, int level, IEnumerable<int> options, Cheat.DebugRandom random)
    {
        var tables = TableSheets.Instance;
        if (!tables.EquipmentItemSheet.TryGetValue(id, out var row))
        {
            return;
        }

        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, random.GenerateRandomGuid(), 0, level);
        foreach (var option in options.Where(tables.EquipmentItemOptionSheet.ContainsKey)
            .Order()
            .Select(option => tables.EquipmentItemOptionSheet[option]))
        {
            if (option.StatType != StatType.NONE)
            {
                equipment.StatsMap.AddStatAdditionalValue(option.StatType, CombinationEquipment5.GetStat(option, random).TotalValue);
            }
            else if (CombinationEquipment5.GetSkill(option, tables.SkillSheet, random) is { } skill)
            {
                equipment.Skills.Add(skill);
            }
        }

        hero.Inventory.AddItem(equipment);
        equipment.Equip();
    }
}
