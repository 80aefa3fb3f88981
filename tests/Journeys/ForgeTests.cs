/*
 * Plays three workshop journeys through the client's own screens on a local network: growing,
 * grinding and fusing equipment, drawing a custom piece, and filling a collection page. Each
 * starts from the title, prepares the hero through ContestTests, hands him items with Give, then
 * presses buttons and compares the outcome with the world state or the client's state. Give is the
 * step they share: it returns only once chain and client agree on the last item granted, so a
 * screen opened afterwards has the new things to work with.
 */
namespace Velmora.Journeys;

using Velmora.Action;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.Network;
using Velmora.State;
using Velmora.UI;

public class ForgeTests
{
    private const int Blade = 10110000, Aura = 10620001;

    [Fact]
    public Task A_blade_grows_and_what_is_left_is_ground_and_melted() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 50);
        HeroMemory.Keep("Tutorial_Check_Synthesis");
        Give(net, player, (Aura, 30), (Blade, 12));
        var hero = States.Instance.CurrentAvatarState!.Address;
        Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);

        var fire = Widget.Find<Enhancement>();
        fire.Show(TableSheets.Instance.ItemSheet[Blade]);
        player.Press<Enhancement>(forge => forge.AutoSelectButton);
        // The promised level is read before the press, so that the piece found afterwards is held
        // against what the screen announced.
        var grown = fire.NextLevelText.Text;
        // Counted after the selection but before the upgrade is sent: the upgrade uses up pieces,
        // so a smaller count on the chain shows that it has gone through.
        var left = Things().Count;
        player.Press<Enhancement>(forge => forge.UpgradeButton.Button);
        player.Until(() => Things().Count < left);
        // The screen writes the level with a plus sign, so a blade of level 2 is matched as "+2".
        Assert.Contains(Things(), item => item.Id == Blade && $"+{item.Level}" == grown);
        fire.Close(ignoreCloseAnimation: true);
        Widget.Find<CombinationLoadingScreen>().Close(ignoreCloseAnimation: true);

        Give(net, player, (Blade, 12));
        var mill = Widget.Find<Grind>();
        mill.Show();
        player.Press<Grind>(_ => mill.GrindModule.AutoSelectButton);
        player.Host.Advance(1);
        var promised = mill.GrindModule.GrindRewards[0].RewardTweener.Text;
        // The balance is taken before the press, which makes the later check a difference that
        // holds whatever the hero owned already.
        var crystal = States.Instance.CrystalBalance;
        player.Press<Grind>(_ => mill.GrindModule.GrindButton.Button);
        player.Until(() => States.Instance.CrystalBalance != crystal);
        // Both sides are compared as notation text, because the screen gives the promise only in
        // that form.
        Assert.Equal(promised, (States.Instance.CrystalBalance - crystal).ToCurrencyNotation());
        mill.Close(ignoreCloseAnimation: true);

        Give(net, player, (Aura, 10));
        player.Until<MailRewardScreen>().Close(ignoreCloseAnimation: true); // what the mill has brought
        player.Until(() => !Widget.Find<GrindingLoadingScreen>().IsActive());
        // Counted anew after the second gift, as the upper bound below depends on it.
        var auras = Things().Count(item => item.ItemSubType == ItemSubType.Aura);
        var spring = Widget.Find<Synthesis>();
        spring.Show();
        player.Press<Synthesis>(_ => spring.SynthesisScroll.SceneObject.GetInChildren<SynthesisCell>()!.SelectButton);
        player.Press<SynthesisRegistrationPopup>(choice => choice.RegistrationButton);
        player.Host.Advance(1);
        player.Press<Synthesis>(_ => spring.SynthesisModule.SynthesisButton.Button);
        player.Until<SynthesisResultScreen>();
        // Fusing uses up more auras than it yields, so the count must fall without reaching
        // nothing: with 40 before, 1 to 39 pass.
        Assert.InRange(Things().Count(item => item.ItemSubType == ItemSubType.Aura), 1, auras - 1);

        // Asks the chain again at each call, so two calls around an action can differ; the
        // client's own inventory plays no part in these checks.
        IReadOnlyList<Equipment> Things() => [.. net.Chain.GetNextWorldState()!.GetInventoryV2(hero).Equipments];
    });

    [Fact]
    public Task A_hero_draws_a_blade_of_his_own() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 301);
        HeroMemory.Keep("Tutorial_Check_CustomCraft_V2");
        // Takes the first material of each of the two kinds and grants 100 of it. The circle
        // stands last, so it is the one Give waits for.
        Give(net, player, [.. ((ItemSubType[])[ItemSubType.Scroll, ItemSubType.Circle])
            .Select(kind => (TableSheets.Instance.MaterialItemSheet.Values.First(row => row.ItemSubType == kind).Id, 100))]);
        Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
        player.Host.Advance(3); // the news of the day
        Widget.Find<EventRewardPopup>().Close(ignoreCloseAnimation: true);
        Widget.Find<EventReleaseNotePopup>().Close(ignoreCloseAnimation: true);
        Widget.Find<CombinationMain>().Show();
        player.Press<CombinationMain>(hub => hub.CustomCraftButton);
        var look = player.Until<CustomCraft>().SceneObject.GetAllInChildren<CustomOutfitView>()[1];
        player.Press<CustomCraft>(_ => look.Cell);
        player.Press<CustomCraft>(drawing => drawing.ConditionalCostButton.Button);
        player.Press<CustomCraftResultPopup>(result => result.CloseButton);
        // The exact 1 holds for a hero whose first custom piece this is.
        Assert.Equal(1, ReactiveAvatarState.Relationship);
        Assert.Equal(CombinationSlot.SlotUIState.Working, Widget.Find<CombinationSlotsPopup>().Slots[0].UIState);
    });

    [Fact]
    public Task A_page_of_the_album_is_filled() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 50);
        var tables = TableSheets.Instance;
        // This must be the same row as the cell with index 0 once the album is filtered to
        // materials below; the check of the ids at the end fails if the two orders part.
        var row = tables.CollectionSheet.OrderedList!.First(row => tables.ItemSheet[row.Materials[0].ItemId].ItemType == ItemType.Material);
        Give(net, player, [.. row.Materials.Select(material => (material.ItemId, material.Count))]);
        Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
        var album = Widget.Find<Collection>();
        album.Show();
        album.ItemTypes.Choose(ItemType.Material);
        player.Press<Collection>(_ => album.CollectionScroll.Cells.OfType<CollectionCell>().Single(cell => cell.Index == 0).ActiveButton);
        player.Press<CollectionRegistrationPopup>(popup => popup.RegistrationButton);
        player.Until<CPScreen>();
        // The power screen has to come and go before the result's button is pressed.
        player.Until(() => !Widget.Find<CPScreen>().IsActive());
        player.Press<CollectionResultScreen>(result => result.CloseButton);
        Assert.Equal([row.Id], net.Chain.GetNextWorldState()!.GetCollectionState(States.Instance.CurrentAvatarState!.Address).Ids);
        Assert.Equal("1", album.CollectionEffect.ActiveCount.Text);
    });

    /// <summary>The operator gives it, and the player sees it.</summary>
    internal static void Give(LocalNet.LocalNetHost net, TestPlayer player, params IReadOnlyList<(int Id, int Count)> things)
    {
        // All the things go to the current hero, so one must be chosen before Give is called.
        var hero = States.Instance.CurrentAvatarState!.Address;
        // Only the last thing is watched, which is enough because a single action grants them all;
        // an empty list would throw here. Summing over entries counts rightly whether the things
        // lie in one stack or as single pieces.
        int Held(Model.Item.Inventory bag) => bag.Items.Where(entry => entry.ItemBase.Id == things[^1].Id).Sum(entry => entry.Count);
        int InTruth() => Held(net.Chain.GetNextWorldState()!.GetInventoryV2(hero));
        // Taken before sending, so things he already holds don't end the wait early: with 5 held
        // and 12 given, it goes on while the chain says 5.
        var before = InTruth();
        net.Node.Send(
            net.Keys[Role.Operator],
            new GrantItems([(hero, [.. things.Select(thing => Currencies.GetItemCurrency(thing.Id, false) * thing.Count)])]));
        // The first half waits for the chain, the second for the client to catch up with it;
        // without the second, a screen could open on the old inventory.
        player.Until(() => InTruth() > before && Held(States.Instance.CurrentAvatarState!.Inventory) == InTruth());
    }
}
