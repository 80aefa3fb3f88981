/*
 * Cuts or disturbs the line while the player makes a sword, uses a stone or fights, and compares
 * what the client shows with what the chain holds. GatherIron brings him into the lobby and
 * through the first stage, and returns his iron and next nonce as the base for later sums. The
 * tests then add switches to the network, send moves through ActionManager and produce blocks
 * until both sides agree. Held reads the client's picture and OnChain the chain itself; the nonce
 * shows how many transactions were really taken.
 */
namespace Velmora.Journeys;

using Libzarn.Action.State;
using R3;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.LocalNet;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;

/// <summary>Bad weather between the player and his network. He goes on, and has what the chain says.</summary>
public class TroubleTests
{
    private const int Iron = 303101;
    private const int ApStone = 500000;

    /// <summary>
    /// Seven pieces of iron go into one sword, so "iron - 7" in the tests means paid once. The
    /// other materials are not followed.
    /// </summary>
    private static readonly RecipeInfo Sword = new(
        1, 11, 0, new Dictionary<int, int> { [Iron] = 7, [306011] = 1, [306012] = 1, [306013] = 1 }, new Dictionary<int, int>());

    /// <summary>
    /// A sword is made and a stone used up while nobody listens. Once the connection stands again, both are gone once, at every moment, also
    /// when the stone was still on its way over the old connection.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public Task What_happened_while_the_connection_was_cut_is_seen_afterwards(bool isStoneUnderWay) =>
        TestPlayer.PlayFromTitle((net, player) =>
        {
            var (iron, nonce) = GatherIron(net, player);
            var stones = Held(ApStone);

            player.Host.ExpectError(string.Empty);
            net.Switches.Add(new LocalNet.Switch("hub", "close"));
            // The loading screen shows that the client has noticed the cut; a sword sent earlier
            // could still use the old connection.
            player.Until<DimmedLoadingScreen>();
            ActionManager.Instance.CombinationEquipment(Sword, 0, false, false, null);
            if (isStoneUnderWay)
            {
                // The risen nonce shows that the node has the sword's transaction. Only then is
                // the switch added, so that the lost answers hit the stone and not the sword.
                player.Until(() => net.Chain.GetNextTxNonce(player.Game.Agent.Address) > nonce);
                net.Switches.Add(new LocalNet.Switch("node.PutTransaction", "drop-answer", Times: 2));
            }
            else
            {
                net.Switches.Add(new LocalNet.Switch("node.IsTransactionStaged", "delay", Value: 1500)); // the next block is there before
            }

            ActionManager.Instance.ChargeActionPoint();
            // The watch begins after both moves were sent, so one pair is the only right content
            // of the set. With 20 iron and 3 stones that is (13, 2); a moment in which one of them
            // came back, such as (20, 2), would add a second pair and fail the test.
            HashSet<(int, int)> shown = [];
            ReactiveAvatarState.Inventory.Subscribe(_ => shown.Add((Held(), Held(ApStone))));
            player.Until(() =>
            {
                Thread.Sleep(15); // the search for the node takes real time, and he must not lose his patience before
                return !Widget.Find<DimmedLoadingScreen>().IsActive();
            });
            player.Until(() =>
            {
                player.Wait(net.ProduceAsync(1));
                // A result in slot 0 shows that the client has heard of the sword, and a nonce
                // above nonce + 1 that the chain has counted both moves.
                return States.Instance.AllCombinationSlotState!.GetSlot(0).Result is not null
                    && net.Chain.GetNextTxNonce(player.Game.Agent.Address) > nonce + 1;
            });
            // Late pictures get time to reach the set before it is compared.
            player.Host.Advance(10);
            Assert.Equal([(iron - 7, stones - 1)], shown);
            // Exactly two: a move that was sent again as a new transaction would make it three.
            Assert.Equal(nonce + 2, net.Chain.GetNextTxNonce(player.Game.Agent.Address));
            Assert.Equal(Amounts(), (net.Chain.GetNextWorldState()!
                .GetBalance(player.Game.Agent.Address, net.Chain.GetNextWorldState()!.GetGoldCurrency())
                .GetQuantityString(), OnChain(net)));
        });

    /// <summary>Nobody says whether the node has taken what was sent. The player gets his iron back only when it has not.</summary>
    [Theory]
    [InlineData("drop-answer", false, true)]
    [InlineData("drop-answer", true, true)]
    [InlineData("status", false, false)]
    public Task What_nobody_answers_is_paid_once_or_given_back(string trouble, bool isCut, bool isMade) =>
        TestPlayer.PlayFromTitle((net, player) =>
        {
            var (iron, nonce) = GatherIron(net, player);
            player.Host.ExpectError(string.Empty);
            var isDropped = false;
            // Marks that the client was told of an ending through this way. It is expected in the
            // rows where the sword is not heard of over the connection.
            player.Game.Agent.OnActionEnded.Subscribe(_ => isDropped = true);
            net.Switches.Add(new LocalNet.Switch("node.PutTransaction", trouble, Times: 3, Value: 14));
            if (isCut)
            {
                net.Switches.Add(new LocalNet.Switch("hub", "close"));
                player.Until<DimmedLoadingScreen>();
            }

            ActionManager.Instance.CombinationEquipment(Sword, 0, false, false, null);
            // Where the node takes the sword, no block is made here before it has arrived. In the
            // refused row there is nothing to wait for, and the condition holds at once.
            player.Until(() => !isMade || net.Chain.GetNextTxNonce(player.Game.Agent.Address) > nonce);
            // For the three rows this gives true, false and false. Starting with 20 iron, the next
            // line gives 13, 13 and 20.
            var isHeard = isMade && !isCut;
            var left = isMade ? iron - 7 : iron;
            player.Until(() =>
            {
                player.Wait(net.ProduceAsync(1));
                // Iron is taken from the picture as soon as the sword is sent, so the right count
                // alone could be true too early; the ending and the slot have to agree with it.
                return (isHeard || isDropped)
                    && Held() == left
                    && (States.Instance.AllCombinationSlotState!.GetSlot(0).Result is not null) == isMade;
            });
            player.Host.Advance(10);
            Assert.Equal((left, left, !isHeard), (Held(), OnChain(net), isDropped));
            // After lost answers the nonce has risen by one and not by the number of attempts, so
            // nothing was paid twice.
            Assert.Equal(isMade ? nonce + 1 : nonce, net.Chain.GetNextTxNonce(player.Game.Agent.Address));
        });

