namespace Velmora.UI;

using Velmora.Engine;

/// <summary>A pup that comes by and says why something cannot be pressed.</summary>
public sealed partial class MessageCatTooltip : Widget
{
    public required Func<MessageCat> messageCatTemplate { get; init; }

    public void HideSpecificCat(SceneObject? maker, bool lazyHide = true)
    {
    }

    public void HideAll(bool lazyHide = true) => HideSpecificCat(null, lazyHide);
}
