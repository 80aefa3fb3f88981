namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Parts of the windows in which something is offered on the market.</summary>
internal static class Offers
{
    /// <summary>The thing that all is about, with light behind it.</summary>
    public static ItemCell ItemInLight(this Box board, At at)
    {
        var light = board.Inside().Add("Light", at);
        light.Image(At.Center(light.Rect.Size.X * 2.1f, light.Rect.Size.X * 2.1f), "ui/rays/won");
        return board.Add("Item", at).Cell(At.Fill());
    }

    public static TextField PriceField(this Box board, At at, bool isAsked = false, bool hasParts = false)
    {
        var field = board.NumberField(at, isAsked: isAsked, hasParts: hasParts);
        new Box(field.SceneObject).Image(At.Left(8, 34, 34), "icon/coin");
        field.TextLabel.Margins = new(36, 0, 0, 0);
        field.TextLabel.Size = 24;
        return field;
    }
}
