namespace Velmora.UI;

using Velmora.Engine;

public sealed class RaidBossStatus : Component
{
    public required Bar hpBar { get; init; }

    public required Label hpText { get; init; }

    public required Label levelText { get; init; }

    public required Label nameText { get; init; }

    public required Image portrait { get; init; }

    public required BuffLayout buffLayout { get; init; }
}
