namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossRuneStoneInventory : Component
{
    public required ScrollView scroll { get; init; }

    public required Func<(Image Boss, Label Name, RewardRow Runes)> cell { get; init; }
}
