namespace Velmora.Model;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The worlds of a character and how far it came in each.</summary>
public class WorldInformation(Dictionary serialized) : IState
{
    public bool TryGetWorld(int worldId, out World world) => throw new NotImplementedException();

    public bool IsWorldUnlocked(int worldId) => throw new NotImplementedException();

    public bool TryGetWorldByStageId(int stageId, out World world) => throw new NotImplementedException();

    public bool TryGetUnlockedWorldByStageClearedBlockIndex(out World world) => throw new NotImplementedException();

    public bool TryGetLastClearedStageId(out int stageId) => throw new NotImplementedException();

    public bool IsStageCleared(int stageId) => throw new NotImplementedException();

    public IValue Serialize() => serialized;

    public readonly struct World
    {
        public int Id { get; init; }

        public string Name { get; init; }

        public int StageBegin { get; init; }

        public int StageEnd { get; init; }

        public long UnlockedBlockIndex { get; init; }

        public long StageClearedBlockIndex { get; init; }

        public int StageClearedId { get; init; }

        public bool IsUnlocked => UnlockedBlockIndex != -1;

        public bool IsStageCleared => StageClearedBlockIndex != -1;
    }
}
