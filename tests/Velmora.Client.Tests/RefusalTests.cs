namespace Velmora.Client.Tests;

using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;

/// <summary>Screens say no, and say so in time: what they offer at first, they offer no longer when its reason has gone.</summary>
public sealed class RefusalTests : IDisposable
{
    private static readonly Dictionary<string, Func<TestGame, Offer>> Places = new()
    {
        ["the album counts nothing that lies on the market"] = Album,
        ["the master's hammer sleeps until it is charged"] = Hammer,
        ["a second duel needs a pause"] = Duel,
        ["no mark stays where nothing is left to take"] = Quests,
        ["a battle that no screen takes is over"] = Battle,
    };

    private readonly TestGame _game = new();

    public static TheoryData<string> Names => [.. Places.Keys];

    private static TableSheets Tables => TableSheets.Instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void A_screen_says_no(string rule)
    {
        _game.ChooseHero(clearedStage: 50);
        var offer = Places[rule](_game);
        _game.Host.Advance(1);
        Assert.True(offer.Stands());
        offer.End();
        _game.Host.Advance(1);
        Assert.False(offer.Stands());
    }

    private static Offer Album(TestGame game)
    {
        var row = Tables.CollectionSheet.OrderedList!.First(
            row => row.Materials.TrueForAll(material => Tables.ItemSheet[material.ItemId] is EquipmentItemSheet.Row));
        foreach (var material in row.Materials)
        {
            game.Chain.World = game.Chain.World.WithItem(
                1, ItemFactory.CreateItemUsable(Tables.ItemSheet[material.ItemId], Guid.NewGuid(), 0, material.Level));
        }

        game.Reread();
        return new(() => Collection.HasNotification, () =>
        {
            var bag = game.Chain.World.GetInventoryV2(GameWorld.Avatar(1));
            bag.Items.First(entry => entry.ItemBase.Id == row.Materials[0].ItemId).LockUp(new OrderLock(Guid.NewGuid()));
            game.Chain.World = game.Chain.World.SetInventory(GameWorld.Avatar(1), bag);
            game.Reread();
        });
    }

    private static Offer Hammer(TestGame game)
    {
        var craft = Widget.Find<Craft>();
        var popup = Widget.Find<SuperCraftPopup>();
        Charge(Tables.CrystalHammerPointSheet[1].MaxPoint);
        States.Instance.SetCrystalBalance(Currencies.Crystal * 1_000_000);
        craft.ShowWithEquipmentRecipeId(1);
        return new(
            () =>
            {
                game.Host.Press(craft.EquipmentSubRecipeView.HammerPoints.SuperCraftButton.SceneObject);
                game.Host.Advance(1);
                var canBegin = popup.SuperCraftButton.Conditional().IsSubmittable;
                popup.Close(ignoreCloseAnimation: true);
                return canBegin;
            },
            () => Charge(Tables.CrystalHammerPointSheet[1].MaxPoint - 1));

        void Charge(int points)
        {
            HammerPointState state = new(Addresses.GetHammerPointStateAddress(GameWorld.Avatar(1), 1), 1);
            state.AddHammerPoint(points, Tables.CrystalHammerPointSheet);
            States.Instance.UpdateHammerPointStates(1, state);
        }
    }

    private static Offer Duel(TestGame game)
    {
        var duel = Widget.Find<ArenaBattlePreparation>();
        game.Chain.BlockIndex = 100;
        duel.Show(new(), new() { AvatarAddress = $"{GameWorld.Avatar(1)}", NameWithHash = "Ivy" });
        return new(() => duel.StartButton.SceneObject.ActiveSelf, () =>
        {
            RxProps.LastArenaBattleBlockIndex.Value = 99;
            game.Blocks.OnNext(100);
        });
    }

    private static Offer Quests(TestGame game)
    {
        var hero = States.Instance.CurrentAvatarState!;
        var quest = hero.QuestList.OfType<WorldQuest>().First();
        quest.Update(new() { [quest.Goal] = 1 });
        quest.IsPaidInAction = true;
        LocalLayerModifier.AddReceivableQuest(hero.Address, quest.Id);
        var header = Widget.Find<HeaderMenuStatic>();
        var popup = Widget.Find<QuestPopup>();
        header.Show();
        return new(
            () => header.Toggles.Single(info => info.Type is HeaderMenuStatic.ToggleType.Quest).Notification.SceneObject.ActiveSelf,
            () =>
            {
                popup.Show();
                game.Host.Advance(1);
                game.Host.Press(popup.ReceiveAllButton.SceneObject);
            });
    }

    private static Offer Battle(TestGame game)
    {
        var isSeen = true;
        BattleRenderer.Instance.OnPrepareStage += Take;
        Fight();
        return new(() => ActionRenderHandler.Instance.Battle.Pending, () =>
        {
            isSeen = false;
            Fight();
        });

        void Take(object log)
        {
            if (isSeen)
            {
                BattleRenderer.Instance.Take(log);
            }
        }

        void Fight()
        {
            ActionManager.Instance.EventDungeonBattle(
                1001, 10010001, 10010001, [], [], [], [], buyTicketIfNeeded: false, trackGuideQuest: false);
            Assert.Null(game.Run());
        }
    }

    private sealed record Offer(Func<bool> Stands, System.Action End);
}
