namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossBattleRewardItem : Component
{
    public required Label runeItem { get; init; }

    public required Label crystalItem { get; init; }

    public required Label materialItem { get; init; }
}
