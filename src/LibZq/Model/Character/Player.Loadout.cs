/*
 * Puts together what a player brings to a battle: costumes and equipment, food, runes, collection
 * bonuses and the skills that come with them. PostConstruction sets the level data and equips from
 * the bag; SetItems takes ready lists instead, and both end in SetEquipmentStat. The costume, rune
 * and collection layers are then added by separate calls onto the same Stats object. SetRuneSkills
 * reads its power from those Stats, so it belongs after the layers that should count for it.
 * Equipment, food and rune skills are appended, not replaced, so repeating a step repeats its
 * skills.
 */
namespace Velmora.Model;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public partial class Player
{
    public void Equip(IReadOnlyList<Inventory.Item> items, EquipmentItemSetEffectSheet sheet)
    {
        _costumes = [.. items.Select(entry => entry.ItemBase).OfType<Costume>().Where(costume => costume.Equipped)];
        _equipments = [.. items.Select(entry => entry.ItemBase).OfType<Equipment>().Where(equipment => equipment.Equipped)];
        SetEquipmentStat(sheet);
    }

    public void SetItems(
        List<Costume> arenaCostumes,
        List<Equipment> arenaEquipments,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet,
        CostumeStatSheet costumeStatSheet)
    {
        SetItems(arenaCostumes, arenaEquipments, equipmentItemSetEffectSheet);
        SetCostumeStat(costumeStatSheet);
    }

    /// <summary>
    /// Eats food: its stats and skills are the fighter's from now on, the food itself is gone. What is locked is not his to eat.
    /// </summary>
    public void Use(List<Guid> consumableIds)
    {
        // The list is built in full before the loop, as removing food from the bag would otherwise
        // disturb the query that reads it. Ids that are not in the bag, or belong to locked
        // entries, are passed over without an error.
        var consumables = Inventory.Items
            .Where(entry => !entry.Locked)
            .Select(entry => entry.ItemBase)
            .OfType<Consumable>()
            .Where(consumable => consumableIds.Contains(consumable.ItemId))
            .ToList();
        Stats.SetConsumables(consumables);
        foreach (var consumable in consumables)
        {
            consumable.Skills.ForEach(Skills.Add);
            consumable.BuffSkills.ForEach(BuffSkills.Add);
            Inventory.RemoveNonFungibleItem(consumable);
        }
    }

    public void SetCostumeStat(CostumeStatSheet costumeStatSheet)
    {
        Stats.SetCostumeStat(_costumes, costumeStatSheet);
        // Comes after the costume stats, so that the reset works on the new figures.
        ResetCurrentHP();
    }

    public void SetCollections(IEnumerable<StatModifier> statModifiers)
    {
        Stats.SetCollections(statModifiers);
        ResetCurrentHP();
    }

    /// <summary>The layers that come on top of equipment and food, in the order in which they count.</summary>
    public void ConfigureStats(
        CostumeStatSheet costumeStatSheet,
        List<RuneState>? runeStates,
        RuneOptionSheet runeOptionSheet,
        int runeLevelBonus,
        SkillSheet skillSheet,
        List<StatModifier> collectionModifiers)
    {
        SetCostumeStat(costumeStatSheet);
        // Null leaves the rune layer out; costumes and collections still count.
        if (runeStates is not null)
        {
            SetRuneStats(runeStates, runeOptionSheet, runeLevelBonus);
        }

        SetCollections(collectionModifiers);
    }

    public void SetRuneSkills(IEnumerable<RuneState> runes, RuneOptionSheet runeOptionSheet, SkillSheet skillSheet)
    {
        foreach (var option in runeOptionSheet.OptionsOf(runes))
        {
            // The power is worked out from Stats as they stand now; stats set later do not change
            // the power of a skill already made.
            AddRuneSkill(option, skillSheet, RuneHelper.GetSkillPower(option, Stats));
        }
    }

    public void OverrideSkill(Skill.Skill skill)
    {
        // RuneSkills are left alone, so a rune skill can still come first in UseSkill.
        Skills.Clear();
        Skills.Add(skill);
    }

    protected void PostConstruction(CharacterLevelSheet levelSheet, EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
    {
        AttackCountMax = AttackCountHelper.GetCountMax(Level);
        CharacterLevelSheet = levelSheet;
        // Needs Level and the sheet assigned just above, since it looks up the row of the level.
        UpdateExp();

        // A character can be read without its bag
        if (Inventory is not null)
        {
            Equip(Inventory.Items, equipmentItemSetEffectSheet);
        }
    }

    protected void SetItems(List<Costume> costumes, List<Equipment> equipments, EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
    {
        _costumes = costumes;
        _equipments = equipments;
        SetEquipmentStat(equipmentItemSetEffectSheet);
    }

    protected void SetEquipmentStat(EquipmentItemSetEffectSheet sheet)
    {
        // Each piece goes to the slot of its subtype. Of two pieces with one subtype, say two
        // rings, the later one holds the slot, but both are passed on to Stats and both give their
        // skills.
        foreach (var equipment in _equipments)
        {
            switch (equipment.ItemSubType)
            {
                case ItemSubType.Weapon:
                    Weapon = (Weapon)equipment;
                    break;
                case ItemSubType.Armor:
                    Armor = (Armor)equipment;
                    DefElementType = equipment.ElementalType;
                    break;
                case ItemSubType.Belt:
                    Belt = (Belt)equipment;
                    break;
                case ItemSubType.Necklace:
                    Necklace = (Necklace)equipment;
                    break;
                case ItemSubType.Ring:
                    Ring = (Ring)equipment;
                    break;
                case ItemSubType.Aura:
                    Aura = (Aura)equipment;
                    break;
                case ItemSubType.Grimoire:
                    Grimoire = (Grimoire)equipment;
                    break;
                default:
                    throw new RequiredBlockIndexException();
            }
        }

        Stats.SetEquipments(_equipments, sheet);
        _equipments.ForEach(equipment => equipment.Skills.ForEach(Skills.Add));
        _equipments.ForEach(equipment => equipment.BuffSkills.ForEach(Skills.Add));
    }

    private void UpdateExp()
    {
        // A level without a row throws here, so row is not null on the next line.
        CharacterLevelSheet.TryGetValue(Level, out var row, throwException: true);
        Exp.Set(row!);
    }

    private void AddRuneSkill(RuneOptionSheet.Row.RuneOptionInfo option, SkillSheet skillSheet, long power)
    {
        // An option may carry no skill, marked by 0, and one whose skill has no row is dropped in
        // silence.
        if (option.SkillId == 0 || !skillSheet.TryGetValue(option.SkillId, out var row))
        {
            return;
        }

        var skill = SkillFactory.GetV1(row, power, option.SkillChance);
        skill.CustomField = new SkillCustomField { BuffDuration = option.BuffDuration, BuffValue = power };
        RuneSkills.Add(skill);
        // Two options with one skill id make two entries in RuneSkills but share one cooldown,
        // that of the later option.
        RuneSkillCooldownMap[option.SkillId] = option.SkillCooldown;
    }
}
