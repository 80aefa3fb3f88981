namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class TitleOneButtonSystem
{
    [Template("UI/Prefabs/UI_TitleOneButtonSystem")]
    private static SceneObject Create() => Kit.Popup("UI_TitleOneButtonSystem", MessagePieces.Width, MessagePieces.Height, box =>
    {
        var title = box.Banner(width: 260);
        var content = box.Words();
        var ok = box.Ok();
        return new TitleOneButtonSystem
        {
            Title = title,
            TitleBorder = title.Whole,
            Content = content,
            OkButton = ok,
            LabelOK = ok.Label!,
            CloseButton = box.Close(),
        };
    });
}
