/*
 * Defines the stage events that are not skills: spawns, waves, turns, deaths, buffs running out
 * and rewards. EventBase.CoExecute calls Play, which picks the IStage operation and passes the
 * data of the event. Lists are kept by reference, so changing one after logging changes the event
 * too.
 */
namespace Velmora.Model.BattleStatus;

using System.Collections;
using Velmora.Model.Item;

public class SpawnPlayer(CharacterBase character) : EventBase(character)
{
    /// <summary>
    /// The cast happens on playing, not on creation, so a character of another type fails only when
    /// the log is shown.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoSpawnPlayer((Player)Character);
}

public class SpawnEnemyPlayer(CharacterBase character) : EventBase(character)
{
    protected override IEnumerator Play(IStage stage) => stage.CoSpawnEnemyPlayer((EnemyPlayer)Character);
}

/// <summary>
/// The character may be null, since a wave belongs to no one fighter; it is not passed to the
/// stage.
/// </summary>
public class SpawnWave(CharacterBase? character, int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss) : EventBase(character)
{
    public int WaveNumber { get; } = waveNumber;

    public int WaveTurn { get; } = waveTurn;

    public List<Enemy> Enemies { get; } = enemies;

    public bool HasBoss { get; } = hasBoss;

    protected override IEnumerator Play(IStage stage) => stage.CoSpawnWave(WaveNumber, WaveTurn, Enemies, HasBoss);
}

public class WaveTurnEnd(CharacterBase character, int turnNumber, int waveTurn) : EventBase(character)
{
    public int TurnNumber { get; } = turnNumber;

    public int WaveTurn { get; } = waveTurn;

    /// <summary>
    /// Both counters are passed: the turn number and the turn within the wave.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoWaveTurnEnd(TurnNumber, WaveTurn);
}

public class Dead(CharacterBase character) : EventBase(character)
{
    protected override IEnumerator Play(IStage stage) => stage.CoDead(Character);
}

/// <summary>Buffs of the fighter ran out.</summary>
public class RemoveBuffs(CharacterBase character) : EventBase(character)
{
    protected override IEnumerator Play(IStage stage) => stage.CoRemoveBuffs(Character);
}

/// <summary>
/// May come without a character, as only the items reach the stage.
/// </summary>
public class DropBox(CharacterBase? character, List<ItemBase> items) : EventBase(character)
{
    public List<ItemBase> Items { get; } = items;

    protected override IEnumerator Play(IStage stage) => stage.CoDropBox(Items);
}

public class GetReward(CharacterBase? character, List<ItemBase> rewards, Dictionary<string, int>? fungibleAssetRewards = null)
    : EventBase(character)
{
    public List<ItemBase> Rewards { get; } = rewards;

    /// <summary>Whole amounts by ticker.</summary>
    public Dictionary<string, int> FungibleAssetRewards { get; } = fungibleAssetRewards ?? [];

    /// <summary>
    /// A missing dictionary was replaced by an empty one, so this event never passes null for it.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoGetReward(Rewards, FungibleAssetRewards);
}

public class GetExp(CharacterBase character, long exp) : EventBase(character)
{
    public long Exp { get; } = exp;

    /// <summary>
    /// Only the amount is passed; the fighter stays on the event.
    /// </summary>
    protected override IEnumerator Play(IStage stage) => stage.CoGetExp(Exp);
}
