namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class Synopsis
{
    /// <summary>The height of the band below the picture, for the words.</summary>
    private const float Band = 90;

    /// <summary>The button stays there until the story ends.</summary>
    internal static readonly At SkipPlace = At.TopRight(16, 12, 120, 48);

    /// <summary>The pictures of the story; what lies behind comes first.</summary>
    private static readonly string[][] Scenes =
        [
            ["place/tree"], ["map/sky/1", PlacePictures.Map(1, 1), PlacePictures.Vein(1, LandMap.StoneCount)],
            ["map/sky/1", PlacePictures.Map(1, 1) + "/asleep"], ["place/tree/door"],
        ];

    [Template("UI/Prefabs/UI_Synopsis")]
    private static SceneObject Create() => Kit.Screen("UI_Synopsis", null, page =>
    {
        var story = page.Add("Story", At.Fill(), new Image { Colour = 0x0c0719 });
        var scenes = Scenes.Select((_, i) => Scene(story, i)).ToArray();
        var anywhere = story.Add("Next", At.Fill(), new Image { Colour = Colour.Clear }).With(new Button());
        return new Synopsis
        {
            Story = story.SceneObject,
            Scripts = scenes, NextButton = anywhere, SkipButton = page.TextButton(SkipPlace, "UI_SKIP", Dye.Heather),
        };
    });

    private static SynopsisScene Scene(Box page, int i)
    {
        CanvasGroup group = new();
        var scene = page.Add("Scene", At.Fill(), group);
        var window = scene.Add("Window", At.Fill(0, 0, 0, Band), new ClipRect());
        foreach (var picture in Scenes[i])
        {
            window.Add(new Cover { Sprite = Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(0, 0, 0, -Band), null, null);
        }

        scene.Add("Band", At.Along(0, Band), new Image { Colour = 0x0c0719, TakesHits = false });
        var key = $"SYNOPSIS_{i + 1}";
        var look = Look.Place.At(27) with { Wraps = true };
        return scene.With(new SynopsisScene
        {
            CanvasGroup = group,
            ShadowText = scene.Text(
                At.Along(-2, Band, 92, 88), look with { Letters = new() { Fill = 0x0c0719, Family = Look.Serif } }, key),
            Text = scene.Text(At.Along(0, Band, 90, 90), look, key),
        });
    }
}
