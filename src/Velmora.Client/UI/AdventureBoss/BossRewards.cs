namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.AdventureBoss;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.ViewData;
using static Velmora.Model.AdventureBoss.AdventureBossGameData;
using static Velmora.TableData.AdventureBoss.AdventureBossSheet;

/// <summary>What the adventure boss leaves behind, in rows of cells.</summary>
internal static class BossRewards
{
    private const string FirstClear = "ADVENTURE_BOSS_FIRST_CLEAR_REWARD", OnFloor = "ADVENTURE_BOSS_FLOOR_REWARD";

    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>Shows rewards in a row of cells, money first.</summary>
    /// <param name="row">Where they lie.</param>
    /// <param name="reward">What is shown.</param>
    /// <param name="room">When there are more cells than this, all of them shrink.</param>
    public static void Show(this RewardRow row, ClaimableReward reward, int room = 4)
    {
        List<Action<ItemCell>> shown = [];
        if (reward.QmzReward is { Sign: > 0 } money)
        {
            shown.Add(cell => cell.ShowCurrency(money));
        }

        shown.AddRange(reward.ItemReward.Select(item => (Action<ItemCell>)(cell => cell.ShowItem(item.Key, item.Value))));
        shown.AddRange(reward.FavReward.Select(asset => (Action<ItemCell>)(cell => cell.ShowCurrency(asset.Key, asset.Value))));
        var cells = row.Take(shown.Count, room);
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i](cells[i]);
        }
    }

    /// <summary>Adds equal rewards together.</summary>
    /// <inheritdoc cref="Show(RewardRow, ClaimableReward, int)"/>
    public static void Show(this RewardRow row, IEnumerable<RewardAmountData> rewards, int room = 5)
    {
        var sums = rewards.GroupBy(reward => (reward.ItemType, reward.ItemId))
            .Select(same => same.First() with { Amount = same.Sum(reward => reward.Amount) })
            .ToArray();
        var cells = row.Take(sums.Length, room);
        for (var i = 0; i < sums.Length; i++)
        {
            cells[i].ShowPrize(sums[i].ItemType, sums[i].ItemId, sums[i].Amount);
        }
    }

    /// <summary>The rewards that a season gives for bounties.</summary>
    public static void ShowKinds(this RewardRow row, BountyBoard board) => row.ShowKinds(
        ("Material", board.FixedRewardItemId), ("Rune", board.FixedRewardFavId), ("Material", board.RandomRewardItemId),
        ("Rune", board.RandomRewardFavId));

    /// <summary>Shows a reward without its amount.</summary>
    public static void Show(this ItemCell cell, RewardRatioData reward) => cell.ShowPrize(reward.ItemType, reward.ItemId, 0);

    /// <summary>The floors of this season's boss, from one up to another.</summary>
    public static IReadOnlyList<AdventureBossFloorSheet.Row> Floors(int from, int to) =>
        [.. Tables.AdventureBossFloorSheet.Values.Where(
            row => row.AdventureBossId == Game.Instance.AdventureBossData.Boss?.Id && row.Floor >= from && row.Floor <= to)];

    public static IEnumerable<RewardAmountData> FirstRewards(this AdventureBossFloorSheet.Row floor) =>
        Tables.AdventureBossFloorFirstRewardSheet.TryGetValue(floor.Id, out var first)
            ? first.Rewards.Select(reward => Boost(reward, FirstClear, floor.Floor))
            : [];

    public static IEnumerable<RewardAmountData> MostRewards(this AdventureBossFloorSheet.Row floor) =>
        floor.Rewards.Select(reward => Boost(new(reward.ItemType, reward.ItemId, reward.Max), OnFloor, floor.Floor));

    /// <summary>The boss of a floor, or the first of its monsters, who is another one on the next floor.</summary>
    public static Sprite? GuardOf(int floor) =>
        Game.Instance.AdventureBossData.FindFloor(floor) is { } row && Tables.AdventureBossFloorWaveSheet.TryGetValue(row.Id, out var waves)
            ? SpriteHelper.GetBigCharacterIcon(GuardOf(waves.Waves[^1]))
            : null;

    private static int GuardOf(StageWaveSheet.WaveData wave) =>
        wave.HasBoss ? wave.Monsters.Max(monster => monster.CharacterId) : wave.Monsters[0].CharacterId;

    /// <summary>The boss of this season, or of another one.</summary>
    public static void ShowBoss(this RectTransform place, int bossId)
    {
        var picture = place.SceneObject.GetInChildren<Image>() ?? new Box(place.SceneObject).Image(At.Fill(), null);
        picture.Sprite = SpriteHelper.GetBigCharacterIcon(bossId);
    }

    /// <summary>What stands between the first two quotation marks of the investor's name; all of it when there are none.</summary>
    public static string GetParsedName(this Investor investor)
    {
        if (investor.Name.Split('"') is [_, var name, _, ..])
        {
            return name;
        }

        QmDebug.LogError($"[BossRewards.GetParsedName] Failed to parse name: {investor.Name}");
        return investor.Name;
    }

    public static string Whole(this FungibleAssetValue value) =>
        value.MajorUnit.Parted();

    private static void ShowKinds(this RewardRow row, params (string Kind, int? Id)[] rewards)
    {
        (string Kind, int? Id)[] known = [.. rewards.Where(reward => reward.Id is not null)];
        foreach (var (cell, (kind, id)) in row.Take(known.Length).Zip(known))
        {
            cell.ShowPrize(kind, id!.Value, 0);
        }
    }

    private static void ShowPrize(this ItemCell cell, string kind, int id, long amount)
    {
        if (kind == "Material")
        {
            cell.ShowItem(id, amount);
        }
        else if (kind is "Rune" or "Crystal")
        {
            cell.ShowCurrency(kind == "Crystal" ? 9999998 : id, amount);
        }
        else
        {
            QmDebug.LogError($"Invalid ItemType: {kind} ItemId: {id}");
            cell.SceneObject.SetActive(false);
        }

        cell.Count.Text = amount > 0 ? cell.Count.Text : string.Empty;
    }

    private static RewardAmountData Boost(RewardAmountData reward, string target, int floor) =>
        AdventureBossHelper.ApplyRewardBoost(reward, BoostScheduleFrontHelper.FindActiveNow(target, floor));
}
