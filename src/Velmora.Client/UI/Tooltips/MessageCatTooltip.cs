namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MessageCatTooltip : Widget
{
    public void HideSpecificCat(SceneObject? maker, bool lazyHide = true)
    {
    }

    public void HideAll(bool lazyHide = true) => HideSpecificCat(null, lazyHide);
}
