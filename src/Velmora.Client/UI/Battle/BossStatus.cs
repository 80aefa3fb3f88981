namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The one foe that counts.</summary>
public sealed class BossStatus : Component
{
    public required Image portrait { get; init; }

    /// <summary>Level and name.</summary>
    public required Label infoText { get; init; }

    public required Bar hpBar { get; init; }

    public Label hpText => hpBar.Label!;

    public required BuffLayout buffLayout { get; init; }
}
