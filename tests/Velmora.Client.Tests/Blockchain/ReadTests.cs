namespace Velmora.Client.Tests.Blockchain;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.Rpc;
using Velmora.Tests;

public class ReadTests
{
    private static readonly Address Avatar = GameWorld.Avatar(1);

    private static readonly IWorld World = GameWorld.New().WithAvatar(1);

    private static readonly IValue[] Parts =
        [.. new[] { Addresses.Avatar, Addresses.Inventory, Addresses.QuestList, Addresses.WorldInformation }
            .Select(account => At(World, account, Avatar))];

    /// <summary>What the node sends in the four places of a character, and what is wrong with it.</summary>
    [Theory]
    [InlineData("1234", "")]
    [InlineData("1", "AvatarState")]
    [InlineData("123", "AvatarState")]
    [InlineData("?234", "AvatarState")]
    [InlineData("1?3?", "inventory")]
    [InlineData("12?4", "questList")]
    [InlineData("1231", "worldInformation")]
    public void A_character_is_put_together_from_its_parts(string places, string wrong)
    {
        using var stage = new StagedAgent();
        stage.Host.ExpectError($"Given raw is not a format of the {wrong}.");
        var answer = new List(places.Select(place => place == '?' ? (Integer)5 : Parts[place - '1']));
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => Map((Avatar, answer)));

        var avatar = stage.Wait(stage.Agent.GetAvatarStatesAsync([Avatar]))[Avatar];

