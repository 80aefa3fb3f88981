/*
 * Puts another player's character on the opposing side. The constructors pass the avatar, digest
 * or level on to Player and keep the name beside it. The Spawn methods choose which version of the
 * turn the AI plays and then log the arrival. On death it leaves the targets of the player it
 * fights, so that player has to be first in its Targets.
 */
namespace Velmora.Model;

using Velmora.Battle;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The character of another player as an opponent.</summary>
public class EnemyPlayer : Player
{
    /// <summary>
    /// The constructor from a level alone has no name to take, so the initial value stays.
    /// </summary>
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

    /// <summary>Looks like the other player, and fights with the stats of the character that everyone begins with.</summary>
    public EnemyPlayer(
        EnemyPlayerDigest digest,
        CharacterSheet characterSheet,
        CharacterLevelSheet characterLevelSheet,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet)
        : base(digest.Level, characterSheet, characterLevelSheet, equipmentItemSetEffectSheet)
    {
        // The base constructor received only the level, so name, look and items are put on
        // afterwards. The digest's CharacterId is not used.
        NameWithHash = digest.NameWithHash;
        (HairIndex, LensIndex, EarIndex, TailIndex) = (digest.HairIndex, digest.LensIndex, digest.EarIndex, digest.TailIndex);
        // The spreads make new lists, because the digest exposes its items as read-only lists.
        SetItems([.. digest.Costumes], [.. digest.Equipments], equipmentItemSetEffectSheet);
    }

    protected EnemyPlayer(EnemyPlayer value) : base(value) => NameWithHash = value.NameWithHash;

    public override EnemyPlayer Clone() => new EnemyPlayer(this);

    /// <summary>
    /// InitAI is virtual, so the delegate runs the override of the actual class, if there is one.
    /// </summary>
    public override void Spawn() => Spawn(InitAI);

    public override void SpawnV1() => Spawn(InitAIV1);

    public override void SpawnV2() => Spawn(InitAIV2);

    protected override void OnDead()
    {
        // The death is logged first, while the player still has this opponent among its targets.
        base.OnDead();
        ((Player)Targets[0]).RemoveTarget(this);
    }

    private void Spawn(System.Action init)
    {
        // Must come before the log entry: Clone copies the fighter as it stands, including the
        // tree that init has just built.
        init();
        Simulator.Log.Add(new SpawnEnemyPlayer(Clone()));
    }
}
