namespace Velmora.Battle;

using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;

/// <summary>A battle as its waves and fighters see it.</summary>
public interface ISimulator
{
    Player Player { get; }

    BattleLog Log { get; }

    TurnQueue<CharacterBase> Characters { get; }

    IEnumerable<ItemBase> Reward { get; }

    int WaveNumber { get; }

    int WaveTurn { get; }

    bool LogEvent { get; }
}
