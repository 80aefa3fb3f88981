namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Which rows of the album are to be seen.</summary>
public sealed class CollectionItemFilterPopup : ItemFilterPopupBase
{
    [Template("UI/Prefabs/UI_CollectionItemFilterPopup")]
    private static SceneObject Create() => Create<CollectionItemFilterPopup>();
}
