namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SeasonPassRewardCell
{
    public const float Width = 84;

    /// <summary>Where the way runs, from the top of a cell.</summary>
    public const float Way = 104;

    private const int Premiums = 2;

    private const float Height = 300, Size = 72, Stud = 38;

    public static SeasonPassRewardCell Create(Box strip)
    {
        var root = strip.Add("RewardCell", At.Size(Width, Height));
        var light = root.Add(
            "Light", At.Fill(-1, 0, -1, 0),
            new Image { Sprite = Assets.Load<Sprite>("ui/pane"), Colour = new(1, 0.72f, 0.3f, 0.3f), TakesHits = false });
        var ahead = Mark(root, Dye.Plum);
        var here = Mark(root, Dye.Amber);
        var done = Mark(root, Dye.Leaf);
        return root.With(new SeasonPassRewardCell
        {
            Levels = [ahead.Level, here.Level, done.Level],
            LevelNormal = ahead.Root,
            LevelLast = here.Root,
            LevelReceived = done.Root,
            Normal = Reward(root, 8),
            PremiumCells = [.. Enumerable.Range(0, Premiums).Select(i => Reward(root, 138 + (i * (Size + 6))))],
            Light = light.SceneObject,
            ReceiveBtn = root.Add("Receive", At.Top(Way - 24, 64, 48), new Image { Colour = Colour.Clear }).With(new Button()),
        });
    }

    private static (SceneObject Root, Label Level) Mark(Box root, Dye dye)
    {
        var stud = root.Add("Level", At.Top(Way - (Stud / 2), Stud, Stud), new Image { Sprite = dye.Of("medallion"), TakesHits = false });
        return (stud.SceneObject, stud.Label(At.Fill(2, 0, 2, 2), Look.Amount.At(16)));
    }

    private static RewardCell Reward(Box root, float top)
    {
        var place = root.Add("Reward", At.Top(top, Size, Size));
        var shine = place.Image(At.Fill(), "ui/tray/halo");
        return new(place.SceneObject, shine.SceneObject, place.Cell(At.Fill()));
    }
}
