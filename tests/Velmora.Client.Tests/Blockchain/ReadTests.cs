namespace Velmora.Client.Tests.Blockchain;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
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
        var state = AvatarIn(World)!;
        var rune = Currencies.GetRune("RUNE_TEST");
        stage.States.Answer("get_CurrentAvatarState", _ => state).Answer("get_RuneCurrencies", _ => new[] { rune });
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => Map((Avatar, new List(Parts))))
            .Answer(
                "GetStateByStateRootHash",
                call => StatePayload.Compress(new Address((byte[])call[1]!) == Addresses.ActionPoint ? (Integer)77 : Null.Value))
            .Answer("GetBalanceByStateRootHash", _ => StatePayload.Compress(new List(rune.Serialize(), (Integer)3)));
        new BlockRenderHandler(stage.Agent).Start();

        stage.Agent.BlockRenderer.RenderBlock(null!, null!);
        stage.Host.Until(() => stage.States.Calls("SetCurrentAvatarBalance").Count > 0, realTime: true);

        Assert.Equal(Avatar, ((AvatarState)stage.States.Calls("UpdateCurrentAvatarStateAsync").Single()[0]!).Address);
        Assert.Equal(77L, stage.States.Calls("UpdateActionPoint").Single()[0]);
        Assert.Equal(state.DailyRewardReceivedIndex, stage.States.Calls("UpdateDailyRewardReceivedIndex").Single()[0]);
        Assert.Equal(rune * 3, stage.States.Calls("SetCurrentAvatarBalance").Single()[0]);
    }

    [Fact]
    public void A_gift_that_comes_while_the_character_is_read_is_not_lost()
    {
        using var stage = new StagedAgent();
        var state = AvatarIn(World)!;
        stage.States.Answer("get_CurrentAvatarState", _ => state)
            .Answer("get_RuneCurrencies", _ => Array.Empty<Libzarn.Types.Assets.Currency>());
        TaskCompletionSource gift = new();
        stage.Node.Answer("GetAvatarStatesByStateRootHash", _ => ReadAsync())
            .Answer("GetStateByStateRootHash", _ => StatePayload.Compress(Null.Value));
        new BlockRenderHandler(stage.Agent).Start();

        stage.Agent.BlockRenderer.RenderBlock(null!, null!);
        stage.Host.Until(() => stage.Node.Calls("GetAvatarStatesByStateRootHash").Count == 1, realTime: true);
        stage.Agent.OnRender(PushTests.Evaluation(GameWorld.Player(2), 0, PushTests.Blocks[2].StateRootHash));
        stage.Host.Until(() => !stage.Agent.BlockTipStateRootHash.Equals(default), realTime: true);
        gift.SetResult();
        stage.Host.Until(() => stage.States.Calls("UpdateDailyRewardReceivedIndex").Count > 0, realTime: true);
        Assert.Equal(
            [default, PushTests.Blocks[2].StateRootHash],
            stage.Node.Calls("GetAvatarStatesByStateRootHash").Select(call => new HashDigest<SHA256>((byte[])call[0]!)));
        Assert.Single(stage.States.Calls("UpdateCurrentAvatarStateAsync"));

        async Task<IReadOnlyDictionary<byte[], byte[]>> ReadAsync()
        {
            await gift.Task.ConfigureAwait(false);
            return Map((Avatar, new List(Parts)));
        }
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
            25, stage.Wait(agent.GetSheetsAsync(tables)).Count(table => tables.Contains(table.Key) && table.Value.Equals((Text)"id\r\n1")));
        Assert.Equal([1, 24], stage.Node.Calls("GetSheets").Select(call => ((IReadOnlyList<byte[]>)call[1]!).Count).Order());
        Assert.Empty(stage.Wait(agent.GetSheetsAsync([])));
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
            ("0", "0", agent => agent.GetPatrolRewardReceivedBlockIndex(default, Avatar).Result),
            ("True", "False", agent => agent.TryGetAvatarState(default, GameWorld.Player(1), Avatar, out _)),
            ("False AvatarState", "False ", agent =>
                $"{agent.TryGetAvatarState(default, GameWorld.Player(2), Avatar, out var foreign)} {foreign?.GetType().Name}"),
        ];
        using var stage = new StagedAgent();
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
