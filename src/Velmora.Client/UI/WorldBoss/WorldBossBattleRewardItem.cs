namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossBattleRewardItem : Component
{
    public required Label runeItem { get; init; }

    public required Label crystalItem { get; init; }

    public required Label materialItem { get; init; }

    public void Set((int Min, int Max) runes, int crystal, int circles) =>
        (runeItem.Text, crystalItem.Text, materialItem.Text) = (runes.Min == runes.Max ? $"{runes.Min:N0}" : $"{runes.Min:N0}~{runes.Max:N0}", $"{crystal:N0}", $"{circles:N0}");
}
