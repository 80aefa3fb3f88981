namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;

public class CollectionTests
{
    /// <summary>
    /// Heaps go at a press; of equipment the player hands over one piece after another. Either makes the hero stronger for good.
    /// </summary>
    [Theory]
    [InlineData(ItemType.Material)]
    [InlineData(ItemType.Equipment)]
    public void A_row_is_finished(ItemType type)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var tables = TableSheets.Instance;
        var row = tables.CollectionSheet.OrderedList!.First(row => tables.ItemSheet[row.Materials[0].ItemId].ItemType == type);
        Assert.False(Collection.HasNotification);
        Give(game, row, 0);
        Assert.True(Collection.HasNotification);

        var album = Widget.Find<Collection>();
        var popup = Widget.Find<CollectionRegistrationPopup>();
        album.Show(ignoreShowAnimation: true);
        album.ItemTypes.Choose(type);
        game.Host.Advance(1);
        var first = album.CollectionScroll.Cells.OfType<CollectionCell>().Single(cell => cell.Index == 0);
        game.Host.Press(first.ActiveButton.SceneObject);
        game.Host.Advance(0.5);
        for (var i = 0; i < (type == ItemType.Equipment ? row.Materials.Count : 1); i++)
        {
            game.Host.Press(popup.RegistrationButton.SceneObject);
        }

