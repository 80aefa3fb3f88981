namespace Velmora.StartUp;

using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI;

/// <summary>The ways from the title into the game.</summary>
public static class LoginScene
{
    /// <summary>Enters the lobby with the hero of a slot.</summary>
    /// <param name="slotIndex">The slot of the hero.</param>
    /// <param name="forceNewSelection">Whether the hero's state is read anew.</param>
    /// <param name="beside">Work that must be done before the lobby opens, too.</param>
    public static async Task EnterGame(int slotIndex, bool forceNewSelection = true, Task? beside = null)
    {
        await Load(() => Task.WhenAll(
            RxProps.SelectAvatarAsync(slotIndex, Game.Instance.Agent.BlockTipStateRootHash, forceNewSelection)
                .Timed("[LoginScene] EnterNext()... SelectAvatarAsync() finished in {0}ms.(elapsed)"),
            beside ?? Task.CompletedTask));
        Lobby.Enter();
        Event.OnUpdateAddresses.OnNext(default);
    }

    /// <summary>Shows the heroes, of which the player chooses one or makes a new one.</summary>
    public static async Task EnterCharacterSelect()
    {
        QmDebug.Log("[LoginScene] EnterCharacterSelect() invoked");
        await Load(() => Task.CompletedTask);
        Widget.Find<Login>().Show();
        Event.OnNestEnter.OnNext(default);
    }

    private static async Task Load(Func<Task> before)
    {
        var screen = Widget.Find<LoadingScreen>();
        screen.Show(LoadingScreen.LoadingType.Entering, L10nManager.Localize("UI_LOADING_BOOTSTRAP_START"));
        try
        {
            await Task.WhenAll(before(), QmSceneManager.LoadScene(SceneType.Game));
        }
        finally
        {
            screen.Close();
        }
    }
}
