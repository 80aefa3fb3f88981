namespace Velmora.UI;

using Velmora.Engine;

public partial class Alert
{
    [Template("UI/Prefabs/UI_Alert")]
    private static SceneObject Create() => Kit.Popup("UI_Alert", MessagePieces.Width, MessagePieces.Height, box =>
    {
        var (title, content, ok) = (box.Banner(width: 260), box.Words(), box.Ok());
        return new Alert { title = title, titleBorder = title.Whole, content = content, okButton = ok, labelOK = ok.Label! };
    });
}
