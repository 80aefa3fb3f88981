namespace Velmora.UI;

using Velmora.Engine;

public static class Endings
{
    private static readonly Colour Night = new(0.07f, 0.045f, 0.15f, 0.8f);

    /// <summary>The place behind goes dark, so that what is shown stands free in the light: for the end of a fight.</summary>
    public static void Evening(this Box page) => page.Add("Evening", At.Fill(-40), new Image { Colour = Night });
}
