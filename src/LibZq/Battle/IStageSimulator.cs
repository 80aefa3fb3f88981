namespace Velmora.Battle;

using Velmora.Model;
using Velmora.TableData;

/// <summary>What a battle against monsters offers to them and to the action that runs it.</summary>
public interface IStageSimulator : ISimulator
{
    int StageId { get; }

    EnemySkillSheet EnemySkillSheet { get; }

    /// <summary>What the player received, counted by item.</summary>
    CollectionMap ItemMap { get; }
}
