namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OneButtonSystem
{
    [Template("UI/Prefabs/UI_OneButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_OneButtonSystem", MessagePieces.Width, MessagePieces.Height - 16, box =>
    {
        var words = box.Words(26);
        var row = box.Row(At.Bottom(26, 414, 58), 18);
        var other = row.Button(At.Size(196, 58), Dye.Heather);
        other.SceneObject.SetActive(false);
        return new OneButtonSystem { ContentText = words, OtherButton = other, ConfirmButton = row.TextButton(At.Size(200, 58), "UI_OK") };
    });
}
