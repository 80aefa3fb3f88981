namespace Velmora.UI;

using Velmora.Engine;

public static class RaysExtensions
{
    /// <summary>Light that turns slowly behind a thing.</summary>
    public static Image Rays(this Box box, At at, float secondsPerTurn = 60)
    {
        var rays = box.Add("Rays", at).Image(At.Fill(), "ui/rays/won");
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = secondsPerTurn });
        return rays;
    }
}
