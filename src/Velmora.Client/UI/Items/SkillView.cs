namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.Model.Skill;

/// <summary>One skill of a thing, as a line tells it.</summary>
public sealed record SkillView(Skill Skill)
{
    public ReactiveValue<string> Name { get; } = new(string.Empty);

    public ReactiveValue<string> Power { get; } = new(string.Empty);

    public ReactiveValue<string> Chance { get; } = new(string.Empty);
}
