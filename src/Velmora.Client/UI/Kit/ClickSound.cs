namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>The click of everything that can be pressed. It comes after the control beside it, whose own sound wins.</summary>
public sealed class ClickSound : Component, IPointerClick
{
    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && SceneObject.Get<Control>() is { Interactable: true })
        {
            AudioController.PlayClick();
        }
    }
}
