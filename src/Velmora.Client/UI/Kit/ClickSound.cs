namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>The click of everything that can be pressed. It comes after the control beside it, whose own sound wins.</summary>
public sealed class ClickSound : Component, IPointerClick
{
    /// <summary>Whether the control leads back: it closes something, or says no.</summary>
    public bool IsCancel { get; set; }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && SceneObject.Get<Control>() is { Interactable: true })
        {
            (IsCancel ? AudioController.PlayCancel : (System.Action)AudioController.PlayClick)();
        }
    }
}

internal static class ClickSounds
{
    /// <summary>From now on the button sounds like turning back.</summary>
    public static T TurnsBack<T>(this T button)
        where T : Button
    {
        button.SceneObject.Get<ClickSound>()!.IsCancel = true;
        return button;
    }
}
