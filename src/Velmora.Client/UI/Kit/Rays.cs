namespace Velmora.UI;

using Velmora.Engine;

public static class RaysExtensions
{
    /// <summary>The light of a thing; from the fourth grade on each has a colour of its own.</summary>
    public static Sprite? OfGrade(int grade) => Assets.Load<Sprite>(grade < 4 ? "ui/rays/won" : $"shine/{Math.Min(grade, 8)}");

    /// <summary>The board without its frame, for light that would shine over the edge.</summary>
    public static Box Inside(this Box board) => board.Add("Inside", At.Fill(), new ClipRect { Padding = 5 });

    /// <summary>Light that turns slowly behind a thing.</summary>
    public static Image Rays(this Box box, At at, float secondsPerTurn = 60)
    {
        var rays = box.Add("Rays", at).Image(At.Fill(), "ui/rays/won");
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = secondsPerTurn });
        return rays;
    }
}
