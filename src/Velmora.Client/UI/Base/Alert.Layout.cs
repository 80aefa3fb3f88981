namespace Velmora.UI;

using Velmora.Engine;

public partial class Alert
{
    [Template("UI/Prefabs/UI_Alert")]
    private static SceneObject Create() => Kit.Popup("UI_Alert", MessagePieces.Width, MessagePieces.Height, box =>
    {
        var title = box.Banner(width: 260);
        var content = box.Words();
        var ok = box.Ok();
        return new Alert { Title = title, TitleBorder = title.Whole, Content = content, OkButton = ok, LabelOK = ok.Label! };
    });
}
