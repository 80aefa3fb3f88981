namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>
/// What the battles of a player against monsters, bosses and other players have in common. Every chance comes from
/// <see cref="Random"/>, so the same seed gives the same battle; whether events are logged changes nothing of it.
/// </summary>
public abstract class Simulator : ISimulator
{
    /// <summary>A fighter waits for this much divided by its speed.</summary>
    public static readonly decimal TurnPriority = 100m;

    public const int MaxTurn = 200;

    public readonly IRandom Random;
    public readonly MaterialItemSheet MaterialItemSheet;
    public readonly SkillSheet SkillSheet;
    public readonly SkillBuffSheet SkillBuffSheet;
    public readonly StatBuffSheet StatBuffSheet;
    public readonly SkillActionBuffSheet SkillActionBuffSheet;
    public readonly ActionBuffSheet ActionBuffSheet;
    public readonly CharacterSheet CharacterSheet;
    public readonly CharacterLevelSheet CharacterLevelSheet;
    public readonly EquipmentItemSetEffectSheet EquipmentItemSetEffectSheet;

    protected Simulator(IRandom random, Player player, List<Guid> foods, SimulatorSheetsV1 simulatorSheets)
    {
        Random = random;
        MaterialItemSheet = simulatorSheets.MaterialItemSheet;
        SkillSheet = simulatorSheets.SkillSheet;
        SkillBuffSheet = simulatorSheets.SkillBuffSheet;
        StatBuffSheet = simulatorSheets.StatBuffSheet;
        SkillActionBuffSheet = simulatorSheets.SkillActionBuffSheet;
        ActionBuffSheet = simulatorSheets.ActionBuffSheet;
        CharacterSheet = simulatorSheets.CharacterSheet;
        CharacterLevelSheet = simulatorSheets.CharacterLevelSheet;
        EquipmentItemSetEffectSheet = simulatorSheets.EquipmentItemSetEffectSheet;

        player.Simulator = this;
        Player = player;
        Player.Use(foods);
        Player.ResetCurrentHP();
    }

    public Player Player { get; }

    public BattleLog Log { get; } = new();

    public BattleLog.Result Result { get; protected set; }

    public TurnQueue<CharacterBase> Characters { get; protected set; } = [];

    public abstract IEnumerable<ItemBase> Reward { get; }

    /// <summary>How far buffs of a group may change a stat; without the table there are no limits.</summary>
    public BuffLimitSheet? BuffLimitSheet { get; protected init; }

    public BuffLinkSheet? BuffLinkSheet { get; protected init; }

    public long ShatterStrikeMaxDamage { get; protected init; }

    /// <summary>The player's turns in the whole battle.</summary>
    public int TurnNumber { get; set; }

    public int WaveNumber { get; protected set; }

    /// <summary>The player's turns in the current wave.</summary>
    public int WaveTurn { get; set; }

    public bool LogEvent { get; protected set; }
}