        game.Host.Advance(2);
        Assert.Equal((false, true), (popup.IsActive(), first.LoadingButton.Indicator.ActiveInTree));
        BattleRenderer.Instance.IsOnBattle.Value = true; // nobody sees the album in a fight
        Assert.Null(game.Run());
        Assert.Equal([row.Id], States.Instance.CollectionState!.Ids);
        LoadingHelper.ActivateCollection.Value = row.Id; // the album can be drawn before the sent action is settled
        album.OnActionRender();
        Assert.False(album.ItemTypeBadges[type].SceneObject.ActiveSelf);
        LoadingHelper.ActivateCollection.Value = 0;
        Assert.False(Widget.Find<CollectionResultScreen>().IsActive());
        Lobby.Enter();
        game.Host.Advance(1);
        Assert.True(Widget.Find<CollectionResultScreen>().IsActive());
        Assert.Equal(("1", false), (album.CollectionEffect.ActiveCount.Text, Collection.HasNotification));
        Assert.Equal(
            Assets.Load<Sprite>(StatLines.IconOf(row.StatModifiers[0].StatType)), album.CollectionEffect.StatViews[0].Icon!.Sprite);
    }

    [Fact]
    public void The_choice_for_the_album_follows_the_bag()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var row = TableSheets.Instance.CollectionSheet.OrderedList!.First(
            row => row.Materials.Count > 1 && TableSheets.Instance.ItemSheet[row.Materials[0].ItemId].ItemType == ItemType.Equipment);
        Give(game, row, 0);
        var popup = Widget.Find<CollectionRegistrationPopup>();
        popup.ShowForNonFungibleMaterial(CollectionModel.GenerateModels().Single(model => model.Row == row), _ => { });
        game.Host.Advance(1);
        var given = Assert.Single(Offers()).ItemBase;
        game.Host.Press(popup.RegistrationButton.SceneObject);
        popup.CollectionItemViews[0].Cell.Press();
        Assert.Equal(given, Assert.Single(Offers(), offer => offer.Selected.Value).ItemBase);

        Give(game, row, 0);
        game.Host.Settle();
        Assert.Equal(2, Offers().Length);
        Assert.Equal(given, Assert.Single(Offers(), offer => offer.Selected.Value).ItemBase);

        // The weakest comes first, worn or not.
        States.Instance.CurrentItemSlotStates[BattleType.Adventure].Equipments.Add(((Equipment)given!).ItemId);
        popup.ShowForNonFungibleMaterial(CollectionModel.GenerateModels().Single(model => model.Row == row), _ => { });
        Assert.Equal(given, Assert.Single(Offers(), offer => offer.Selected.Value).ItemBase);

        game.Chain.World = game.Chain.World.SetAvatarState(GameWorld.Avatar(1), TestGame.Hero());
        game.Reread();
        game.Host.Settle();
        Assert.Equal((0, false), (Offers().Length, popup.RegistrationButton.Interactable));

        InventoryItem[] Offers() => [.. popup.CollectionInventory.ItemsSource.SelectMany(line => line)];
    }

    /// <summary>The sheet of the chosen piece leaves the button to the player, and a press beside closes all.</summary>
    [Fact]
    public void A_piece_is_handed_over_while_its_sheet_is_open()
    {
        using var game = new TestGame(options => options.Size = (1024, 768));
        game.ChooseHero(clearedStage: 50);
        var row = TableSheets.Instance.CollectionSheet.OrderedList!.First(
            row => row.Materials.Count > 1 && TableSheets.Instance.ItemSheet[row.Materials[0].ItemId].ItemType == ItemType.Equipment);
        Give(game, row, 0);
        var popup = Widget.Find<CollectionRegistrationPopup>();
        popup.ShowForNonFungibleMaterial(CollectionModel.GenerateModels().Single(model => model.Row == row), _ => { });
        game.Host.Advance(1);
        popup.CollectionInventory.Context.OnClick.OnNext(popup.CollectionInventory.ItemsSource[0][0]);
        game.Host.Advance(1);
        Assert.True(Widget.Find<EquipmentTooltip>().IsActive());
        game.Host.Press(popup.RegistrationButton.SceneObject);
        game.Host.Advance(1);
        game.Host.Press(new System.Numerics.Vector2(5, 400));
        game.Host.Advance(1);
        Assert.False(popup.IsActive());
    }

    /// <summary>The door in the village and the one in the workshop open at the same stage.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void The_album_opens_with_its_stage(int clearedStage, bool isOpen)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        Widget.Find<Craft>().Show();
        game.Host.Advance(1);
        game.Host.Press(Widget.Find<Craft>().CollectionButton.SceneObject);
        Assert.Equal((isOpen, !isOpen), (Widget.Find<Collection>().IsActive(), Widget.Find<Craft>().IsActive()));
    }

    /// <summary>A level too high does not count, one too low is a beginning.</summary>
    [Theory]
    [InlineData(5, true, 5, true, true)]
    [InlineData(7, true, 0, false, false)]
    [InlineData(3, true, 3, true, false)]
    [InlineData(5, false, 0, false, false)]
    public void Equipment_must_be_as_it_is_asked_for(int level, bool hasSkill, int amount, bool hasItem, bool isEnough)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var item = (Equipment)ItemFactory.CreateItemUsable(
            TableSheets.Instance.EquipmentItemSheet.OrderedList![0], Guid.NewGuid(), 0, level);
        if (hasSkill)
        {
            item.Skills.Add(Model.Skill.SkillFactory.Get(
                TableSheets.Instance.SkillSheet.Values.First(row => row.SkillType == Model.Skill.SkillType.Attack),
                1, 1, 0, StatType.NONE));
        }

        CollectionMaterial material = new(new() { ItemId = item.Id, Count = 1, Level = 5, SkillContains = true }, 1, ItemType.Equipment);
        material.SetCondition([new(item)]);
        Assert.Equal(
            (amount, hasItem, isEnough, isEnough), (material.CurrentAmount, material.HasItem, material.IsEnoughAmount, material.Enough));
    }

    [Theory]
    [InlineData(false, false, "Workshop, Market")]
    [InlineData(false, true, "Enhance, Market")]
    [InlineData(true, false, "Workshop, Market")]
    public void A_piece_is_looked_for_where_there_are_such(bool hasSkill, bool isBegun, string places)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 50);
        var album = Widget.Find<Collection>();
        album.CollectionMaterialInfo.Show(
            album, new(new() { ItemId = 10110000, Count = 1, SkillContains = hasSkill }, 1, ItemType.Equipment), isBegun);
        var shown = album.CollectionMaterialInfo.AcquisitionPlaceButtons.Where(button => button.SceneObject.ActiveSelf);
        Assert.Equal(places, string.Join(", ", shown.Select(button => button.Text)));
    }

    /// <summary>What can be finished is first whatever the player asks for; equal rows stand with the newer one above.</summary>
    [Fact]
    public void Rows_stand_in_the_order_that_the_player_asks_for()
    {
        using var game = new TestGame();
        game.ChooseHero();
        Give(game, TableSheets.Instance.CollectionSheet[2], 0);
        var rows = CollectionModel.GenerateModels().Where(row => row.Row.Id <= 9).ToArray();
        foreach (var type in Enum.GetValues<Collection.SortType>())
        {
            var down = rows.Order(new CollectionOrder(type, isDescending: true)).ToArray();
            var up = rows.Order(new CollectionOrder(type, isDescending: false)).ToArray();
            Assert.Equal((2, 2), (down[0].Row.Id, up[0].Row.Id));
        }

        Assert.Equal(rows.Skip(2).Select(row => row.Row.Id), rows.Order(new CollectionOrder(Collection.SortType.Id, isDescending: false))
            .Skip(1)
            .Select(row => row.Row.Id)
            .Where(id => id > 2));
        Assert.Equal(0, rows.Count(CollectionFilter.Search("(")));
        Assert.Equal(rows.Length, rows.Count(CollectionFilter.Search(" ")));
    }

    private static void Give(TestGame game, CollectionSheet.Row row, int level)
    {
        var tables = TableSheets.Instance;
        foreach (var material in row.Materials)
        {
            ItemBase item = tables.ItemSheet[material.ItemId] is MaterialItemSheet.Row heap
                ? ItemFactory.CreateMaterial(heap)
                : ItemFactory.CreateItemUsable(tables.ItemSheet[material.ItemId], Guid.NewGuid(), level, material.Level);
            game.Chain.World = game.Chain.World.WithItem(1, item, item is Material ? material.Count : 1);
        }

        game.Reread();
    }
}
