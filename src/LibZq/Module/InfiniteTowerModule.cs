/*
 * Loads and saves the tower progress of characters and the shared board of floor clears. Character
 * records lie in an account derived from the tower id, while boards lie together in one account
 * under a key made from the id. Missing records are answered with new objects, which are not
 * stored until a caller passes them to the matching Set method. RecordFloorClear does this whole
 * round for the board.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.InfiniteTower;
using Velmora.TableData;

/// <summary>Each tower has an account for its characters, and a board that all of them share.</summary>
public static class InfiniteTowerModule
{
    /// <summary>A character that was never there begins with the tickets of one day.</summary>
    public static InfiniteTowerInfo GetInfiniteTowerInfo(this IWorldState world, Address avatarAddress, int infiniteTowerId) =>
        world.GetState(AccountOf(infiniteTowerId), avatarAddress) is List serialized
            ? new InfiniteTowerInfo(serialized)
            : new InfiniteTowerInfo(avatarAddress, infiniteTowerId, world.GetFirstTickets(infiniteTowerId));

    /// <summary>
    /// A character without a record still yields a new info here, so success does not prove that
    /// anything is stored.
    /// </summary>
    public static bool TryGetInfiniteTowerInfo(
        this IWorldState world, Address avatarAddress, int infiniteTowerId, [NotNullWhen(true)] out InfiniteTowerInfo? info) =>
        StoredRecord.Try(() => world.GetInfiniteTowerInfo(avatarAddress, infiniteTowerId), out info);

    /// <summary>
    /// The account is chosen by the tower id inside the info, so that id must be the tower it was
    /// loaded for.
    /// </summary>
    public static IWorld SetInfiniteTowerInfo(this IWorld world, Address avatarAddress, InfiniteTowerInfo infiniteTowerInfo) =>
        world.SetState(AccountOf(infiniteTowerInfo.InfiniteTowerId), avatarAddress, infiniteTowerInfo.Serialize());

    /// <summary>
    /// The key is the id in hexadecimal, padded to 40 digits: tower 26 is found under zeros
    /// followed by 1a. A tower without a board gets an empty one.
    /// </summary>
    public static InfiniteTowerBoardState GetInfiniteTowerBoardState(this IWorldState world, int infiniteTowerId) =>
        world.GetState(Addresses.InfiniteTowerBoard, BoardKeyOf(infiniteTowerId)) is List serialized
            ? new InfiniteTowerBoardState(serialized)
            : new InfiniteTowerBoardState(infiniteTowerId);

    public static bool TryGetInfiniteTowerBoardState(
        this IWorldState world, int infiniteTowerId, [NotNullWhen(true)] out InfiniteTowerBoardState? board) =>
        StoredRecord.Try(() => world.GetInfiniteTowerBoardState(infiniteTowerId), out board);

    public static IWorld SetInfiniteTowerBoardState(this IWorld world, InfiniteTowerBoardState boardState) =>
        world.SetState(Addresses.InfiniteTowerBoard, BoardKeyOf(boardState.InfiniteTowerId), boardState.Serialize());

    /// <summary>
    /// The board object is changed in memory and becomes part of the state only through the save at
    /// the end. The returned world holds the clear; the one passed in should no longer be used.
    /// </summary>
    public static IWorld RecordFloorClear(this IWorld world, int infiniteTowerId, int floorId, long blockIndex)
    {
        var board = world.GetInfiniteTowerBoardState(infiniteTowerId);
        board.RecordFloorClear(floorId, blockIndex);
        return world.SetInfiniteTowerBoardState(board);
    }

    /// <summary>
    /// For a tower without a stored board the question goes to a newly created one.
    /// </summary>
    public static int GetFloorClearCount(this IWorldState world, int infiniteTowerId, int floorId) =>
        world.GetInfiniteTowerBoardState(infiniteTowerId).GetFloorClearCount(floorId);

    /// <summary>
    /// Takes the first schedule row of this tower and caps the daily tickets at the maximum: 5 a
    /// day with a maximum of 3 gives 3. Without the sheet or a row for the tower, the character
    /// starts with 0.
    /// </summary>
    private static int GetFirstTickets(this IWorldState world, int infiniteTowerId) =>
        world.TryGetSheet<InfiniteTowerScheduleSheet>(out var sheet)
        && sheet.OrderedList!.FirstOrDefault(row => row.InfiniteTowerId == infiniteTowerId) is { } row
            ? Math.Min(row.DailyFreeTickets, row.MaxTickets)
            : 0;

    /// <summary>
    /// The invariant culture keeps the derived address the same whatever the machine's settings
    /// are.
    /// </summary>
    private static Address AccountOf(int infiniteTowerId) =>
        Addresses.InfiniteTowerInfo.Derive(infiniteTowerId.ToString(CultureInfo.InvariantCulture));

    /// <summary>In small letters: capitals would count as a checksum.</summary>
    private static Address BoardKeyOf(int infiniteTowerId) => new(infiniteTowerId.ToString("x40", CultureInfo.InvariantCulture));
}
