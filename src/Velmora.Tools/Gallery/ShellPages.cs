namespace Velmora.Tools.Gallery;

using Velmora.UI;

/// <summary>The screens around the game itself, in the states that matter.</summary>
internal static class ShellPages
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<LobbyMenu>("shell-menu", lobby => lobby.SceneObject.GetInChildren<HeaderMenuStatic>()!.menuToggleDropdown.IsOn = true),
        .. LobbySamples.All,
        .. AccountSamples.All,
        .. SystemSamples.All,
    ];
}
