/*
 * Plays the making and choosing of heroes on the client's own pages, with typed text, presses and
 * keys, while the test decides what the chain answers and when. New heroes start from Open, which
 * brings up the detail page for place 1; pressing its submit button queues a CreateAvatar, which
 * the test then refuses, loses, runs or reports as done. The tests of choosing give the session a
 * world with heroes first and then go through BackToNest, the Login page and LoginDetail. Pages
 * move only when the host is stepped or advanced, so each input is followed by such a call before
 * anything is checked.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>New heroes, and the choice among those that are there.</summary>
public sealed class HeroChoiceTests : AccountFixture
{
    /// <summary>
    /// Two letters and twenty characters are the shortest and longest names tried that must pass.
    /// One letter, an underscore and an accented letter each fail for a reason of their own.
    /// </summary>
    [Theory]
    [InlineData("Wr", true)]
    [InlineData("Wren4567890123456789", true)]
    [InlineData("", false)]
    [InlineData("W", false)]
    [InlineData("Wren_1", false)]
    [InlineData("Wrén", false)]
    public void A_name_that_the_rules_refuse_is_told_before_anything_is_sent(string name, bool isGood)
    {
        Session.Game.TableSheets = ShippedTables.All;
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, name);
        Host.Press(detail.SubmitButton.SceneObject);
        Host.Step();
        // The count is exact, so a good name must queue one action and no second, and a bad one
        // none at all.
        Assert.Equal(isGood ? 1 : 0, Session.Agent.Calls("EnqueueAction").Count);
        // A refused name also leaves the page as it was, without a loading screen, and the hint
        // changes from white to another colour to show why nothing happened.
        Assert.Equal((isGood, isGood), (Widget.Find<LoadingScreen>().IsActive(), detail.NickNameHint.Colour == Colour.White));
    }

    [Fact]
    public void The_choice_of_colours_begins_anew_each_time()
    {
        var detail = Open();
        Host.Press(detail.SceneObject.GetAllInChildren<ColorSelectView>()[2].Button.SceneObject);
        Assert.True(detail.NickName.IsFocused); // a name can be typed at once
        Host.Press(detail.SceneObject); // beside everything
        Assert.True(detail.NickName.IsFocused);
        // No tab was pressed before, so the third colour, index 2, goes to the first of the four
        // parts.
        Assert.Equal((2, 0, 0, 0), detail.CostumeView.GetCostumeId());
        detail.BackToLogin();
        Host.Advance(1);
        // The same page object is used again, so Init has to clear the 2 that was picked before;
        // otherwise it would show up in the next hero.
        detail.Init(0);
        Assert.Equal((0, 0, 0, 0), detail.CostumeView.GetCostumeId());
    }

    [Fact]
    public void Whoever_was_refused_can_try_again()
    {
        var detail = Open();
        // The tab decides which part gets the colour. With the eyes chosen first, index 2 must
        // arrive as Lens while Hair stays 0.
        Host.Press(detail.CostumeView.Tabs[Velmora.Model.Item.ItemSubType.EyeCostume].SceneObject);
        Host.Press(detail.SceneObject.GetAllInChildren<ColorSelectView>()[2].Button.SceneObject);
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.ExpectError("Taken");
        foreach (var _ in new[] { 1, 2 })
        {
            Host.Press(detail.SubmitButton.SceneObject);
            Host.Step();
            // The queued action ends with an error here, as if the chain had refused the name. The
            // loading screen has to go away, or the page could not be used for another try.
            Session.Evaluate(new InvalidOperationException("Taken"));
            Host.Advance(1);
            Assert.False(Widget.Find<LoadingScreen>().IsActive());
            Widget.Find<IconAndButtonSystem>().Close(ignoreCloseAnimation: true);
            Host.Advance(1);
        }

        Host.ExpectError(string.Empty);
        Host.Press(detail.SubmitButton.SceneObject);
        Host.Step();
        // The third try is neither accepted nor refused: its fate is reported as lost. The index
        // from the end picks the newest action, because the two refused ones are still in the
        // list.
        Session.Ended.OnNext(((CreateAvatar)Session.Agent.Calls("EnqueueAction")[^1][0]!, ActionFate.Lost));
        Host.Advance(30);
        Assert.Equal((false, true), (Widget.Find<LoadingScreen>().IsActive(), Widget.Find<IconAndButtonSystem>().IsActive()));
        var sent = Session.Agent.Calls("EnqueueAction").Select(call => (CreateAvatar)call[0]!).ToArray();
        // Name and colours were entered only once, before the first try. Three equal entries show
        // that neither a refusal nor a loss empties the page.
        Assert.Equal(
            [("Wren", 0, 2, 0, 0), ("Wren", 0, 2, 0, 0), ("Wren", 0, 2, 0, 0)],
            sent.Select(action => (action.Name, action.Hair, action.Lens, action.Ear, action.Tail)));
    }

    /// <summary>The player only looks at the other heroes.</summary>
    [Fact]
    public void The_way_back_from_the_heroes_is_that_of_the_one_who_came()
    {
        Session.ChooseHero(clearedStage: 3);
        StoredSlot.Index = 0;
        // The second hero is made in the world directly, so the client has not heard of him. The
        // two calls that follow put the account and place 1 into its states, and both must have
        // finished before the way back begins.
        var other = Session.Chain.World = Session.Chain.World.Run(new CreateAvatar { Index = 1, Name = "Wren" }, Session.Player, seed: 5);
        var agent = States.Instance.SetAgentStateAsync(other.GetAgentState(Session.Player)!);
        var second = States.Instance.AddOrReplaceAvatarStateAsync(Addresses.GetAvatarAddress(Session.Player, 1), 1);
        Host.Until(() => agent.IsCompleted && second.IsCompleted, realTime: true);
        var asked = 0;
        TaskCompletionSource answer = new();
        // Each bulk read is counted and then held back until the test sets the answer. Two reads
        // counted while none is answered prove that the second does not wait for the first.
        Session.Agent.Wrap("GetStateBulkAsync", read =>
        {
            asked++;
            return AnswerLate((Dictionary<Address, IValue>)read()!);
        });
        Game.BackToNest();
        Host.Advance(1);
        Assert.Equal(2, asked); // one after the other, they would take twice as long on a slow line
        answer.SetResult();
        Host.Until(() => Widget.Find<Login>().Ready, realTime: true);
        Widget.Find<Login>().SlotClick(1);
        // Escape comes while the chosen hero is still being loaded. It must not lead back to the
        // lobby, so the loading screen and then the page of hero 1 are awaited.
        Host.Key(Key.Escape); // the choice is made
        var loading = Widget.Find<LoadingScreen>();
        Host.Until(loading.IsActive);
        Assert.True(loading.AnimationContainer.ActiveSelf || loading.ImageContainer.SceneObject.ActiveSelf);
        Host.Until(() => Widget.Find<LoginDetail>().IsActive(), realTime: true);
        Assert.Equal(1, States.Instance.CurrentAvatarKey);
        Widget.Find<LoginDetail>().BackToLogin();
        Host.Advance(1);
        // Looking at hero 1 has made him the current one. Leaving the Login page by Escape must
        // therefore bring back hero 0, not just close the page.
        Host.Key(Key.Escape);
        Host.Until(() => Widget.Find<LobbyMenu>().IsActive(), realTime: true);
        Assert.Equal(0, States.Instance.CurrentAvatarKey);

        // The states were read before this is called, so only their delivery is late, not their
        // content.
        async Task<Dictionary<Address, IValue>> AnswerLate(Dictionary<Address, IValue> states)
        {
            await answer.Task;
            return states;
        }
    }

    /// <summary>The chain was slow, and the player has gone on with the hero whom he has.</summary>
    [Fact]
    public void A_hero_who_comes_late_waits_in_his_place()
    {
        Session.ChooseHero(clearedStage: 3);
        StoredSlot.Index = 0;
        Lobby.Enter();
        Host.Advance(3);
        // Null means that the action ran without an error. The new hero is then awaited in
        // AvatarStates under 1, while the current key, the stored place and the lobby must stay as
        // they were.
        Assert.Null(Session.Run(new CreateAvatar { Index = 1, Name = "Wren" }));
        Host.Until(() => States.Instance.AvatarStates.ContainsKey(1), realTime: true);
        Host.Advance(1);
        Assert.Equal((0, 0, true), (States.Instance.CurrentAvatarKey, StoredSlot.Index, Widget.Find<LobbyMenu>().IsActive()));
    }

    /// <summary>On another network, or for another account, the same place holds somebody else.</summary>
    [Fact]
    public void A_new_hero_is_led_from_the_beginning()
    {
        Session.Game.TableSheets = ShippedTables.All;
        // The preference is named after the place alone, so what an earlier hero left under 1
        // would also count for the new one. DueAfter(0) must still give 1 at the end.
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_1", -1);
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.Press(detail.SubmitButton.SceneObject);
        Assert.Null(Session.Run());
        Host.Until(() => States.Instance.CurrentAvatarKey == 1 && !detail.IsActive(), realTime: true);
        Assert.Equal((1, 1), (StoredSlot.Index, TutorialController.DueAfter(0)));
    }

    /// <summary>The node does not answer at once, or nothing was heard of the hero at all.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_hero_is_found_through_bad_weather(bool isMissed)
    {
        Session.Game.TableSheets = ShippedTables.All;
        var detail = Open();
        Host.Type(detail.NickName.SceneObject, "Wren");
        Host.Press(detail.SubmitButton.SceneObject);
        // The counter is compared before it goes down: at 2 and at 1 the read throws, at 0 it
        // passes. So two reads fail and the third finds the hero.
        var cuts = 2;
        Session.Agent.Wrap(
            "GetAvatarStatesAsync", answer => cuts-- > 0 ? throw new NodeUnreachableException("GetAvatarStates", null) : answer());
        // In the missed case the world moves on without the session, and the client hears only
        // that the action is done. It has to go and look for the hero by itself.
        if (isMissed)
        {
            var action = (CreateAvatar)Session.Agent.Calls("EnqueueAction")[^1][0]!;
            Session.Chain.World = Session.Chain.World.Run(action, Session.Player);
            Session.Ended.OnNext((action, ActionFate.Done));
            Host.Advance(0.5);
            Assert.True(Widget.Find<LoadingScreen>().IsActive()); // else he could be sent for once more
        }
        else
        {
            Assert.Null(Session.Run());
        }

        Host.Until(() => Widget.Find<LobbyMenu>().IsActive(), realTime: true);
        Assert.Equal((1, "Wren", false), (
            States.Instance.CurrentAvatarKey, States.Instance.CurrentAvatarState!.Name, Widget.Find<IconAndButtonSystem>().IsActive()));
    }

    /// <summary>The record of a hero tells what he wore in his last fight, which may have been in the tower.</summary>
    [Fact]
    public void Heroes_are_chosen_in_what_they_wear_for_adventures()
    {
        Equipment[] blades = [.. ShippedTables.All.EquipmentItemSheet.Values.Where(row => row.ItemSubType == ItemSubType.Weapon)
            .Take(2).Select(row => (Equipment)row.ToItem())];
        // The two records disagree on purpose: the item's own flag says that the second blade is
        // worn, the slots for adventures name the first. Only so can the checks tell which of them
        // was followed.
        blades[1].Equip();
        ItemSlotState worn = new(BattleType.Adventure);
        worn.UpdateEquipment([blades[0].ItemId]);
        Session.ChooseHero(clearedStage: 3);
        Session.Chain.World = Session.Chain.World.WithItems(1, blades)
            .SetLegacyState(ItemSlotState.DeriveAddress(GameWorld.Avatar(1), BattleType.Adventure), worn.Serialize());
        Session.Reread();
        States.Instance.UpdateItemSlotState(worn);
        Assert.Equal([blades[1].ItemId], WornNow());
        Game.BackToNest();
        Host.Until(() => Widget.Find<Login>().Ready, realTime: true);
        Assert.Equal(blades[0].IconId, Widget.Find<Login>().Players[0].Look!.Weapon);

        Widget.Find<Login>().SlotClick(0);
        Host.Until(() => Widget.Find<LoginDetail>().IsActive(), realTime: true);
        Assert.Equal(blades[0].IconId, Widget.Find<LoginDetail>().Player.Look!.Weapon);
        // Choosing the hero changes more than his look: the flags in the current inventory now
        // follow the slots as well, from the second blade to the first.
        Assert.Equal([blades[0].ItemId], WornNow());

        static IEnumerable<Guid> WornNow() =>
            States.Instance.CurrentAvatarState!.Inventory.Equipments.Where(item => item.Equipped).Select(item => item.ItemId);
    }

    /// <summary>
    /// Opens the page for place 1, where the new heroes of these tests go, and lets it settle
    /// before it is used.
    /// </summary>
    private LoginDetail Open()
    {
        Widget.Find<LoginDetail>().Init(1);
        Host.Advance(1);
        return Widget.Find<LoginDetail>();
    }
}
