/*
 * Checks how season pass points are counted, how far a claim moves a player's progress, and that
 * progress survives a changed table or a failed payment. Two tests work on PassBooks and its
 * Progress directly, without a network. The other two start a local network, act on the chain as a
 * hero and ask the pass service over HTTP. There a sent action takes effect only with a block, so
 * blocks are produced before the service is asked.
 */
namespace Velmora.Journeys;

using System.Net;
using System.Net.Http.Json;
using System.Text.Json;
using Libzarn.Action;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Network;
using static Velmora.Journeys.TestNetwork;

/// <summary>What counts for the season pass, and what it pays.</summary>
public class SeasonPassServiceTests
{
    /// <summary>A newer table may ask more for each level.</summary>
    [Fact]
    public void Nobody_loses_a_level_of_the_season_pass()
    {
        // Level 10 is stored beside only 5 points, with both claims at 8, so levels 9 and 10 are
        // still to be taken.
        var progress = JsonSerializer.Deserialize<PassBooks.Progress>(
            $$"""
            {"Hero":"{{new PrivateKey().Address.ToHex()}}","Type":0,"Season":1,"Exp":5,"LastNormalClaim":8,"LastPremiumClaim":8,"Level":10}
            """)!;
        Assert.Equal(10, progress.Level);
        Assert.NotEmpty(progress.Waiting());
        progress.Take();
        Assert.Empty(progress.Waiting());

        // Without points the stored level must still hold. Otherwise the second Take could pull
        // both claims below 10, and the same levels would be paid again.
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
        // One point for each of the 20 stages; the comma keeps 200 from passing as 20.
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
        // The comma after the id spares rows whose longer ids begin with the same digits.
        await Patch(string.Join('\n', items.Split('\n').Where(line => !line.StartsWith($"{first},", StringComparison.Ordinal))));

        using var http = new HttpClient { BaseAddress = net.HttpBase };
        // The refused claim must leave the progress as it was, or the next one would have nothing
        // left to pay and would not name the item.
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

        // Orders a block at once, so that the next claim already meets the changed table.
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
            // One battle and a sweep of 3 make 4 fights at 15 points, 60 in all. The second
            // argument is null, so counting these actions must do without it.
            SeasonPass.Count(books, null!, hero, action, _ => 1);
        }

        Assert.Equal(15 * 4, books.Of(hero, PassType.CouragePass, 1).Exp);
    }
}
