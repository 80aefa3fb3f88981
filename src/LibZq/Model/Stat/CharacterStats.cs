namespace Velmora.Model.Stat;

using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>The stats of a fighter: the sum of its layers.</summary>
public class CharacterStats : Stats, IBaseAndAdditionalStats
{
    public CharacterStats(CharacterSheet.Row row, int level, IReadOnlyList<StatModifier>? initialStatModifiers = null) =>
        throw new NotImplementedException();

    public CharacterStats(WorldBossCharacterSheet.WaveStatData stat) => throw new NotImplementedException();

    public CharacterStats(CharacterStats value) : base(value) => throw new NotImplementedException();

    public int Level { get; set; }

    public bool IsArenaCharacter { get; set; }

    public long HpIncreasingModifier { get; set; } = 2;

    public StatMap StatWithoutBuffs { get; } = new();

    public IStats BuffStats => throw new NotImplementedException();

    public IStats CollectionStats => throw new NotImplementedException();

    public CharacterStats SetStats(int level, bool updateImmediate = true) => throw new NotImplementedException();

    public CharacterStats SetEquipments(IEnumerable<Equipment>? equipments, EquipmentItemSetEffectSheet sheet, bool updateImmediate = true) =>
        throw new NotImplementedException();

    public CharacterStats SetConsumables(IEnumerable<Consumable>? consumables, bool updateImmediate = true) =>
        throw new NotImplementedException();

    public void AddRune(IEnumerable<StatModifier> statModifiers) => throw new NotImplementedException();

    public void AddRuneStat(RuneOptionSheet.Row.RuneOptionInfo optionInfo, int runeLevelBonus) => throw new NotImplementedException();

    public void SetCostumeStat(IEnumerable<Costume> costumes, CostumeStatSheet costumeStatSheet) => throw new NotImplementedException();

    public void SetCostume(IEnumerable<StatModifier> statModifiers) => throw new NotImplementedException();

    public void AddCostume(IEnumerable<StatModifier> statModifiers) => throw new NotImplementedException();

    public CharacterStats SetCollections(IEnumerable<StatModifier> statModifiers, bool updateImmediate = true) =>
        throw new NotImplementedException();

    public CharacterStats SetBuffs(IEnumerable<StatBuff> value, BuffLimitSheet? buffLimitSheet, bool updateImmediate = true) =>
        throw new NotImplementedException();

    public void AddBuff(StatBuff buff, BuffLimitSheet? buffLimitSheet, bool updateImmediate = true) => throw new NotImplementedException();

    public void RemoveBuff(StatBuff buff, bool updateImmediate = true) => throw new NotImplementedException();

    public CharacterStats SetConditions(IEnumerable<StatModifier>? statModifiers, bool updateImmediate = true) =>
        throw new NotImplementedException();

    public void ConfigureStats(
        IEnumerable<Equipment> equipments,
        IEnumerable<Costume> costumes,
        IEnumerable<RuneOptionSheet.Row.RuneOptionInfo> runeOptions,
        CostumeStatSheet costumeStatSheet,
        IEnumerable<StatModifier> collectionStatModifiers,
        int runeLevelBonus) => throw new NotImplementedException();

    public long GetBaseStat(StatType statType) => throw new NotImplementedException();

    public long GetAdditionalStat(StatType statType) => throw new NotImplementedException();

    public IEnumerable<(StatType StatType, long BaseValue)> GetBaseStats(bool ignoreZero = false) => throw new NotImplementedException();

    public IEnumerable<(StatType StatType, long AdditionalValue)> GetAdditionalStats(bool ignoreZero = false) =>
        throw new NotImplementedException();

    public IEnumerable<(StatType StatType, long BaseValue, long AdditionalValue)> GetBaseAndAdditionalStats(bool ignoreZero = false) =>
        throw new NotImplementedException();

    public override Stats Clone() => new CharacterStats(this);
}
