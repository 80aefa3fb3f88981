namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The colours in which cloth, resin and liquids come. Amber leads on, heather steps back, ember warns.</summary>
public enum Dye
{
    Amber,
    Heather,
    Ember,
    Leaf,
    Wine,
    Moss,
    Plum,
    Rose,
    Water,
    Asleep,
}

internal static class DyeExtensions
{
    private static readonly string[] Names = [.. Enum.GetNames<Dye>().Select(name => name.ToLowerInvariant())];

    /// <summary>The picture of a part in this colour: "block", "banner", "liquid".</summary>
    public static Sprite? Of(this Dye dye, string kind) => Assets.Load<Sprite>($"ui/{kind}/{Names[(int)dye]}");
}
