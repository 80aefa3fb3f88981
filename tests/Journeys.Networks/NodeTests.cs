namespace Velmora.Journeys;

using System.Diagnostics;
using System.Net;
using System.Net.Http.Json;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;
using Grpc.Core;
using Grpc.Net.Client;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Microsoft.AspNetCore.Http;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.ValidatorDelegation;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.LocalNet;
using Velmora.LocalNet.Node;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;
using Velmora.Rpc;
using Velmora.StartUp;
using Velmora.TableData;
using Velmora.Tests;

/// <summary>The node among strangers, and what it keeps.</summary>
public partial class NodeTests
{
    private static readonly Marshaller<byte[]> Bytes = Marshallers.Create(bytes => bytes, bytes => bytes);

    private static readonly byte[][] Nonsense =
    [
        [], [0xc1], [0xdd, 0xff, 0xff, 0xff, 0xff], [0x93, 0x01], "GET / HTTP/1.1\r\n\r\n"u8.ToArray(),
        [0xc6, 0x7f, 0xff, 0xff, 0xff, 0x00], [.. Enumerable.Repeat((byte)0x91, 100_000)],
        [0x93, .. Enumerable.Repeat(new byte[] { 0xc4, 3, 1, 2, 3 }, 3).SelectMany(part => part)], new byte[20_000_000],
    ];

    private static readonly string LongPush = $"local/push?method=OnException&code=1&message={new string('x', 4000)}";

    private static readonly TimeSpan OnlyOnOrder = TimeSpan.FromDays(1);

    private static CancellationToken Stop => TestContext.Current.CancellationToken;

    [Fact]
    public async Task Nonsense_is_refused_and_the_node_goes_on()
    {
        await using var net = await Start();
        Assert.All(
            IPGlobalProperties.GetIPGlobalProperties()
                .GetActiveTcpListeners()
                .Where(listener => listener.Port == net.GrpcBase.Port || listener.Port == net.HttpBase.Port),
            listener => Assert.Equal(IPAddress.Loopback, listener.Address));
        using var channel = Open();
        var invoker = channel.CreateCallInvoker();
        foreach (var message in Nonsense)
        {
            foreach (var method in typeof(IBlockChainService).GetMethods().Where(method => method.GetParameters().Length > 0))
            {
                try
                {
                    await invoker.AsyncUnaryCall(
                        new Method<byte[], byte[]>(MethodType.Unary, IBlockChainService.Name, method.Name, Bytes, Bytes),
                        null, default, message);
                }
                catch (RpcException e)
                {
                    Assert.True(IsRefusal(e.StatusCode, message) || e.StatusCode is StatusCode.NotFound, $"{method.Name}: {e.Status}");
                }
            }

            using var line = Open();
            using var stream = await JoinAsync(line);
            var refusal = await Assert.ThrowsAsync<RpcException>(async () =>
            {
                await stream.RequestStream.WriteAsync(message, Stop);
                await stream.ResponseStream.MoveNext(Stop);
            });
            Assert.True(IsRefusal(refusal.StatusCode, message), $"{refusal.Status}");

            foreach (var address in new[] { net.GrpcBase, net.HttpBase })
            {
                using var raw = new TcpClient();
                await raw.ConnectAsync(IPAddress.Loopback, address.Port, Stop);
                await raw.GetStream().WriteAsync(message.AsMemory(0, Math.Min(message.Length, 1000)), Stop);
            }
        }

        using (var http = new HttpClient { BaseAddress = net.HttpBase, MaxResponseContentBufferSize = 1_000_000 })
        {
            Assert.Contains(
                "\"startBlockIndex\":693000,\"endBlockIndex\":705599", await http.GetStringAsync("arena/seasons/by-block/700000", Stop),
                StringComparison.Ordinal);
            Assert.Equal(HttpStatusCode.OK, (await http.GetAsync($"arena/seasons/by-block/{int.MaxValue}", Stop)).StatusCode);
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync($"arena/seasons/by-block/{long.MaxValue}", Stop)).StatusCode);
            HttpResponseMessage answer;
            foreach (var query in (string?[])
                [
                    new('{', 1_000_000), null, "{ stateQuery { avatars } }", "{ stateQuery { avatars(addresses: [null]) } }",
                    "{ stateQuery { avatars(addresses: [\"x\"]) } }", "{ chainQuery { blockQuery { blocks(limit: \"x\") } } }",
                ])
            {
                answer = await http.PostAsync("graphql", JsonContent.Create(new { query }), Stop);
                Assert.Contains("errors", await answer.Content.ReadAsStringAsync(Stop), StringComparison.Ordinal);
            }

