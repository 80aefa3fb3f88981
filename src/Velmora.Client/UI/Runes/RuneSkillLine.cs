namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The skill that a rune lends to its bearer: how strong it is, how often it comes, and how long it rests.</summary>
public sealed class RuneSkillLine : Component
{
    public required Button Button { get; init; }

    public required Label Title { get; init; }

    public required GrowthLine Power { get; init; }

    public required GrowthLine Chance { get; init; }

    public required GrowthLine Cooldown { get; init; }
}
