namespace Velmora.UI;

using Velmora.Model.Quest;

public sealed partial class CelebratesPopup : PopupWidget
{
    public void Show(Quest quest, bool ignoreShowAnimation = false)
    {
    }
}
