namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;

/// <summary>Shows the fighter who is about to strike all foes, on a band across the screen.</summary>
public sealed partial class AreaAttackCutscene : HudWidget
{
    private const float Seconds = 1.1f, OpeningSeconds = 0.12f;

    public required RectTransform Band { get; init; }

    /// <summary>The feet of the fighter, far below the band.</summary>
    public required RectTransform Character { get; init; }

    /// <summary>Shows a hero in a full costume.</summary>
    public static void Show(int costumeId) => Show(new HeroLook(Armour: costumeId));

    internal static void Show(HeroLook look)
    {
        var made = Create<AreaAttackCutscene>(activate: true);
        var hero = Scene.Place(CharacterAppearance.Create(look), made.Character);
        hero.Play("CastingAttack");
        made.Open();
        made.Character.MoveAnchoredBlendable(new(70, 0), Seconds);
        made.SceneObject.Destroy(Seconds);
    }

    private void Open()
    {
        Band.SizeDelta = Band.SizeDelta with { Y = 0 };
        Tween.To(() => Band.SizeDelta.Y, height => Band.SizeDelta = Band.SizeDelta with { Y = height }, Height, OpeningSeconds)
            .Ease(Ease.OutCubic);
    }
}
