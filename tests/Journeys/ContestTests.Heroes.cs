/*
 * Prepares worlds for other journeys by sending actions straight to the node instead of playing
 * for hours. BecomeKnown makes a hero through the screens, raises him on the chain and restarts
 * the client so that it loads the result. Change patches a game table on the running network, and
 * OfferBlades sets up a second player with goods on the market. Whatever is sent needs a block
 * before it can be read back, so each sending is followed by ProduceAsync.
 */
namespace Velmora.Journeys;

using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Model.Market;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;

/// <summary>Worlds in which somebody has come far already.</summary>
public partial class ContestTests
{
    /// <summary>A newcomer who has come so far within one night.</summary>
    /// <param name="net">Where he lives.</param>
    /// <param name="player">Who he is.</param>
    /// <param name="clearedStage">The last stage that he has won.</param>
    /// <param name="isGrown">Whether he is strong enough for the world boss.</param>
    /// <param name="more">What he has done besides.</param>
    internal static void BecomeKnown(
        LocalNetHost net, TestPlayer player, int clearedStage, bool isGrown = false, params IReadOnlyList<GameAction> more)
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(heroes => heroes.Slots[0].Button);
        player.Type<LoginDetail>(hero => hero.NickName, "Wren");
        player.Press<LoginDetail>(hero => hero.SubmitButton);
        player.Until<LobbyMenu>();
        var key = player.Game.Agent.PrivateKey;
        var address = States.Instance.CurrentAvatarState!.Address;
        var (level, strength) = isGrown ? (670, 145_000) : (98, 6000);
        // Uses slot 0 and the name chosen above, so the gear and level go to the hero who was just
        // made.
        Run(new HeroSmith(net.Chain.GetNextWorldState()!).Build(strength, level, items => new(0, "Wren", default, level, items)));
        Run(new ClearStage { AvatarAddress = address, TargetStage = clearedStage });
        // Collects the worlds after the first, with ids up to 9999, that begin at or before the
        // cleared stage. When there are none, both the crystals and the unlocking are left out.
        if (TableSheets.Instance.WorldSheet.OrderedList!.Where(land =>
            land.Id is > 1 and < 10000 && land.StageBegin <= clearedStage).Select(land => land.Id).ToList() is { Count: > 0 } lands)
        {
            // Sent in a Run of its own, so that the crystals are on the chain before the worlds
            // are unlocked.
            Run(new FaucetCurrency { AgentAddress = player.Game.Agent.Address, FaucetCrystal = 1_000_000 });
            Run(new UnlockWorld { AvatarAddress = address, WorldIds = lands });
        }

        // This goes over the network's web address and not through Run, so it needs the extra
        // block that follows.
        EngineHost.Current.Services.Web.SendAndWait(
            new($"{net.HttpBase}local/fund?agent={player.Game.Agent.Address}&amount=1000") { Method = "POST" });
        player.Wait(net.ProduceAsync(1));
        Run(more);
        // These notes belong to the avatar and must be kept before the restart, so that the new
        // client finds them. The tutorial's value is the cleared stage negated: -15 for stage 15.
        HeroMemory.Keep(DialogPopup.GetPlayerPrefsKey(address, 1), 1, address);
        HeroMemory.Keep(TutorialController.CheckPointKey, -clearedStage, address);
        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        // The restarted client goes from the intro straight to the village, without the login.
        player.Until<LobbyMenu>();

        // Sends the actions one by one with the hero's key, then produces two blocks. With an
        // empty list nothing is sent, but the blocks are still produced.
        void Run(params IReadOnlyList<GameAction> actions)
        {
            foreach (var action in actions)
            {
                net.Node.Send(key, action);
            }

            player.Wait(net.ProduceAsync(2));
        }
    }

    /// <summary>On this network a season comes sooner, or is shorter, so that nobody has to wait for it.</summary>
    internal static void Change(LocalNetHost net, string table, string part, string by)
    {
        // Starts from the table in the data folder and posts it whole, so a second change to the
        // same table would not contain the first.
        var text = File.ReadAllText(GameDataFolder.Find().TableFile(table));
        // Without this, a misspelt part would replace nothing and the test would run on the
        // unchanged table.
        Assert.Contains(part, text);
        Assert.True(EngineHost.Current.Services.Web.SendAndWait(
            WebRequest.Post($"{net.HttpBase}local/patch?table={table}", text.Replace(part, by, StringComparison.Ordinal))).IsSuccess);
    }

    /// <summary>Somebody else sells blades at these prices.</summary>
    /// <returns>His key.</returns>
    internal static PrivateKey OfferBlades(LocalNetHost net, TestPlayer player, params int[] prices)
    {
        PrivateKey key = new();
        var seller = Addresses.GetAvatarAddress(key.Address, 0);
        // Makes one blade for each price, with rising levels: three prices give levels 1, 2 and 3.
        net.Node.Send(
            key,
            new CreateAvatar { Name = "Otter" },
            new CreateOrReplaceAvatar(0, "Otter", default, 50, [.. prices.Select((_, level) => (10110000, level + 1))], []),
            new ClearStage { AvatarAddress = seller, TargetStage = 17 });
        player.Wait(net.ProduceAsync(1));
        var world = net.Chain.GetNextWorldState()!;
        var gold = world.GetGoldCurrency();
        // Blades and prices are paired in order, so for prices 5 and 8 the first blade in the bag
        // costs 5 and the second 8. The blades must be on the chain already, as their ids are read
        // from there.
        net.Node.Send(key, new RegisterProduct
        {
            AvatarAddress = seller,
            RegisterInfos =
            [
                .. world.GetAvatarState(seller)!.Inventory.Equipments.Zip(prices, (item, price) =>
                    new RegisterInfo
                    {
                        AvatarAddress = seller, TradableId = item.ItemId, ItemCount = 1,
                        Type = ProductType.NonFungible, Price = gold * price,
                    }),
            ],
        });
        player.Wait(net.ProduceAsync(1));
        return key;
    }
}
