namespace Velmora.GameData;

using System.Collections.Concurrent;
using Velmora.TableData;

/// <summary>The tables of a folder as the rules read them, each parsed once.</summary>
public sealed class GameTables(GameDataFolder folder)
{
    private readonly ConcurrentDictionary<Type, ISheet> _sheets = [];

    public SimulatorSheets Simulator => field ??= new(
        Get<MaterialItemSheet>(),
        Get<SkillSheet>(),
        Get<SkillBuffSheet>(),
        Get<StatBuffSheet>(),
        Get<SkillActionBuffSheet>(),
        Get<ActionBuffSheet>(),
        Get<CharacterSheet>(),
        Get<CharacterLevelSheet>(),
        Get<EquipmentItemSetEffectSheet>(),
        Get<RuneOptionSheet>(),
        Get<RuneListSheet>(),
        Get<RuneLevelBonusSheet>());

    public ArenaSimulatorSheets Arena => field ??= new(Simulator, Get<CostumeStatSheet>(), Get<WeeklyArenaRewardSheet>());

    public RaidSimulatorSheets Raid => field ??= new(
        Simulator,
        Get<WorldBossCharacterSheet>(),
        Get<WorldBossActionPatternSheet>(),
        Get<WorldBossBattleRewardSheet>(),
        Get<RuneWeightSheet>(),
        Get<RuneSheet>());

    /// <summary>All items in one sheet.</summary>
    public ItemSheet Items
    {
        get
        {
            if (field is null)
            {
                var items = new ItemSheet();
                items.Set(Get<ConsumableItemSheet>(), executePostSet: false);
                items.Set(Get<CostumeItemSheet>(), executePostSet: false);
                items.Set(Get<EquipmentItemSheet>(), executePostSet: false);
                items.Set(Get<MaterialItemSheet>());
                field = items; // only when it is whole: fights run side by side
            }

            return field;
        }
    }

    public T Get<T>()
        where T : ISheet, new() => (T)_sheets.GetOrAdd(typeof(T), type =>
    {
        var sheet = new T();
        sheet.Set(File.ReadAllText(folder.TableFile(type.Name)));
        return sheet;
    });
}
