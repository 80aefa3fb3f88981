namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Marks a button that closes a popup and changes nothing.</summary>
internal sealed class WayOut : Component
{
    /// <summary>A popup that has no knob of its own gets one that does what its close key does.</summary>
    public static void Ensure(Box frame, PopupWidget popup)
    {
        if (frame.SceneObject.GetInChildren<WayOut>(inactive: true) is null)
        {
            popup.Cross = frame.Close();
            popup.Cross.SceneObject.Add(new LayoutItem { Ignored = true }); // the frame may line up its parts
            popup.Cross.SetAction(() => popup.CloseWidget?.Invoke());
        }
    }
}
