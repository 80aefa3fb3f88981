namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QuitSystem
{
    [Template("UI/Prefabs/UI_QuitSystem")]
    private static SceneObject Create() => Kit.Popup("UI_QuitSystem", 400, 360, box =>
    {
        box.Banner(width: 250).Says("UI_QUIT_TITLE");
        box.Image(At.Top(56, 96, 96), "bust/pup");
        PushButton Choice(float y, string key, Dye dye) => box.TextButton(At.Bottom(y, 280, 54), key, dye);
        return new QuitSystem
        {
            closeEventSubject = Choice(146, "UI_QUIT_STAY", Dye.Amber),
            characterSelectEventSubject = Choice(86, "UI_QUIT_CHARACTER_SELECT", Dye.Heather),
            quitEventSubject = Choice(26, "UI_QUIT", Dye.Ember),
        };
    });
}
