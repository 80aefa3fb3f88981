namespace Velmora.Tools.Gallery;

using Velmora.Art;

/// <summary>Who stands on the stages of samples.</summary>
internal static class Cast
{
    public static readonly HeroLook
        Rowan = new(10230000, 0) { Weapon = 10151000 }, Ivy = new(10240000, 2) { Weapon = 10141000 },
        Tamsin = new(10251000, 5) { Weapon = 10130000 };
}
