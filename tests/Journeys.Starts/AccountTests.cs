namespace Velmora.Journeys;

using Libzarn.Crypto;
using Libzarn.KeyStore;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Module;
using Velmora.State;
using Velmora.UI;
using static Velmora.Model.Item.ItemSubType;

/// <summary>How a stranger becomes somebody.</summary>
public class AccountTests
{
    [Fact]
    public Task A_newcomer_makes_a_hero_and_stands_in_the_village() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(login => login.Slots[0].Button);
        player.Press<LoginDetail>(detail => detail.CostumeView.Tabs[HairCostume]);
        player.Type<LoginDetail>(detail => detail.NickName, "Wren");
        player.Press<LoginDetail>(detail => detail.SubmitButton);
        player.Until<LobbyMenu>();
        var hero = States.Instance.CurrentAvatarState!;
        Assert.Equal(("Wren", hero.Hair), (net.Chain.GetNextWorldState()!.GetAvatarState(hero.Address)!.Name, 0));

        player.Host.Recorded.System.LacksBrowser = true;
        player.Host.Recorded.System.OpenUrl("https://example.org/news");
        player.Press<TwoButtonSystem>(address => address.ConfirmButton);
        Assert.Equal("https://example.org/news", player.Host.Recorded.System.Clipboard);
    });

    /// <summary>The portal still knows the device by the old account, which nobody can enter any more.</summary>
    [Theory]
    [InlineData("forgotten")]
    [InlineData("deleted")]
    [InlineData("damaged")]
    public Task Without_his_key_the_player_gets_a_new_account(string key) => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.EnterLobby();
        var old = player.Game.Agent.Address;
        if (key == "forgotten")
        {
            ForgetKeys(player);
        }
        else
        {
            Directory.Delete(Path.Combine(player.KeyStore, "copies"), recursive: true);
            var file = Directory.GetFiles(player.KeyStore, "UTC--*").Single();
            File.WriteAllText(file, File.ReadAllText(file)[..99]);
            if (key == "deleted")
            {
                File.Delete(file);
            }
        }

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        if (key != "forgotten")
        {
            player.Press<LoginSystem>(door => door.NewHeroButton);
            player.Press<TwoButtonSystem>(question => question.ConfirmButton);
        }

        player.Until<Synopsis>();
        var mine = player.Game.Agent.Address;
        Assert.NotEqual(old, mine);

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Until<Synopsis>();
        Assert.Equal(mine, player.Game.Agent.Address);
    });

    /// <summary>Each new beginning gives the device a new sign-in, of which the portal knows nothing or another account.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public Task Whoever_comes_back_with_his_own_key_can_bring_friends(bool hasBegunAnew) => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.EnterLobby();
        var mine = player.Game.Agent.PrivateKey;
        ForgetKeys(player);
        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        if (hasBegunAnew)
        {
            player.Press<IntroScreen>(intro => intro.StartButton);
            player.Until<Synopsis>();
            player.StartAgain();
            player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        }

        player.Press<IntroScreen>(intro => intro.KeyImportButton.Button);
        player.Type<IntroScreen>(intro => intro.KeyImport.PathField, mine.ToHexWithZeroPaddings());
        player.Host.Key(Key.Return);
        if (hasBegunAnew)
        {
            player.Press<IntroScreen>(intro => intro.KeyImport.TakeButton); // at once: the key that is replaced was never used
        }

        player.Until<LobbyMenu>();
        Assert.Equal(mine.Address, player.Game.Agent.Address);
        var friends = Widget.Find<InviteFriendsPopup>();
        friends.Show();
        player.Until(() => friends.CodePaper.ActiveSelf);
    });

    /// <summary>The portal knows the device by an account whose key is lost; the one that takes its place has no patron here yet.</summary>
    [Fact]
    public Task Without_his_key_the_player_comes_in_with_that_of_another_computer() => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.EnterLobby();
        Directory.Delete(player.KeyStore, recursive: true);
        PrivateKey other = new();
        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<LoginSystem>(door => door.SubmitButton);
        player.Until(() => !Widget.Find<LoginSystem>().IsActive());
        player.Type<IntroScreen>(intro => intro.KeyImport.PathField, other.ToHexWithZeroPaddings());
        player.Host.Key(Key.Return);
        player.Press<TwoButtonSystem>(question => question.ConfirmButton); // the key is not mistyped
        player.Press<OneButtonSystem>(message => message.ConfirmButton);
        player.Until<Synopsis>();
        Assert.Equal(other.Address, player.Game.Agent.Address);

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Until<Synopsis>();
        Assert.Equal(other.Address, player.Game.Agent.Address);
    });

    /// <summary>The player's key and what the game remembers came over from another computer, and the tree did not.</summary>
    [Fact]
    public Task Whoever_misses_his_heroes_is_told_once_where_they_are()
    {
        PrivateKey mine = new();
        return TestPlayer.PlayFromTitle(
            (_, player) =>
            {
                player.Press<IntroScreen>(intro => intro.TouchScreenButton);
                player.Press<IntroScreen>(intro => intro.StartButton);
                var told = player.Until<OneButtonSystem>().ContentText.Text;
                Assert.StartsWith("Your key is here, but none of your heroes", told, StringComparison.Ordinal);
                Assert.Contains(
                    player.Host.Notes, note => note.Contains("Waited 16 seconds in vain for the next block", StringComparison.Ordinal));
                Assert.DoesNotContain("folder", told, StringComparison.Ordinal); // the tree is somebody else's
                player.Press<OneButtonSystem>(message => message.ConfirmButton);
                player.Until<Synopsis>();

                player.StartAgain();
                player.Press<IntroScreen>(intro => intro.TouchScreenButton);
                player.Press<IntroScreen>(intro => intro.StartButton);
                player.Until<Synopsis>();
            },
            (_, player) =>
            {
                new Web3KeyStore(player.KeyStore).Add(ProtectedPrivateKey.Protect(mine, string.Empty));
                EngineHost.Current.Services.Preferences.Set($"AutoSelectedSlotIndex_{mine.Address}", 0);
            });
    }

    /// <summary>What was sent is on its way, whoever is there to hear of it.</summary>
    [Fact]
    public Task A_hero_is_there_although_the_program_ended_while_he_was_made() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(login => login.Slots[1].Button);
        player.Type<LoginDetail>(detail => detail.NickName, "Wren");
        player.Press<LoginDetail>(detail => detail.SubmitButton);
        var address = Addresses.GetAvatarAddress(player.Game.Agent.Address, 1);
        player.Until(() => net.Chain.GetNextWorldState()!.GetAvatarState(address) is not null);

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(login => login.Slots[1].Button);
        Assert.StartsWith("Lv. 1 Wren", player.Until<LoginDetail>().LevelAndNameInfo.Text, StringComparison.Ordinal);
        player.Press<LoginDetail>(detail => detail.SubmitButton);
        player.Until<LobbyMenu>();
        Assert.Equal((address, 1), (States.Instance.CurrentAvatarState!.Address, StoredSlot.Index));
    });

    /// <summary>Each key gets a password and a picture first.</summary>
    private static void ForgetKeys(TestPlayer player)
    {
        player.Host.Recorded.System.SharedFolder = player.Folder;
        player.Host.Recorded.System.WritesPictures = true;
        Game.ResetKeyStore();
        player.Press<ConfirmPopup>(question => question.ButtonYes);
        player.Type<LoginSystem>(door => door.PassPhraseField, "lantern");
        player.Type<LoginSystem>(door => door.RetypeField, "lantern");
        player.Press<LoginSystem>(door => door.SubmitButton);
        player.Press<OneButtonSystem>(message => message.ConfirmButton);
        player.Press<TwoButtonSystem>(question => question.ConfirmButton);
        player.Until(() => !KeyManager.Instance.HasAccount);
    }
}
