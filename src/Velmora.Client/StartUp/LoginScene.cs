namespace Velmora.StartUp;

using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI;

/// <summary>The ways from the title into the game.</summary>
public static class LoginScene
{
    /// <summary>With the hero of a slot to the lobby.</summary>
    /// <param name="slotIndex">Where the hero stands.</param>
    /// <param name="forceNewSelection">Whether he is read anew.</param>
    /// <param name="beside">What must be done by then, too.</param>
    public static async Task EnterGame(int slotIndex, bool forceNewSelection = true, Task? beside = null)
    {
        await Load(() => Task.WhenAll(RxProps.SelectAvatarAsync(slotIndex, Game.instance.Agent.BlockTipStateRootHash, forceNewSelection), beside ?? Task.CompletedTask));
        Lobby.Enter();
        Event.OnUpdateAddresses.OnNext(default);
    }

    /// <summary>To the heroes, of which the player chooses one or makes a new one.</summary>
    public static async Task EnterCharacterSelect()
    {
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
