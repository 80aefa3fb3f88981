namespace Velmora.UI;

using System.Globalization;
using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>One level of a pass: what everybody gets above the way, what the pass adds below it.</summary>
public sealed partial class SeasonPassRewardCell : Component
{
    private const float PopTime = 0.7f;

    public required IReadOnlyList<Label> Levels { get; init; }

    /// <summary>Seen while the level is not reached.</summary>
    public required SceneObject LevelNormal { get; init; }

    /// <summary>Seen when the level is reached and a reward waits.</summary>
    public required SceneObject LevelLast { get; init; }

    public required SceneObject LevelReceived { get; init; }

    public required RewardCell Normal { get; init; }

    public required IReadOnlyList<RewardCell> PremiumCells { get; init; }

    public required SceneObject Light { get; init; }

    public required Button ReceiveBtn { get; init; }

    /// <param name="reward">What this level gives.</param>
    /// <param name="status">How far the hero has come; null while that is not known.</param>
    public void SetData(RewardSchema reward, UserSeasonPassSchema? status)
    {
        var isReached = status?.Level >= reward.Level;
        var hasNormal = status?.LastNormalClaim >= reward.Level;
        var hasPremium = status?.LastPremiumClaim >= reward.Level;
        foreach (var text in Levels)
        {
            text.Text = reward.Level.ToString(CultureInfo.InvariantCulture);
        }

        LevelNormal.SetActive(!isReached);
        LevelLast.SetActive(isReached && !hasNormal);
        LevelReceived.SetActive(hasNormal);
        Light.SetActive(isReached && !hasNormal);
        ReceiveBtn.SceneObject.SetActive(isReached && !(hasNormal && hasPremium));
        Normal.Show(GiftsOf(reward.Normal).FirstOrDefault(), isReached, hasNormal);
        var gifts = GiftsOf(reward.Premium).ToArray();
        for (var i = 0; i < PremiumCells.Count; i++)
        {
            PremiumCells[i].Show(gifts.ElementAtOrDefault(i), isReached, hasPremium);
        }

        if (gifts.Length > PremiumCells.Count)
        {
            QmDebug.LogError($"[SeasonPassRewardCell] Level {reward.Level} has more premium rewards than there is room for.");
        }
    }

    /// <summary>Shows the rewards at once, or hides them until <see cref="ShowTweening"/>.</summary>
    public void SetTweeningStarting(bool isVisible)
    {
        foreach (var reward in PremiumCells.Prepend(Normal))
        {
            Tween.KillAll(reward.Root);
            reward.Root.Transform.LocalScale = isVisible ? new(1, 1, 1) : new(0, 0, 1);
        }
    }

    public void ShowTweening()
    {
        foreach (var reward in PremiumCells.Prepend(Normal))
        {
            reward.Root.Transform.Scale(1, PopTime).Ease(Ease.OutBack).On(reward.Root);
        }
    }

    private static IEnumerable<Action<ItemCell>> GiftsOf(RewardDetailSchema track) =>
    [
        .. track.Item.Select(item => (Action<ItemCell>)(cell => cell.ShowItem(item.Id, item.Amount))),
        .. track.Currency.Select(money => (Action<ItemCell>)(cell => cell.ShowCurrency(money.Ticker, money.Amount))),
    ];

    public sealed record RewardCell(SceneObject Root, SceneObject Light, ItemCell ItemView)
    {
        internal void Show(Action<ItemCell>? gift, bool isReached, bool isTaken)
        {
            Root.SetActive(gift is not null);
            gift?.Invoke(ItemView);
            ItemView.Mark(isTaken ? CellMarks.Taken : isReached ? CellMarks.None : CellMarks.Dim);
            Light.SetActive(isReached && !isTaken);
        }
    }
}
