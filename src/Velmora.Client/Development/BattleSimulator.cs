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

    public required TextField world { get; init; }

    public required TextField stage { get; init; }

    public required TextField level { get; init; }

    // Fields for the weapon's id, its level and two options; the other kinds have the same four.
    public required IReadOnlyList<TextField> weapon { get; init; }

    public required IReadOnlyList<TextField> armor { get; init; }

    public required IReadOnlyList<TextField> belt { get; init; }

    public required IReadOnlyList<TextField> necklace { get; init; }

    public required IReadOnlyList<TextField> ringR { get; init; }

    public required IReadOnlyList<TextField> ringL { get; init; }

    public required IReadOnlyList<TextField> food { get; init; }

    public required TextField trials { get; init; }

    public required Label clear { get; init; }

    public required Label odds { get; init; }

    public required Button goButton { get; init; }

    public required Button simulateButton { get; init; }

    private IEnumerable<(string Key, TextField Field)> Kept =>
    [
        (WorldKey, world), (StageKey, stage), (LevelKey, level),
        .. Keys(nameof(weapon), weapon), .. Keys(nameof(armor), armor), .. Keys(nameof(belt), belt), .. Keys(nameof(necklace), necklace),
        .. Keys(nameof(ringR), ringR), .. Keys(nameof(ringL), ringL), .. Keys(nameof(food), food),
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
        Trial.Show(Simulate());
        SaveField();
        Close();
    }

    public void OnClickSimulate()
    {
        var count = TextToInt(trials.Text);
        var cleared = Enumerable.Range(0, Math.Max(0, count)).Count(_ => Simulate().IsClear);
        var rate = cleared == 0 ? 0 : (float)cleared / count * 100;
        (clear.Text, odds.Text) =
            (cleared.ToString(CultureInfo.InvariantCulture), string.Create(CultureInfo.InvariantCulture, $"{rate:f2}%"));
        QmDebug.LogFormat("[Simulate] SUCCESS / count : {0} /clear {1} / odds : {2:f2}", count, cleared, rate);
    }

    public BattleLog Simulate()
    {
        var (hero, random) = (Trial.Hero(), new Cheat.DebugRandom());
        hero.level = TextToInt(level.Text);
        hero.EquipItems([]);
        foreach (var slot in (IReadOnlyList<TextField>[])[weapon, armor, belt, necklace, ringR, ringL])
        {
            AddEquipment(
                hero, TextToInt(slot[0].Text), TextToInt(slot[1].Text),
                slot.Skip(2).Where(option => option.Text.Length > 0).Select(option => TextToInt(option.Text)), random);
        }

        List<Guid> foods = [];
        foreach (var id in food.Where(field => field.Text.Length > 0).Select(field => TextToInt(field.Text)))
        {
            var meal = ItemFactory.CreateItemUsable(TableSheets.Instance.ConsumableItemSheet[id], random.GenerateRandomGuid(), 0);
            hero.inventory.AddItem(meal);
            foods.Add(meal.ItemId);
        }

        return Trial.Fight(hero, TextToInt(world.Text), TextToInt(stage.Text), random, foods);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        goButton.SetAction(OnClickGoStage);
        simulateButton.SetAction(OnClickSimulate);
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

        hero.inventory.AddItem(equipment);
        equipment.Equip();
    }
}