        Assert.Equal(wrong == "" ? 0 : 1, stage.Host.Errors.Count);
        Assert.Equal(wrong == "" ? At(World, Addresses.Inventory, Avatar) : null, avatar?.Inventory.Serialize());
    }

    [Fact]
    public void Who_is_not_there_yet_is_nobody_and_no_error()
    {
        using var stage = new StagedAgent();
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => Map((Avatar, Null.Value)));

        Assert.Null(stage.Wait(stage.Agent.GetAvatarStatesAsync([Avatar]))[Avatar]);
    }

    [Fact]
    public void The_selected_character_is_read_with_all_that_belongs_to_it()
    {
        using var stage = new StagedAgent();
        stage.States.Answer("get_CurrentAvatarState", _ => AvatarIn(World)!);
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => Map((Avatar, new List(Parts))));
        new BlockRenderHandler(stage.Agent).Start();

        stage.Agent.OnRenderBlock([], PushTests.Encode(PushTests.Blocks[2]));
        stage.Host.Until(() => stage.States.Calls("ReadBelongingsAsync").Count > 0, realTime: true);

        Assert.Equal(Avatar, ((AvatarState)stage.States.Calls("UpdateCurrentAvatarStateAsync").Single()[0]!).Address);
        Assert.Equal(PushTests.Blocks[2].StateRootHash, stage.States.Calls("ReadBelongingsAsync").Single()[0]);
    }

    [Fact]
    public void A_character_that_was_left_meanwhile_is_not_looked_for()
    {
        using var stage = new StagedAgent();
        var isDone = false;
        stage.States.Answer("get_CurrentAvatarState", _ => AvatarIn(World)!);
        stage.Handling.Answer("InTurn", call => LeaveAndRunAsync((Func<Task>)call[0]!));
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => Map((Avatar, Null.Value)));
        new BlockRenderHandler(stage.Agent).Start();

        stage.Agent.OnRenderBlock([], PushTests.Encode(PushTests.Blocks[2]));
        stage.Host.Until(() => isDone, realTime: true);

        async Task<bool> LeaveAndRunAsync(Func<Task> work)
        {
            stage.States.Answer("get_CurrentAvatarState", _ => null!);
            await work();
            return isDone = true;
        }
    }

    [Fact]
    public void A_block_that_the_node_does_not_know_holds_nothing()
    {
        using var stage = new StagedAgent();
        stage.Host.ExpectError("Failed to get block hash from block index: 900");
        stage.Node.Answer("GetBlockHash", _ => StatePayload.Compress(Null.Value));
        var agent = stage.Agent;
        Assert.Null(stage.Wait(agent.GetStateAsync(900, Addresses.Avatar, Avatar)));
        Assert.Null(stage.Wait(agent.GetAgentStateAsync(900, Avatar)));
        Assert.Null(stage.Wait(agent.GetAvatarStatesAsync(900, [Avatar])));
        Assert.Equal(GameWorld.Gold * 0, stage.Wait(agent.GetBalanceAsync(900, Avatar, GameWorld.Gold)));
        Assert.Equal(4, stage.Host.Errors.Count);
    }

    [Fact]
    public void Tables_come_in_parts()
    {
        using var stage = new StagedAgent();
        var agent = stage.Agent;
        stage.Node.Answer(
            "GetSheets", call => ((IReadOnlyList<byte[]>)call[1]!).ToDictionary(address => address, _ => "id\r\n1"u8.ToArray()));
        Address[] tables = [.. Enumerable.Range(0, 25).Select(number => Addresses.GetSheetAddress($"Table{number}"))];

        Assert.Equal(
            25, stage.Wait(agent.GetSheetsAsync(default, tables)).Count(table => tables.Contains(table.Key) && table.Value.Equals((Text)"id\r\n1")));
        Assert.Equal([1, 24], stage.Node.Calls("GetSheets").Select(call => ((IReadOnlyList<byte[]>)call[1]!).Count).Order());
        Assert.Empty(stage.Wait(agent.GetSheetsAsync(default, [])));
    }

    /// <summary>What comes of each record of a new character, and what when there is none.</summary>
    [Fact]
    public void Each_record_has_its_own_answer_when_it_is_missing()
    {
        (string Found, string Missing, Func<IAgent, object?> Read)[] reads =
        [
            ("GameConfigState", "nothing", agent => agent.GetGameConfigState(default)),
            ("AvatarState", "StateNullException", agent => agent.GetAvatarState(default, Avatar)),
            ("Inventory", "StateNullException", agent => agent.GetInventory(default, Avatar)),
            ("AllCombinationSlotState", "StateNullException", agent => agent.GetAllCombinationSlotState(default, Avatar)),
            ("StateNullException", "StateNullException", agent => agent.GetItemSlotState(default, Avatar, BattleType.Arena)),
            ("StateNullException", "StateNullException", agent => agent.GetRuneSlotState(default, Avatar, BattleType.Arena)),
            ("CollectionState", "CollectionState", agent => agent.GetCollectionState(default, Avatar)),
            ("StateNullException", "StateNullException", agent => agent.GetStakeState(default, Avatar)),
            ("StateNullException", "StateNullException", agent => agent.GetRedeemCodeState(default)),
            ("MailBox", "nothing", agent => agent.GetMailBox(default, Avatar)),
            ("StateNullException", "StateNullException", agent => agent.GetArenaScore(default, Avatar)),
            ("True", "False", agent => agent.TryGetState(default, Addresses.Avatar, Avatar, out _)),
            ("True", "False", agent => agent.TryGetCombinationSlotState(default, Avatar, 0, out _)),
            ("False", "False", agent => agent.TryGetArenaScore(default, Avatar, out _)),
            ("False", "False", agent => agent.TryGetRedeemCodeState(default, out _)),
            ("0", "0", agent => agent.GetPatrolRewardReceivedBlockIndex(default, Avatar).Result),
            ("True", "False", agent => agent.TryGetAvatarState(default, GameWorld.Player(1), Avatar, out _)),
            ("False AvatarState", "False ", agent =>
                $"{agent.TryGetAvatarState(default, GameWorld.Player(2), Avatar, out var foreign)} {foreign?.GetType().Name}"),
        ];
        using var stage = new StagedAgent();
        stage.Host.ExpectError("Failed to get avatar state");
        var full = AgentIn(World);
        var empty = AgentIn(new World(MockWorldState.CreateModern()));

        Assert.Equal(reads.Select(read => read.Found), reads.Select(read => Try(read.Read, full)));
        Assert.Equal(reads.Select(read => read.Missing), reads.Select(read => Try(read.Read, empty)));

        static string Try(Func<IAgent, object?> read, IAgent agent)
        {
            try
            {
                return read(agent) switch
                {
                    null => "nothing",
                    { } value when value.GetType().Namespace == "System" => $"{value}",
                    var value => value.GetType().Name,
                };
            }
            catch (Exception e)
            {
                return e.GetType().Name;
            }
        }
    }

    private static IAgent AgentIn(IWorld world) => Scripted<IAgent>.Make()
        .Answer("GetStateAsync", call => At(world, (Address)call[1]!, (Address)call[2]!))
        .Answer("GetState", call => At(world, (Address)call[1]!, (Address)call[2]!))
        .Answer("GetAvatarStatesAsync", _ => new Dictionary<Address, AvatarState?> { [Avatar] = AvatarIn(world) })
        .Object;

    private static AvatarState? AvatarIn(IWorld world) => Module.AvatarModule.GetAvatarState(world, Avatar);

    private static IValue At(IWorld world, Address account, Address address) => world.GetAccount(account).GetState(address) ?? Null.Value;

    private static Dictionary<byte[], byte[]> Map(params (Address Address, IValue Value)[] states) =>
        states.ToDictionary(state => state.Address.ToByteArray(), state => StatePayload.Compress(state.Value));
}
