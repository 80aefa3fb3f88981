/*
 * Tracks which worlds a character has unlocked and how far it cleared each one. The data lives in
 * one of two places: the stored dictionary while _serialized is set, or _worlds once it is null.
 * Queries go through the Worlds property, which converts once and drops the dictionary, while
 * TryAddWorld, UpdateWorld and Put work on whichever form is current. Clearing a stage unlocks
 * worlds through UnlockWorld, which adds missing ones from the sheet, and changed worlds are
 * written back with Put because World is a value type.
 */
namespace Velmora.Model;

using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>
/// The worlds of a character. They stay in the form they were read from until a question needs them all; adding or
/// refreshing one world changes that one in the form and leaves the others as they are.
/// </summary>
public partial class WorldInformation : IState, ICloneable
{
    /// <summary>
    /// While this is set it is the only valid source and _worlds is empty; code that touches
    /// _worlds must check it first.
    /// </summary>
    private Dictionary? _serialized;
    private OrderedDictionary<int, World> _worlds = [];

    public WorldInformation(long blockIndex, WorldSheet worldSheet, bool openAllOfWorldsAndStages = false, string avatarName = "")
    {
        foreach (var row in worldSheet.OrderedList!)
        {
            _worlds.Add(row.Id, openAllOfWorldsAndStages ? Open(row) : Fresh(row, blockIndex, worldSheet));
        }

        // For the avatar name "8World", world 7 is cleared up to the stage before its last and
        // world 8 stays locked; the rest are cleared to the end.
        World Open(WorldSheet.Row row) => (avatarName, row.Id) switch
        {
            ("8World", 7) => new(row, blockIndex, blockIndex, row.StageEnd - 1),
            ("8World", 8) => new(row),
            _ => new(row, blockIndex, blockIndex, row.StageEnd),
        };
    }

    public WorldInformation(long blockIndex, WorldSheet worldSheet, int clearStageId)
    {
        foreach (var row in worldSheet.OrderedList!)
        {
            // With clearStageId 60, a world of stages 1 to 50 is cleared to 50, one of 51 to 100
            // to 60, and one from 101 on stays locked. Zero or less gives a new start.
            _worlds.Add(row.Id, clearStageId switch
            {
                <= 0 => Fresh(row, blockIndex, worldSheet),
                _ when clearStageId < row.StageBegin => new(row),
                _ => new(row, blockIndex, blockIndex, Math.Min(clearStageId, row.StageEnd)),
            });
        }
    }

    public WorldInformation(Dictionary serialized) => _serialized = serialized;

    private OrderedDictionary<int, World> Worlds
    {
        get
        {
            if (_serialized is { } serialized)
            {
                // Filled aside, so that an entry that fails to convert leaves _serialized in
                // place.
                var worlds = new OrderedDictionary<int, World>();
                foreach (var (id, world) in serialized)
                {
                    worlds.Add(id.ToInteger(), new World((Dictionary)world));
                }

                _worlds = worlds;
                _serialized = null;
            }

            return _worlds;
        }
    }

    public IValue Serialize() =>
        _serialized ?? _worlds.SerializeMap(StateExtensions.Serialize, world => world.Serialize());

    /// <summary>
    /// Works on the stored form, so the copy converts its worlds for itself.
    /// </summary>
    public object Clone() => new WorldInformation((Dictionary)Serialize());

    public bool TryGetWorld(int worldId, out World world) => Worlds.TryGetValue(worldId, out world);

    public bool TryGetFirstWorld(out World world) => First(Worlds.Values.OrderBy(world => world.Id), out world);

    public bool TryGetWorldByStageId(int stageId, out World world) =>
        First(Worlds.Values.Where(world => world.ContainsStageId(stageId)), out world);

    public bool IsWorldUnlocked(int worldId) => TryGetWorld(worldId, out var world) && world.IsUnlocked;

    /// <summary>The world in which the character cleared a stage last.</summary>
    public bool TryGetUnlockedWorldByStageClearedBlockIndex(out World world) => First(
        Worlds.Values.Where(world => world.IsStageCleared).OrderByDescending(world => world.StageClearedBlockIndex), out world);

    /// <summary>
    /// Worlds with an id above the special one count neither here nor in the next method.
    /// </summary>
    public bool TryGetLastClearedStageId(out int stageId) =>
        TryGetLastCleared(world => world.Id < GameConfig.VeduruveredWorldId, out stageId);

    public bool TryGetLastClearedVeduruveredStageId(out int stageId) =>
        TryGetLastCleared(world => world.Id == GameConfig.VeduruveredWorldId, out stageId);

    /// <summary>
    /// The highest cleared stage stands for all below it: 60 cleared makes 30 count too. The
    /// special world's stages are compared only among themselves, as progress there says nothing of
    /// the others.
    /// </summary>
    public bool IsStageCleared(int stageId) => stageId < GameConfig.VeduruveredStartStageId
        ? TryGetLastClearedStageId(out var last) && last >= stageId
        : TryGetLastClearedVeduruveredStageId(out last) && last >= stageId;

