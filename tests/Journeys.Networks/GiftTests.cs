namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Tests;
using static Velmora.Journeys.TestNetwork;

/// <summary>What the house gives to players.</summary>
public class GiftTests
{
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
}
