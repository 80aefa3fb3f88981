namespace Velmora.Journeys;

using System.Net;
using System.Net.Http.Json;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Grpc.Core;
using Grpc.Net.Client;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Microsoft.AspNetCore.Http;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.ValidatorDelegation;
using Velmora.Module;
using Velmora.Network;
using Velmora.Rpc;
using static Velmora.Journeys.TestNetwork;

/// <summary>The node among strangers.</summary>
public class NodeTests
{
    private static readonly Marshaller<byte[]> Bytes = Marshallers.Create(bytes => bytes, bytes => bytes);

    private static readonly byte[][] Nonsense =
    [
        [], [0xc1], [0xdd, 0xff, 0xff, 0xff, 0xff], [0x93, 0x01], "GET / HTTP/1.1\r\n\r\n"u8.ToArray(),
        [0xc6, 0x7f, 0xff, 0xff, 0xff, 0x00], [.. Enumerable.Repeat((byte)0x91, 100_000)],
        [0x93, .. Enumerable.Repeat(new byte[] { 0xc4, 3, 1, 2, 3 }, 3).SelectMany(part => part)], new byte[20_000_000],
    ];

    private static readonly string LongPush = $"local/push?method=OnException&code=1&message={new string('x', 4000)}";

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

    private static async Task<AsyncDuplexStreamingCall<byte[], byte[]>> JoinAsync(GrpcChannel channel)
    {
        var stream = channel.CreateCallInvoker().AsyncDuplexStreamingCall(
            new Method<byte[], byte[]>(MethodType.DuplexStreaming, IActionEvaluationHub.Name, "Connect", Bytes, Bytes), null, default);
        await stream.RequestStream.WriteAsync(HubFrame.Call(1, "JoinAsync", new string('0', 40)), Stop);
        Assert.True(await stream.ResponseStream.MoveNext(Stop));
        return stream;
    }
}
