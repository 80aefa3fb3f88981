/*
 * Reads two fighters from JSON files, shows their stats and has the arena simulator fight them
 * out. LoadFileAndSerialize turns each file into a Fighter and then unlocks the simulation button.
 * Simulate works out the whole duel at once, closes the window and passes the finished log to
 * TestArena for showing. The tables for all of this come from the client's CSV assets, so the
 * window does not depend on a signed-in player.
 */
namespace Velmora.UI;

using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Action;
using Velmora.Arena;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Two fighters out of files meet in the ring. No chain and no service hears of it.</summary>
public sealed partial class TestArenaSimulationUI : DeveloperWindow
{
    private const string MyFile = "avatar.json", EnemyFile = "avatar-enemy.json";

    /// <summary>
    /// A file that leaves out a value without a default, or gives null for a list, fails with a
    /// JsonException instead of making a half-filled fighter. Only SlotIndex may be missing.
    /// </summary>
    private static readonly JsonSerializerOptions Json = new()
    {
        PropertyNameCaseInsensitive = true, RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter() },
    };

    private Fighter? _me;
    private Fighter? _enemy;

    /// <summary>Whether the log names each event before it is shown.</summary>
    public bool LogCoExecute { get; set; } = true;

    public required Button SerializeButton { get; init; }

    public required Button SimulationButton { get; init; }

    /// <summary>Tells where the files belong, and then the values of the fighters who were read.</summary>
    public required Label Stats { get; init; }

    /// <summary>
    /// Built at first use and then kept, so later changes to the CSV assets do not reach this
    /// window.
    /// </summary>
    private TableSheets Tables => field ??= TableSheetSync.MakeTableSheets(TableSheetSync.GetTableCsvAssets());

    /// <summary>
    /// Reads both files anew at each press, so they can be edited while the game runs. An exception
    /// from either leaves text and button as they were.
    /// </summary>
    public void LoadFileAndSerialize()
    {
        _me = Load(MyFile, "me");
        _enemy = Load(EnemyFile, "enemy");
        Stats.Text = $"{StatStringFromDigest(_me)}\n\n{StatStringFromDigest(_enemy)}";
        SimulationButton.Interactable = true;
    }

    public void Simulate()
    {
        if (_me is null || _enemy is null)
        {
            return;
        }

        // Comes before the windows close, so a duel that cannot be worked out leaves them open.
        var log = NewSimulator().Simulate(
            _me.Digest, _enemy.Digest, Tables.GetArenaSimulatorSheets(), _me.Collections, _enemy.Collections,
            Tables.BuffLimitSheet, Tables.BuffLinkSheet,
            setExtraValueBuffBeforeGetBuffs: true);
        MakeRoom();
        Close();
        // An empty skill sheet is the sign that no tables are loaded yet. Only then do this
        // window's tables take their place; those of a signed-in player are left alone.
        if (TableSheets.Instance.SkillSheet.Count == 0)
        {
            Game.Instance.TableSheets = Tables; // nobody has signed in
            ArtCatalogue.Tell(Tables.ItemSheet, Tables.RuneSheet, Tables.PetSheet, Tables.CustomEquipmentCraftIconSheet);
        }

        TestArena.Enter(new(log, _me.Digest, _enemy.Digest, default, default), LogCoExecute);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SerializeButton.SetAction(LoadFileAndSerialize);
        SimulationButton.SetAction(Simulate);
        SimulationButton.Interactable = false;
        Stats.Text = $"{Platform.GetStreamingAssetsPath(MyFile)}\n{Platform.GetStreamingAssetsPath(EnemyFile)}";
    }

    /// <summary>
    /// Each use gets its own simulator and random source, so reading the stats does not touch the
    /// simulator of the duel.
    /// </summary>
    private static ArenaSimulator NewSimulator() => new(new Cheat.DebugRandom());

    /// <summary>
    /// The values are read from an ArenaCharacter made of the digest and the collections, so they
    /// are what the fighter brings to the ring and not what the file says.
    /// </summary>
    private string StatStringFromDigest(Fighter fighter)
    {
        var simulator = NewSimulator();
        return TestArena.StatStringFromArenaCharacter(
            new(simulator, fighter.Digest, Tables.GetArenaSimulatorSheets(), simulator.HpModifier, fighter.Collections));
    }

    private Fighter Load(string file, string name)
    {
        // Deserialize returns null for a file that holds only the word null; one of zero bytes
        // already throws inside it.
        var model = JsonSerializer.Deserialize<AvatarModel>(File.ReadAllText(Platform.GetStreamingAssetsPath(file)), Json)
            ?? throw new JsonException($"{file} is empty.");
        var avatar = AvatarState.Create(
            default, default, 0,
            new(
                Tables.WorldSheet, Tables.QuestSheet, Tables.QuestRewardSheet, Tables.QuestItemRewardSheet, Tables.EquipmentItemRecipeSheet,
                Tables.EquipmentItemSubRecipeSheet),
            default, name);
        avatar.Level = model.Level;

        AllRuneState runes = new();
        foreach (var rune in model.RuneItems)
        {
            runes.AddRuneState(rune.Id, rune.Level);
        }

        RuneSlotState slots = new(BattleType.Arena);
        // Every rune went into the owned ones above, but only those with a slot go here. Slot 0
        // counts as worn; null alone leaves a rune out.
        slots.UpdateSlot(
            [.. model.RuneItems.Where(rune => rune.SlotIndex is not null).Select(rune => new RuneSlotInfo(rune.SlotIndex!.Value, rune.Id))],
            Tables.RuneListSheet);
        // Distinct lets a collection count once: ids 3, 3 and 5 bring the modifiers of 3 and 5.
        Fighter fighter = new(
            new(
                avatar, [.. model.CostumeIds.Select(id => Wear(ItemFactory.CreateCostume(Tables.CostumeItemSheet[id], default)))],
                [.. model.EquipmentItems.Select(Make)], runes, slots),
            [.. model.CollectionIds.Distinct().SelectMany(id => Tables.CollectionSheet[id].StatModifiers)]);
        QmDebug.Log($"[TestArenaSimulation] name: {avatar.Name}\n{StatStringFromDigest(fighter)}");
        return fighter;
    }

    private Equipment Make(EquipmentItem model)
    {
        var equipment = (Equipment)ItemFactory.CreateItemUsable(Tables.EquipmentItemSheet[model.Id], default, 0, model.Level);
        foreach (var option in model.StatOptions)
        {
            equipment.StatsMap.AddStatAdditionalValue(option.StatType, option.Value);
        }

        equipment.Skills.AddRange(model.SkillOptions.Select(
            option => SkillFactory.Get(Tables.SkillSheet[option.Id], option.Power, option.Chance, option.StatPowerRatio, option.StatType)));
        return Wear(equipment);
    }

    /// <summary>
    /// Gives the item back in its own type, so that it can be equipped inside a Select and still
    /// fit a list of costumes or equipment.
    /// </summary>
    private static T Wear<T>(T item)
        where T : IEquippableItem
    {
        item.Equip();
        return item;
    }

    internal sealed record AvatarModel(
        int Level, int[] CollectionIds, RuneItem[] RuneItems, int[] CostumeIds, EquipmentItem[] EquipmentItems);

    /// <summary>A rune without a slot is owned, but not worn.</summary>
    internal sealed record RuneItem(int Id, int Level, int? SlotIndex = null);

    internal sealed record EquipmentItem(int Id, int Level, StatOptions[] StatOptions, SkillOptions[] SkillOptions);

    internal sealed record StatOptions(StatType StatType, int Value);

    internal sealed record SkillOptions(int Id, int Power, int Chance, int StatPowerRatio, StatType StatType);

    /// <summary>
    /// The collections travel beside the digest because the simulator and ArenaCharacter take them
    /// as an argument of their own.
    /// </summary>
    private sealed record Fighter(ArenaPlayerDigest Digest, List<StatModifier> Collections);
}
