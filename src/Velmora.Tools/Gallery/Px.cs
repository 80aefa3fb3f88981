namespace Velmora.Tools.Gallery;

using Velmora.UI;

/// <summary>Places as on a screen of 1280 by 720.</summary>
internal static class Px
{
    public const float Unit = 640f / 720;

    public static At At(float x, float y, float width, float height) => UI.At.TopLeft(x * Unit, y * Unit, width * Unit, height * Unit);
}
