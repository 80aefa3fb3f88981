namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class WorldBossBattleRewardItem : Component
{
    public required LabelledPart runeItem { get; init; }

    public required LabelledPart crystalItem { get; init; }

    public required LabelledPart materialItem { get; init; }

    public IReadOnlyList<LabelledPart> Prizes => [runeItem, crystalItem, materialItem];

    public void Set((int Min, int Max) runes, int crystal, int circles)
    {
        Show(runeItem, runes.Max, Numbers.Range(runes.Min, runes.Max));
        Show(crystalItem, crystal, $"{crystal:N0}");
        Show(materialItem, circles, $"{circles:N0}");
    }

    private static void Show(LabelledPart prize, int count, string text)
    {
        prize.Text = text;
        prize.Whole.SetActive(count > 0);
    }
}
