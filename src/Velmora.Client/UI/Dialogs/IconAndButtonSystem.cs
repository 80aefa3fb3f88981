namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;

/// <summary>A message of one of several kinds, told apart by who brings it.</summary>
public sealed partial class IconAndButtonSystem : SystemWidget
{
    public enum SystemType
    {
        Error,
        BlockChainError,
        Information,
    }

    /// <summary>By <see cref="SystemType"/>.</summary>
    public required IReadOnlyList<IconAndButton> uiBySystemType { get; init; }

    public sealed record IconAndButton(SceneObject rootSceneObject, PushButton confirmButton, PushButton cancelButton, Label contentText, Label titleText, Button textGroupButton);

    public System.Action? ConfirmCallback { get; set; }

    public System.Action? CancelCallback { get; set; }

    public void Show(
        string title, string content, string labelYes = "UI_OK", bool localize = true, SystemType type = SystemType.Error,
        params object[] contentArgs) => Show();

    public void ShowWithTwoButton(
        string title, string content, string labelYes = "UI_OK", string labelNo = "UI_CANCEL", bool localize = true,
        SystemType type = SystemType.Error, params object[] contentArgs) => Show();

    public void SetConfirmCallbackToExit(bool forceExit = false) => ConfirmCallback = Game.ApplicationQuit;
}
