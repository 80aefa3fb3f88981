namespace Velmora.Client.Tests;

using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Module;
using Velmora.StartUp;
using Velmora.Tests;
using Velmora.Tests.Battle;
using Velmora.UI;

public class QelTests
{
    [Fact]
    public void A_look_of_the_collection_is_worn_until_it_is_taken_off()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var wardrobe = Widget.Find<AvatarInfoPopup>();
        wardrobe.Show();
        game.Host.Advance(1);
        var born = wardrobe.Information.Stand.Look!;

        ApiClients.Instance.SetQelUrl();
        var places = ApiClients.Instance.QelURL;
        game.Host.Recorded.Web.Answer(places.QelAvatars!, $$"""{"avatars": {"{{hero.Address}}": 7, "{{GameWorld.Avatar(2)}}": 7} }""");
        game.Host.Recorded.Web.Answer($"{places.QelMetadata}7.json", """{"traits":[1,1,2,3,1,22,1,1]}""");
        game.Host.Recorded.Web.Answer($"{places.QelMileageAPI}{hero.AgentAddress}", "{}");
        var loading = Qel.LoadAsync(hero.AgentAddress);
        game.Host.Until(() => loading.IsCompletedSuccessfully, realTime: true);
        wardrobe.Show();
        game.Host.Advance(1);
        Assert.Equal(
            born with { IsQel = true, Hair = 4, Ears = 3, Eyes = 2, Tail = 3, OnFace = 1, BeforeEyes = 1, OnHead = 1 },
            wardrobe.Information.Stand.Look);

        Choose(popup => popup.AvatarButton);
        Assert.Equal(born, wardrobe.Information.Stand.Look);
        Choose(popup => popup.QelButton);
        Assert.True(wardrobe.Information.Stand.Look!.IsQel);
        var costume = ItemFactory.CreateCostume(ShippedTables.All.CostumeItemSheet.Values.MaxBy(row => row.Grade)!, default);
        Assert.Equal(costume.Grade, CharacterAppearance.LookOf(hero, [], [costume]).Glory);
        // In the ring too.
        Assert.Equal(
            [true, false],
            new[] { 2, 3 }.Select(rival => CharacterAppearance.LookOf(ShippedFights.Duellist(1), GameWorld.Avatar(rival)).IsQel));

        void Choose(Func<ProfileSelectPopup, PushButton> look)
        {
            game.Host.Press(wardrobe.QelSlotButton.SceneObject);
            game.Host.Advance(1);
            game.Host.Press(look(Widget.Find<ProfileSelectPopup>()).SceneObject);
            game.Host.Advance(1);
        }
    }

    /// <summary>A partner whose answer nobody can read keeps no hero from being shown.</summary>
    [Theory]
    [InlineData("""{"traits":[1,1,2,3,1,22,1,1]}""", true)]
    [InlineData("<html>", false)]
    public void A_stranger_is_shown_when_his_look_is_known(string parts, bool isWorn)
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Chain.World = game.Chain.World.WithAvatar(2);
        ApiClients.Instance.SetQelUrl();
        var places = ApiClients.Instance.QelURL;
        var popup = Widget.Find<FriendInfoPopup>();
        List<bool> shown = [];
        game.Host.Recorded.Web.Answer(places.QelAvatars!, $$"""{"avatars": {"{{GameWorld.Avatar(2)}}": 8} }""");
        game.Host.Recorded.Web.Answer($"{places.QelMetadata}8.json", _ =>
        {
            shown.Add(popup.IsActive());
            return WebAnswer.Success(parts);
        });
        Wait(Qel.LoadAsync(game.Player));
        Wait(popup.ShowAsync(game.Chain.World.GetAvatarState(GameWorld.Avatar(2))!, BattleType.Adventure));
        Assert.Equal([false], shown);
        Assert.Equal((true, isWorn), (popup.IsActive(), popup.Stand.Look!.IsQel));

        void Wait(Task task) => game.Host.Until(() => task.IsCompletedSuccessfully, realTime: true);
    }
}
