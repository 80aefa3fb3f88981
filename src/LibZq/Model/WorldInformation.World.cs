/*
 * Describes one world by its stage range and progress, as an immutable value that is changed by
 * copying it with new fields. Unlocking and clearing are told by the two block indexes, and the
 * stage to play next follows from them. The dictionary constructor and Serialize use the property
 * names as keys, so renaming a property changes the stored form.
 */
namespace Velmora.Model;

using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public partial class WorldInformation
{
    /// <summary>A world and how far the character came in it. A block index of −1 stands for "not yet".</summary>
    public readonly record struct World(
        int Id,
        string Name,
        int StageBegin,
        int StageEnd,
        long UnlockedBlockIndex = -1,
        long StageClearedBlockIndex = -1,
        int StageClearedId = -1)
    {
        public World(WorldSheet.Row row, long unlockedBlockIndex = -1, long stageClearedBlockIndex = -1, int stageClearedId = -1)
            : this(row.Id, row.Name, row.StageBegin, row.StageEnd, unlockedBlockIndex, stageClearedBlockIndex, stageClearedId)
        {
        }

        public World(Dictionary serialized)
            : this(
                serialized.GetInteger(nameof(Id)),
                serialized.GetString(nameof(Name)),
                serialized.GetInteger(nameof(StageBegin)),
                serialized.GetInteger(nameof(StageEnd)),
                serialized.GetLong(nameof(UnlockedBlockIndex)),
                serialized.GetLong(nameof(StageClearedBlockIndex)),
                serialized.GetInteger(nameof(StageClearedId)))
        {
        }

        public bool IsUnlocked => UnlockedBlockIndex != -1;

        /// <summary>
        /// Goes by the block index alone, so both clear fields have to be set together.
        /// </summary>
        public bool IsStageCleared => StageClearedBlockIndex != -1;

        public bool ContainsStageId(int stageId) => stageId >= StageBegin && stageId <= StageEnd;

        /// <summary>
        /// For stages 1 to 50, none cleared gives 1, 49 cleared gives 50, and 50 cleared stays at
        /// 50.
        /// </summary>
        public int GetNextStageId() => IsStageCleared ? Math.Min(StageEnd, StageClearedId + 1) : StageBegin;

        public int GetNextStageIdForPlay() => IsUnlocked ? GetNextStageId() : -1;

        /// <summary>
        /// Only the upper bound is tested, so cleared stages can be played again; in a locked world
        /// the bound is −1.
        /// </summary>
        public bool IsPlayable(int stageId) => stageId <= GetNextStageIdForPlay();

        public IValue Serialize() => Dictionary.Empty
            .Add(nameof(Id), Id.Serialize())
            .Add(nameof(Name), Name.Serialize())
            .Add(nameof(StageBegin), StageBegin.Serialize())
            .Add(nameof(StageEnd), StageEnd.Serialize())
            .Add(nameof(UnlockedBlockIndex), UnlockedBlockIndex.Serialize())
            .Add(nameof(StageClearedBlockIndex), StageClearedBlockIndex.Serialize())
            .Add(nameof(StageClearedId), StageClearedId.Serialize());
    }
}
