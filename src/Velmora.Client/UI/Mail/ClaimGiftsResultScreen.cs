namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;

/// <summary>A new dress or title, worn at once.</summary>
public sealed partial class ClaimGiftsResultScreen : ScreenWidget
{
    private SceneObject? _cachedCharacterTitle;

    public required PushButton closeButton { get; init; }

    public required ResultItem resultItem { get; init; }

    public required SceneObject fullCostumeBg { get; init; }

    public required SceneObject titleBg { get; init; }

    public required RectTransform titleSocket { get; init; }

    /// <summary>The hero, who wears the new dress or title.</summary>
    public required HeroStand hero { get; init; }

    public required RewardRow Others { get; init; }

    public sealed record ResultItem(Label itemNameText, Label cpText, IReadOnlyList<Label> statTexts);

    /// <param name="costume">The dress or title.</param>
    /// <param name="others">What came with the dress or title.</param>
    /// <param name="ignoreShowAnimation">At once.</param>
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
        for (var i = 0; i < resultItem.statTexts.Count; i++)
        {
            resultItem.statTexts[i].SceneObject.SetActive(i < stats.Length);
            resultItem.statTexts[i].Text = i < stats.Length
                ? $"{stats[i].StatType.GetShortName()} {stats[i].StatType.ValueToString(stats[i].Value)}"
                : string.Empty;
        }

        resultItem.cpText.SceneObject.SetActive(stats.Length > 0);
        resultItem.cpText.Text = costume.GetCPText(sheet);
        resultItem.itemNameText.Text = costume.GetLocalizedNonColoredName();
        fullCostumeBg.SetActive(costume.ItemSubType is ItemSubType.FullCostume);
        titleBg.SetActive(costume.ItemSubType is ItemSubType.Title);
        _cachedCharacterTitle?.Destroy();
        _cachedCharacterTitle = costume.ItemSubType is ItemSubType.Title ? titleSocket.Bear(costume) : null;
        if (States.Instance.CurrentAvatarState is { } avatar)
        {
            hero.Show(avatar, avatar.inventory.Equipments.Where(item => item.equipped), [costume]);
        }

        Show(ignoreShowAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
