namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class ArenaBattle
{
    private const float Margin = 16, Width = 366, Shown = 0.3f, Closed = 0.2f;

    [Template("UI/Prefabs/UI_ArenaBattle")]
    private static SceneObject Create() => Kit.Screen("UI_ArenaBattle", null, page =>
    {
        var swords = page.Add("Versus", At.Top(14, 76, 76), new Image { Sprite = Dye.Ember.Of("medallion"), TakesHits = false });
        swords.Image(At.Fill(10), "icon/battle");
        return new ArenaBattle
        {
            MyStatus = Status(page, isEnemy: false),
            EnemyStatus = Status(page, isEnemy: true),
            ComboText = page.Combo(At.TopLeft(24, 204, 220, 60)), // below the messages
        };
    });

    private static ArenaStatus Status(Box page, bool isEnemy)
    {
        var plate = page.FighterPlate(isEnemy ? At.TopRight(Margin, 12, Width, 120) : At.TopLeft(Margin, 12, Width, 120), isEnemy);
        return new Box(plate.SceneObject).With(new ArenaStatus
        {
            CharacterView = plate.Face,
            InfoText = plate.Name,
            HpBar = plate.Life,
            HpText = plate.LifeText,
            BuffLayout = plate.Effects,
            Animator = plate.SceneObject.Add(new Animator { Definition = Coming(isEnemy ? 1 : -1) }),
        });
    }

    /// <summary>The motion with which a plate comes in from its side of the screen.</summary>
    private static AnimatorDefinition Coming(int side) => new(
        new("Show", Shown)
        {
            Tracks = [new(string.Empty, TrackProperty.AnchoredX, new(0, side * 460), new(Shown, -side * Margin, Ease.OutBack))],
        }, new("Close", Closed)
        {
            Tracks = [new(string.Empty, TrackProperty.AnchoredX, new(0, -side * Margin), new(Closed, side * 460, Ease.InCubic))],
        });
}
