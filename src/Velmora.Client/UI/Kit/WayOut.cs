namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>Marks a button that closes a popup and changes nothing.</summary>
internal sealed class WayOut : Component
{
    /// <summary>A popup that has no knob of its own gets one that does what its close key does.</summary>
    public static void Ensure(Box frame, PopupWidget popup)
    {
        if (frame.SceneObject.GetInChildren<WayOut>(inactive: true) is null)
        {
            var knob = frame.Close();
            knob.SceneObject.Add(new LayoutItem { Ignored = true }); // the frame may line up its parts
            knob.Clicked.Subscribe(_ => popup.CloseWidget?.Invoke());
        }
    }
}
