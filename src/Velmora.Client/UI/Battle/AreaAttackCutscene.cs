namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;

/// <summary>Shows the fighter who is about to strike all foes, on a band across the screen.</summary>
public sealed partial class AreaAttackCutscene : HudWidget
{
    private const float Seconds = 1.1f;

    /// <summary>The feet of the fighter, far below the band.</summary>
    public required RectTransform Character { get; init; }

    internal static void Show(HeroLook look)
    {
        var made = Create<AreaAttackCutscene>(activate: true);
        var hero = Scene.Place(CharacterAppearance.Create(look), made.Character);
        hero.Play("CastingAttack");
        made.Character.MoveAnchoredBlendable(new(70, 0), Seconds);
        made.SceneObject.Destroy(Seconds);
    }
}
