namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QuitSystem
{
    [Template("UI/Prefabs/UI_QuitSystem")]
    private static SceneObject Create() => Kit.Popup("UI_QuitSystem", 400, 396, box =>
    {
        box.Banner(width: 250).Says("UI_QUIT_TITLE");
        box.Image(At.Top(56, 96, 96), "bust/pup");
        var stands = box.Text(At.Top(156, 340, 38), Look.Caption, "UI_QUIT_STANDS_STILL");
        PushButton Choice(float y, string key, Dye dye) => box.TextButton(At.Bottom(y, 280, 54), key, dye);
        return new QuitSystem
        {
            standsStillText = stands,
            closeEventSubject = Choice(146, "UI_QUIT_STAY", Dye.Amber),
            characterSelectEventSubject = Choice(86, "UI_QUIT_CHARACTER_SELECT", Dye.Heather),
            quitEventSubject = Choice(26, "UI_QUIT", Dye.Ember),
        };
    });
}
