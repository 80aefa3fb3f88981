/*
 * Follows letters from the hero's mailbox to the screen that shows what they brought: their tab
 * and text, their place in the list, whether they count as new, and what is taken out of them.
 * Post chooses a hero and fills his mailbox, and Deliver adds one more letter to the current hero,
 * so a game and a hero must come first. Tests through the window then show the popup, let the host
 * advance, press a cell or button and advance again before they look. Tests of a single letter go
 * straight to MailKind.Of and its Tab, Take and Open. Whether a letter is new is kept in the local
 * layer by letter id, apart from the hero that the chain tells of.
 */
namespace Velmora.Client.Tests;

using Tagvex.Types;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.Tools.Samples;
using Velmora.UI;
using Velmora.UI.Model;
using static Velmora.UI.MailPopup.MailTabState;

public class MailTests
{
    /// <summary>
    /// Serves wherever the identity does not matter, also for orders and products. Letters that
    /// share a mailbox with others get an id of their own, because marks for new letters are looked
    /// up by id.
    /// </summary>
    private static readonly Guid Id = new("00000000-0000-0000-0000-000000000007");

    /// <summary>Every kind of letter that the chain writes has its place, and some bring things.</summary>
    [Fact]
    public void Every_kind_of_letter_has_its_tab()
    {
        using var game = new TestGame();
        // The hero is chosen before the letters are built, since Sword needs the loaded tables.
        game.ChooseHero();
        Dictionary<Mail, (MailPopup.MailTabState Tab, bool Brings)> kinds = new()
        {
            [new GrindingMail(1, Id, 0, 3, Currencies.Crystal * 5, 0)] = (Workshop, false),
            [new MaterialCraftMail(1, Id, 0, 3, 303304)] = (Workshop, false),
            [new CustomCraftMail(1, Id, 0, Sword())] = (Workshop, true),
            [new OrderBuyerMail(1, Id, 0, Id)] = (Market, true),
            [new OrderSellerMail(1, Id, 0, Id)] = (Market, true),
            [new OrderExpirationMail(1, Id, 0, Id)] = (Market, true),
            [new CancelOrderMail(1, Id, 0, Id)] = (Market, true),
            [new ProductSellerMail(1, Id, 0, Id, null)] = (Market, false),
            [new ClaimItemsMail(1, Id, 0, [], [], null)] = (Market, true),
            [new PatrolRewardMail(1, Id, 0, [], [])] = (Market, false),
            [new AdventureBossRaffleWinnerMail(1, Id, 0, 1, Currencies.Crystal * 5)] = (MailPopup.MailTabState.System, false),
            [new RaidRewardMail(1, Id, 0, "Crystal", 5, 2)] = (MailPopup.MailTabState.System, false),
            [new WorldBossRewardMail(1, Id, 0, [], [])] = (MailPopup.MailTabState.System, false),
        };
        // Keys and Values of a dictionary run in the same order, so the pairs line up. A Take of
        // null means that the letter has nothing to fetch, as with the patrol, whose finds are in
        // the bag already.
        Assert.Equal(kinds.Values, kinds.Keys.Select(mail => (MailKind.Of(mail).Tab, MailKind.Of(mail).Take is not null)));
    }

