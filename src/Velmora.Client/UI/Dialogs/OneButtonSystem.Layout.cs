namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OneButtonSystem
{
    [Template("UI/Prefabs/UI_OneButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_OneButtonSystem", MessagePieces.Width, MessagePieces.Height - 16, box =>
        new OneButtonSystem { ContentText = box.Words(26), ConfirmButton = box.Ok() });
}
