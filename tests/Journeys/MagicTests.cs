/*
 * Leads a new hero through summoning auras, raising a rune and raising a pet, mostly by pressing
 * buttons. The operator first grants all that these cost; then tutorial marks are stored and the
 * game is started again, so that it comes up with both in place. The three parts follow one
 * another on the same hero, and each closes its screens before the next opens.
 */
namespace Velmora.Journeys;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Module;
using Velmora.Network;
using Velmora.State;
using Velmora.UI;

public class MagicTests
{
    private const int Snail = 1001, Stone = 40001;

    /// <summary>By pressing what players press, on a whole network.</summary>
    [Fact]
    public Task Dust_stones_and_souls_are_turned_into_something() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        // The hero is made by hand here, since his address is needed for the grant and for the
        // marks below.
        player.Press<Login>(heroes => heroes.Slots[0].Button);
        player.Type<LoginDetail>(hero => hero.NickName, "Wren");
        player.Press<LoginDetail>(hero => hero.SubmitButton);
        player.Until<LobbyMenu>();
        var tables = TableSheets.Instance;
        var hero = States.Instance.CurrentAvatarState!.Address;
        FungibleAssetValue[] assets =
        [
            RuneHelper.ToCurrency(tables.RuneSheet[Stone]) * 20,
            PetHelper.GetSoulstoneCurrency(tables.PetSheet[Snail].SoulStoneTicker) * 20, Currencies.Crystal * 10_000,
        ];
        // Assets travel as wrapped currencies. The raw value is carried over, so the amount isn't
        // scaled a second time.
        net.Node.Send(net.Keys[Role.Operator], new GrantItems(
            [(hero, [Currencies.GetItemCurrency((int)CostType.GoldDust, false) * 20_000, .. assets.Select(
                asset => FungibleAssetValue.FromRawValue(Currencies.GetWrappedCurrency(asset.Currency), asset.RawValue))])]));
        // Waiting for the dust is enough, as the other assets come with the same action.
        player.Until(() => net.Chain.GetNextWorldState()!.GetInventoryV2(hero).Items.Any(entry => entry.ItemBase.Id == (int)CostType.GoldDust));
        // The marks are stored under this hero's address, so they can be written only once he
        // exists, and they must be there before the restart.
        HeroMemory.Keep(DialogPopup.GetPlayerPrefsKey(hero, 1), 1, hero);
        HeroMemory.Keep("Tutorial_Check_Rune", 1, hero);
        HeroMemory.Keep(TutorialController.CheckPointKey, -1, hero); // he knows his way
        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        // This time the intro leads straight to the lobby, without the choice of heroes.
        player.Until<LobbyMenu>();

        Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
        Widget.Find<CombinationMain>().Show();
        player.Press<CombinationMain>(hub => hub.SummonButton);
        player.Press<Summon>(summon => (Component)summon.SummonObjects[1].TabToggle);
        // Each pair is a toggle's index and the auras owned in total afterwards. The toggles bring
        // 11, 110 and 1, so the counts run 11, 121, 122; a hero who started with auras would break
        // them.
        foreach (var (count, auras) in ((int, int)[])[(1, 11), (2, 11 + 110), (0, 11 + 110 + 1)])
        {
            player.Press<Summon>(summon => (Component)summon.CountToggles[count]);
            player.Press<Summon>(summon => summon.CostButtons[1].Cost);
            player.Press<SummonResultPopup>(results => results.CloseButton);
            // The window must be gone before the next round presses the summon screen beneath it.
            player.Until(() => !Widget.Find<SummonResultPopup>().IsActive());
            Assert.Equal(auras, net.Chain.GetNextWorldState()!
                .GetInventoryV2(hero).Equipments
                .Count(item => item.ItemSubType == Model.Item.ItemSubType.Aura));
        }

        player.Press<Summon>(summon => summon.CloseButton);
        Widget.Find<CombinationMain>().Close();
        Widget.Find<Rune>().Show(Stone);
        player.Press<Rune>(runes => runes.LevelUpButton);
        player.Until<RuneEnhancementResultScreen>();
        // The combine screen can still be up when the result arrives, and the close button can't
        // be used until it has gone.
        player.Until(() => !Widget.Find<RuneCombineResultScreen>().IsActive());
        player.Host.Advance(2); // it grows in the dark
        player.Press<RuneEnhancementResultScreen>(result => result.CloseButton);
        // Any level above 0 passes, because only the fact of the growth is checked, on the chain.
        Assert.True(net.Chain.GetNextWorldState()!.GetRuneState(hero, out _).Runes[Stone].Level > 0);

        Widget.Find<Rune>().Close();
        Widget.Find<QelCollection>().Show();
        player.Host.Advance(1);
        Assert.False(Widget.Find<HeaderMenuStatic>().Mileage.SceneObject.ActiveInTree); // here it would buy nothing
        player.Press<QelCollection>(pets => pets.LevelUpButton);
        player.Press<PetEnhancementPopup>(pet => pet.SubmitButton);
        player.Press<PetSummonResultScreen>(pet => pet.CloseButton);
        // For the pet the level must be exactly 1, read from the client's state.
        Assert.Equal(1, States.Instance.PetStates.GetPetState(Snail)!.Level);
    });
}
