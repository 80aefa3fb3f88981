namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public sealed class WorldBossBattleRewardItem : Component
{
    public required LabelledPart RuneItem { get; init; }

    public required LabelledPart CrystalItem { get; init; }

    public required LabelledPart MaterialItem { get; init; }

    public IReadOnlyList<LabelledPart> Prizes => [RuneItem, CrystalItem, MaterialItem];

    public void Set((int Min, int Max) runes, int crystal, int circles)
    {
        Show(RuneItem, runes.Max, Numbers.Range(runes.Min, runes.Max));
        Show(CrystalItem, crystal, crystal.Parted());
        Show(MaterialItem, circles, circles.Parted());
    }

    private static void Show(LabelledPart prize, int count, string text)
    {
        prize.Text = text;
        prize.Whole.SetActive(count > 0);
    }
}
