namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game.Character;

public sealed partial class CutSceneTest
{
    private const float Beyond = 900, Arrival = 0.35f;

    [Template("UI/Prefabs/UI_CutSceneTest")]
    private static SceneObject Create()
    {
        Box root = new(SceneObject.Ui("UI_CutSceneTest"));
        root.Rect.Fill();
        var band = root.Add("Band", At.Center(1500, 260), new Image { Colour = 0x6a2346, TakesHits = false }, new ClipRect());
        var stand = band.Add("Character", At.Center(0, 0, 0, -320));
        stand.Rect.LocalScale = new(240, 240, 1);
        CharacterAppearance.Create(new()).Transform.SetParent(stand.Rect, keepWorldPlace: false);
        root.With(new CutSceneTest());
        root.With(new Animator
        {
            Definition = new(
                new("4", DestroyDelay) { Tracks = [new("Band", TrackProperty.AnchoredX, new(0, -Beyond), new(Arrival, 0, Ease.OutCubic))] },
                new("5", DestroyDelay) { Tracks = [new("Band", TrackProperty.Scale, new(0, 0.2f), new(Arrival, 1, Ease.OutBack))] }),
        });
        return root.SceneObject;
    }
}
