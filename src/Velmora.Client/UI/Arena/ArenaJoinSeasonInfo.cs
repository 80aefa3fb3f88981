namespace Velmora.UI;

using GeneratedApiNamespace.ArenaServiceClient;
using R3;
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

    public required Label _titleText { get; init; }

    public required Bar _seasonProgressSlider { get; init; }

    public required LabelledPart _seasonProgressSliderFillText { get; init; }

    public required ItemCell _medalReward { get; init; }

    public required ItemCell _qmzReward { get; init; }

    public required ItemCell _foodReward { get; init; }

    public required ItemCell _costumeReward { get; init; }

    public required ItemCell _courageReward { get; init; }

    /// <summary>The prize money; hidden in seasons without any.</summary>
    public required SceneObject _prizes { get; init; }

    public required Label _totalPrice { get; init; }

    /// <summary>Opens the page on which the prizes are listed.</summary>
    public required PushButton _viewDetail { get; init; }

    public void SetData(string title, SeasonResponse season, RewardType rewards)
    {
        (_titleText.Text, _seasonData) = (title, season);
        _prizes.SetActive(season.TotalPrize > 0);
        var isShort = season is { TotalPrize: 0, PrizeDetailSiteURL.Length: 0 };
        ((RectTransform)Transform).SizeDelta = ((RectTransform)Transform).SizeDelta with { Y = isShort ? Height - 172 : Height };
        rewards &= season.TotalPrize > 0 ? rewards : ~RewardType.QMZ;
        SetSliderAndText(Game.instance.Agent.BlockIndex);
        foreach (var (type, cell) in new[]
        {
            (RewardType.Medal, _medalReward), (RewardType.QMZ, _qmzReward), (RewardType.Food, _foodReward),
            (RewardType.Costume, _costumeReward), (RewardType.Courage, _courageReward),
        })
        {
            cell.SceneObject.SetActive(rewards.HasFlag(type));
        }

        _totalPrice.Text = $"{season.TotalPrize:N0}";
        _viewDetail.SceneObject.SetActive(season.PrizeDetailSiteURL.Length > 0);
    }

    protected override void OnCreated() =>
        _viewDetail.SetAction(() => EngineHost.Current.Services.System.OpenUrl(_seasonData!.PrizeDetailSiteURL));

    protected override void OnActivated() => OwnWhileActive(Game.instance.Agent.BlockIndexSubject.OnMain().Subscribe(SetSliderAndText));

    /// <summary>Shows how long the season still lasts, or when it begins; nothing for a season that is over.</summary>
    private void SetSliderAndText(long block)
    {
        if (_seasonData is not { StartBlockIndex: var start, EndBlockIndex: var end })
        {
            return;
        }

        _seasonProgressSlider.Value = block < start ? 0 : end > start ? (block - start) / (float)(end - start) : 1;
        _seasonProgressSliderFillText.Whole.SetActive(block <= end);
        _seasonProgressSliderFillText.Text = block < start
            ? L10nManager.Localize("UI_ARENA_STARTS_IN", (start - block).BlockRangeToTimeSpanString())
            : L10nManager.Localize("UI_ARENA_ENDS_IN", (end - block).BlockRangeToTimeSpanString());
    }
}
