namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QuitSystem
{
    [Template("UI/Prefabs/UI_QuitSystem")]
    private static SceneObject Create() => Kit.Popup("UI_QuitSystem", 400, 396, box =>
    {
        box.Banner("UI_QUIT_TITLE", width: 250);
        box.Image(At.Top(56, 96, 96), "bust/pup");
        var note = box.Label(At.Top(156, 340, 38), Look.Caption);
        var choices = box.Column(At.Bottom(26, 280, 174), 6, Align.MiddleCenter);
        PushButton Choice(string key, Dye dye) => choices.TextButton(At.Size(280, 54), key, dye);
        return new QuitSystem
        {
            NoteText = note,
            StayButton = Choice("UI_QUIT_STAY", Dye.Amber),
            ToHeroesButton = Choice("UI_QUIT_CHARACTER_SELECT", Dye.Heather),
            QuitButton = Choice("UI_QUIT", Dye.Ember),
        };
    });
}