            foreach (var path in (string[])["restore", "partner/api/qmk/link-status", "pass/api/user/claim"])
            {
                Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsync(path, JsonContent.Create(new { }), Stop)).StatusCode);
            }

            // These would go on for hours.
            answer = await http.PostAsync(
                "graphql",
                JsonContent.Create(new { query = $"{{ a(b: \"{string.Concat(Enumerable.Repeat("\\\"", 1_000_000))}) }}" }), Stop);
            Assert.Contains("errors", await answer.Content.ReadAsStringAsync(Stop), StringComparison.Ordinal);
            answer = await http.PostAsync(
                "graphql",
                JsonContent.Create(new { query = "{ chainQuery { blockQuery { blocks(offset: 1, limit: 2147483647) { hash } } } }" }),
                Stop);
            Assert.Contains(
                $"[{{\"hash\":\"{net.Chain.Tip.Hash}\"}}]", await answer.Content.ReadAsStringAsync(Stop), StringComparison.Ordinal);
            using var patience = new CancellationTokenSource(100);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => net.Node.ProduceAsync(int.MaxValue, patience.Token));
        }

        var height = net.Chain.Tip.Index;
        await net.ProduceAsync(1);
        Assert.Equal(height + 1, net.Chain.Tip.Index);

        GrpcChannel Open() => GrpcChannel.ForAddress(net.GrpcBase, new() { MaxReceiveMessageSize = null, MaxSendMessageSize = null });

        // What is too long is not even read, and a line on which more of it comes for some seconds is cut.
        static bool IsRefusal(StatusCode status, byte[] message) =>
            message.Length > 8 << 20
                ? status is StatusCode.ResourceExhausted or StatusCode.Cancelled or StatusCode.Unavailable
                : status is StatusCode.InvalidArgument;
    }

    /// <summary>Also when the client is slow to listen.</summary>
    [Fact]
    public async Task A_refused_client_hears_the_rest_and_then_why()
    {
        await using var net = await Start();
        using var channel = GrpcChannel.ForAddress(net.GrpcBase);
        using var stream = await JoinAsync(channel);
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var pushes = 300;
        for (var push = 0; push < pushes; push++)
        {
            await http.PostAsync(LongPush, null, Stop);
        }

        await stream.RequestStream.WriteAsync([0xc1], Stop);

        while (pushes-- > 0)
        {
            Assert.True(await stream.ResponseStream.MoveNext(Stop));
        }

        var refusal = await Assert.ThrowsAsync<RpcException>(() => stream.ResponseStream.MoveNext(Stop));
        Assert.Equal(StatusCode.InvalidArgument, refusal.StatusCode);
    }

    /// <summary>The node keeps nothing in its memory for a client that does not read.</summary>
    [Fact]
    public async Task A_client_that_does_not_listen_is_dropped()
    {
        await using var net = await Start();
        using var channel = GrpcChannel.ForAddress(net.GrpcBase);
        using var stream = await JoinAsync(channel);
        using var http = new HttpClient { BaseAddress = net.HttpBase };

        await Parallel.ForEachAsync(Enumerable.Range(0, 12_000), Stop, async (_, stop) => await http.PostAsync(LongPush, null, stop));

        Assert.Contains("\"joined\":0", await http.GetStringAsync("local/status", Stop), StringComparison.Ordinal);
        await Assert.ThrowsAsync<RpcException>(() => stream.ResponseStream.MoveNext(Stop));
    }

    /// <summary>Whatever somebody may sign, the next block comes.</summary>
    [Fact]
    public async Task Transactions_that_cannot_be_done_are_refused()
    {
        await using var net = await Start();
        PrivateKey key = new();
        var genesis = net.Chain.Genesis.Hash;
        var move = new CreateAvatar { Name = "Stranger" }.PlainValue;
        var zida = Currencies.Zida;
        var sound = Transaction.Create(0, key, genesis, [move], zida * 0, 4).Serialize();
        byte[] forged = [.. sound];
        forged[^10] ^= 1;
        (byte[] Bytes, bool Taken)[] table =
        [
            (forged, false),
            (Transaction.Create(0, key, BlockHash.FromString(new string('1', 64)), [move], zida * 0, 4).Serialize(), false),
            (Transaction.Create(0, key, genesis, [Null.Value], zida * 0, 4).Serialize(), false),
            (Transaction.Create(0, key, genesis, [Dictionary.Empty.Add("type_id", "no_such_thing")], zida * 0, 4).Serialize(), false),
            (Transaction.Create(0, key, genesis, [Dictionary.Empty.Add("type_id", "create_avatar11").Add("values", 5)], zida * 0, 4)
                .Serialize(), false),
            (Transaction.Create(0, key, genesis, [move, move], zida * 0, 4).Serialize(), false),
            (Transaction.Create(0, key, genesis, [move]).Serialize(), false),
            (Transaction.Create(0, key, genesis, [new CreateAvatar { Name = new string('x', 10_000_000) }.PlainValue], zida * 0, 4)
                .Serialize(), false),
            (sound, true),
            (sound, true),
            (Transaction.Create(7, key, genesis, [move], zida * 0, 4).Serialize(), true),
            (Transaction.Create(70_000, key, genesis, [move], zida * 0, 4).Serialize(), false),
        ];

        Assert.Equal(table.Select(row => row.Taken), table.Select(row => net.Node.Put(row.Bytes)));
        await net.ProduceAsync(2);
        Assert.Equal([1, 0], new[] { 2, 3 }.Select(index => net.Chain[index].Transactions.Count));
        Assert.True(net.Node.Put(sound));
    }

    /// <summary>Whoever sends a thousand moves at once waits for them, and nobody else does.</summary>
    [Fact]
    public async Task Nobody_shuts_out_the_others()
    {
        await using var net = await Start();
        PrivateKey[] keys = [new(), new()];
        var agent = new PrivateKey().Address;
        var moves = Enumerable.Range(0, 300).Select(nonce => (Key: keys[0], Nonce: nonce)).Append((Key: keys[1], Nonce: 0));
        Assert.All(moves, move => Assert.True(net.Node.Put(Transaction.Create(
            move.Nonce, move.Key, net.Chain.Genesis.Hash, [new CreateAvatar { Name = "Player" }.PlainValue], Currencies.Zida * 0, 4)
            .Serialize())));
        net.Node.Send(Role.Operator, Enumerable.Repeat(new MintAssets([new(agent, Currencies.Crystal * 1, null)], null), 100));
        await net.ProduceAsync(1);
        Assert.Equal((1, 100), (net.Chain.Tip.Transactions.Count(tx => tx.Signer == keys[1].Address), (int)net.Chain.GetNextWorldState()!
            .GetBalance(agent, Currencies.Crystal).MajorUnit));
    }

    /// <summary>In one block with the new price, chance would let some of them pay it.</summary>
    [Fact]
    public async Task Whoever_has_pressed_before_a_price_rises_pays_the_old_one()
    {
        await using var net = await Start();
        PrivateKey[] keys = [.. Enumerable.Range(0, 9).Select(_ => new PrivateKey())];
        foreach (var key in keys)
        {
            net.Newcomers.Fund(key.Address, 1000);
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        }

        await net.ProduceAsync(1);
        foreach (var key in keys)
        {
            net.Node.Send(key, new UnlockRuneSlot { AvatarAddress = Addresses.GetAvatarAddress(key.Address, 0), SlotIndex = 4 });
        }

        await PatchSetting(net, "rune_skill_slot_unlock_cost,200", "rune_skill_slot_unlock_cost,900");
        var world = net.Chain.GetNextWorldState()!;
        Assert.Equal(900, world.GetGameConfigState()!.RuneSkillSlotUnlockCost);
        Assert.All(keys, key => Assert.Equal(world.GetGoldCurrency() * 800, world.GetBalance(key.Address, world.GetGoldCurrency())));
    }

    /// <summary>A second validator would have to vote for each block, and nobody does that for him.</summary>
    [Fact]
    public async Task Nobody_becomes_a_validator_beside_the_node()
    {
        await using var net = await Start();
        PrivateKey key = new();
        net.Newcomers.Fund(key.Address, 1000);
        await net.ProduceAsync(1);
        Assert.True(Put(0, new Stake(900)));
        await net.ProduceAsync(1);
        var height = net.Chain.Tip.Index;
        var isTaken = Put(1, new PromoteValidator(key.PublicKey, Currencies.GuildGold * 900));
        await net.ProduceAsync(4);
        Assert.Equal((false, height + 4), (isTaken, net.Chain.Tip.Index));

        bool Put(long nonce, IAction action) =>
            net.Node.Put(Transaction.Create(nonce, key, net.Chain.Genesis.Hash, [action.PlainValue], Currencies.Zida * 0, 4).Serialize());
    }

    [Fact]
    public async Task A_restart_keeps_the_chain_and_brings_the_shipped_tables()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        string[] names = [nameof(CollectionSheet), nameof(MaterialItemSheet), nameof(CharacterLevelSheet)];
        long tip;
        string[] kept;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            await Assert.ThrowsAsync<FolderInUseException>(() => LocalNetHost.StartAsync(options with { Reset = true }));
            net.Node.Put(Transaction.Create(
                0, key, net.Chain.Genesis.Hash, [new CreateAvatar { Name = "Player" }.PlainValue], Currencies.Zida * 0, 4)
                .Serialize());
            Assert.Equal(HttpStatusCode.BadRequest, await PatchSetting(net, "battle_arena_interval,4", "battle_arena_interval,0"));
            Assert.Equal(HttpStatusCode.OK, await PatchSetting(net, "battle_arena_interval,4", "battle_arena_interval,5"));
            string[] shipped = [.. names.Select(table => Table(net, table))];
            kept =
            [
                $"{shipped[0]}\n999{shipped[0][shipped[0].IndexOf(',', shipped[0].LastIndexOf('\n'))..]}",
                shipped[1].Replace("\n306011,MonsterPart,1,Normal", "\n306011,MonsterPart,1,Land", StringComparison.Ordinal),
                shipped[2].Replace("\n2,12,24\n3,36,", "\n2,12,23\n3,35,", StringComparison.Ordinal),
            ];
            net.Node.Send(Role.Operator, [.. names.Zip(kept, Tables.Patch)]);
            await net.ProduceAsync(110);
            Assert.Equal(5, ArenaInterval(net));
            Assert.All(names.Zip(shipped), table => Assert.Single(Tables.Check(net.Chain.Now(), table.First, table.Second)));
            tip = net.Chain.Tip.Index;
        }

        await using (var net = await LocalNetHost.StartAsync(options with { MostStateBytes = 0 }))
        {
            Assert.Equal((tip + 1, 1), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            await net.ProduceAsync(1);
            Assert.Equal(4, ArenaInterval(net));
            Assert.Equal(kept, names.Select(table => Table(net, table))); // a hero may have the new page, the material and the level
            Assert.NotNull(net.Chain.GetWorldState(net.Chain[tip - 50].Hash));
            Assert.ThrowsAny<Exception>(() => net.Chain.GetWorldState(net.Chain[2].Hash)); // states of old blocks were left behind
        }

        await using (var net = await LocalNetHost.StartAsync(options with { Reset = true }))
        {
            Assert.Equal((1, 0), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            Assert.Equal(2, folder.Names.Count()); // nothing was deleted
        }

        static string Table(LocalNetHost net, string name) =>
            ((Text)net.Chain.Now().GetLegacyState(Addresses.GetSheetAddress(name))!).Value.TrimEnd();
    }

    /// <summary>A full disk, for example, has no room for a copy of the newer states. The old ones are still whole.</summary>
    [Fact]
    public async Task When_old_states_cannot_be_left_behind_they_stay()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0, MostStateBytes = 0 };
        for (var height = 1; height <= 5; height++)
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal((2 * height) - 1, net.Chain.Tip.Index);
            await net.ProduceAsync(1);
            await File.WriteAllTextAsync(folder["net/chain/states.new"], "in the way", Stop);
        }

        // Nor does each start leave logs of its own.
        Assert.All(
            Directory.GetDirectories(folder["net/chain"]),
            database => Assert.InRange(Directory.GetFiles(database, "LOG.old*").Length, 0, 2));
    }

    [Fact]
    public async Task Blocks_go_on_once_a_full_disk_has_room_again()
    {
        var disk = DispatchProxy.Create<IStore, Disk>();
        var keys = RoleKeys.Make();
        var reporter = new BlockReporter();
        keys.Install();
        var chain = LocalChain.Open(
            disk, new TrieStateStore(new MemoryKeyValueStore()), Genesis.Propose(keys, GameDataFolder.Find().ReadTableTexts()), reporter);
        using SemaphoreSlim blocks = new(0);
        reporter.Reported += _ => blocks.Release();
        await using NodeChain node = new(chain, reporter, keys, TimeSpan.FromMilliseconds(1));
        node.Start();
        for (var i = 0; i < 3; i++)
        {
            Assert.True(await blocks.WaitAsync(TimeSpan.FromMinutes(5), Stop));
            ((Disk)disk).Refusals = 10;
            while (blocks.Wait(0, Stop))
            {
                // those that were made before
            }
        }
    }

    /// <summary>What waits is forgotten after ten minutes: a computer that slept, or a full disk, must not keep anybody out.</summary>
    [Fact]
    public async Task A_newcomer_whose_request_was_forgotten_may_ask_again()
    {
        await using var net = await Start();
        var agent = new PrivateKey().Address;
        var request = net.Newcomers.Welcome(agent);
        Assert.Equal(request, net.Newcomers.Welcome(agent));
        net.Chain.StagePolicy.Unstage(net.Chain, request);
        Assert.NotEqual(request, net.Newcomers.Welcome(agent));
        await net.ProduceAsync(1);
        Assert.NotNull(net.Chain.GetNextWorldState()!.GetLegacyState(agent.GetPledgeAddress()));
    }

    /// <summary>The power may fail between a gift and the block that brings it.</summary>
    [Fact]
    public async Task What_was_promised_comes_once()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        var agent = new PrivateKey().Address;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Gifts.Give(net, agent, "five crystals", new MintAssets([new(agent, Currencies.Crystal * 5, null)], null));
            net.Chain.StagePolicy.Unstage(net.Chain, Assert.Single(net.Chain.GetStagedTransactionIds()));
        }

        for (var start = 0; start < 2; start++)
        {
            await using var net = await LocalNetHost.StartAsync(options);
            using var http = new HttpClient { BaseAddress = net.HttpBase };
            Assert.Contains("five crystals", await http.GetStringAsync("portal/earn", Stop), StringComparison.Ordinal);
            await net.ProduceAsync(2);
            Assert.Equal(Currencies.Crystal * 5, net.Chain.GetNextWorldState()!.GetBalance(agent, Currencies.Crystal));
        }
    }

    [Fact]
    public async Task Whoever_has_no_gift_yet_reads_how_one_comes()
    {
        await using var net = await Start();
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        using var account = new FormUrlEncodedContent([new("address", $"{new PrivateKey().Address}")]);
        using var answer = await http.PostAsync("portal/api/account/mobile/contract/address", account, Stop);
        Assert.Contains("Every fight on a stage fills", await http.GetStringAsync("portal/earn", Stop), StringComparison.Ordinal);
    }

    /// <summary>Every machine that replays the chain comes to the same result, with no more than what is published.</summary>
    [Fact]
    public async Task A_stranger_computes_the_same_chain()
    {
        List<(Block Block, BlockCommit? Commit)> blocks;
        IReadOnlyDictionary<Role, Address> addresses;
        await using (var net = await Start())
        {
            net.Newcomers.Welcome(new PrivateKey().Address);
            await net.ProduceAsync(3);
            using var http = new HttpClient { BaseAddress = net.HttpBase };
            addresses = (await http.GetFromJsonAsync<Dictionary<Role, Address>>("addresses", Stop))!;
            blocks = [.. Enumerable.Range(0, (int)net.Chain.Count).Select(index => (net.Chain[index], net.Chain.GetBlockCommit(index)))];
        }

        RoleKeys.Make().Install();
        RoleKeys.Install(addresses);
        var chain = LocalChain.Open(new MemoryStore(), new TrieStateStore(new MemoryKeyValueStore()), blocks[0].Block);
        blocks.Skip(1).ToList().ForEach(next => chain.Append(next.Block, next.Commit)); // each names the state in which it begins
        Assert.Equal(blocks[^1].Block, chain.Tip);
    }

    /// <summary>A player may leave right after his last step, and sees at once what it did when he comes back.</summary>
    [Fact]
    public async Task What_waits_for_a_block_when_the_network_ends_still_gets_one()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.True(net.Node.Put(Transaction.Create(
                0, key, net.Chain.Genesis.Hash, [new CreateAvatar { Name = "Player" }.PlainValue], Currencies.Zida * 0, 4)
                .Serialize()));
        }

        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.Equal((3, 1), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            Assert.NotNull(net.Chain.GetWorldState(net.Chain.Tip.StateRootHash).GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0)));
        }
    }

    /// <summary>A page that is open in a browser reaches this machine's ports, too.</summary>
    [Fact]
    public async Task Web_pages_are_sent_away()
    {
        await using var net = await Start();
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        http.DefaultRequestHeaders.Host = "elsewhere.example"; // whose name was pointed at this machine
        Assert.Equal(HttpStatusCode.Forbidden, (await http.GetAsync("local/requests", Stop)).StatusCode);
        http.DefaultRequestHeaders.Host = null;
        http.DefaultRequestHeaders.Add("Origin", "https://elsewhere.example");
        Assert.Equal(HttpStatusCode.Forbidden, (await http.PostAsync("local/blocks?count=1", null, Stop)).StatusCode);
        Assert.Equal(1, net.Chain.Tip.Index);
    }

    [Fact]
    public void What_the_services_could_not_write_is_written_later()
    {
        using var folder = new TemporaryFolder();
        var file = folder["net/web.json"];
        ServiceMemory memory = new(file, "chain");
        Assert.ThrowsAny<Exception>(() => memory.Use((List<int> part) => Add(part)));
        Directory.CreateDirectory(folder["net"]);
        memory.Use((List<int> part) => part.Count);
        Assert.Equal(1, new ServiceMemory(file, "chain").Use((List<int> part) => part.Count));

        static int Add(List<int> part)
        {
            part.Add(1);
            return part.Count;
        }
    }

    [Fact]
    public void A_wrong_value_costs_one_service_its_memory()
    {
        using var folder = new TemporaryFolder();
        var file = folder["web.json"];
        File.WriteAllText(file, "{\"chain\":\"chain\",\"List\u00601\":[\"one\"],\"Gifts\":5}");
        ServiceMemory memory = new(file, "chain");
        Assert.Equal(0, memory.Use((List<int> part) => part.Count));
        Assert.Contains("one", File.ReadAllText($"{file}.broken"), StringComparison.Ordinal);
        Assert.Contains("\"Gifts\":5", File.ReadAllText(file), StringComparison.Ordinal);
    }

    /// <summary>A newer table may ask more for each level.</summary>
    [Fact]
    public void Nobody_loses_a_level_of_the_season_pass()
    {
        var progress = JsonSerializer.Deserialize<PassBooks.Progress>(
            $$"""
            {"Hero":"{{new PrivateKey().Address.ToHex()}}","Type":0,"Season":1,"Exp":5,"LastNormalClaim":8,"LastPremiumClaim":8,"Level":10}
            """)!;
        Assert.Equal(10, progress.Level);
        Assert.NotEmpty(progress.Waiting());
        progress.Take();
        Assert.Empty(progress.Waiting());

        progress.Exp = 0;
        Assert.Empty(progress.Waiting());
        progress.Take();
        Assert.Equal((10, 10), (progress.LastNormalClaim, progress.LastPremiumClaim));
    }

    /// <summary>A world may come from elsewhere, without the books of its services.</summary>
    [Fact]
    public async Task Stages_that_were_won_before_count_for_the_season_pass()
    {
        await using var net = await Start();
        PrivateKey key = new();
        var hero = Addresses.GetAvatarAddress(key.Address, 0);
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await net.ProduceAsync(1);
        net.Node.Send(key, new ClearStage { AvatarAddress = hero, TargetStage = 20 });
        await net.ProduceAsync(1);
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var status = await http.GetStringAsync(
            $"pass/api/user/status?zarn_id={LocalNetHost.ZarnId}&agent_addr={key.Address}&avatar_addr={hero}"
                + $"&pass_type={PassType.WorldClearPass}&season_index=1",
            Stop);
        Assert.Contains("\"exp\":20,", status, StringComparison.Ordinal);
    }

    /// <summary>The table of the season names an item that the chain does not have.</summary>
    [Fact]
    public async Task What_the_chain_cannot_give_can_still_be_taken_later()
    {
        await using var net = await Start();
        PrivateKey key = new();
        var hero = Addresses.GetAvatarAddress(key.Address, 0);
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await net.ProduceAsync(1);
        net.Node.Send(key, new ClearStage { AvatarAddress = hero, TargetStage = 20 });
        var items = GameDataFolder.Find().ReadTable("MaterialItemSheet");
        var first = PassCalendar.Levels[PassType.WorldClearPass].First().Item.Id;
        await Patch(string.Join('\n', items.Split('\n').Where(line => !line.StartsWith($"{first},", StringComparison.Ordinal))));

        using var http = new HttpClient { BaseAddress = net.HttpBase };
        Assert.Equal(HttpStatusCode.ServiceUnavailable, (await Claim()).StatusCode);
        await Patch(items);
        var answer = await (await Claim()).Content.ReadAsStringAsync(Stop);
        Assert.Contains($"\"Item_NT_{first}\"", answer, StringComparison.Ordinal);
        Assert.Contains("\"last_normal_claim\":2,", answer, StringComparison.Ordinal);

        Task<HttpResponseMessage> Claim() => http.PostAsync(
            "pass/api/user/claim",
            JsonContent.Create(new
            {
                zarn_id = LocalNetHost.ZarnId, agent_addr = $"{key.Address}", avatar_addr = $"{hero}", pass_type = PassType.WorldClearPass,
            }),
            Stop);

        async Task Patch(string table)
        {
            net.Node.Send(Role.Operator, Tables.Patch("MaterialItemSheet", table));
            await net.ProduceAsync(1);
        }
    }

    [Fact]
    public void Each_fight_of_an_event_sweep_counts_for_the_season()
    {
        PassBooks books = new();
        var hero = new PrivateKey().Address;
        foreach (var action in new IAction[]
            { new EventDungeonBattle { AvatarAddress = hero }, new EventDungeonBattleSweep { AvatarAddress = hero, PlayCount = 3 } })
        {
            SeasonPass.Count(books, null!, hero, action, _ => 1);
        }

        Assert.Equal(15 * 4, books.Of(hero, PassType.CouragePass, 1).Exp);
    }

    [Fact]
    public void The_arena_forgets_old_seasons_and_keeps_its_order()
    {
        ArenaBooks books = new();
        Address[] heroes = [new PrivateKey().Address, new PrivateKey().Address];
        foreach (var (hero, cp) in new[] { (heroes[0], 1), (heroes[1], 1), (heroes[0], 2) })
        {
            books.Register(new(hero, "Wren", 1, cp, 1));
        }

        Assert.Equal(heroes, books.Users.Select(user => user.Hero));
        Assert.Equal(2, books.Users[0].Cp);

        foreach (var season in new[] { 1, 1, 2 })
        {
            books.Fights.Add(new(books.NextId(), heroes[0], season, 1, 1, new(heroes[1], 10, -5), string.Empty, 1));
        }

        books.Forget(beforeSeason: 2);
        Assert.Equal([3], books.Fights.Select(fight => fight.Id));
        Assert.Equal(4, books.NextId());
    }

    [Fact]
    public void A_win_counts_also_when_an_old_one_is_forgotten_for_it()
    {
        ArenaBooks books = new();
        var hero = new PrivateKey().Address;
        Win(season: 1);
        Assert.Empty(books.GetScores(2, 1).InRound);
        Win(season: 2);
        books.Forget(beforeSeason: 2);
        Assert.Equal(10, books.GetScores(2, 1).InRound[hero]);

        void Win(int season) =>
            books.Fights.Add(new(books.NextId(), hero, season, 1, 1, new(new PrivateKey().Address, 10, -5), string.Empty, 1)
            {
                Status = BattleStatus.SUCCESS, IsVictory = true,
            });
    }

    /// <summary>The season may end between the fight and the question for its outcome.</summary>
    [Fact]
    public async Task A_duel_is_told_with_the_score_of_its_own_season()
    {
        await using var net = await Start();
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        books.Fights.AddRange([Lost(1), Lost(2)]);
        var told = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).ShowFight(2)).Value);
        Assert.Equal((988, -6), (told.GetProperty("myScore").GetInt32(), told.GetProperty("myScoreChange").GetInt32()));

        ArenaBooks.Fight Lost(int id) => new(id, hero.Address, 9, id, 1, new(new PrivateKey().Address, 10, -6), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = false,
        };
    }

    /// <summary>With the eight heroes of the house a paid list would else show the same ones again.</summary>
    [Fact]
    public async Task Other_opponents_are_others_and_none_of_them_was_fought_in_this_round()
    {
        await using var net = await Start();
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await net.ProduceAsync(1);
        var otter = Addresses.GetAvatarAddress(key.Address, 0);
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        foreach (var address in Enumerable.Range(0, 7).Select(_ => new PrivateKey().Address).Append(hero.Address).Append(otter))
        {
            books.Register(new(address, "Wren", 1, address == otter ? 10 : 1, 1));
        }

        books.Fights.Add(new(1, hero.Address, 1, -1, 1, new(otter, 10, -5), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = true,
        });
        new ArenaVisit(net, books, hero).FindOpponents();
        var shown = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).FindOpponents()).Value);
        Assert.Equal(8, books.Draws.SelectMany(draw => draw.Offers).DistinctBy(offer => offer.Opponent).Count());
        Assert.False(Assert.Single(shown.EnumerateArray()).GetProperty("isAttacked").GetBoolean());
    }

    /// <summary>Neither the nearest in strength comes first nor the strongest, but who has won.</summary>
    [Fact]
    public async Task Opponents_come_by_their_rank()
    {
        await using var net = await Start();
        var opponents = new[] { 10, 15, 20 }.Select(cp => (Key: new PrivateKey(), Cp: cp)).ToArray();
        foreach (var (key, cp) in opponents)
        {
            net.Node.Send(key, new CreateAvatar { Name = $"Otter{cp}" });
        }

        await net.ProduceAsync(1);
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        var heroes = opponents.Select(opponent => (Addresses.GetAvatarAddress(opponent.Key.Address, 0), opponent.Cp)).ToArray();
        ArenaBooks books = new();
        var strangers = new[] { (new PrivateKey().Address, 9000), (new PrivateKey().Address, 9000) };
        foreach (var (address, cp) in heroes.Concat(strangers).Append((hero.Address, 10)))
        {
            books.Register(new(address, "Otter", 1, cp, 1));
        }

        books.Fights.Add(new(1, hero.Address, 1, -1, 1, new(heroes[1].Item1, 10, -8), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = false,
        });
        var shown = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).FindOpponents()).Value);
        Assert.Equal(
            new[] { heroes[1], heroes[2], heroes[0] }.Select(opponent => $"{opponent.Item1}"),
            shown.EnumerateArray().Select(opponent => opponent.GetProperty("avatarAddress").GetString()));
    }

    /// <summary>The third list costs money; three of nineteen have stood in none before.</summary>
    [Fact]
    public async Task A_paid_list_of_opponents_begins_with_those_who_were_never_shown()
    {
        await using var net = await Start();
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        for (var i = 0; i < 19; i++)
        {
            books.Register(new(new PrivateKey().Address, "Wren", 1, 100 + i, 1));
        }

        books.Register(new(hero.Address, "Fox", 1, 100, 1));
        foreach (var hasMetAll in new[] { false, false, true })
        {
            new ArenaVisit(net, books, hero).FindOpponents();
            var info = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).ShowInfo()).Value);
            Assert.Equal(hasMetAll, info.GetProperty("hasMetAll").GetBoolean());
            var round = info.GetProperty("roundId").GetInt32();
            books.Purchases.Add(new(books.NextId(), hero.Address, ArenaVisit.RefreshTickets, 1, round, 1, 1, default, 1)
            {
                Status = PurchaseStatus.SUCCESS,
            });
        }
    }

    [Fact]
    public async Task Tickets_ordered_at_the_end_of_a_round_are_there_in_the_next_one()
    {
        await using var net = await Start();
        var key = new PrivateKey();
        net.Newcomers.Fund(key.Address, 9);
        net.Node.Send(key, new CreateAvatar { Name = "Wren" });
        await net.ProduceAsync(1);
        var world = net.Chain.GetNextWorldState()!;
        var payment = net.Node.Send(
            key, new TransferAssets(key.Address, [(net.Keys[Role.Arena].Address, world.GetGoldCurrency() * 9)]))[0];
        await net.ProduceAsync(1);
        var hero = world.GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0))!;
        ArenaBooks books = new();
        books.Purchases.Add(new(books.NextId(), hero.Address, ArenaVisit.BattleTickets, 1, -1, 2, 9, payment, 1));
        var tickets = JsonSerializer.SerializeToElement(
            ((IValueHttpResult)new ArenaVisit(net, books, hero).ShowTickets(ArenaVisit.BattleTickets)).Value);
        Assert.Equal(7, tickets.GetProperty("remainingTicketsPerRound").GetInt32());
    }

    /// <summary>The program may end at any moment, also within a line.</summary>
    [Fact]
    public void What_the_arena_has_answered_for_is_there_again()
    {
        using var folder = new TemporaryFolder();
        var (file, older) = (folder["arena.jsonl"], folder["web.json"]);
        ArenaBooks.User wren = new(new PrivateKey().Address, "Wren", 1, 1, 1);
        new ServiceMemory(older, "chain").Use((ArenaBooks books) => books.Register(wren)); // as older networks did
        ArenaBooks.Fight fight = new(7, wren.Hero, 1, 1, 1, new(new PrivateKey().Address, 10, -5), "token", 1);
        var archive = Open();
        archive.Use(books => Keep(books.Fights, 0, fight));
        archive.Use(books => Keep(books.Fights, 0, fight with { Status = BattleStatus.SUCCESS, IsVictory = true }));
        File.AppendAllText(file, "{\"Place\":1,\"Fight\":{\"Id\":8,");

        archive = Open();
        Assert.Equal([wren], archive.Read(books => books.Users));
        Assert.Equal([fight with { Status = BattleStatus.SUCCESS, IsVictory = true }], archive.Read(books => books.Fights));
        Assert.DoesNotContain("Wren", File.ReadAllText(older), StringComparison.Ordinal);

        archive.Use(books => books.Fights.Remove(books.Fights[0]));
        Assert.Equal((0, 8), Open().Read(books => (books.Fights.Count, books.NextId())));
        Assert.Empty(new ArenaArchive(file, "another chain", new(older, "another chain")).Read(books => books.Users));

        ArenaArchive Open() => new(file, "chain", new(older, "chain"));

        static ArenaBooks.Fight Keep(List<ArenaBooks.Fight> fights, int place, ArenaBooks.Fight fight)
        {
            fights.RemoveRange(place, fights.Count - place);
            fights.Add(fight);
            return fight;
        }
    }

    /// <summary>Whatever cannot be opened today is opened tomorrow.</summary>
    [Fact]
    public async Task Trouble_at_the_start_costs_no_chain()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        long height = 1;
        await Grow();
        await Grow(); // the first one's journals are tables now
        File.Delete(Directory.GetFiles(folder["net/chain/chain"], "*.sst")[0]);
        await Grow(); // by what the blocks tell

        // A chain that cannot go on is damaged only where something cannot be read: a full disk passes.
        Func<DataFolder, int> stopped = _ => throw new IOException("No block can follow.");
        Assert.Throws<IOException>(() => DataFolder.Open(options, stopped));
        var table = Directory.GetFiles(folder["net/chain/tx"], "*.sst", SearchOption.AllDirectories)
            .First(file => file.Contains("epoch", StringComparison.Ordinal));
        var records = await File.ReadAllBytesAsync(table, Stop);
        await File.WriteAllBytesAsync(table, [.. records[..5], (byte)(records[5] ^ 1), .. records[6..]], Stop);
        Assert.Throws<DamagedDataException>(() => DataFolder.Open(options, stopped));
        await File.WriteAllBytesAsync(table, records, Stop);

        // A power cut may leave the same file empty in several databases.
        foreach (var list in Directory.GetFiles(folder["net/chain/block"], "CURRENT", SearchOption.AllDirectories))
        {
            await File.WriteAllTextAsync(list, string.Empty, Stop);
        }

        await Grow();
        await File.WriteAllTextAsync(Path.Combine(options.Data, "genesis-block"), "nonsense", Stop);
        await Grow();
        Assert.Equal(["net"], folder.Names);

        Directory.Delete(folder["net/chain"], recursive: true); // as who copies a folder without those in it
        await Assert.ThrowsAsync<DamagedDataException>(() => LocalNetHost.StartAsync(options));

        async Task Grow()
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal(height, net.Chain.Tip.Index);
            await net.ProduceAsync(1);
            height += 2; // each start makes one, too
            Assert.Equal(net.Chain.Genesis, BlockMarshaler.UnmarshalBlock(
                (Dictionary)new Codec().Decode(await File.ReadAllBytesAsync(Path.Combine(options.Data, "genesis-block"), Stop))));
        }
    }

    /// <summary>A start that is stopped while it deletes the states of old blocks leaves some of their files.</summary>
    [Fact]
    public async Task Damaged_states_are_made_anew_beside_half_deleted_ones()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        await (await LocalNetHost.StartAsync(options)).DisposeAsync(); // the first one's journals are tables now
        File.Delete(Directory.GetFiles(folder["net/chain/states"], "*.sst")[0]);
        Directory.CreateDirectory(folder["net/chain/states.old"]);
        foreach (var file in Directory.GetFiles(folder["net/chain/states"]))
        {
            File.Copy(file, Path.Combine(folder["net/chain/states.old"], Path.GetFileName(file)));
        }

        await using var net = await LocalNetHost.StartAsync(options);
        Assert.Equal(3, net.Chain.Tip.Index);
    }

    /// <summary>A power cut takes what is in the system's memory only, and the first blocks stand nowhere else.</summary>
    [Fact]
    public async Task A_new_world_is_on_the_disk_before_anybody_plays()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux tells what is not on the disk yet.");
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 300 });
        Assert.All(Directory.GetFiles(folder["net/chain"], "*.log", SearchOption.AllDirectories), journal =>
        {
            const int CacheStat = 451;
            using var file = File.OpenHandle(journal, share: FileShare.ReadWrite);
            var pages = new ulong[5]; // known, changed, being written, and two more
            Assert.SkipUnless(
                AskSystem(CacheStat, (int)file.DangerousGetHandle(), new ulong[2], pages, 0) == 0, "This Linux is too old to tell.");
            Assert.Equal(0UL, pages[1] + pages[2]);
        });
    }

    /// <summary>A repaired file system leaves folders in the place of files, and a disk does not always give back what it holds.</summary>
    [Theory]
    [InlineData(null, "lock", "failure.txt", "running.json")]
    [InlineData(null, "keys.json", "addresses.json", "genesis-block", "web.json", "arena.jsonl")]
    [InlineData("/proc/self/mem", "keys.json", "addresses.json", "genesis-block", "web.json", "arena.jsonl")]
    public async Task A_file_that_can_be_made_anew_stops_no_start(string? unreadable, params string[] files)
    {
        Assert.SkipUnless(unreadable is null || File.Exists(unreadable), "Here every file can be read.");
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        foreach (var file in files.Select(name => folder[$"net/{name}"]))
        {
            File.Delete(file);
            _ = unreadable is null ? Directory.CreateDirectory(file) : File.CreateSymbolicLink(file, unreadable);
        }

        for (var height = 2; height < 4; height++)
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal(height, net.Chain.Tip.Index);
        }
    }

    [Fact]
    public async Task Keys_that_begin_with_zeros_are_kept_whole()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["net"]);
        var keys = JsonSerializer.Serialize(Enum.GetValues<Role>().ToDictionary(role => role, role => $"{(int)role + 1:x64}"));
        await File.WriteAllTextAsync(folder["net/keys.json"], keys, Stop);
        for (var i = 0; i < 2; i++)
        {
            await (await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 })).DisposeAsync();
            Assert.All(["net/keys.json", "net/keys-copy.json"], file => Assert.Equal(keys, File.ReadAllText(folder[file])));
        }
    }

    /// <summary>One wrong bit makes another key of it, or no text at all.</summary>
    [Fact]
    public async Task Damaged_keys_are_there_once_more()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await Start();
        string[] files = [folder["net/keys.json"], folder["net/keys-copy.json"]];
        var keys = await File.ReadAllTextAsync(files[0], Stop);
        var wrongNode = keys.Replace("\"Node\":\"", "\"Node\":\"5", StringComparison.Ordinal).Remove(73, 1);
        var wrongArena = keys.Replace("\"Arena\":\"", "\"Arena\":\"5", StringComparison.Ordinal)
            .Remove(keys.IndexOf("Arena", StringComparison.Ordinal) + 72, 1);
        var wrongRole = keys.Replace("Patron", "Matron", StringComparison.Ordinal);
        foreach (var file in files)
        {
            foreach (var wrong in new[] { null, string.Empty, wrongNode, wrongArena, wrongRole })
            {
                await Write(file, wrong);
                await Start();
                Assert.All(files, one => Assert.Equal(keys, File.ReadAllText(one)));
                Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
            }
        }

        foreach (var wrong in new[] { null, string.Empty, wrongNode, wrongArena, wrongRole })
        {
            await Write(files[0], wrong);
            await Write(files[1], wrong);
            Assert.Contains(
                "keys.json", (await Assert.ThrowsAsync<DamagedDataException>(Start)).Message, StringComparison.Ordinal);
        }

        async Task Start() => await (await LocalNetHost.StartAsync(options)).DisposeAsync();

        static async Task Write(string file, string? text)
        {
            File.Delete(file);
            if (text is not null)
            {
                await File.WriteAllTextAsync(file, text, Stop);
            }
        }
    }

    /// <summary>Nobody is talked out of his world by chance, nor by a trouble that passes; and nobody has to try for ever.</summary>
    [Fact]
    public void Who_fails_twice_in_the_same_way_is_asked()
    {
        var noRoom = OperatingSystem.IsWindows() ? 112 : 28;
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"] };
        Try<InvalidOperationException>(new InvalidOperationException());
        Try<IOException>(new IOException("No space left on device", noRoom));
        Try<IOException>(new IOException("No space left on device", noRoom));
        Try<UnauthorizedAccessException>(NotLetIn());
        Try<UnauthorizedAccessException>(NotLetIn());

        // The program is not whole, or a designer has not finished.
        foreach (var _ in new[] { 1, 2 })
        {
            Try<FileNotFoundException>(new FileNotFoundException("Could not load file or assembly", "Grpc, Version=2.0.0.0"));
            Try<BadImageFormatException>(new BadImageFormatException());
            Try<FaultyTablesException>(new FaultyTablesException(1, new Finding("StageSheet", 0, string.Empty, "has no rows")));
            Try<MissingMethodException>(new MissingMethodException());
            Try<TypeInitializationException>(new TypeInitializationException("Arena", new DllNotFoundException()));
            Try<IOException>(new IOException("No block can follow.", new TypeLoadException()));
            Try<DirectoryNotFoundException>(new DirectoryNotFoundException($"Could not find {AppContext.BaseDirectory}data/live."));
        }

        Try<IOException>(new IOException("The file '/net/chain' already exists."));
        Try<DamagedDataException>(new IOException("The file '/net/chain' already exists."));
        Try<KeyNotFoundException>(new KeyNotFoundException());
        DataFolder.Open(options, opened => opened).Dispose();
        Try<KeyNotFoundException>(new KeyNotFoundException());
        Try<DamagedDataException>(new IOException("No block can follow.", new KeyNotFoundException()));

        // As the platform tells it: with the system's own error within.
        static UnauthorizedAccessException NotLetIn() =>
            new("Access is denied.", new IOException("Permission denied", OperatingSystem.IsWindows() ? 5 : 13));

        void Try<T>(Exception trouble)
            where T : Exception => Assert.Throws<T>(() => DataFolder.Open<int>(options, _ => throw trouble));
    }

    /// <summary>Whether a start meets the damage, or only somebody who asks for a hero.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Damaged_states_are_made_anew_by_the_blocks(bool isMetAtStart)
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        var hero = Addresses.GetAvatarAddress(key.Address, 0);
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await net.ProduceAsync(3);
        }

        await using (await LocalNetHost.StartAsync(options))
        {
            // The journals are tables now.
        }

        var states = folder["net/chain/states"];
        KeyBytes[] keys;
        using (var store = new RocksDBKeyValueStore(states))
        {
            keys = [.. store.ListKeys()];
        }

        foreach (var table in Directory.GetFiles(states, "*.sst"))
        {
            var bytes = await File.ReadAllBytesAsync(table, Stop);
            bytes.AsSpan(isMetAtStart ? bytes.Length - 40 : 5, 5).Clear();
            await File.WriteAllBytesAsync(table, bytes, Stop);
        }

        if (!isMetAtStart)
        {
            using var store = new RocksDBKeyValueStore(states);
            Assert.Contains(keys, one => Record.Exception(() => { _ = store.Get(one); }) is RocksDbException);
        }

        await using var again = await LocalNetHost.StartAsync(options);
        Assert.Equal("Otter", again.Chain.GetNextWorldState()!.GetAvatarState(hero)?.Name);
        Assert.False(RocksDBKeyValueStore.IsKnownAsDamaged(states));
        await again.ProduceAsync(1);
    }

    /// <summary>The first damage takes old blocks, and the world goes on without them; they cannot mend the second one.</summary>
    [Fact]
    public async Task A_world_outlives_two_damages()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await net.ProduceAsync(280); // the newest 256 blocks are kept twice
        }

        await (await LocalNetHost.StartAsync(options)).DisposeAsync(); // the journals are tables now
        foreach (var table in Directory.GetFiles(folder["net/chain/block"], "*.sst", SearchOption.AllDirectories)
            .Where(file => file.Contains("epoch", StringComparison.Ordinal)))
        {
            File.Delete(table);
        }

        long height;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.Throws<KeyNotFoundException>(() => net.Chain[5]);
        }

        await using (var net = await LocalNetHost.StartAsync(options))
        {
            await net.ProduceAsync(20);
            height = net.Chain.Tip.Index;
        }

        Directory.Delete(folder["net/chain/chain"], recursive: true);
        Directory.Delete(folder["net/chain/states"], recursive: true);
        await using var again = await LocalNetHost.StartAsync(options);
        Assert.Equal(height + 1, again.Chain.Tip.Index);
        Assert.Equal("Otter", again.Chain.GetNextWorldState()!.GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0))?.Name);
    }

    /// <summary>Nothing can be moved from one disk to another.</summary>
    [Fact]
    public void A_world_on_a_disk_of_its_own_is_put_away_within_it()
    {
        const string memory = "/dev/shm";
        Assert.SkipUnless(Directory.Exists(memory), "No other disk is known here.");
        using var folder = new TemporaryFolder();
        var disk = Directory.CreateDirectory(Path.Combine(memory, Path.GetFileName(folder.Path)));
        try
        {
            File.WriteAllText(Path.Combine(disk.FullName, "keys.json"), "keys");
            Directory.CreateSymbolicLink(folder["net"], disk.FullName);
            using var claim = FolderClaim.Take(folder["net"]);
            claim.MoveContentAside();
            Assert.Empty(claim.Content);
            Assert.Equal(["net"], folder.Names);
            Assert.Equal("keys", File.ReadAllText(disk.GetFiles("keys.json", SearchOption.AllDirectories).Single().FullName));
        }
        finally
        {
            disk.Delete(recursive: true);
        }
    }

    /// <summary>Only the player gives up a world, and even then it stays on the disk.</summary>
    [Fact]
    public async Task A_damaged_world_waits_for_the_players_word()
    {
        using var folder = new TemporaryFolder();
        await using (await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 }))
        {
        }

        Array.ForEach(Directory.GetFiles(folder["net"], "keys*"), File.Delete);
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--blocks", "demand", "--warmup", "0");
        Assert.Equal(folder["net"], await network.Damage.WaitAsync(Stop));
        Assert.Equal(["net"], folder.Names);
        Assert.False(network.Address.IsCompleted);

        network.StartAnew();
        await network.Address.WaitAsync(Stop);
        Assert.Equal(2, folder.Names.Count());
        await LocalNetworkTests.End(network, folder);
    }

    [Fact]
    public async Task Requests_to_the_web_services_are_noted_without_their_secrets()
    {
        await using var net = await Start();
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        using var request = new HttpRequestMessage(HttpMethod.Post, "login?clientSecret=sesame&os=x") { Content = new StringContent(
            "{\"refreshToken\":\"sesame\",\"os\":\"x\"}") };
        request.Headers.Add("Authorization", "Bearer sesame");

        await http.SendAsync(request, Stop);
        await http.PostAsync("long", new StringContent(new string('x', 10_000_000)), Stop);
        Assert.Equal(4096, net.Requests.All[^1].Body.Length);

        var noted = net.Requests.All[0];
        Assert.Equal(
            ("POST", "/login?clientSecret=***&os=x", "***", "{\"refreshToken\":\"***\",\"os\":\"x\"}"),
            (noted.Method, noted.Path, noted.Headers["Authorization"], noted.Body));
    }

    [Theory]
    [InlineData("switches", "[null]", "A switch names where and what.")]
    [InlineData("switches", "[{}]", "A switch names where and what.")]
    [InlineData("fund?agent=zzz&amount=1", "", "Address hex must be")]
    [InlineData("fund?agent=0x0000000000000000000000000000000000000001&amount=-5", "", "The amount must be a whole number above 0")]
    [InlineData("fund?agent=0x0000000000000000000000000000000000000001&amount=1.5", "", "The amount must be a whole number above 0")]
    [InlineData("fund?amount=1", "", "The request does not name the agent")]
    [InlineData("blocks?count=x", "", "The count must be a whole number")]
    [InlineData("pledge?agent=zzz", "", "Address hex must be")]
    [InlineData("patch?table=../../x", "1", "There is no table named ../../x.")]
    [InlineData("patch", "1", "The request does not name the table")]
    public async Task What_cannot_be_done_is_refused_and_breaks_nothing(string path, string body, string reason)
    {
        await using var net = await Start();
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        using StringContent content = new(body, null, "application/json");
        using var answer = await http.PostAsync($"local/{path}", content, Stop);
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
        Assert.StartsWith(reason, await answer.Content.ReadAsStringAsync(Stop), StringComparison.Ordinal);
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync("addresses", Stop)).StatusCode);
    }

    [Fact]
    public async Task What_opens_an_account_is_not_written_down()
    {
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 });
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var answer = await http.PostAsync("portal/api/auth/login/google", JsonContent.Create(new { idToken = "sesame" }), Stop);
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        Assert.DoesNotContain("sesame", await File.ReadAllTextAsync(folder["net/web.json"], Stop), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("http://127.0.0.1:5801/", false)]
    [InlineData("http://[::1]/", false)]
    [InlineData("http://localhost/", false)]
    [InlineData("http://elsewhere.example/", true)]
    public void A_proxy_reaches_other_machines_only(string address, bool isAsked)
    {
        DirectLine line = new(new WebProxy("http://proxy.example"));
        Assert.Equal((isAsked, !isAsked), (line.GetProxy(new(address)) is not null, line.IsBypassed(new(address))));
    }

    /// <summary>With such a number each start would fail, as over a damaged chain.</summary>
    [Theory]
    [InlineData("--http", "158010", "--http takes a number from 0 to 65535.")]
    [InlineData("--http", "web", "--http takes a number from 0 to 65535.")]
    [InlineData("--grpc", "-1", "--grpc takes a number from 0 to 65535.")]
    [InlineData("--residents", "-3", "--residents takes a number from 0 to 256.")]
    [InlineData("--warmup", "-1", "--warmup takes a number from 0 on.")]
    [InlineData("--purse", "-1", "--purse takes a number from 0 on.")]
    [InlineData("--blocks", "0,5", "--blocks takes a number of seconds, from 0.001 to 86400, or \"demand\".")]
    [InlineData("--blocks", "1e300", "--blocks takes a number of seconds, from 0.001 to 86400, or \"demand\".")]
    public void A_number_that_makes_no_sense_is_refused(string option, string number, string said) => Assert.Equal(
        said, Assert.Single(LocalNetOptions.Command((_, _) => Task.FromResult(0)).Parse([option, number]).Errors).Message);

    /// <summary>A friend's tunnel leads to the ports that the host has named, and the game's own network has others.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(5801, 5802, true)]
    [InlineData(5801, 6000, false)]
    [InlineData(6000, 0, false)]
    public void Whoever_names_ports_gets_them_or_is_told(int http, int grpc, bool isThere) => Assert.Equal(
        isThere,
        new LocalNetOptions { Http = http, Grpc = grpc }.IsAt(
            new(new("http://127.0.0.1:5801"), new("http://127.0.0.1:5802"), LocalNetHost.ZarnId, string.Empty, null, false)));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_network_that_finds_its_place_taken_puts_no_world_aside(bool byWeb)
    {
        await using var other = await Start();
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        var first = await File.ReadAllBytesAsync(folder["net/genesis-block"], Stop);
        options = options with { Reset = true };
        options = byWeb ? options with { Http = other.HttpBase.Port } : options with { Grpc = other.GrpcBase.Port };
        await Assert.ThrowsAsync<IOException>(() => LocalNetHost.StartAsync(options));
        Assert.Equal(["net"], folder.Names);
        Assert.Equal(first, await File.ReadAllBytesAsync(folder["net/genesis-block"], Stop));
    }

    /// <summary>Two clients of one folder share a network. It ends with the last of them.</summary>
    [Fact]
    public async Task A_second_program_finds_the_running_network()
    {
        using var folder = new TemporaryFolder();
        using var first = new LocalNetProcess(folder.Path);
        using var second = new LocalNetProcess(folder.Path);
        Assert.Equal(first.Grpc, second.Grpc);

        first.Leave();
        await Task.Delay(TimeSpan.FromSeconds(2), Stop);
        second.Post("local/blocks?count=1");
        Assert.False(first.Process.HasExited);

        second.Leave();
        await second.Process.WaitForExitAsync(Stop);
        await first.Process.WaitForExitAsync(Stop);
        Assert.Equal((0, 0), (first.Process.ExitCode, second.Process.ExitCode));
    }

    /// <summary>A network that waits too long for them is ended by force, and leaves its place written down.</summary>
    [Fact]
    public async Task A_network_that_is_stopped_does_not_wait_for_the_games_that_hang_on_it()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no signal for it.");
        using var folder = new TemporaryFolder();
        using var first = new LocalNetProcess(folder.Path);
        using var second = new LocalNetProcess(folder.Path);
        using var stop = Process.Start("sh", ["-c", $"kill {first.Process.Id}"]); // not every system has a program of that name
        await first.Process.WaitForExitAsync(Stop);
        await second.Process.WaitForExitAsync(Stop);
        Assert.Equal((0, 0), (first.Process.ExitCode, second.Process.ExitCode));
        Assert.False(File.Exists(folder["running.json"]));
    }

    /// <summary>An open game has started the network again, with the tables from before.</summary>
    [Fact]
    public async Task A_command_that_finds_a_running_network_says_that_nothing_new_has_come()
    {
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], Warmup = 0, BlockInterval = null });
        using var command = Process.Start(new ProcessStartInfo("dotnet", [typeof(LocalNetHost).Assembly.Location, "--data", folder["net"]])
        {
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Assert.Equal(net.Greeting.ToLine(), await command.StandardOutput.ReadLineAsync(Stop));
        Assert.Contains("New tables and a new program count once it has ended", await command.StandardError.ReadLineAsync(Stop));
    }

    [LibraryImport("libc", EntryPoint = "syscall")]
    private static partial nint AskSystem(nint number, nint file, ulong[] range, [Out] ulong[] pages, nint flags);

    private static async Task<AsyncDuplexStreamingCall<byte[], byte[]>> JoinAsync(GrpcChannel channel)
    {
        var stream = channel.CreateCallInvoker().AsyncDuplexStreamingCall(
            new Method<byte[], byte[]>(MethodType.DuplexStreaming, IActionEvaluationHub.Name, "Connect", Bytes, Bytes), null, default);
        await stream.RequestStream.WriteAsync(HubFrame.Call(1, "JoinAsync", new string('0', 40)), Stop);
        Assert.True(await stream.ResponseStream.MoveNext(Stop));
        return stream;
    }

    private static int ArenaInterval(LocalNetHost net) => net.Chain.GetNextWorldState()!.GetGameConfigState()!.BattleArenaInterval;

    private static async Task<HttpStatusCode> PatchSetting(LocalNetHost net, string setting, string by)
    {
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var table = await File.ReadAllTextAsync(GameDataFolder.Find().TableFile("GameConfigSheet"), Stop);
        return (await http.PostAsync(
            "local/patch?table=GameConfigSheet",
            new StringContent(table.Replace(setting, by, StringComparison.Ordinal)),
            Stop)).StatusCode;
    }

    private static Task<LocalNetHost> Start() =>
        LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, BlockInterval = OnlyOnOrder, Warmup = 0 });

    /// <summary>A store that refuses whatever it is asked, so many times.</summary>
    public class Disk : DispatchProxy
    {
        private readonly MemoryStore _store = new();
        private int _refusals;

        public int Refusals
        {
            set => _refusals = value;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => Interlocked.Decrement(ref _refusals) < 0
            ? method!.Invoke(_store, BindingFlags.DoNotWrapExceptions, null, arguments, null)
            : throw new IOException("No space left on device");
    }
}
