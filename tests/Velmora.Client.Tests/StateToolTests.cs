namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.LocalNet;
using Velmora.Network;
using Velmora.Tests;
using Velmora.Tools;

public class StateToolTests
{
    [Theory]
    [InlineData("Inventory", "0/count=3000000000", 1)]
    [InlineData("WorldInformation", "1/StageClearedId=99999999999", 1)]
    [InlineData("WorldInformation", "1/StageClearedId=7", 0)]
    public async Task A_hero_is_given_no_number_that_he_cannot_have(string record, string change, int code)
    {
        using TemporaryFolder folder = new();
        LocalNetOptions options = new() { Data = folder["network"], BlockInterval = TimeSpan.FromDays(1), Warmup = 0 };
        PrivateKey key = new();
        await using (var network = await LocalNetHost.StartAsync(options))
        {
            network.Node.Send(key, new CreateAvatar { Name = "Wren" });
            await network.ProduceAsync(2);
        }

        var hero = $"{Addresses.GetAvatarAddress(key.Address, 0)}";
        Assert.Equal(code, Toolbox.Run(["state", record, hero, "--data", options.Data, "--set", change], TextWriter.Null));
    }

    /// <summary>What a block did is shown with the next one: a change must not put the record from before in its place.</summary>
    [Fact]
    public async Task A_record_that_has_just_changed_is_looked_at_again_first()
    {
        using TemporaryFolder folder = new();
        LocalNetOptions options = new() { Data = folder["network"], BlockInterval = TimeSpan.FromDays(1), Warmup = 0 };
        Address place = new("0000000000000000000000000000000000000101");
        var first = await Write(1, blocks: 2);
        await Write(2, blocks: 1);
        Assert.Equal(1, Set(5));
        Assert.Equal(2, await Read());
        Assert.Equal(0, Set(5));
        Assert.Equal(5, await Read());
        Assert.Equal(0, Set(1, "--block", $"{first}")); // an older record comes back when somebody says so
        Assert.Equal(1, await Read());

        int Set(int value, params string[] more) => Toolbox.Run(
            ["state", place.ToString(), place.ToString(), "--data", options.Data, "--set", $"0={value}", .. more], TextWriter.Null);

        async Task<long> Write(int value, int blocks)
        {
            await using var network = await LocalNetHost.StartAsync(options);
            network.Node.Send(Role.Operator, new ManipulateState { StateList = [(place, place, new List((Integer)value))] });
            await network.ProduceAsync(blocks);
            return network.Chain.Tip.Index;
        }

        async Task<int> Read()
        {
            await using var network = await LocalNetHost.StartAsync(options);
            return (int)(Integer)((List)network.Chain.GetNextWorldState()!.GetAccountState(place).GetState(place)!)[0];
        }
    }
}
