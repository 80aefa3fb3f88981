namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Who stands on the stages of samples.</summary>
internal static class Cast
{
    public static readonly HeroLook
        Rowan = new(10230000, 0) { Weapon = 10151000 }, Ivy = new(10240000, 2) { Weapon = 10141000 },
        Tamsin = new(10251000, 5) { Weapon = 10130000 },
        Oakley = new(10240000, 3), Juniper = new(10240000, 1), Fern = new(10240000, 4);

    public static string Face(HeroLook hero) => PortraitPictures.Of(hero);

    /// <summary>A hero on his feet; the place is his measure.</summary>
    public static SceneObject Enter(this HeroLook look, RectTransform place, string clip = "Idle", bool looksBack = false)
    {
        Box stand = new(place.SceneObject);
        stand.Image(At.Center(1.9f, 0.48f), "fx/shadow");
        var hero = HeroFigure.Create(look);
        Scene.Place(hero, place);
        hero.Transform.LocalScale = new(looksBack ? -1 : 1, 1, 1);
        hero.Play(clip, true);
        return hero;
    }
}
