namespace Velmora.UI;

using Velmora.Engine;

internal static class SummonItemViews
{
    /// <summary>The thing falls out of the light and comes to rest.</summary>
    private static readonly AnimatorDefinition Falls = new(new("Idle", 0), new("Show", 0.45f)
    {
        Trigger = "Show",
        Tracks = [new("Thing", TrackProperty.Scale, new(0, 1.9f), new(0.2f, 0.9f, Ease.InCubic), new(0.45f, 1, Ease.OutBack))],
    });

    public static SummonItemView SummonItem(this Box box, At at, float size)
    {
        CanvasGroup group = new();
        Animator animator = new() { Definition = Falls };
        var root = box.Add("SummonItem", at, size, size, group, animator);
        var lights = Enumerable.Range(4, 5).Select(grade => Light($"shine/{grade}", 1.7f + (grade * 0.14f))).ToArray();
        var flash = Light("ui/rays/won", 2.6f);
        var thing = root.Add("Thing", At.Fill());
        var cell = thing.Cell(At.Fill());
        var name = root.Label(At.Bottom(-62, 520, 46), Look.Place.At(34));
        var info = new Box(name.SceneObject)
            .Add("Info", At.Bottom(-52, 680, 50), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        return root.With(new SummonItemView
        {
            Cell = cell,
            CanvasGroup = group,
            Animator = animator,
            Grade4Effect = lights[0],
            Grade5Effect = lights[1],
            Grade6Effect = lights[2],
            Grade7Effect = lights[3],
            Grade8Effect = lights[4],
            GradeEffect = flash,
            NameText = name,
            InfoText = info.Label(At.Fill(18, 2, 18, 3), Look.Caption.At(17) with { Wraps = true }),
        });

        Image Light(string picture, float scale)
        {
            var light = root.Image(At.Center(size * scale, size * scale), picture);
            light.SceneObject.Add(new Spinner { SecondsPerTurn = 40 });
            return light;
        }
    }
}
