namespace Velmora.UI;

using R3;
using Velmora.ApiClient.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;

/// <summary>What the chosen season is called, how long it lasts and what it gives.</summary>
public sealed class ArenaJoinSeasonInfo : Component
{
    public const float Height = 404;

    private SeasonResponse? _seasonData;

    [Flags]
    public enum RewardType
    {
        None = 0,
        Medal = 1,
        QMZ = 2,
        Food = 4,
        Costume = 8,
        Courage = 16,
    }

    /// <summary>The place of the name and of the time that is left.</summary>
    public required RectTransform Round { get; init; }

    public required Label TitleText { get; init; }

    public required Bar SeasonProgressSlider { get; init; }

    public required LabelledPart SeasonProgressSliderFillText { get; init; }

    public required ItemCell MedalReward { get; init; }

    public required ItemCell QmzReward { get; init; }

    public required ItemCell FoodReward { get; init; }

    public required ItemCell CostumeReward { get; init; }

    public required ItemCell CourageReward { get; init; }

    /// <summary>The prize money; hidden in seasons without any.</summary>
    public required SceneObject Prizes { get; init; }

    public required Label TotalPrice { get; init; }

    /// <summary>Opens the page on which the prizes are listed.</summary>
    public required PushButton ViewDetail { get; init; }

    /// <summary>Tells of the first block of the season that is shown.</summary>
    public Subject<Unit> OnSeasonBeginning { get; } = new();

    /// <summary>Tells of the first block after it.</summary>
    public Subject<Unit> OnSeasonEnded { get; } = new();

    public void SetData(string title, SeasonResponse season, RewardType rewards)
    {
        TitleText.Text = title;
        _seasonData = season;
        Prizes.SetActive(season.TotalPrize > 0);
        var isShort = season is { TotalPrize: 0, PrizeDetailSiteURL.Length: 0 };
        ((RectTransform)Transform).SizeDelta = ((RectTransform)Transform).SizeDelta with { Y = isShort ? Height - 172 : Height };
        rewards &= season.TotalPrize > 0 ? rewards : ~RewardType.QMZ;
        SetSliderAndText(Game.Instance.Agent.BlockIndex);
        foreach (var (type, cell) in new[]
        {
            (RewardType.Medal, MedalReward), (RewardType.QMZ, QmzReward), (RewardType.Food, FoodReward),
            (RewardType.Costume, CostumeReward), (RewardType.Courage, CourageReward),
        })
        {
            cell.SceneObject.SetActive(rewards.HasFlag(type));
        }

        TotalPrice.Text = L10nManager.Localize("UI_ARENAJOIN_QMZ", season.TotalPrize.Parted());
        ViewDetail.SceneObject.SetActive(season.PrizeDetailSiteURL.Length > 0);
    }

    /// <summary>Shows a medal of its own in place of the usual one; none hides it.</summary>
    public void SetMedalImages(int? medalItemId)
    {
        MedalReward.SceneObject.SetActive(medalItemId is not null);
        if (medalItemId is { } id)
        {
            MedalReward.ShowItem(id, 0);
        }
    }

    protected override void OnCreated() =>
        ViewDetail.SetAction(() => EngineHost.Current.Services.System.OpenUrl(_seasonData!.PrizeDetailSiteURL));

    protected override void OnActivated() => OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(SetSliderAndText));

    /// <summary>Shows how long the season still lasts, or when it begins; nothing for a season that is over.</summary>
    private void SetSliderAndText(long block)
    {
        if (_seasonData is not { StartBlockIndex: var start, EndBlockIndex: var end })
        {
            return;
        }

        SeasonProgressSlider.Value = block < start || block > end ? 0 : end > start ? (block - start) / (float)(end - start) : 1;
        SeasonProgressSliderFillText.Whole.SetActive(block <= end);
        SeasonProgressSliderFillText.Text = block < start
            ? L10nManager.Localize("UI_ARENA_STARTS_IN", (start - block).BlockRangeToCountdown())
            : L10nManager.Localize("UI_ARENA_ENDS_IN", (end - block).BlockRangeToCountdown());
        if (block == start)
        {
            OnSeasonBeginning.OnNext(default);
        }
        else if (block == end + 1)
        {
            OnSeasonEnded.OnNext(default);
        }
    }
}
