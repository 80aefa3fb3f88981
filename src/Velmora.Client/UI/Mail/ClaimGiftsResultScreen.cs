namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;

/// <summary>Shows a new costume or title on the hero, who wears it at once.</summary>
public sealed partial class ClaimGiftsResultScreen : ScreenWidget
{
    private SceneObject? _cachedCharacterTitle;

    public required PushButton CloseButton { get; init; }

    public required ResultItem Result { get; init; }

    public required SceneObject FullCostumeBg { get; init; }

    public required SceneObject TitleBg { get; init; }

    public required RectTransform TitleSocket { get; init; }

    /// <summary>The hero, who wears the new dress or title.</summary>
    public required HeroStand Hero { get; init; }

    public required RewardRow Others { get; init; }

    public sealed record ResultItem(Label ItemNameText, Label CpText, IReadOnlyList<Label> StatTexts);

    /// <param name="costume">The dress or title.</param>
    /// <param name="others">What came with the dress or title.</param>
    /// <param name="ignoreShowAnimation">Shows the screen without its opening motion.</param>
    public void Show(Costume costume, IReadOnlyList<Reward>? others = null, bool ignoreShowAnimation = false)
    {
        Others.Show([.. others ?? []]);
        Others.SceneObject.SetActive(others?.Count > 0);
        StatsMap sum = new();
        var sheet = TableSheets.Instance.CostumeStatSheet;
        foreach (var row in sheet.Values.Where(row => row.CostumeId == costume.Id))
        {
            sum.AddStatValue(row.StatType, row.Stat);
        }

        var stats = sum.GetStats(ignoreZero: true).ToArray();
        Result.StatTexts.Show(stats, (text, stat) => text.Text = $"{stat.StatType} {stat.StatType.ValueToString(stat.Value)}");
        Result.CpText.SceneObject.SetActive(stats.Length > 0);
        Result.CpText.Text = costume.GetCPText(sheet);
        Result.ItemNameText.Text = costume.GetLocalizedNonColoredName();
        FullCostumeBg.SetActive(costume.ItemSubType is ItemSubType.FullCostume);
        TitleBg.SetActive(costume.ItemSubType is ItemSubType.Title);
        _cachedCharacterTitle?.Destroy();
        _cachedCharacterTitle = costume.ItemSubType is ItemSubType.Title ? TitleSocket.Bear(costume) : null;
        if (States.Instance.CurrentAvatarState is { } avatar)
        {
            Hero.TryOn(avatar, costume);
        }

        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close(ignoreCloseAnimation: true);
        CloseButton.SetAction(CloseWidget);
    }
}
