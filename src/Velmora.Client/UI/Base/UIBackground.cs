namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

/// <summary>What lies around a window; a touch there closes it.</summary>
public sealed class UIBackground : Component, IPointerClick
{
    public System.Action? OnClick { get; set; }

    /// <summary>
    /// The veil behind a window does what the window's close key does, as soon as that key does it: a quick second press on what has opened
    /// the window is no wish to close it.
    /// </summary>
    public static void Bind(Widget window)
    {
        if (window.SceneObject.Find("Veil") is { } veil)
        {
            var background = veil.Get<UIBackground>() ?? veil.Add(new UIBackground());
            background.OnClick ??= () =>
            {
                if (window.CanHandleInputEvent && window.ClosesBeside)
                {
                    window.CloseWidget?.Invoke();
                }
            };
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (OnClick is not null)
        {
            AudioController.PlayClick();
            OnClick();
        }
    }
}
