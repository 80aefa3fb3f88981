namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class WorldClearPopup
{
    [Template("UI/Prefabs/UI_WorldClearPopup")]
    private static SceneObject Create() => Kit.Screen("UI_WorldClearPopup", null, page =>
    {
        page.Night();
        page.Image(At.Top(-130, 820, 820), "ui/rays/won").SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var land = page.Image(At.Top(70, 330, 495), "map/land/1");
        var word = page.Celebration(At.Top(352, 470, 90));
        word.Rays.Enabled = false;
        var numeral = page.Add("Numeral", At.Top(296, 66, 66), new Image { Sprite = Dye.Amber.Of("medallion"), TakesHits = false });
        var told = page.Label(At.Top(458, 700, 34), Look.Caption.At(20));
        var close = page.MainButton(At.Bottom(40, 230, 74), size: 28);
        close.Says("UI_RESULT_NEXT");
        return new WorldClearPopup
        {
            Land = land, WorldIdText = numeral.Label(At.Fill(6, 2, 6, 6), Look.OnAmber.At(23)),
            WorldNameText = word.Label, ToldText = told, CloseButton = close,
        };
    });
}
