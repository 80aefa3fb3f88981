namespace Velmora.Model;

using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The character of another player as an opponent.</summary>
public class EnemyPlayer : Player
{
    public readonly string NameWithHash = string.Empty;

    public EnemyPlayer(AvatarState avatarState, Simulator simulator) : base(avatarState, simulator) =>
        NameWithHash = avatarState.NameWithHash;

    public EnemyPlayer(AvatarState avatarState, SimulatorSheetsV1 simulatorSheets) : base(avatarState, simulatorSheets) =>
        NameWithHash = avatarState.NameWithHash;

    public EnemyPlayer(
        AvatarState avatarState,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(avatarState, characterSheet, characterLevelSheet, equipmentItemSetEffectSheet) => NameWithHash = avatarState.NameWithHash;

    public EnemyPlayer(
        int level,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(level, characterSheet, characterLevelSheet, equipmentItemSetEffectSheet)
    {
    }

    public EnemyPlayer(ArenaPlayerDigest digest, ArenaSimulatorSheetsV1 simulatorSheets) : base(digest, simulatorSheets) =>
        NameWithHash = digest.NameWithHash;

    protected EnemyPlayer(EnemyPlayer value) : base(value) => NameWithHash = value.NameWithHash;

    public override object Clone() => new EnemyPlayer(this);

    public override void Spawn()
    {
        InitAI();
        Simulator.Log.Add(new SpawnEnemyPlayer((CharacterBase)Clone()));
    }

    protected override void OnDead()
    {
        base.OnDead();
        ((Player)Targets[0]).RemoveTarget(this);
    }
}