    /// <summary>Adds a locked world.</summary>
    public bool TryAddWorld(WorldSheet.Row? worldRow, out World world)
    {
        world = default;
        // The lookup suits the current form, so that adding does not force a conversion.
        if (worldRow is null || (_serialized?.ContainsKey(KeyOf(worldRow.Id)) ?? _worlds.ContainsKey(worldRow.Id)))
        {
            return false;
        }

        Put(world = new World(worldRow));
        return true;
    }

    /// <summary>Takes name and stages from the table and keeps the progress.</summary>
    public void UpdateWorld(WorldSheet.Row worldRow)
    {
        // The world has to be present already: the lookup does not add one.
        var world = _serialized is null ? _worlds[worldRow.Id] : new World((Dictionary)_serialized[KeyOf(worldRow.Id)]);
        Put(world with
        {
            Id = worldRow.Id, Name = worldRow.Name, StageBegin = worldRow.StageBegin, StageEnd = worldRow.StageEnd,
        });
    }

    public void UnlockWorld(int worldId, long unlockedAt, WorldSheet worldSheet)
    {
        if (!TryGetWorld(worldId, out var world)
            && !(worldSheet.TryGetValue(worldId, out var row) && TryAddWorld(row, out world)))
        {
            throw new FailedToUnlockWorldException($"{nameof(worldId)}: {worldId}");
        }

        // A second unlock keeps the first block index.
        if (!world.IsUnlocked)
        {
            Put(world with { UnlockedBlockIndex = unlockedAt });
        }
    }

    /// <summary>Opens what this stage opens, on every clear; only a stage beyond the last one counts as progress.</summary>
    public void ClearStage(int worldId, int stageId, long clearedAt, WorldSheet worldSheet, WorldUnlockSheet unlockSheet)
    {
        if (!TryGetWorld(worldId, out var world) || !world.ContainsStageId(stageId))
        {
            return;
        }

        // The result is dropped since the loop below goes by the list alone.
        _ = unlockSheet.TryGetUnlockedInformation(worldId, stageId, out var worldIdsToUnlock);
        foreach (var id in worldIdsToUnlock)
        {
            UnlockWorld(id, clearedAt, worldSheet);
        }

        // Replaying stage 5 after 10 changes neither the stage nor its block index.
        if (world.StageClearedId < stageId)
        {
            Put(world with { StageClearedBlockIndex = clearedAt, StageClearedId = stageId });
        }
    }

    /// <summary>
    /// A world that begins at stage 51 needs stage 50 cleared.
    /// </summary>
    public void AddAndUnlockNewWorld(WorldSheet.Row worldRow, long unlockedAt, WorldSheet worldSheet) =>
        AddAndUnlock(worldRow, worldRow.StageBegin - 1, unlockedAt, worldSheet);

    /// <summary>The special world follows no other: the table of unlocks tells its stage.</summary>
    public void AddAndUnlockVeduruveredWorld(
        WorldSheet.Row worldRow, long unlockedAt, WorldSheet worldSheet, WorldUnlockSheet unlockSheet) => AddAndUnlock(
            worldRow,
            worldRow.Id == GameConfig.VeduruveredWorldId
                ? unlockSheet.OrderedList!.FirstOrDefault(row => row.WorldIdToUnlock == worldRow.Id)?.StageId
                : worldRow.StageBegin - 1,
            unlockedAt,
            worldSheet);

    private static World Fresh(WorldSheet.Row row, long blockIndex, WorldSheet worldSheet) =>
        row == worldSheet.First ? new(row, blockIndex) : new(row);

    private static bool First(IEnumerable<World> worlds, out World world)
    {
        world = worlds.FirstOrDefault();
        // A missing world is default, with zeros where −1 means not yet, so IsUnlocked would read
        // true on it; callers must look at the result first.
        return world != default;
    }

    /// <summary>
    /// The stored dictionary is keyed by the id as text.
    /// </summary>
    private static Text KeyOf(int worldId) => (Text)worldId.Serialize();

    private bool TryGetLastCleared(Func<World, bool> filter, out int stageId)
    {
        var found = First(
            Worlds.Values.Where(world => world.IsStageCleared && filter(world)).OrderByDescending(world => world.StageClearedId),
            out var last);
        // This is 0 when nothing was found.
        stageId = last.StageClearedId;
        return found;
    }

    private void AddAndUnlock(WorldSheet.Row worldRow, int? stageToClear, long unlockedAt, WorldSheet worldSheet)
    {
        // Checked before the add, so a refusal changes no progress. No stage at all, as when the
        // unlock table lacks the world, is refused too.
        if (stageToClear is not { } stageId || !IsStageCleared(stageId))
        {
            throw new FailedAddWorldException($"Failed to add {worldRow.Id} world to WorldInformation.");
        }

        Worlds.Add(worldRow.Id, new World(worldRow));
        UnlockWorld(worldRow.Id, unlockedAt, worldSheet);
    }

    private void Put(World world)
    {
        if (_serialized is { } serialized)
        {
            _serialized = serialized.SetItem(KeyOf(world.Id), world.Serialize());
        }
        else
        {
            _worlds[world.Id] = world;
        }
    }
}
