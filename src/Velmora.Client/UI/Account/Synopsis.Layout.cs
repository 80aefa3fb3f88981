namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class Synopsis
{
    /// <summary>From the whole tree to the one who stands before it.</summary>
    private static readonly (string Picture, string? Light)[] Scenes =
        [("place/tree", null), (PlacePictures.Map(1, 1), $"map/vein/{LandMap.Stones.Length}"), (PlacePictures.Map(1, 1) + "/asleep", null), ("place/tree/door", null)];

    [Template("UI/Prefabs/UI_Synopsis")]
    private static SceneObject Create() => Kit.Screen("UI_Synopsis", null, page =>
    {
        page.Add("Night", At.Fill(), new Image { Colour = 0x0c0719 });
        var scenes = Scenes.Select((_, i) => Scene(page, i)).ToArray();
        return new Synopsis { scripts = scenes, skipButton = page.RoundButton(At.TopRight(16, 10, 52, 52), "icon/next") };
    });

    private static SynopsisScene Scene(Box page, int i)
    {
        var (picture, light) = Scenes[i];
        CanvasGroup group = new();
        var scene = page.Add("Scene", At.Fill(), group);
        var window = scene.Add("Window", At.Fill(0, 44, 0, 44), new ClipRect());
        Image Layer(string name) => window.Add(new Cover { Sprite = Assets.Load<Sprite>(name), TakesHits = false }, At.Fill(0, -44, 0, -44), null, null);
        var image = Layer(picture);
        if (light is not null)
        {
            Layer(light);
        }

        scene.Add(new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false }, At.Along(0, 260), null, null);
        var look = Look.Place.At(27) with { Wraps = true };
        return scene.With(new SynopsisScene
        {
            image = image,
            canvasGroup = group,
            shadowText = scene.Label(At.Along(58, 96, 92, 88), look with { Letters = new() { Fill = 0x0c0719, Family = Look.Serif } }),
            text = scene.Label(At.Along(60, 96, 90, 90), look),
            scriptsLocalizationKey = $"SYNOPSIS_{i + 1}",
        });
    }
}
