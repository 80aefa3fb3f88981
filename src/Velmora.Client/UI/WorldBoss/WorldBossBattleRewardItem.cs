namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class WorldBossBattleRewardItem : Component
{
    public required Label runeItem { get; init; }

    public required Label crystalItem { get; init; }

    public required Label materialItem { get; init; }

    public IReadOnlyList<Label> Prizes => [runeItem, crystalItem, materialItem];

    public void Set((int Min, int Max) runes, int crystal, int circles)
    {
        Show(runeItem, runes.Max, Numbers.Range(runes.Min, runes.Max));
        Show(crystalItem, crystal, $"{crystal:N0}");
        Show(materialItem, circles, $"{circles:N0}");
    }

    private static void Show(Label prize, int count, string text)
    {
        prize.Text = text;
        prize.Transform.Parent!.SceneObject.SetActive(count > 0);
    }
}
