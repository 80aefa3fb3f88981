namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class LevelUpCelebratePopup
{
    [Template("UI/Prefabs/UI_LevelUpCelebratePopup")]
    private static SceneObject Create() => Kit.Screen("UI_LevelUpCelebratePopup", null, page =>
    {
        page.Night();
        var hero = page.Triumph(At.Top(14));
        var power = page.PowerPlate(At.Top(366, 258, 64));
        var gain = page.Label(At.Top(380, 140, 36, 214), Look.Heal.At(24).To(Align.MiddleLeft));
        var board = page.Board(At.Bottom(42, 640, 158));
        board.Text(At.Across(10, 20), Look.Quiet.At(14).To(Align.MiddleCenter), "UI_WITHOUT_EQUIPMENT");
        var grid = board.Grid(At.Fill(26, 32, 10, 12), 198, 54, 4);
        var stats = new[] { "heart", "strike", "guard", "fury", "aim", "speed" }.Select(icon =>
        {
            var line = grid.Add("Stat", At.Size(198, 54));
            line.Image(At.Left(0, 42, 42), "icon/" + icon);
            line.Image(At.TopLeft(116, 28, 14, 14), "icon/next");
            return line.With(new StatLine
            {
                Name = line.Label(At.Fill(52, 3, 0, 33), Look.Quiet),
                Value = line.Label(At.Fill(52, 20, 84, 3), Look.Value.At(18)),
                Gain = line.Label(At.Fill(133, 20, 0, 3), Look.Value.At(18)),
            });
        });
        return new LevelUpCelebratePopup
        {
            Hero = hero, Stand = hero.Hero, CpText = power, IncreaseCpText = gain, ComparisonStatViews = [.. stats],
            ContinueText = page.Label(At.Bottom(12, 420, 26), Look.Caption.At(16)),
        };
    });
}
