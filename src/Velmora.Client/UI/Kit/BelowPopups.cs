namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Hides a title while a popup is open, whose own title would hang over it.</summary>
internal sealed class BelowPopups : Component
{
    public required CanvasGroup Group { get; init; }

    protected override void OnLateFrame()
    {
        var popups = MainCanvas.Instance.GetLayerRootTransform(WidgetType.Popup).Children;
        Group.Alpha = popups.Any(popup => popup.SceneObject.ActiveSelf) ? 0 : 1;
    }
}
