namespace Velmora.UI;

using Velmora.Engine;

public partial class Alert
{
    [Template("UI/Prefabs/UI_Alert")]
    private static SceneObject Create() => Kit.Popup("UI_Alert", MessagePieces.Width, MessagePieces.Height, box =>
    {
        var (title, content, ok) = (box.Banner(width: 260), box.Words(), box.Ok());
        return new Alert { Title = title, TitleBorder = title.Whole, Content = content, OkButton = ok, LabelOK = ok.Label! };
    });
}