    /// <summary>A letter without words would be an empty sheet.</summary>
    [Fact]
    public async Task Every_kind_of_letter_says_something()
    {
        using var game = new TestGame();
        game.ChooseHero();
        // The kinds are found by reflection, so a newly added Mail class is tested without being
        // listed here.
        foreach (var kind in typeof(Mail).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Mail)) && !type.IsAbstract))
        {
            Assert.NotEmpty(await ((Mail)ModelFactory.Create(kind)!).ToInfo());
        }
    }

    [Fact]
    public async Task A_letter_names_the_level_of_an_enhanced_piece()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var sword = Sword();
        sword.Level = 10;
        ItemEnhanceMail letter = new(new ItemEnhancement13.ResultModel { ItemUsable = sword }, 1, Id, 0);
        // The level stands once, in front of the name, and the name carries no colour.
        Assert.StartsWith($"+10 {sword.GetLocalizedNonColoredName()} ", await letter.ToInfo());
    }

    /// <summary>The purse has grown when the patrol was called, and does not grow again.</summary>
    [Fact]
    public async Task A_letter_of_the_patrol_shows_what_is_in_the_bag_already()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var isRead = false;
        // Open is handed a callback that marks the letter as read; the test only notes that it was
        // called.
        await MailKind.Of(new PatrolRewardMail(1, Id, 0, [Currencies.Crystal * 5], [(303304, 2)])).Open(() => isRead = true);
        game.Host.Advance(1);
        var screen = Widget.Find<MailRewardScreen>();
        Assert.Equal((true, true, "Already in your bag"), (isRead, screen.IsActive(), screen.TitleTextObj.Text));
    }

    [Fact]
    public async Task A_parcel_counts_its_materials_and_shows_one_piece_of_all_else()
    {
        using var game = new TestGame();
        game.ChooseHero();
        await MailKind.Of(new ClaimItemsMail(1, Id, 0, [], [(10110000, 3), (303304, 3)], null)).Open(() => { });
        game.Host.Advance(1);
        // Three pieces of equipment 10110000 show an empty count, three of material 303304 show
        // "3". Hidden views are skipped, and the counts are sorted because their place on the
        // screen is not the point.
        Assert.Equal(
            ["", "3"],
            Widget.Find<MailRewardScreen>().SceneObject.GetAllInChildren<MailRewardItemView>()
                .Where(view => view.SceneObject.ActiveSelf).Select(view => view.BaseItemView.Count.Text).Order());
    }

    [Theory]
    [InlineData("friend", "Already in your bag")]
    [InlineData(null, "All yours")]
    public async Task What_friends_bring_is_in_the_purse_before_its_letter_is_opened(string? memo, string title)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        // The receiving address is the hero's own agent, so the money is his. Only the memo
        // differs between the cases: with one the money is in the bag already, with null the title
        // is "All yours".
        await MailKind.Of(new UnloadFromMyGaragesRecipientMail(1, Id, 0, [(hero.AgentAddress, Currencies.Crystal * 200)], [], memo))
            .Open(() => { });
        Assert.Equal(title, Widget.Find<MailRewardScreen>().TitleTextObj.Text);
    }

    [Theory]
    [InlineData(0, "From the mill: 1,302.4 crystals")]
    [InlineData(2, "From the mill: 1,302.4 crystals, materials: 2")]
    public async Task The_mill_names_what_it_sends(int materials, string text)
    {
        using var game = new TestGame();
        // A currency amount is multiplied by whole numbers only, so 1,302.4 is made as 13,024
        // divided by 10. When no materials come, the text does not mention them.
        Assert.Equal(text, await new GrindingMail(1, Id, 0, 3, (Currencies.Crystal * 13024).DivRem(10).Quotient, materials).ToInfo());
    }

    [Fact]
    public void New_letters_lie_on_top_and_those_on_their_way_are_not_there_yet()
    {
        using var game = new TestGame();
        // Each triple is the block the letter was written in, whether it is new, and the block
        // from which it is there.
        var popup = Post(game, (3, false, 0), (1, true, 40), (2, true, 0), (4, true, 50));
        // At block 0 the letters ready at 40 and 50 are hidden. At 50 both appear, as a letter is
        // there from its ready block on. New ones come before read ones, and among them the latest
        // ready comes first: 4 (50), 1 (40), 2 (0), then 3, which was read. All are parcels, which
        // belong to Market, so Workshop stays empty.
        Assert.Equal([2, 3], popup.GetAvailableMailList(0, All).Select(mail => mail.BlockIndex));
        Assert.Equal([4, 1, 2, 3], popup.GetAvailableMailList(50, All).Select(mail => mail.BlockIndex));
        Assert.Empty(popup.GetAvailableMailList(50, Workshop));
    }

    [Fact]
    public void A_letter_that_arrives_while_the_list_is_open_is_listed_and_moves_nothing()
    {
        using var game = new TestGame();
        // One letter is due at block 50 and twenty at block 60, enough for the list to scroll.
        var popup = Post(game, [(1, true, 50), .. Enumerable.Range(2, 20).Select(block => ((long)block, false, 60L))]);
        popup.Show();
        game.Host.Advance(1);
        // The popup opens with 21 letters in the mailbox but none due, so it shows the picture for
        // an empty list.
        Assert.True(popup.EmptyImage.ActiveSelf);
        Arrive(50);
        Assert.Equal((false, 1), (popup.EmptyImage.ActiveSelf, popup.Scroll.ItemsSource.Count));
        Arrive(60);
        popup.Scroll.JumpTo(10, 0);
        Deliver(new ClaimItemsMail(30, Guid.NewGuid(), 70, [], [(400000, 1)], null));
        game.Host.Settle();
        // The position is set once more after the delivery, so that the last check is about the
        // arrival at block 70 alone.
        popup.Scroll.JumpTo(10, 0);
        Arrive(70);
        // 1 + 20 + 1 letters are listed, and the list still stands at 10.
        Assert.Equal((22, 10), (popup.Scroll.ItemsSource.Count, popup.Scroll.CurrentPosition));

        void Arrive(long block)
        {
            // The index is raised before the block is announced, so that whoever listens already
            // reads the new tip.
            game.Chain.BlockIndex = block;
            game.Blocks.OnNext(block);
            game.Host.Settle();
        }
    }

    [Fact]
    public void A_press_on_a_letter_tells_all_that_it_has_brought()
    {
        using var game = new TestGame();
        var popup = Post(game);
        // The same item comes four times with different counts, so that the text shows which
        // entries were cut.
        Deliver(new PatrolRewardMail(1, Id, 0, [], [(600201, 1), (600201, 2), (600201, 3), (600201, 4)]));
        popup.Show();
        game.Host.Advance(1);
        var letter = popup.Scroll.Cells.OfType<MailCell>().First();
        // The cell stops after the third entry; the tooltip goes on with the fourth.
        Assert.EndsWith("× 3 ...", letter.Content.Text, StringComparison.Ordinal);
        game.Host.Press(letter.Envelope.SceneObject);
        Assert.EndsWith("× 3, Golden Dust × 4", Widget.Find<SimpleTooltip>().TooltipText.Title.Text, StringComparison.Ordinal);
        // Looking at the tooltip does not make the letter read.
        Assert.True(letter.IsNew);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.False(letter.IsNew); // nothing is left to take
    }

    [Fact]
    public void A_letter_that_was_read_stays_read_when_the_hero_is_read_again()
    {
        using var game = new TestGame();
        var popup = Post(game, (1, true, 0), (2, true, 0));
        popup.Show();
        game.Host.Advance(1);
        game.Host.Press(popup.Scroll.Cells.OfType<MailCell>().First().Button.SceneObject);
        game.Host.Advance(1);
        // Both letters are new and ready at 0, so the later one, from block 2, lies on top and is
        // the one pressed.
        Assert.Equal([1], NewLetters());

        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        // With the reward screen out of the way, the Return key takes what is left, here the
        // letter from block 1.
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.Empty(NewLetters());
        Assert.True(Widget.Find<MailRewardScreen>().IsActive());
        // With nothing new left, the button for taking everything has gone, and so has the sign of
        // waiting.
        Assert.False(popup.ReceiveAllContainer.ActiveSelf || popup.Loading.ActiveSelf);

        // The local layer is applied before counting, as for a hero who was just read. A mark left
        // behind for a read letter would make it new again here.
        static long[] NewLetters() => [.. LocalLayer.Instance.Modify(States.Instance.CurrentAvatarState!).MailBox
            .Where(mail => mail.New)
            .Select(mail => mail.BlockIndex)];
    }

    [Fact]
    public void A_letter_that_nobody_has_read_is_new_after_a_restart_and_so_is_one_that_came_meanwhile()
    {
        using var game = new TestGame();
        Post(game, (1, true, 50), (2, true, 0), (3, false, 0));
        var hero = States.Instance.CurrentAvatarState!;
        LocalLayerModifier.RemoveNewMail(hero.Address, hero.MailBox.Single(mail => mail.BlockIndex == 2).Id);
        // The layer is applied before letter 4 is added, so that this one is unknown to it and
        // stands for a letter that came while the game was closed.
        LocalLayer.Instance.Modify(hero);
        hero.MailBox.Add(new ClaimItemsMail(4, Guid.NewGuid(), 0, [], [], null));
        // Two rounds stand for two restarts: the first must not use up what tells new letters from
        // read ones.
        foreach (var _ in new[] { 1, 2 })
        {
            foreach (var mail in hero.MailBox)
            {
                mail.New = false; // as the chain tells them
            }

            // A new LocalLayer has nothing in memory, so it can only know what was stored. Letter
            // 2 had its mark removed and 3 never had one; 1 is still unread and 4 was never seen.
            new LocalLayer().InitializeCurrentAvatarState(hero);
            Assert.Equal([4, 1], hero.MailBox.Where(mail => mail.New).Select(mail => mail.BlockIndex));
        }
    }

    [Fact]
    public void Of_a_hero_who_is_played_here_for_the_first_time_only_letters_on_their_way_are_new()
    {
        using var game = new TestGame();
        game.Chain.BlockIndex = 50;
        var hero = TestGame.Hero();
        // The three lie before, at and after the tip of 50. The one ready exactly at the tip
        // counts as arrived, and therefore as old.
        foreach (var ready in new[] { 40, 50, 60 })
        {
            hero.MailBox.Add(new ClaimItemsMail(30, Guid.NewGuid(), ready, [], [], null));
        }

        // This hero is not the chosen one, so nothing about his letters has been stored before.
        new LocalLayer().InitializeCurrentAvatarState(hero);
        Assert.Equal([60], hero.MailBox.Where(mail => mail.New).Select(mail => mail.RequiredBlockIndex));
    }

    [Fact]
    public void A_letter_that_was_laid_aside_can_be_opened_again()
    {
        using var game = new TestGame();
        var popup = Post(game);
        Deliver(new MonsterCollectionMail(new MonsterCollectionResult(Id, GameWorld.Avatar(1), []), 1, Id, 0));
        popup.Show();
        game.Host.Advance(1);
        var seal = popup.Scroll.Cells.OfType<MailCell>().First().Button;
        // The second round uses the same button: closing the window with Escape must leave the
        // letter in the list and ready to be pressed.
        foreach (var _ in new[] { 1, 2 })
        {
            game.Host.Press(seal.SceneObject);
            game.Host.Advance(1);
            Assert.True(Widget.Find<MonsterCollectionRewardsPopup>().IsActive());
            game.Host.Key(Key.Escape);
            game.Host.Advance(1);
            Assert.False(Widget.Find<MonsterCollectionRewardsPopup>().IsActive());
        }
    }

    /// <summary>Something else that he has sent arrives while he looks at what a letter has brought.</summary>
    [Fact]
    public void A_letter_counts_as_read_also_when_the_hero_was_renewed_meanwhile()
    {
        using var game = new TestGame();
        var popup = Post(game);
        Deliver(new ProductBuyerMail(
            1, Id, 0, Id,
            new FavProduct { Type = ProductType.FungibleAssetValue, Price = GameWorld.Gold * 3, Asset = Currencies.Crystal * 5 }));
        // The hero is written to the chain with his letter; otherwise reading him again would
        // bring back an empty mailbox.
        game.Chain.World = game.Chain.World.SetAvatarState(GameWorld.Avatar(1), States.Instance.CurrentAvatarState!);
        popup.Show();
        game.Host.Advance(1);
        game.Host.Press(popup.Scroll.Cells.OfType<MailCell>().First().Button.SceneObject);
        game.Host.Advance(1);
        // The hero is replaced while the rewards are on screen. The letter in his mailbox is still
        // new, and Return has to mark this one, not the object the screen was opened with.
        game.Reread();
        Assert.True(Assert.Single(States.Instance.CurrentAvatarState!.MailBox).New);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.False(Assert.Single(States.Instance.CurrentAvatarState!.MailBox).New);
    }

    /// <summary>What a letter brings may come in the middle of a fight.</summary>
    [Fact]
    public void Whoever_turns_away_from_his_letters_is_not_followed_by_them()
    {
        using var game = new TestGame();
        var popup = Post(game);
        Deliver(new OrderBuyerMail(1, Id, 0, Id));
        popup.Show();
        game.Host.Advance(1);
        // The unfinished task holds back the node's answer, so that the popup can be closed
        // between the press and the reply.
        TaskCompletionSource<IValue> answer = new();
        game.Agent.Answer("GetStateAsync", _ => answer.Task);
        game.Host.Press(popup.ReceiveAllButton.SceneObject);
        popup.Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        // The answer comes only after the popup has closed. From then on no rewards may appear,
        // and the letter stays new so that it can be opened later.
        answer.SetResult(Null.Value);
        game.Host.Settle();
        // The screen may not exist at all, so it is looked up with TryFind.
        Assert.False(Widget.TryFind<MailRewardScreen>(out var rewards) && rewards.IsActive());
        Assert.True(Assert.Single(States.Instance.CurrentAvatarState!.MailBox).New);
    }

    /// <summary>The thing was sold or used since, and the letter is all that is left of it.</summary>
    [Fact]
    public async Task A_letter_about_something_that_is_gone_can_be_read()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var isRead = false;
        // The sword is never put into the inventory, so the letter speaks of something the hero
        // does not have. Opening it must still call back, or it would stay new for good.
        await MailKind.Of(new ProductBuyerMail(1, Id, 0, Id, new ItemProduct { TradableItem = (ITradableItem)Sword(), ItemCount = 1 }))
            .Open(() => isRead = true);
        Assert.True(isRead);
    }

    /// <summary>What the smith has in the fire, or has used up, is not handed out.</summary>
    [Theory]
    [InlineData(0L, 1)]
    [InlineData(50L, 0)]
    [InlineData(null, 0)]
    public async Task Only_what_is_at_hand_is_taken_out_of_letters(long? readyAt, int things)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var sword = Sword();
        // Null leaves the sword out of the inventory, as if it were used up. With 0 it is ready at
        // once, and with 50 it is there but locked, since the chain has not come that far.
        if (readyAt is { } block)
        {
            sword.RequiredBlockIndex = block;
            hero.Inventory.AddItem(sword);
        }

        foreach (var mail in new Mail[]
        {
            new CustomCraftMail(1, Id, 0, sword),
            new ProductBuyerMail(1, Id, 0, Id, new ItemProduct { TradableItem = (ITradableItem)sword, ItemCount = 1 }),
        })
        {
            Assert.Equal(things, (await MailKind.Of(mail).Take!()).Count());
        }
    }

    /// <summary>Both letters tell of it. A parcel brings something that was not there yet, and what the patrol has found is shown, too.</summary>
    [Theory]
    [InlineData(false, "Already in your bag", "")]
    [InlineData(true, "All yours", "", "2", "4")]
    public void A_sword_that_was_bought_and_enhanced_is_shown_once(bool hasParcel, string title, params string[] counts)
    {
        using var game = new TestGame();
        var popup = Post(game);
        var sword = Sword();
        States.Instance.CurrentAvatarState!.Inventory.AddItem(sword);
        // Both letters carry the same sword object that lies in the inventory, so it is recognised
        // as one thing and not counted twice.
        Deliver(new ProductBuyerMail(1, Id, 0, Id, new ItemProduct { TradableItem = (ITradableItem)sword, ItemCount = 1 }));
        Deliver(new CustomCraftMail(2, Guid.NewGuid(), 0, sword));
        if (hasParcel)
        {
            Deliver(new ClaimItemsMail(3, Guid.NewGuid(), 0, [], [(10110000, 2)], null));
            Deliver(new PatrolRewardMail(4, Guid.NewGuid(), 0, [], [(600201, 4)]));
        }

        popup.Show();
        game.Host.Advance(1);
        game.Host.Press(popup.ReceiveAllButton.SceneObject);
        game.Host.Advance(1);
        var screen = Widget.Find<MailRewardScreen>();
        // The patrol's finds are in the bag already, but a single reward that was not there yet is
        // enough to change the title for the whole screen.
        Assert.Equal(title, screen.TitleTextObj.Text);
        Assert.Equal(
            counts,
            screen.SceneObject.GetAllInChildren<MailRewardItemView>()
                .Where(view => view.SceneObject.ActiveSelf).Select(view => view.BaseItemView.Count.Text).Order());
    }

    /// <summary>Costume, materials, equipment that was not paid for and that was, food, money; equal things are one.</summary>
    [Fact]
    public void Rewards_come_in_one_order()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = TableSheets.Instance;
        var hourglass = ItemFactory.CreateMaterial(tables.MaterialItemSheet[400000]);
        MailReward[] rewards =
        [
            new(Currencies.Crystal * 5, 5), new(Sword(), 1, isPurchased: true), new(hourglass, 2), new(Sword(), 1),
            new(ItemFactory.CreateCostume(tables.CostumeItemSheet[40100001], Id), 1), new(hourglass, 3),
            new(ItemFactory.CreateCostume(tables.CostumeItemSheet[40100002], Id), 1),
        ];
        // The two lots of hourglasses are added up, 2 + 3 = 5. The swords share an item id but
        // stay apart, because one was paid for. Money has no item, so its id reads 0.
        Assert.Equal(
            [(40100001, 1, false), (40100002, 1, false), (400000, 5, false), (10110000, 1, false), (10110000, 1, true), (0, 5, false)],
            MailRewardScreen.Order(rewards).Select(reward => (reward.ItemBase?.Id ?? 0, (int)reward.Count, reward.IsPurchased)));
    }

    /// <summary>
    /// Each call makes a new piece with its own id. It reads TableSheets.Instance, so a TestGame
    /// has to exist.
    /// </summary>
    private static Equipment Sword() =>
        (Equipment)ItemFactory.CreateItemUsable(TableSheets.Instance.EquipmentItemSheet[10110000], Guid.NewGuid(), 0);

    /// <summary>
    /// Adds the letter to the mailbox, marks it as new by its id, and announces the mailbox last,
    /// so that whoever listens finds both done. It needs a current hero, which Post or ChooseHero
    /// provides.
    /// </summary>
    private static void Deliver(Mail mail)
    {
        var hero = States.Instance.CurrentAvatarState!;
        hero.MailBox.Add(mail);
        LocalLayerModifier.AddNewMail(hero.Address, mail.Id);
        ReactiveAvatarState.UpdateMailBox(hero.MailBox);
    }

    /// <summary>Parcels that the hero has been sent.</summary>
    private static MailPopup Post(TestGame game, params (long Block, bool IsNew, long Ready)[] letters)
    {
        // Chooses the hero first, so Post has to run before Deliver. The popup it returns is
        // filled but not yet shown.
        var hero = game.ChooseHero();
        foreach (var (block, isNew, ready) in letters)
        {
            ClaimItemsMail mail = new(block, Guid.NewGuid(), ready, [], [(400000, 1)], null);
            hero.MailBox.Add(mail);
            // Letters that are not new get no mark in the local layer and so count as read.
            if (isNew)
            {
                LocalLayerModifier.AddNewMail(hero.Address, mail.Id);
            }
        }

        // The mailbox is announced once, after the last letter, and Settle lets the popup take it
        // in before a test asks for its list.
        ReactiveAvatarState.UpdateMailBox(hero.MailBox);
        var popup = Widget.Find<MailPopup>();
        game.Host.Settle();
        return popup;
    }
}
