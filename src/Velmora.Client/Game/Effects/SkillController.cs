namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;

/// <summary>The effect that fits a skill: by its kind, its element and the size of the target.</summary>
public static class SkillController
{
    /// <summary>Where a blow is seen, from the target's feet.</summary>
    private static readonly Vector3 Breast = new(-0.2f, 0.85f, 0);

    /// <summary>The effect of a blow, not yet playing; null when there is none.</summary>
    public static VFX? Get(Combatant target, Blow blow)
    {
        var place = target.Transform.Position;
        var category = ResolveVfxCategory(blow.Category);
        var element = blow.Element;
        if (blow.Category == SkillCategory.AreaAttack)
        {
            element = element == ElementalType.Normal ? ElementalType.Fire : element;
            return Get(Name(category, "l", element), place with { X = Camera2D.Main!.Transform.Position.X + 1.4f });
        }

        return blow is { Category: SkillCategory.BlowAttack, Aim: SkillTargetType.Enemies }
            ? Get($"{Name(category, "m", element)}_area", place)
            : Get(Name(category, target.SizeType == SizeType.XS ? "s" : "m", element), place + Breast);
    }

    public static VFX? GetCasting(Vector3 place, ElementalType element) => Get(Name("casting", element), place);

    public static VFX? GetBlowCasting(Vector3 place, SkillCategory category, ElementalType element) =>
        Get(Name("casting", ResolveVfxCategory(category), element), place);

    private static VFX? Get(string name, Vector3 place) => VFXController.Get(name, place);

    private static SkillCategory ResolveVfxCategory(SkillCategory category) =>
        category == SkillCategory.FullBuffRemovalAttack ? SkillCategory.BuffRemovalAttack : category;

    private static string Name(params IEnumerable<object> parts) => string.Join('_', parts).ToLowerInvariant();
}
