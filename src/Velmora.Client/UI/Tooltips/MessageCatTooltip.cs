namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;

/// <summary>A pup that comes by and says why something cannot be pressed.</summary>
public sealed partial class MessageCatTooltip : Widget
{
    private readonly List<MessageCat> _pool = [];

    public required Func<MessageCat> MessageCatTemplate { get; init; }

    public override WidgetType WidgetType => WidgetType.Tooltip;

    /// <param name="position">In the world.</param>
    /// <param name="message">What it says.</param>
    /// <param name="maker">On whose behalf; it leaves with that window.</param>
    /// <param name="reverseDirection">Whether it looks the other way.</param>
    public MessageCat Show(Vector3 position, string message, SceneObject? maker, bool reverseDirection = false)
    {
        var cat = Free();
        cat.Show(position, message, maker, reverseDirection);
        return cat;
    }

    public MessageCat Show(bool followMouse, string message, SceneObject? maker, bool reverseDirection = false)
    {
        var cat = Free();
        cat.Show(followMouse, message, maker, reverseDirection);
        return cat;
    }

    /// <summary>Hides the pup of a window, or all of them without a window.</summary>
    public void HideSpecificCat(SceneObject? maker, bool lazyHide = true)
    {
        foreach (var cat in _pool.Where(cat => cat.IsShown && (maker is null || cat.CreatedByThisObject == maker)))
        {
            cat.Hide(lazyHide);
        }
    }

    public void HideAll(bool lazyHide = true) => HideSpecificCat(null, lazyHide);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        OnDeactivatedStaticObservable.Subscribe(widget => HideSpecificCat(widget.SceneObject, lazyHide: false)).AddTo(this);
    }

    private MessageCat Free()
    {
        SceneObject.SetActive(true);
        if (_pool.Find(cat => !cat.IsShown) is { } free)
        {
            return free;
        }

        _pool.Add(MessageCatTemplate());
        return _pool[^1];
    }
}
