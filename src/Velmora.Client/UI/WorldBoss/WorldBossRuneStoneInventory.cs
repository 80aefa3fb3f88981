namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>The stones that the hero has of each beast.</summary>
public sealed class WorldBossRuneStoneInventory : Component
{
    private readonly List<BossRow> _rows = [];

    public required ScrollView Scroll { get; init; }

    public required Func<BossRow> Cell { get; init; }

    public void Show() =>
        _rows.Fill(Cell, [.. TableSheets.Instance.WorldBossListSheet.Values.Select(season => season.BossId).Distinct()], (row, boss) =>
        {
            var runes = WorldBossFrontHelper.GetRunes(boss).Where(rune => CountOf(rune) > 0).ToArray();
            row.Boss.Sprite = WorldBossLook.FaceOf(boss);
            row.Name.Text = L10nManager.LocalizeCharacterName(boss);
            row.Nothing.SceneObject.SetActive(runes.Length == 0);
            foreach (var (stone, rune) in row.Runes.Take(runes.Length).Zip(runes))
            {
                stone.ShowStones(rune, CountOf(rune));
            }
        });

    private static BigInteger CountOf(RuneSheet.Row rune) =>
        States.Instance.CurrentAvatarBalances.TryGetValue(rune.Ticker, out var held) ? held.MajorUnit : 0;

    public sealed class BossRow : Component
    {
        public required Image Boss { get; init; }

        public required Label Name { get; init; }

        public required RewardRow Runes { get; init; }

        public required Label Nothing { get; init; }
    }
}
