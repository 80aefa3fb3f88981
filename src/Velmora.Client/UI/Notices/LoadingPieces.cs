namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>The foot of every screen on which one waits.</summary>
internal static class LoadingPieces
{
    public const float Margin = 44;

    public static readonly Look Message = Look.Title.At(24).To(Align.MiddleLeft);

    public static readonly Colour Night = new(0.06f, 0.04f, 0.12f, 0.72f);

    /// <summary>The message, the road and the hint at the foot of a loading screen.</summary>
    public static LoadingModule LoadingModule(this Box page)
    {
        var root = page.Add("LoadingModule", At.Along(0, 220));
        var tip = root.Parchment(At.BottomRight(Margin, 102, 410, 66));
        var message = root.Add("Indicator", At.BottomLeft(Margin, 102, 340, 66));
        var road = root.Add("Road", At.Along(28, 20, Margin, Margin));
        return root.With(new LoadingModule
        {
            ToolTipContainer = tip.SceneObject,
            ToolTip = tip.Label(At.Fill(20, 4, 60, 6), Look.Paper.At(16)),
            ToolTipChangeButton = tip.RoundButton(At.Right(9, 42, 42), "icon/next"),
            SliderContainer = road.SceneObject,
            Slider = road.Road(At.Fill()),
            Indicator = message.With(new LoadingIndicator { Text = message.Label(At.Fill(), Message) }),
        });
    }

    /// <summary>A snail carries its lantern along the road: that is how far it is.</summary>
    public static Slider Road(this Box box, At at)
    {
        var root = box.Add("Slider", at, new Image { Sprite = Assets.Load<Sprite>("ui/groove/brass"), TakesHits = false });
        var fill = root.Add(
            new Image { Sprite = Dye.Amber.Of("liquid"), TakesHits = false, Mode = SpriteMode.Filled }, At.Fill(2), null, null);
        var track = root.Add("Track", At.Fill(10, 0, 10, 0));
        var place = track.Add("Handle", At.Center(0, 0));
        place.Rect.LocalScale = new(56, 56, 1);
        var snail = new Puppet { Data = Assets.Load<PuppetData>(FigureNames.Pet(1001))! };
        snail.Tracks.Set(0, "Idle", true);
        Scene.Place(new("Snail", snail), place.Rect);
        var slider = root.With(new Slider { Handle = place.Rect, Interactable = false });
        root.With(new SliderFill { Slider = slider, Fill = fill });
        return slider;
    }

    /// <summary>Darkens the ground below the words.</summary>
    public static void Dusk(this Box page) =>
        page.Add(new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false }, At.Along(0, 300), null, null);
}
