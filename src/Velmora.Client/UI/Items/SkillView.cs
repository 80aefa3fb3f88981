namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Skill;

/// <summary>One skill of a thing, as a line tells it.</summary>
public sealed record SkillView(Skill Skill)
{
    public ReactiveValue<string> Name { get; } = new(Skill.SkillRow.GetLocalizedName());

    public ReactiveValue<string> Power { get; } =
        new($"{L10nManager.Localize(Skill is BuffSkill ? "UI_SKILL_EFFECT" : "UI_SKILL_POWER")}: {Skill.EffectToString()}");

    public ReactiveValue<string> Chance { get; } = new($"{L10nManager.Localize("UI_SKILL_CHANCE")}: {Skill.Chance}%");
}
