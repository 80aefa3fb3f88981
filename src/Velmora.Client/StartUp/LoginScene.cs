namespace Velmora.StartUp;

using R3;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI;

/// <summary>The ways from the title into the game.</summary>
public static class LoginScene
{
    /// <summary>With the hero of a slot to the lobby.</summary>
    public static Task EnterGame(int slotIndex, bool forceNewSelection = true) => Task.CompletedTask;

    /// <summary>To the heroes, of which the player chooses one or makes a new one.</summary>
    public static Task EnterCharacterSelect() => Task.CompletedTask;
}
