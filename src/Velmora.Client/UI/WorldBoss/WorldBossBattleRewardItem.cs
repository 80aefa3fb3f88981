namespace Velmora.UI;

using Velmora.Engine;

public sealed class WorldBossBattleRewardItem : Component
{
    public required Label runeItem { get; init; }

    public required Label crystalItem { get; init; }

    public required Label materialItem { get; init; }

    public IReadOnlyList<Label> Prizes => [runeItem, crystalItem, materialItem];

    public void Set((int Min, int Max) runes, int crystal, int circles)
    {
        Show(runeItem, runes.Max, runes.Min == runes.Max ? $"{runes.Min:N0}" : $"{runes.Min:N0}–{runes.Max:N0}");
        Show(crystalItem, crystal, $"{crystal:N0}");
        Show(materialItem, circles, $"{circles:N0}");
    }

    private static void Show(Label prize, int count, string text)
    {
        prize.Text = text;
        prize.Transform.Parent!.SceneObject.SetActive(count > 0);
    }
}
