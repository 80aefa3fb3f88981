namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

public sealed partial class CustomCraftLoadingScreen
{
    private const float Smith = -318;

    [Template("UI/Prefabs/UI_CustomCraftLoadingScreen")]
    private static SceneObject Create() => Kit.Screen("UI_CustomCraftLoadingScreen", "place/atelier", page =>
    {
        var button = page.Anywhere();
        var ground = page.Ground();
        var sheet = ground.Add("Sheet", At.Center(250, 250, 0, 68));
        sheet.Rays(At.Center(330, 330));
        var sketch = sheet.Image(At.Fill(), null);
        sketch.Colour = new(0.75f, 0.9f, 1, 0.3f);
        var made = sheet.Image(At.Fill(), null);
        made.Mode = SpriteMode.Filled;
        made.FillMethod = FillMethod.Vertical;
        var chance = sheet.Image(At.Center(170, 170), "icon/chances");
        chance.SceneObject.SetActive(false);
        ground.Image(At.Bottom(52, 150, 118, Smith + 172), "place/anvil");
        var smith = ground.Person(FigureNames.Visitor("smith"), Smith, 62, 0.95f);
        return new CustomCraftLoadingScreen
        {
            Button = button,
            Npc = smith,
            Sparks = ground.Burst(At.Bottom(172, 0, 0, Smith + 172), "HammerSmashVFX", 0.8f),
            SpeechBubble = ground.SpeechBubble(At.Bottom(314, 0, 0, Smith), "SPEECH_COMBINATION_START_"),
            Sketch = sketch,
            ItemImage = made,
            RandomIconObject = chance.SceneObject,
            ContinueText = page.Countdown(4),
        };
    });
}
