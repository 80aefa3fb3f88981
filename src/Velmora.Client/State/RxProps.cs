/*
 * Keeps the values that depend on the current block and on the chosen hero up to date. Start
 * subscribes to both: each new block goes through Follow to events, tower, arena, patrol reward,
 * outfits and adventure boss, and a change of the hero's address reads his dungeon and tower
 * progress again. When such a progress arrives, the tickets are counted anew without waiting for
 * the next block. SelectAvatarAsync is the way to change the hero, as it lets States choose him
 * and then reads his belongings at the same state root.
 */
namespace Velmora.State;

using System.Globalization;
using System.Security.Cryptography;
using Libzarn.Common;
using R3;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Staking;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.State;

/// <summary>What follows the chosen hero and the height of the chain: events, the tower and the arena. For the main thread.</summary>
public static partial class RxProps
{
    private static readonly RunLocal<Properties> Current = new(() => new());

    private static IAgent Agent => Game.Instance.Agent;

    /// <summary>
    /// Stops first, so that a second start does not leave two subscriptions for each source. The
    /// current block is put in front of the stream and is followed at once, while the list is still
    /// being built; the schedules are therefore set before the later subscriptions begin to read
    /// and count.
    /// </summary>
    public static void Start()
    {
        Stop();
        Current.Value.Subscriptions.AddRange(
        [
            Agent.BlockIndexSubject.OnMain().Prepend(Agent.BlockIndex).Subscribe(Follow),
            ReactiveAvatarState.Address.DistinctUntilChanged().Subscribe(_ => ReadInfos()),
            EventDungeonInfo.Subscribe(_ => CountDungeonTickets(Agent.BlockIndex)),
            ArenaInfo.Subscribe(_ => CountArenaTickets(Agent.BlockIndex)),
            InfiniteTowerInfo.Subscribe(_ => CountTowerTickets(Agent.BlockIndex)),
            ReactiveAvatarState.ObservablePatrolRewardClaimedBlockIndex.Subscribe(_ =>
            {
                PatrolReward.Follow(Agent.BlockIndex);
                PatrolReward.Remind();
            }),
        ]);
    }

    /// <summary>
    /// Ends the subscriptions only; the values stay as they were last. With an empty list it does
    /// nothing, so Start can call it the first time too.
    /// </summary>
    public static void Stop()
    {
        Current.Value.Subscriptions.ForEach(subscription => subscription.Dispose());
        Current.Value.Subscriptions.Clear();
    }

    /// <summary>Chooses the hero of the slot, and reads all that belongs to him.</summary>
    public static async Task SelectAvatarAsync(int avatarIndexToSelect, HashDigest<SHA256> stateRootHash, bool forceNewSelection = false)
    {
        // An empty slot throws here, before anything of the current hero has been changed.
        var avatar = await States.Instance.FindAvatarAsync(avatarIndexToSelect, stateRootHash);
        await SelectAvatarAsync(avatarIndexToSelect, stateRootHash, avatar, forceNewSelection);
    }

    /// <summary>
    /// The order of the two calls matters. The first sets the current hero before it waits for
    /// anything, and the second needs him there: started first, it would read the belongings of the
    /// hero before, or fail when there was none.
    /// </summary>
    public static Task SelectAvatarAsync(
        int avatarIndexToSelect, HashDigest<SHA256> stateRootHash, AvatarState avatarState, bool forceNewSelection = false) => Task.WhenAll(
            States.Instance.SelectAvatarAsync(avatarIndexToSelect, stateRootHash, avatarState, forceNewSelection),
            ReadBelongingsAsync(stateRootHash));

    /// <summary>
    /// Reads all that belongs to the chosen hero, and his account's savings, without waiting for the arena, which is another service.
    /// </summary>
    internal static Task ReadBelongingsAsync(HashDigest<SHA256> stateRootHash)
    {
        Follow(Agent.BlockIndex); // the tables may have changed
        EnterArenaAsync().Forget("The hero's way into the arena");
        // Follow may have begun readings of its own at the newest root. These use the given root,
        // and the caller can wait for them.
        return Task.WhenAll(
            States.Instance.InitAvatarBalancesAsync(stateRootHash),
            EventDungeonInfo.UpdateAsync(stateRootHash),
            InfiniteTowerInfo.UpdateAsync(stateRootHash),
            WorldBossStates.SetAsync(stateRootHash, Agent.BlockIndex),
            Game.Instance.AdventureBossData.RefreshAllByCurrentState(stateRootHash),
            Staked.UpdateAsync(stateRootHash));
    }

    private static void Follow(long blockIndex)
    {
        FollowEvents(blockIndex);
        FollowTower(blockIndex);
        FollowArena(blockIndex);
        PatrolReward.Follow(blockIndex);
        // Pieces that the forge gives back are looked for at every block; nothing is told when no
        // outfit has changed.
        States.Instance.WearAgain();
        Game.Instance.AdventureBossData.Follow(blockIndex);
    }

    /// <summary>
    /// Not waited for by anyone. It runs only when the address changes, so a new record of the same
    /// hero causes no reading here.
    /// </summary>
    private static void ReadInfos()
    {
        EventDungeonInfo.UpdateAsync(Agent.BlockTipStateRootHash).Beside("The hero's way through the event dungeon");
        InfiniteTowerInfo.UpdateAsync(Agent.BlockTipStateRootHash).Beside("The hero's way up the tower");
    }

    /// <summary>Tickets, and how far the time is until the next ones.</summary>
    public record TicketProgress(int CurrentTickets = 0, int MaxTickets = 0, int ProgressedBlockRange = 0, int TotalBlockRange = 0)
    {
        /// <summary>
        /// Worked out once, from the constructor's arguments: 300 blocks in all and 150 gone give
        /// the text for 150. A copy made using with keeps the old text unless it is set as well, as
        /// the tower does to blank it. The cast keeps the subtraction out of int range limits.
        /// </summary>
        public string RemainTimespanToReset { get; init; } = ((long)TotalBlockRange - ProgressedBlockRange).BlockRangeToCountdown();

        /// <summary>
        /// The cast comes before the division, so 3 of 5 gives 0.6 and not 0.
        /// </summary>
        public float NormalizedTicketCount => (float)CurrentTickets / MaxTickets;

        public string CurrentAndMaxTicketCountText => string.Create(CultureInfo.InvariantCulture, $"{CurrentTickets}/{MaxTickets}");
    }

    private sealed partial class Properties
    {
        public List<IDisposable> Subscriptions { get; } = [];
    }
}
