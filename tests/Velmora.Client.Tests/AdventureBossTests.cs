/*
 * Plays the adventure boss windows in a running game and checks what they show and which actions
 * they send. A test usually changes the chain's world or block, lets the client read it through
 * `Data.RefreshAllByCurrentState`, an evaluated action or a new block, then shows a widget,
 * advances the host and asserts. The order matters, because the client does not see a changed
 * world until it has been told to read it. `Begin` sets up a season with the player's own bounty,
 * `Press` and `Wait` drive the host, and `Sent` reads the last action handed to the agent. The
 * widgets, `States.Instance` and `ActionManager.Instance` are reached through static members, so
 * the steps within a test act on the same game.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Item;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>What a player sees and presses around the boss in the tower.</summary>
public sealed class AdventureBossTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each case, so each row of a theory starts with
    /// its own game and nothing that one case spends or opens reaches the next.
    /// </summary>
    private readonly TestGame _game = ContestTests.Play(level: 600);

    /// <summary>
    /// Both players get 50 guild gold at their stake addresses, and the second also gets an avatar
    /// and 1000 gold, enough for the bounties of up to 500 that tests post in his name. The
    /// client's own idea of the player's stake is set apart from this, with `SetStakeState`, in the
    /// tests that need it.
    /// </summary>
    public AdventureBossTests() =>
        _game.Chain.World = _game.Chain.World.Mint(StakeState.DeriveAddress(_game.Player), Currencies.GuildGold * 50)
            .WithAvatar(2)
            .WithGold(2, 1000)
            .Mint(StakeState.DeriveAddress(GameWorld.Player(2)), Currencies.GuildGold * 50);

    /// <summary>
    /// Looked up at each use, so it belongs to the game of the running test and not to one that has
    /// been disposed of.
    /// </summary>
    private static AdventureBossData Data => Game.Instance.AdventureBossData;

    private static AdventureBossBattlePopup Ways => Widget.Find<AdventureBossBattlePopup>();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// An empty or unreadable offer only blocks the button, while a number below 30 also brings the
    /// warning. 5000 is more than the purse of 1000, yet it is accepted: the offer is lowered, a
    /// notice tells it, and 1000 is what gets sent.
    /// </summary>
    [Theory]
    [InlineData("", false, false)]
    [InlineData("29", false, true)]
    [InlineData("30", true, false)]
    [InlineData("5000", true, false, true)]
    [InlineData("ten", false, false)]
    public void A_bounty_is_at_least_the_least_and_at_most_the_purse(string typed, bool isAccepted, bool isWarned, bool isLowered = false)
    {
        // Tells the client that 50 is staked. The test about the savings leaves this out, and
        // there the poster offers its staking warning button instead.
        States.Instance.SetStakeState(null, GameWorld.Gold * 50, 1, null, null);
        var poster = Widget.Find<AdventureBossEnterBountyPopup>();
        Wait(Data.RefreshAllByCurrentState());
        poster.Show();
        _game.Host.Advance(1);
        _game.Host.Type(poster.BountyInputArea.SceneObject, typed);
        Assert.Equal((isAccepted, isWarned), (poster.ConfirmButton.Interactable, poster.InputWarning.ActiveSelf));
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        Assert.Equal(isLowered, _game.Host.Texts().Contains("You have 1,000 QMZ"));
        // Return does what the confirm button would do. A good offer leads on to the question
        // about payment, and a bad one leaves the cursor in the field so that he can type again.
        _game.Host.Key(Key.Return);
        _game.Host.Advance(1);
        Assert.Equal((isAccepted, !isAccepted), (Widget.Find<PaymentPopup>().IsActive(), poster.BountyInputArea.IsFocused));
        if (isAccepted)
        {
            // Confirming only asks. Nothing may reach the agent before Yes is pressed in the
            // payment window.
            Assert.Empty(_game.Agent.Calls("EnqueueAction"));
            Press(Widget.Find<PaymentPopup>().ButtonYes);
            // 30 stays 30, and 5000 becomes min(5000, 1000) = 1000.
            Assert.Equal(Math.Min(int.Parse(typed), 1000), (int)Sent<Wanted>().Bounty.MajorUnit);
        }
    }

    /// <summary>Beside a great bounty, a small one has no share in dear rewards.</summary>
    [Fact]
    public void Whoever_would_get_nothing_is_told_before_he_pays()
    {
        var others = new Wanted { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 500 };
        // `Run` gives back a new world and leaves the chain as it was. The board can be read only
        // from that world, since the bounty of the other player is what begins season 1.
        var world = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
        var board = world.GetBountyBoard(1);
        // Pins the prizes, whatever the run above has put on the board, so that the outcome
        // depends on the offers alone.
        board.FixedRewardItemId = 600402;
        board.RandomRewardItemId = 600303;
        board.RandomRewardFavId = null;
        _game.Chain.World = world.SetBountyBoard(1, board);
        States.Instance.SetStakeState(null, GameWorld.Gold * 50, 1, null, null);
        Wait(Data.RefreshAllByCurrentState());
        var poster = Widget.Find<AdventureBossEnterBountyPopup>();
        poster.Show();
        _game.Host.Advance(1);
        // Beside 500, an offer of 30 is 30 of 530, or under 6%, and gets the warning. An offer of
        // 300 is 300 of 800, or 37.5%, and gets the heading over the expected prizes. The two must
        // never be seen together.
        foreach (var (offer, isForNothing) in new[] { ("30", true), ("300", false) })
        {
            _game.Host.Type(poster.BountyInputArea.SceneObject, offer);
            Assert.Equal((isForNothing, !isForNothing), (poster.InputWarning.ActiveSelf, poster.ExpectedHeading.ActiveSelf));
        }
    }

    /// <summary>
    /// The bounty is from the second player and this one has taken no part, yet reading the season
    /// is enough to leave the reminder in the preferences.
    /// </summary>
    [Fact]
    public void Everybody_is_reminded_an_hour_before_the_boss_leaves()
    {
        var others = new Wanted { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 500 };
        _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
        Wait(Data.RefreshAllByCurrentState());
        Assert.True(EngineHost.Current.Services.Preferences.Has("PUSH_ADVENTURE_BOSS_SEASON_END_HOUR_AGO_CONTENT"));
    }

    /// <summary>
    /// The savings open with stage 10. In both cases the warning button closes the poster and asks,
    /// but Yes leads to the staking window only when that stage has been cleared.
    /// </summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void Whoever_has_laid_too_little_by_is_led_to_his_savings_once_they_are_open(int clearedStage, bool isOpen)
    {
        States.Instance.CurrentAvatarState!.WorldInformation = new(0, TableSheets.Instance.WorldSheet, clearedStage);
        var poster = Widget.Find<AdventureBossEnterBountyPopup>();
        Wait(Data.RefreshAllByCurrentState());
        poster.Show();
        _game.Host.Advance(1);
        Press(poster.StakingWarningButton);
        Assert.Equal((false, true), (poster.IsActive(), Widget.Find<PaymentPopup>().IsActive()));
        Press(Widget.Find<PaymentPopup>().ButtonYes);
        Assert.Equal(isOpen, Widget.Find<StakingPopup>().IsActive());
    }

    /// <summary>
    /// Whoever calls a boss sees who may come; while his bounty is on its way he cannot pay another, and the map says why.
    /// </summary>
    [Fact]
    public void The_first_bounty_is_paid_once()
    {
        States.Instance.SetStakeState(null, GameWorld.Gold * 50, 1, null, null);
        Wait(Data.RefreshAllByCurrentState());
        var map = Widget.Find<WorldMap>();
        var poster = Widget.Find<AdventureBossEnterBountyPopup>();
        // The map has to be open, because the loading indicator is checked with `ActiveInTree`,
        // which is false under a hidden parent.
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        var sign = map.WorldMapAdventureBossButton;
        Offer();
        Assert.Equal(3, poster.BountyBossCells.Count(cell => cell.SceneObject.ActiveInTree && cell.BaseItemView.Icon.Sprite is not null));
        Press(poster.ConfirmButton);
        Press(Widget.Find<PaymentPopup>().ButtonYes);
        // The first bounty is queued but not yet run. Offering the same good sum again shows that
        // the button is blocked by the pending payment and not by the number typed.
        Offer();
        Assert.Equal((false, true), (poster.ConfirmButton.Interactable, sign.LoadingIndicator.SceneObject.ActiveInTree));
        // `Run` carries out what was queued and gives back the error, or null when the action went
        // through. Only then are the button freed and the indicator put out, and one investor
        // shows that a single bounty was paid.
        Assert.Null(_game.Run());
        Assert.Equal((true, false), (poster.ConfirmButton.Interactable, sign.LoadingIndicator.SceneObject.ActiveInTree));
        Assert.Equal(1, Data.Season.Value!.Investor!.Count);

        // Shows the poster afresh and types 50, which lies between the least bounty of 30 and the
        // purse of 1000, so the sum itself is no reason to refuse.
        void Offer()
        {
            poster.Show();
            _game.Host.Advance(1);
            _game.Host.Type(poster.BountyInputArea.SceneObject, "50");
        }
    }

    /// <summary>A player sees what kinds of things there are before paying, and the floors begin where the hero stands.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(8, 7)]
    [InlineData(30, 29)]
    public void All_that_can_be_won_is_told(int won, int below)
    {
        var others = new Wanted { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
        // The other player's bounty must run first, since it begins the season to which the
        // explorer is then written. The explorer gets floors but no score, and that is why the
        // first page has no amounts.
        _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex)
            .SetExplorer(1, new(GameWorld.Avatar(1), "Wren") { Floor = won, MaxFloor = 30 });
        Wait(Data.RefreshAllByCurrentState());
        var prizes = Widget.Find<AdventureBossRewardInfoPopup>();
        prizes.Show();
        _game.Host.Advance(1);
        Assert.Empty(Amounts(prizes.BaseItemViews)); // nobody has a score
        Assert.StartsWith("Climbers share 30% of the bounty by score.", prizes.ScoreSubDesc.Text, StringComparison.Ordinal);
        Press(prizes.ToggleOperational);
        // Two prizes are drawn on this page, but without a count: he sees the kinds of things and
        // not how many.
        Assert.Equal([string.Empty, string.Empty], Amounts(prizes.CurrentSeasonBossRewardViews));
        Press(prizes.ToggleFloor);
        Assert.Equal(30, prizes.FloorRewardCells.Count(floor => floor.SceneObject.ActiveSelf));
        // The expected position counts from the floor below the hero. With 0 floors won it is 30 *
        // 90 - 458 = 2242, with 8 it is 23 * 90 - 458 = 1612, and with 30 it is 90 - 458, which is
        // negative and so held at 0.
        Assert.Equal(Math.Max(0, ((30 - below) * 90) - 8 - 450), prizes.FloorRewardScroll.Position.Y, 1f);
        // The popup stays open while the board changes. Coming back to the score page must show
        // the 7 just read and not what was there at `Show`.
        _game.Chain.World = _game.Chain.World.SetExploreBoard(1, new(1) { ExplorerCount = 7 });
        Wait(Data.RefreshAllByCurrentState());
        Press(prizes.ToggleScore);
        Assert.Equal("7", prizes.ParticipantsCount.Text);

        // Counts only cells that are active in the tree, so cells left over from another page or
        // prize are not taken for amounts.
        static IEnumerable<string> Amounts(RewardRow row) =>
            row.Cells.Where(cell => cell.SceneObject.ActiveInTree).Select(cell => cell.Count.Text);
    }

    /// <summary>
    /// The season is built by hand, with an empty bounty board and no explorer, so no chain is
    /// needed. The total still tells of 2 explorers, and the player's own three lines must stay
    /// visible with a dash, not vanish.
    /// </summary>
    [Fact]
    public void Whoever_took_no_part_in_a_season_has_a_dash_in_each_of_his_lines()
    {
        var report = Widget.Find<PreviousSeasonReportPopup>();
        report.Show(new AdventureBossSeason(new(1, 0, 100, 200), new(1), new(1) { ExplorerCount = 2 }, GameWorld.Avatar(1), null));
        _game.Host.Advance(1);
        Assert.Equal("2", report.TotalExplorer.Text);
        Assert.All(
            [report.MyBounty, report.MyScore, report.MyApUsage],
            line => Assert.Equal(("-", true), (line.Text, line.SceneObject.ActiveInTree)));
    }

    /// <summary>From nothing to the roof: what can be climbed, what can be run through, and what must be opened first.</summary>
    [Theory]
    [InlineData(0, 5, "Floors 1–5", 5, "", 0)]
    [InlineData(3, 5, "Floors 4–5", 2, "Floors 1–3", 3)]
    [InlineData(5, 5, "", 0, "Floors 1–5", 5)]
    [InlineData(5, 10, "Floors 6–10", 5, "Floors 1–5", 5)]
    [InlineData(30, 30, "", 0, "Floors 1–30", 30)]
    public void Two_ways_lead_up(int won, int open, string next, int nextCost, string again, int againCost)
    {
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = won, MaxFloor = open });
        Ways.Show();
        // Each floor costs one potion on either way. With 3 won and 5 open, floors 4–5 cost 2 to
        // challenge and floors 1–3 cost 3 to run through.
        Assert.Equal(
            (next, nextCost, again, againCost),
            (Ways.Challenge.FloorText.Text, Ways.Challenge.Cost, Ways.BreakThrough.FloorText.Text, Ways.BreakThrough.Cost));
        // An empty text must go with its sign: the lock when no open floor is left to fight for,
        // and the notice when nothing has been won yet. The lock is also up at 30 of 30, where
        // nothing remains to be opened.
        Assert.Equal((next.Length == 0, again.Length == 0), (Ways.ChallengeLockObj.ActiveSelf, Ways.BreakThroughNoContent.ActiveSelf));
        // The way to the unlocking stands open below the roof even while there are open floors
        // still to climb, as with 0 won of 5.
        Assert.Equal(open < 30, Ways.GotoUnlock.SceneObject.ActiveSelf);
    }

    /// <summary>A climb takes a potion for each floor and ends where they do; whoever has none is told the price of one floor.</summary>
    [Theory]
    [InlineData(0, "Floor 1", 1, false, "x2")]
    [InlineData(3, "Floors 1–3", 3, true, "x6")]
    [InlineData(8, "Floors 1–5", 5, true, "x10")]
    public void He_climbs_as_far_as_his_potions_last(int potions, string floors, int price, bool canClimb, string mostHammers)
    {
        Begin(null);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        var potion = TableSheets.Instance.MaterialItemSheet.ApStone;
        // Takes away all but `potions` of the usable ones. It has to happen before `Ways.Show`,
        // which works out how far the potions reach.
        bag.RemoveFungibleItem(potion.ItemId, 0, CostTypeExtensions.GetUsableItemCount(potion.Id) - potions);
        Ways.Show();
        // 3 potions reach floors 1–3, and 8 reach only 5 because no more floors are open. With
        // none, one floor is still priced so that he learns what he lacks. The hammers come to two
        // for each floor, so 3 floors show x6.
        Assert.Equal(
            (floors, price, mostHammers),
            (Ways.Challenge.FloorText.Text, Ways.Challenge.Cost, Ways.Challenge.RandomItems.Cells[0].Count.Text));
        _game.Host.Advance(1);
        Press(Ways.Challenge.Button);
        var start = Widget.Find<AdventureBossPreparation>().StartButton.Conditional();
        Assert.Equal((price, canClimb), ((int)start.GetCost(CostType.ApPotion), start.IsSubmittable));

        // With 9 more, each case has at least the 5 potions that all the open floors cost. The
        // preparation is already on screen, so the same start button has to take the new price
        // without being shown again.
        bag.AddItem(ItemFactory.CreateMaterial(potion), 9); // the savings bring some meanwhile
        ReactiveAvatarState.UpdateInventory(bag);
        _game.Host.Settle();
        Assert.Equal((5, true), ((int)start.GetCost(CostType.ApPotion), start.IsSubmittable));
    }

    /// <summary>
    /// The next floors cost what the table says, in the money that was chosen, once; nobody opens what he has not reached.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 5)]
    public void Closed_floors_are_paid_for_once(bool useQmz, int price)
    {
        // Exactly the 5 that the floors cost in dust, so one payment empties the bag.
        _game.Chain.World = _game.Chain.World.WithItem(
            1, ItemFactory.CreateMaterial(TableSheets.Instance.MaterialItemSheet[UnlockFloor.GoldenDustId]), 5);
        // Floor 5 is open but not yet won, so asking for more floors must leave the door shut.
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = 4, MaxFloor = 5 });
        Widget.Find<AdventureBoss>().Show();
        Widget.Find<AdventureBoss>().UnlockFloors();
        var door = Widget.Find<AdventureBoss_UnlockLockedFloorPopup>();
        Assert.False(door.IsActive());

        // The season is there already, so this second call only replaces the explorer and reads
        // the data again. It pays no second bounty.
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = 5, MaxFloor = 5 });
        Widget.Find<AdventureBoss>().UnlockFloors();
        _game.Host.Advance(1);
        // Taken after `Begin`, whose bounty of 60 would otherwise be counted as part of the price.
        var before = Purse();
        Press(useQmz ? door.GoldUnlockButton : door.GoldenDustUnlockButton);
        Assert.Equal(useQmz, Sent<UnlockFloor>().UseQmz);
        Assert.Null(_game.Run());
        // A lazy query: it looks at the effects each time it is gone through. The first assert
        // therefore sees the flash right after the run, and the second sees that it has gone out a
        // second later. Calling `ToList` here would break the second check. Floors are numbered
        // from 1 and the list from 0, hence `i + 1`.
        var flashing = Widget.Find<AdventureBoss>().Floors.Select((floor, i) => floor.UnlockEffect.ActiveInTree ? i + 1 : 0);
        Assert.Equal([6, 7, 8, 9, 10], flashing.Where(floor => floor > 0));
        _game.Host.Advance(1);
        Assert.DoesNotContain(flashing, floor => floor > 0);
        // The second unlocking is meant to fail, so an error has to be announced to the host
        // beforehand.
        _game.Host.ExpectError(string.Empty);
        Widget.Find<OneLineSystem>().Show();
        ActionManager.Instance.UnlockFloor(useQmz, 1); // as if the floors had been opened by another program
        Assert.IsType<InvalidOperationException>(_game.Run());
        _game.Host.Until(() => _game.Host.Texts().Any(text => text.StartsWith("Another game with your key", StringComparison.Ordinal)));
        // The refused action must cost nothing and open nothing: one price is gone and the top
        // floor is 10, not 15.
        Assert.Equal((before - price, 10), (Purse(), Data.Season.Value!.Explorer!.MaxFloor));

        // Reads the chain and not the client, so it tells what was really paid. Gold lies with the
        // player's address and dust in the avatar's inventory, where it may be spread over several
        // entries.
        int Purse() => useQmz
            ? (int)_game.Chain.World.GetBalance(_game.Player, GameWorld.Gold).MajorUnit
            : _game.Chain.World.GetInventoryV2(GameWorld.Avatar(1)).Items
                .Where(entry => entry.ItemBase.Id == UnlockFloor.GoldenDustId)
                .Sum(entry => entry.Count);
    }

    [Fact]
    public void Those_of_one_name_who_pay_for_the_boss_can_be_told_apart()
    {
        Begin(null);
        var name = States.Instance.CurrentAvatarState!.Name;
        var board = _game.Chain.World.GetBountyBoard(1);
        // The player's own 60 is on the board already, and the two new bounties of 100 and 80 come
        // after it. The tower has to list them by size: 100, 80, 60.
        board.Investors.Add(new(GameWorld.Avatar(2), name, GameWorld.Gold * 100));
        board.Investors.Add(new(GameWorld.Avatar(3), "Wren", GameWorld.Gold * 80));
        _game.Chain.World = _game.Chain.World.SetBountyBoard(1, board);
        Wait(Data.RefreshAllByCurrentState());
        var tower = Widget.Find<AdventureBoss>();
        var list = Widget.Find<AdventureBossFullBountyStatusPopup>();
        tower.Show();
        list.Show();
        _game.Host.Advance(1);
        // A name that occurs twice gets the first four hex digits of its avatar's address. "Wren"
        // occurs once and stays bare. The comparison ignores case, so it does not matter in which
        // case the digits are written.
        var (other, own) = ($"{name} #{GameWorld.Avatar(2).ToHex()[..4]}", $"{name} #{GameWorld.Avatar(1).ToHex()[..4]}");
        Assert.Equal(
            [other, "Wren", own, own, own],
            [.. tower.Investors.Select(line => line.Name.Text), tower.MyBounty.Name.Text, list.MyBountyCell.NameText.Text],
            StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>Each visit leads from the foot up to where the hero stands, also when the tower was drawn before.</summary>
    [Fact]
    public void The_way_up_is_seen()
    {
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = 20, MaxFloor = 20 });
        var tower = Widget.Find<AdventureBoss>();
        // Draws the tower without showing it, which gives the place where the hero stands to
        // compare with later.
        Wait(tower.DrawAheadAsync());
        _game.Host.Advance(1);
        var there = tower.TowerRect.AnchoredPosition.Y;
        tower.Show();
        // At the moment of `Show` the tower must be back at its foot, at 0, though it was already
        // drawn further up. The check that `there` is negative makes sure that there is a way to
        // travel at all.
        Assert.Equal((0, true), (tower.TowerRect.AnchoredPosition.Y, there < 0));
        _game.Host.Advance(1);
        Assert.Equal(there, tower.TowerRect.AnchoredPosition.Y);
    }

    /// <summary>
    /// No dust is given to the avatar here, unlike in `Closed_floors_are_paid_for_once`. The button
    /// can still be pressed, but it leads from the door to the payment window, and nothing is
    /// opened.
    /// </summary>
    [Fact]
    public void Who_cannot_pay_for_floors_sees_what_is_missing()
    {
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = 5, MaxFloor = 5 });
        Widget.Find<AdventureBoss>().UnlockFloors();
        _game.Host.Advance(1);
        var door = Widget.Find<AdventureBoss_UnlockLockedFloorPopup>();
        Press(door.GoldenDustUnlockButton);
        Assert.Equal((false, true), (door.IsActive(), Widget.Find<PaymentPopup>().IsActive()));
    }

    /// <summary>
    /// The next season can be called 900 blocks after the end, and a block counts as 8 seconds. At
    /// 0 that is 7200 seconds, or 2h 0m. At 899 only 8 seconds are left, which are rounded up to a
    /// minute and not told as 0h 0m.
    /// </summary>
    [Theory]
    [InlineData(0, "2h 0m to go.")]
    [InlineData(899, "0h 1m to go.")]
    public void The_time_on_the_sign_tells_when_the_next_season_begins(int blocksAfterEnd, string told)
    {
        Begin(null);
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + blocksAfterEnd;
        Wait(Data.RefreshAllByCurrentState());
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        // The player has a share in the season that is over, so the reward window may come up over
        // the map. It is closed without its animation, so that it is gone before the sign is
        // pressed.
        Widget.Find<AdventureBossRewardPopup>().Close(ignoreCloseAnimation: true);
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        Press(map.WorldMapAdventureBossButton.TimeButton);
        _game.Host.Advance(1);
        Assert.Contains(told, _game.Host.Texts());
    }

    /// <summary>
    /// `Begin` is left out on purpose, since no season may have been called. The button must then
    /// answer with a notice.
    /// </summary>
    [Fact]
    public void Before_the_first_season_the_sign_tells_that_there_is_no_report()
    {
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        Widget.Find<OneLineSystem>().Show();
        _game.Host.Advance(1);
        Press(map.WorldMapAdventureBossButton.PrevSeasonPopupBtn);
        Assert.Contains(L10nManager.Localize("UI_ADVENTURE_BOSS_NO_REPORT"), _game.Host.Texts());
    }

    /// <summary>The sign on the map leads to the tower, nowhere, or to the next poster.</summary>
    [Theory]
    [InlineData(-10, AdventureBossData.Phase.Progress, "! 1m 20s")]
    [InlineData(0, AdventureBossData.Phase.End, "2h")]
    [InlineData(899, AdventureBossData.Phase.End, "8s")]
    [InlineData(900, AdventureBossData.Phase.Ready, "! (-)")]
    public void A_season_ends_and_the_next_one_can_be_called(int blocksAfterEnd, AdventureBossData.Phase phase, string sign)
    {
        Begin(null);
        States.Instance.CurrentAvatarState!.Level = 1; // also the weak are called
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + blocksAfterEnd;
        Wait(Data.RefreshAllByCurrentState());
        Assert.Equal(phase, Data.CurrentState.Value);
        var map = Widget.Find<WorldMap>();
        map.Show(States.Instance.CurrentAvatarState!.WorldInformation);
        Widget.Find<AdventureBossRewardPopup>().Close(ignoreCloseAnimation: true);
        _game.Host.Advance(1);
        Assert.Equal(sign, WorldMapTests.Read(map.WorldMapAdventureBossButton));
        Press(map.WorldMapAdventureBossButton.WorldButton.Button);
        AssertThere();
        // Both places are shut, so that what the second assert finds was opened by the shortcut
        // and not left over from the press on the sign.
        Widget.Find<AdventureBoss>().Close(ignoreCloseAnimation: true);
        Widget.Find<AdventureBossEnterBountyPopup>().Close(ignoreCloseAnimation: true);
        ShortcutHelper.ShortcutActionForAdventureBoss(map); // as from a thing that he leaves behind
        AssertThere();

        // The way to the tower goes through a loading screen, so the check waits until that has
        // closed. In the pause between seasons neither window may be open.
        void AssertThere()
        {
            _game.Host.Until(() => !Widget.Find<LoadingScreen>().IsActive(), realTime: true);
            Assert.Equal(
                (phase == AdventureBossData.Phase.Progress, phase == AdventureBossData.Phase.Ready),
                (Widget.Find<AdventureBoss>().IsActive(), Widget.Find<AdventureBossEnterBountyPopup>().IsActive()));
        }
    }

    /// <summary>
    /// Where a floor costs nothing, potions set no limit, and potions divided by price would have
    /// no value. The open floors alone decide, so 0 potions reach all 5.
    /// </summary>
    [Fact]
    public void A_climb_that_costs_no_potions_reaches_every_open_floor() =>
        Assert.Equal(5, AdventureBossPreparation.InReach(open: 5, potionsOfFloor: 0, potions: 0));

    /// <summary>Return opens the prices, and pays none.</summary>
    [Fact]
    public void Return_leads_as_far_as_the_price_of_a_climb()
    {
        Begin(null);
        Widget.Find<AdventureBoss>().Show();
        // The first Return goes to the introduction, the second opens the prices, and the third is
        // pressed while they are open and must neither close them nor pay.
        foreach (var hasPrices in new[] { false, true, true }) // first the boss is introduced
        {
            _game.Host.Advance(1);
            _game.Host.Key(Key.Return);
            Assert.Equal(hasPrices, Ways.IsActive());
        }

        Assert.Single(_game.Agent.Calls("EnqueueAction")); // the bounty that has called the boss
    }

    /// <summary>Only fights can be lost: floors that are won already are passed without one.</summary>
    [Theory]
    [InlineData(AdventureBossPreparation.AdventureBossPreparationType.Challenge, true)]
    [InlineData(AdventureBossPreparation.AdventureBossPreparationType.BreakThrough, false)]
    public void A_climb_that_would_be_lost_is_not_paid_without_a_question(
        AdventureBossPreparation.AdventureBossPreparationType type, bool isAsked)
    {
        // With 29 of 30 won, a challenge is a fight on floor 30 alone, while breaking through
        // passes only floors that are won already.
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = 29, MaxFloor = 30 });
        var way = Widget.Find<AdventureBossPreparation>();
        way.Show("Climb", 1, type);
        _game.Host.Until(() => way.Enemies.IsTooStrong == isAsked, realTime: true);
        _game.Host.Advance(1);
        // `Begin` has sent the bounty that called the boss, so a climb shows only as one call more
        // than before.
        var sent = _game.Agent.Calls("EnqueueAction").Count;
        way.StartButton.Button.Press();
        // Waits for whichever comes first, the question or a sent action. The asserts below then
        // tell which of the two it was, so a wrong outcome fails there and not by waiting in vain.
        _game.Host.Until(() => Widget.Find<ConfirmPopup>().IsActive() || _game.Agent.Calls("EnqueueAction").Count > sent, realTime: true);
        Assert.Equal((isAsked, isAsked), (way.Enemies.SceneObject.ActiveInTree, Widget.Find<ConfirmPopup>().IsActive()));
        Assert.Equal(isAsked, _game.Host.Texts("UI_ConfirmPopup").Any(text => text.StartsWith("Each floor", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Five floors are tried out. From floor 10 the hero wins three, so the caption names floors
    /// 11–13. From floor 15 he wins none, and the caption names floor 16, where he would fall.
    /// </summary>
    [Theory]
    [InlineData(10, "Floors 11–13: 3/5, You should win")]
    [InlineData(15, "Floor 16: 0/5, Too strong for you")]
    public void A_climb_tells_which_floors_would_be_won(int won, string told)
    {
        Begin(new(GameWorld.Avatar(1), "Wren") { Floor = won, MaxFloor = won + 5 });
        var way = Widget.Find<AdventureBossPreparation>();
        way.Show("Climb", 5, AdventureBossPreparation.AdventureBossPreparationType.Challenge);
        // The trials run as a task, and the texts are final only when it has ended.
        Wait(way.Enemies.Trials);
        Assert.Equal(told, $"{way.Enemies.Caption.Text}: {way.Enemies.Strength.Text}, {way.Enemies.Outlook.Text}");
    }

    /// <summary>The chain would refuse him.</summary>
    [Fact]
    public void Nobody_sets_out_when_the_season_is_over()
    {
        Begin(null);
        Widget.Find<AdventureBoss>().Show();
        var way = Widget.Find<AdventureBossPreparation>();
        way.Show("Climb", 5, AdventureBossPreparation.AdventureBossPreparationType.Challenge);
        // Opens the question about a climb that would be lost, with an answer that fails the test,
        // so that the end of the season has to shut it without taking it for a yes.
        StagePreparation.AskWhetherToLose(() => Assert.Fail("He has set out."));
        _game.Host.Advance(1);
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + 1;
        // Setting the block index alone tells the client nothing. This announces the block, as
        // happens in play, and sets off the reading of the season that is now over.
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
        _game.Host.Until(
            () => Widget.Find<AdventureBossRewardPopup>().IsActive() || Data.CurrentState.Value is AdventureBossData.Phase.End,
            realTime: true);
        _game.Host.Advance(1);
        Assert.Equal(
            (false, false, false), (way.IsActive(), Widget.Find<AdventureBoss>().IsActive(), Widget.Find<ConfirmPopup>().IsActive()));
    }

    /// <summary>His share in the season is still being read when he sets out for a stage.</summary>
    [Fact]
    public void A_share_waits_for_a_fight_that_was_begun_meanwhile()
    {
        Begin(null);
        Widget.Find<AdventureBoss>().Show();
        _game.Host.Advance(1);
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + 1;
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
        // Sent right after the block, before the client has finished reading the season. When the
        // phase turns to `End` the fight has already begun, so the share must stay hidden until he
        // is back in the lobby.
        ActionManager.Instance.HackAndSlash([], [], [], [], 1, 1);
        _game.Host.Until(() => Data.CurrentState.Value is AdventureBossData.Phase.End, realTime: true);
        _game.Host.Advance(1);
        var share = Widget.Find<AdventureBossRewardPopup>();
        Assert.False(share.IsActive());
        Lobby.Enter();
        _game.Host.Advance(3);
        Assert.True(share.IsActive());
    }

    /// <summary>However he leaves it, his share is claimed, and only once.</summary>
    [Theory]
    [InlineData("button")]
    [InlineData("key")]
    [InlineData("village")]
    public void A_share_is_fetched_once(string way)
    {
        Begin(null);
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.NextStartBlockIndex;
        var others = new Wanted { Season = 2, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
        _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
        // Has to come before the next line: only after this reading does `SeasonInfo` stand for
        // season 2, whose end is then passed.
        Wait(Data.RefreshAllByCurrentState());
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + 1;
        Wait(Data.RefreshAllByCurrentState());
        var share = Widget.Find<AdventureBossRewardPopup>();
        share.Show();
        _game.Host.Advance(1);

        // The player has paid for the first season, never climbed, and taken no part in the second.
        Assert.Equal(("60", "-", "-"), (share.BountyCost.Text, share.MyScore.Text, share.MyScoreRatioText.Text));
        switch (way)
        {
            case "button":
                Press(share.ReceiveAllButton);
                break;
            case "key":
                _game.Host.Key(Key.Escape);
                break;
            default:
                Lobby.Enter();
                break;
        }

        // The claim is on its way but not yet run. Asking for the window again must not show it,
        // or he could claim a second time.
        share.Show();
        _game.Host.Advance(2);
        Assert.False(share.IsActive());
        // Looks through everything sent, because the bounty of `Begin` is among the calls too.
        Assert.Single(_game.Agent.Calls("EnqueueAction").Select(call => call[0]).OfType<ClaimAdventureBossReward>());
        Assert.Null(_game.Run());
        Assert.True(Widget.Find<MailRewardScreen>().IsActive());
        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        Assert.False(Widget.TryFind<AdventureBossQmzRandomRewardPopup>(out var raffle) && raffle.IsActive()); // nobody has climbed
        // Now the claim has gone through and nothing is left to fetch, so `Show` leaves the window
        // closed.
        share.Show();
        Assert.False(share.IsActive());
    }

    /// <summary>Another climber has fetched his share first, and so has drawn the raffle.</summary>
    [Fact]
    public void The_winner_of_the_raffle_is_told_once()
    {
        Begin(new(GameWorld.Avatar(1), "Otter") { Score = 100, Floor = 1 });
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex + 1;
        Wait(Data.RefreshAllByCurrentState());
        var board = _game.Chain.World.GetExploreBoard(1);
        (board.RaffleWinner, board.RaffleWinnerName, board.RaffleReward) = (GameWorld.Avatar(1), "Otter", GameWorld.Gold * 3);
        // The drawing is written into the world by hand. The evaluated action in the next line
        // then tells the client of a claim by the other player, without this one having claimed
        // anything.
        _game.Chain.World = _game.Chain.World.SetExploreBoard(1, board);
        _game.Evaluate(action: new ClaimAdventureBossReward { AvatarAddress = GameWorld.Avatar(2) }, signer: GameWorld.Player(2));
        Lobby.Enter(showScreen: true);
        _game.Host.Advance(3);
        var raffle = Widget.Find<AdventureBossQmzRandomRewardPopup>();
        Assert.True(raffle.IsActive());
        raffle.Close(ignoreCloseAnimation: true);

        // His own claim comes after he has been told of the raffle. Its outcome must bring the
        // rewards and not the same news again.
        ActionManager.Instance.ClaimAdventureBossReward();
        Assert.Null(_game.Run());
        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        Assert.False(raffle.IsActive());
    }

    /// <summary>Each answer takes a second, and a newcomer looks at a blank screen until the boss is there.</summary>
    [Fact]
    public void The_news_of_a_season_waits_for_one_answer_only()
    {
        // Read before the answers are slowed down, so that only the reading set off by the bounty
        // is measured.
        Wait(Data.RefreshAllByCurrentState());
        _game.Agent.Wrap("GetStateAsync", answer => Late((IValue)answer()!));
        _game.Agent.Wrap("GetStateBulkAsync", answer => Late((Dictionary<Address, IValue>)answer()!));
        ActionManager.Instance.Wanted(1, GameWorld.Gold * 60);
        Assert.Null(_game.Run());
        // Each answer takes 1 second. One round is done after 1.5, while two in a row would need
        // 2, so the window is open here only if the requests are not made one after the other.
        _game.Host.Advance(1.5);
        Assert.True(Widget.Find<AdventureBossOpenInfoPopup>().IsActive());
        Assert.Equal(
            $"UI/Icons/BigCharacter/{Data.SeasonInfo.Value.BossId}", Widget.Find<AdventureBossOpenInfoPopup>().BossImage.Sprite?.Name);
        _game.Host.Key(Key.Return);
        _game.Host.Advance(1);
        Assert.Equal((false, true), (Widget.Find<AdventureBossOpenInfoPopup>().IsActive(), Widget.Find<AdventureBoss>().IsActive()));

        // The value is there at once and is only handed on a second later, so the delay changes
        // when the client learns something and not what it learns.
        static async Task<T> Late<T>(T value)
        {
            await Frames.Delay(1);
            return value;
        }
    }

    /// <summary>Whoever climbs need not have called the boss.</summary>
    [Fact]
    public void A_bounty_of_somebody_else_opens_the_tower_for_all()
    {
        Wait(Data.RefreshAllByCurrentState());
        Assert.Equal(AdventureBossData.Phase.Ready, Data.CurrentState.Value);
        var others = new Wanted { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
        _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
        // `Run` has put the bounty into the world, and this tells the client that the action has
        // happened. The total is then 30 and not 60, so the bounty is not paid a second time here.
        _game.Evaluate(action: others, signer: GameWorld.Player(2));
        Assert.Equal(
            (AdventureBossData.Phase.Progress, 30), (Data.CurrentState.Value, (int)Data.Season.Value!.Bounties.TotalBounty().MajorUnit));
        Assert.False(Widget.Find<AdventureBossOpenInfoPopup>().IsActive()); // he is too young to care
    }

    /// <summary>A press that was meant for the market or for a fight must not lead to the boss.</summary>
    [Theory]
    [InlineData("village")]
    [InlineData("letters")]
    [InlineData("market")]
    public void The_news_of_a_bounty_opens_no_window_under_a_hand(string place)
    {
        _game.Host.ExpectError(string.Empty); // there is no market
        var tables = TableSheets.Instance;
        // Clears the stage that this hero needs before the news is opened for him at all. Without
        // it the window would stay shut for that reason, and the test would prove nothing about
        // the place where he is.
        States.Instance.CurrentAvatarState!.WorldInformation.ClearStage(2, 51, 1, tables.WorldSheet, tables.WorldUnlockSheet);
        Wait(Data.RefreshAllByCurrentState());
        Widget.Find<NotificationSystem>().Show();
        Widget? open = place switch
        {
            "letters" => Widget.Find<MailPopup>(),
            "market" => Widget.Find<ShopBuy>(),
            _ => null,
        };
        // In the market he is away from the village, so the lobby menu is left closed. The letters
        // lie over the village and need it open beneath them.
        if (place != "market")
        {
            Widget.Find<LobbyMenu>().Show();
        }

        open?.Show();
        _game.Host.Advance(1);
        var others = new Wanted { Season = 1, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
        _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
        _game.Evaluate(action: others, signer: GameWorld.Player(2));
        _game.Host.Advance(1);
        Assert.False(Widget.Find<AdventureBossOpenInfoPopup>().IsActive());
        Assert.Contains(_game.Host.Texts(), text => text.StartsWith("The adventure boss has come", StringComparison.Ordinal));
        // The news has been held back, not dropped: once the window is closed and he enters the
        // lobby, it must open by itself.
        open?.Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
        _game.Host.Advance(3);
        Assert.True(Widget.Find<AdventureBossOpenInfoPopup>().IsActive()); // as he comes home
    }

    /// <summary>Two bosses are called during a long fight; the first has left when it ends, and perhaps the second.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_comes_home_is_told_once_of_a_boss_who_is_there_and_led_to_him(bool isThere)
    {
        var tables = TableSheets.Instance;
        States.Instance.CurrentAvatarState!.WorldInformation.ClearStage(2, 51, 1, tables.WorldSheet, tables.WorldUnlockSheet);
        Wait(Data.RefreshAllByCurrentState());
        // Makes the client believe that a fight is going on, so that neither of the two calls can
        // open the news.
        BattleRenderer.Instance.IsOnBattle.Value = true;
        foreach (var season in new[] { 1, 2 })
        {
            // Never goes back in time. Before the first season the next start may lie behind the
            // current block, and for the second season the chain has to move on to the block where
            // a new one can be called.
            _game.Chain.BlockIndex = Math.Max(_game.Chain.BlockIndex, Data.SeasonInfo.Value.NextStartBlockIndex);
            var others = new Wanted { Season = season, AvatarAddress = GameWorld.Avatar(2), Bounty = GameWorld.Gold * 30 };
            _game.Chain.World = _game.Chain.World.Run(others, GameWorld.Player(2), _game.Chain.BlockIndex);
            _game.Evaluate(action: others, signer: GameWorld.Player(2));
            Assert.Equal(season, Data.Season.Value?.Info.Season);
        }

        // One block before the end the boss is still there, and at the end block he has left. The
        // fight has to be over before the lobby is entered, or the news would be held back again.
        _game.Chain.BlockIndex = Data.SeasonInfo.Value.EndBlockIndex - (isThere ? 1 : 0);
        BattleRenderer.Instance.IsOnBattle.Value = false;
        Lobby.Enter(showScreen: true);
        _game.Host.Advance(3);
        var news = Widget.Find<AdventureBossOpenInfoPopup>();
        Assert.Equal((isThere, isThere), (news.IsActive(), news.GoToAdventureBossButton.SceneObject.ActiveInTree));
        news.Close(ignoreCloseAnimation: true);
        // Waits as long as the news needed to come up, to show that closing it settles the matter
        // for both seasons.
        _game.Host.Advance(3);
        Assert.False(news.IsActive());
    }

    /// <summary>The pot is shared among all who climb.</summary>
    [Fact]
    public void Who_looks_at_his_share_sees_it_shrink_as_others_climb()
    {
        Begin(new(GameWorld.Avatar(1), "Otter") { Score = 100, Floor = 1 });
        Widget.Find<UI.AdventureBoss>().Show();
        _game.Host.Advance(1);
        var alone = Data.Season.Value!.Explorations.TotalPoint;
        var board = _game.Chain.World.GetExploreBoard(1);
        board.TotalPoint += 300;
        _game.Chain.World = _game.Chain.World.SetExploreBoard(1, board);
        // The board was changed first, because the client reads it again when it hears of another
        // player's climb. If it kept its old copy, the total would still be `alone`.
        _game.Evaluate(action: new ExploreAdventureBoss { Season = 1, AvatarAddress = GameWorld.Avatar(2) }, signer: GameWorld.Player(2));
        Assert.Equal(alone + 300, Data.Season.Value!.Explorations.TotalPoint);
    }

    [Fact]
    public void Potions_are_not_counted_where_none_were_needed()
    {
        var result = Widget.Find<AdventureBossResultPopup>();
        result.Show(score: 0, Nowhere);
        Assert.False(result.ApPotionUsed.SceneObject.ActiveInTree);
    }

    /// <summary>
    /// A climb without any score has its page too, and there as well exactly one stand must hold
    /// the hero's figure.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void The_hero_is_seen_on_the_page_of_his_climb_however_it_went(int score)
    {
        var result = Widget.Find<AdventureBossResultPopup>();
        result.Show(score, Nowhere);
        Assert.Single(result.SceneObject.GetAllInChildren<HeroStand>(), stand => stand.Look is not null);
    }

    /// <summary>
    /// A climb with an empty list, nothing in reach and an explorer at the default address, so the
    /// results can be shown without a season or a fight.
    /// </summary>
    private static UI.AdventureBossClimb Nowhere => new([], new Explorer(default, "Otter"), InReach: 0);

    /// <summary>Begins a season with the player's own bounty, in which the hero has come so far.</summary>
    private void Begin(Explorer? explorer)
    {
        // Only the first call in a test pays for a season, so a later one can move the hero
        // without a second bounty. That payment leaves one `EnqueueAction` call and costs 60,
        // which tests that count calls or gold have to allow for.
        if (_game.Chain.World.GetLatestAdventureBossSeason().Season == 0)
        {
            ActionManager.Instance.Wanted(1, GameWorld.Gold * 60);
            Assert.Null(_game.Run());
            Widget.Find<AdventureBossOpenInfoPopup>().Close(ignoreCloseAnimation: true);
        }

        // With null no explorer is written, and the player is one who has paid but never climbed.
        // The reading at the end must follow this, or `Data` would still hold the hero as he was
        // before.
        if (explorer is not null)
        {
            _game.Chain.World = _game.Chain.World.SetExplorer(1, explorer);
        }

        Wait(Data.RefreshAllByCurrentState());
    }

    /// <summary>
    /// Takes the first argument of the latest call. The type must match exactly, a derived action
    /// would not do, and the helper fails as well when nothing has been sent.
    /// </summary>
    private T Sent<T>()
        where T : ActionBase => Assert.IsType<T>(_game.Agent.Calls("EnqueueAction")[^1][0]);

    /// <summary>
    /// Lets a second pass and then settles, so that windows opened or closed by the press are in
    /// their final state. Whoever wants to see what happens in between has to press the button
    /// directly.
    /// </summary>
    private void Press(Component part)
    {
        _game.Host.Press(part.SceneObject);
        _game.Host.Advance(1);
        _game.Host.Settle();
    }

    /// <summary>
    /// Keeps the host going until the task has ended. A task that failed counts as completed too
    /// and its exception is not thrown here, so it shows only in the asserts that follow.
    /// </summary>
    private void Wait(Task task) => _game.Host.Until(() => task.IsCompleted, realTime: true);
}
