namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which rows of the album are to be seen.</summary>
public sealed class CollectionItemFilterPopup : ItemFilterPopupBase
{
    public override void OnClickOkButton()
    {
        base.OnClickOkButton();
        Find<Collection>().SetItemFilterOption(GetItemFilterOptionType());
    }

    [Template("UI/Prefabs/UI_CollectionItemFilterPopup")]
    private static SceneObject Create() => Create<CollectionItemFilterPopup>();
}
