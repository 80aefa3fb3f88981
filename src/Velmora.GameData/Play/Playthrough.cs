namespace Velmora.GameData.Play;

using Libzarn.Action;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Extensions;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// A player on the road through the worlds, with the shipped tables, real battles and real drops: fights the next stage, and after a
/// defeat the last one it won until it has grown. With crafting it makes and enhances what its materials and crystals allow.
/// </summary>
public sealed class Playthrough
{
    private const int FightsADay = 60;
    private const int Patience = 15;

    private readonly GameTables _tables;
    private readonly bool _crafts;
    private readonly IRandom _random;
    private readonly HashSet<int> _unlocked;
    private double _crystals = 300;
    private int _beaten = -1;
    private int _fightsSinceDefeat;

    public Playthrough(GameTables tables, int seed, bool crafts)
    {
        _tables = tables;
        _crafts = crafts;
        _random = new Libzarn.Action.Random(seed);
        _unlocked = [.. tables.Get<EquipmentItemRecipeSheet>().Values.Where(recipe => recipe.CRYSTAL == 0).Select(recipe => recipe.Id)];
        Avatar = new(
            default, default, 0, new QuestList(new(), new(), new(), new()), new WorldInformation(0, tables.Get<WorldSheet>()), default);
        foreach (var gift in tables.Get<CreateAvatarItemSheet>().Values)
        {
            Avatar.Inventory.AddItem(ItemFactory.CreateMaterial(tables.Get<MaterialItemSheet>()[gift.ItemId]), gift.Count);
        }
    }

    public AvatarState Avatar { get; }

    /// <summary>The last stage won.</summary>
    public int Stage { get; private set; }

    public int Fights { get; private set; }

    public int Crafts { get; private set; }

    public int? FirstLostStage { get; private set; }

    public int Day => 1 + (Fights / FightsADay);

    public bool PlayUntil(int stage, int lastDay)
    {
        while (Stage < stage && Day <= lastDay)
        {
            Step();
        }

        return Stage >= stage;
    }

    public void Step()
    {
        var waits = _beaten == Stage + 1 && _fightsSinceDefeat < Patience;
        var stage = waits ? Math.Max(1, Stage) : Stage + 1;
        var won = Fight(stage);
        Fights++;
        _fightsSinceDefeat++;
        if (stage == Stage + 1)
        {
            if (won)
            {
                Stage = stage;
            }
            else
            {
                FirstLostStage ??= stage;
                _beaten = stage;
                _fightsSinceDefeat = 0;
            }
        }

        while (_crafts && Improve())
        {
            _fightsSinceDefeat = Patience;
        }
    }

    private bool Fight(int stageId)
    {
        var play = new Fights(_tables, _random, blockIndex: 0, shatterStrikeMaxDamage: 400000)
            .Stage(new(Avatar, new(), new(BattleType.Adventure), []), ((stageId - 1) / 50) + 1, stageId).Single();
        _crystals += play.FungibleAssetRewards.GetValueOrDefault("CRYSTAL");
        return play.Log.IsClear;
    }

    /// <summary>Makes the best new piece there is material for; without one, feeds a copy to a piece that is worn.</summary>
    private bool Improve()
    {
        var items = _tables.Get<EquipmentItemSheet>();
        foreach (var type in _tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => recipe.UnlockStage <= Stage + 1).GroupBy(recipe => recipe.ItemSubType))
        {
            var worn = Avatar.Inventory.Equipments.FirstOrDefault(item => item.Equipped && item.ItemSubType == type.Key);
            var newest = type.MaxBy(recipe => recipe.UnlockStage)!;
            var result = items[newest.ResultEquipmentId];
            if (_tables.Get<ItemRequirementSheet>()[result.Id].Level > Avatar.Level || !Unlock(type, newest))
            {
                continue;
            }

            var better = worn is null || result.Stat.BaseValue > worn.StatsMap.GetBaseStat(worn.UniqueStatType);
            var spare = !better && worn!.Level < 10 && worn.Grade == result.Grade;
            if ((better || spare) && Pay(newest))
            {
                Crafts++;
                var made = Make(newest, result);
                if (better)
                {
                    if (worn is not null)
                    {
                        Avatar.Inventory.RemoveNonFungibleItem(worn.ItemId);
                        made.Exp += worn.Grade == made.Grade ? worn.Exp : 0;
                    }

                    Avatar.Inventory.AddItem(made);
                }
                else
                {
                    worn!.Exp += made.Exp;
                }

                Enhance(better ? made : worn!);
                return true;
            }
        }

        return false;
    }

    /// <summary>Recipes open one after another within their type.</summary>
    private bool Unlock(IEnumerable<EquipmentItemRecipeSheet.Row> type, EquipmentItemRecipeSheet.Row newest)
    {
        var missing = type.Where(recipe => recipe.UnlockStage <= newest.UnlockStage && !_unlocked.Contains(recipe.Id)).ToList();
        var price = missing.Sum(recipe => recipe.CRYSTAL);
        if (price > _crystals)
        {
            return false;
        }

        _crystals -= price;
        _unlocked.UnionWith(missing.Select(recipe => recipe.Id));
        return true;
    }

    private bool Pay(EquipmentItemRecipeSheet.Row recipe)
    {
        var inventory = Avatar.Inventory;
        var materials = recipe.GetAllMaterials(_tables.Get<EquipmentItemSubRecipeSheetV2>(), CraftType.Normal);
        var prices = _tables.Get<CrystalMaterialCostSheet>();
        var missing = materials.ToDictionary(
            material => material.Id,
            material => Math.Max(0, material.Count - (inventory.TryGetItem(material.Id, out var item) ? item.Count : 0)));

        // A few missing materials are worth their crystals, half a recipe is not.
        var price = missing.Sum(pair => pair.Value * prices[pair.Key].CRYSTAL);
        if (missing.Values.Sum() > materials.Sum(material => material.Count) / 5 || price > _crystals / 4)
        {
            return false;
        }

        _crystals -= price;
        foreach (var material in materials.Where(material => material.Count > missing[material.Id]))
        {
            inventory.RemoveFungibleItem(
                _tables.Get<MaterialItemSheet>()[material.Id].ItemId, 0, material.Count - missing[material.Id]);
        }

        return true;
    }

    private Equipment Make(EquipmentItemRecipeSheet.Row recipe, EquipmentItemSheet.Row result)
    {
        var made = (Equipment)ItemFactory.CreateItemUsable(result, _random.GenerateRandomGuid(), 0);
        foreach (var option in _tables.Get<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[0]].Options
            .Where(option => _random.Next(1, 10001) <= option.Ratio))
        {
            var row = _tables.Get<EquipmentItemOptionSheet>()[option.Id];
            if (row.StatType != StatType.NONE)
            {
                made.StatsMap.AddStatAdditionalValue(row.StatType, _random.NextLong(row.StatMin, row.StatMax + 1));
            }
            else if (CombinationEquipment.GetSkill(row, _tables.Get<SkillSheet>(), _random) is { } skill)
            {
                made.Skills.Add(skill);
            }
        }

        made.Equip();
        return made;
    }

    private void Enhance(Equipment item)
    {
        var costs = _tables.Get<EnhancementCostSheetV3>();

        // Levels above the third cost gold, which no fight gives.
        var level = costs.Values.Where(row =>
                row.ItemSubType == item.ItemSubType && row.Grade == item.Grade && row.Exp <= item.Exp && row.Cost.IsZero)
            .Select(row => row.Level).DefaultIfEmpty().Max();
        if (level > item.Level)
        {
            item.SetLevel(_random, level, costs);
        }
    }
}
