namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TwoButtonSystem
{
    [Template("UI/Prefabs/UI_TwoButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_TwoButtonSystem", MessagePieces.Width, MessagePieces.Height - 16, box =>
        new TwoButtonSystem { ContentText = box.Words(26), ConfirmButton = box.Yes(), CancelButton = box.No() });
}
