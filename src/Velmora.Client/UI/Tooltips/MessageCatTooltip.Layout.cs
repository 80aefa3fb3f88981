namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MessageCatTooltip
{
    private const float Pup = 104;

    [Template("UI/Prefabs/UI_MessageCatTooltip")]
    private static SceneObject Create() =>
        Kit.Screen("UI_MessageCatTooltip", null, page => new MessageCatTooltip { MessageCatTemplate = () => Cat(page) });

    private static MessageCat Cat(Box page)
    {
        var root = page.Add("MessageCat", At.Center(0, 0));
        root.Image(At.Bottom(0, Pup, Pup), "folk/pup");
        return root.With(new MessageCat { Bubble = root.SpeechBubble(At.Bottom(Pup - 8, 0, 0)) });
    }
}