    /// <summary>The connection stands, but what the node has told of a sword was lost on the way.</summary>
    [Fact]
    public Task What_was_done_unheard_is_told_as_done_after_the_silence() => TestPlayer.PlayFromTitle((net, player) =>
    {
        var (iron, nonce) = GatherIron(net, player);
        player.Host.ExpectError("Error Code: 27");
        // The pushes fall silent when the first transaction is made, so that everything up to the
        // sending still works as usual.
        player.Game.Agent.OnMakeTransaction.Take(1).Subscribe(_ => net.Switches.Add(new LocalNet.Switch("push", "silent")));
        ActionManager.Instance.CombinationEquipment(Sword, 0, false, false, null);
        // The chain is asked directly, because the client can't hear of the sword now. The silence
        // that follows thus covers something that is already done.
        player.Until(() => net.Chain.GetNextTxNonce(player.Game.Agent.Address) > nonce && OnChain(net) == iron - 7);
        player.Host.Advance(62, real: true);
        player.Until(() =>
        {
            player.Wait(net.ProduceAsync(1));
            return player.Host.Texts().Any(text => text.Contains("It is done", StringComparison.Ordinal));
        });
        Assert.Equal((iron - 7, nonce + 1), (Held(), net.Chain.GetNextTxNonce(player.Game.Agent.Address)));
        // The silence may be reported once; a second report for the same sword would fail here.
        Assert.Single(player.Host.Errors, error => error.Contains("Error Code: ", StringComparison.Ordinal));
    });

    /// <summary>A second program with the player's key sends something at the same moment, and only one of both can be carried out.</summary>
    [Fact]
    public Task Whoever_is_overtaken_gets_his_iron_back_and_reads_why() => TestPlayer.PlayFromTitle((net, player) =>
    {
        var (iron, _) = GatherIron(net, player);
        player.Host.ExpectError("ERROR_OVERTAKEN");
        var agent = (RPCAgent)player.Game.Agent;
        // Runs when the sword's transaction has been made. The other move is signed with the same
        // key, and its block is waited for inside the handler, so it is in the chain before the
        // handler returns.
        agent.OnMakeTransaction.Take(1).Subscribe(_ =>
        {
            net.Node.Send(agent.PrivateKey, new DailyReward { AvatarAddress = agent.Address });
            net.ProduceAsync(1).Wait();
        });
        ActionManager.Instance.CombinationEquipment(Sword, 0, false, false, null);
        // The client takes the iron away at the sending, before any block. The last wait of this
        // test is for these seven pieces to come back.
        Assert.Equal(iron - 7, Held());
        player.Until(() => player.Host.Texts().Any(text => text.Contains("was faster", StringComparison.Ordinal)));
        player.Until(() => Held() == iron);
    });

    /// <summary>The machine has slept for hours between a fight's start and its block.</summary>
    [Fact]
    public Task After_a_long_sleep_the_game_goes_on() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.EnterLobby();
        var fight = ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
        // Nine hours pass in a single frame, right after the fight was sent, so whatever measures
        // the waiting sees them all at once.
        EngineHost.Current.Frame(TimeSpan.FromHours(9));
        player.Host.Advance(3);
        Assert.False(Widget.TryFind<IconAndButtonSystem>(out var message) && message.IsActive());
        Assert.Null(player.Outcome(fight).Exception);
        player.Until(() => States.Instance.CurrentAvatarState!.WorldInformation.IsStageCleared(1));
    });

    private static (int Iron, long Nonce) GatherIron(LocalNetHost net, TestPlayer player)
    {
        player.EnterLobby();
        Assert.Null(player.Outcome(ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1)).Exception);
        // The outcome of the fight can be there before the new state is shown. Iron and nonce are
        // read after both, so that nothing of the fight still changes them later.
        player.Until(() => States.Instance.CurrentAvatarState!.WorldInformation.IsStageCleared(1));
        return (Held(), net.Chain.GetNextTxNonce(player.Game.Agent.Address));
    }

    /// <summary>
    /// Goes past the client's picture to the next world state of the chain; only the address of the
    /// avatar comes from the client. An item can lie in several entries, so their counts are added.
    /// </summary>
    private static int OnChain(LocalNetHost net) =>
        net.Chain.GetNextWorldState()!
            .GetAvatarState(States.Instance.CurrentAvatarState!.Address)!.Inventory.Items
            .Where(entry => entry.ItemBase.Id == Iron)
            .Sum(entry => entry.Count);

    /// <summary>
    /// What the player sees at this moment, including what was taken off for moves still under way.
    /// An item he does not have gives 0.
    /// </summary>
    private static int Held(int item = Iron) =>
        States.Instance.CurrentAvatarState!.Inventory.Items.Where(entry => entry.ItemBase.Id == item).Sum(entry => entry.Count);

    private static (string Gold, int Iron) Amounts() => (States.Instance.GoldBalanceState!.Gold.GetQuantityString(), Held());
}
