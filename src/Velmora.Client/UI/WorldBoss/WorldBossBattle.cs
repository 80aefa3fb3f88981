namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Over the fight with the great beast: it, the hero, and how far he has come.</summary>
public sealed partial class WorldBossBattle : Widget
{
    public required RaidBossStatus bossStatus { get; init; }

    public required RaidPlayerStatus playerStatus { get; init; }

    public required Label comboText { get; init; }

    public required RaidProgressBar progressBar { get; init; }
}
