namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>The stones that the hero has of each beast.</summary>
public sealed class WorldBossRuneStoneInventory : Component
{
    private readonly List<BossRow> _rows = [];

    public required ScrollView scroll { get; init; }

    public required Func<BossRow> cell { get; init; }

    public void Show() => _rows.Fill(cell, [.. TableSheets.Instance.WorldBossListSheet.Values.Select(season => season.BossId).Distinct()], (row, boss) =>
    {
        MailReward[] stones = [.. WorldBossFrontHelper.GetRunes(boss)
            .Where(rune => States.Instance.CurrentAvatarBalances.TryGetValue(rune.Ticker, out var held) && held.MajorUnit > 0)
            .Select(rune => new MailReward(States.Instance.CurrentAvatarBalances[rune.Ticker], States.Instance.CurrentAvatarBalances[rune.Ticker].MajorUnit))];
        (row.Boss.Sprite, row.Name.Text) = (WorldBossLook.FaceOf(boss), L10nManager.LocalizeCharacterName(boss));
        row.Runes.Show(stones);
        row.Nothing.SceneObject.SetActive(stones.Length == 0);
    });

    public sealed class BossRow : Component
    {
        public required Image Boss { get; init; }

        public required Label Name { get; init; }

        public required RewardRow Runes { get; init; }

        public required Label Nothing { get; init; }
    }
}
