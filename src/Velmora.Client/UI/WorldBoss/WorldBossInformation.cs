namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The beast gets up again several times, stronger each time.</summary>
public sealed class WorldBossInformation : Component
{
    public required Image bossImage { get; init; }

    public required Label bossName { get; init; }

    public required Label wave { get; init; }

    public required Label content { get; init; }

    /// <summary>Health, strike, guard, fury, aim, speed.</summary>
    public required IReadOnlyList<Label> stats { get; init; }

    public required Button leftButton { get; init; }

    public required Button rightButton { get; init; }

    public required Func<Button> skill { get; init; }

    public required Tooltip tooltip { get; init; }
}
