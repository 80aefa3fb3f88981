namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Quest;
using Velmora.ViewData;

/// <summary>One quest to do next. Its sheet comes in from the edge, and glows while the player is at it.</summary>
public sealed class GuidedQuestCell : Component
{
    private const float SlideSeconds = 0.35f, RewardPause = 0.3f;

    private Tween? _pulse;

    public required Label ContentText { get; init; }

    public required Image EffectedBodyImage { get; init; }

    public required RewardRow Rewards { get; init; }

    public required Button BodyButton { get; init; }

    public required Image IconImage { get; init; }

    public required Image GradientImage { get; init; }

    /// <summary>How an event dresses up its quests.</summary>
    public required Func<EventInfo, EventDungeonIdBasedEventInfo.EventGuidedQuestData> Look { get; init; }

    /// <summary>The part that moves: the column sets the place of the cell itself.</summary>
    public required RectTransform Body { get; init; }

    /// <summary>Null while there is nothing to do.</summary>
    public Quest? Quest { get; private set; }

    /// <summary>A place behind the edge of the screen.</summary>
    private float Beyond => -Body.Size.X - 40;

    /// <summary>Slides in, and then its rewards come one after another.</summary>
    public Co ShowAsNew(Quest quest)
    {
        Set(quest);
        Rewards.Show();
        Body.AnchoredPosition = Body.AnchoredPosition with { X = Beyond };
        yield return Body.MoveAnchoredX(0, SlideSeconds).Ease(Ease.OutBack);
        ShowRewards();
        foreach (var (cell, i) in Rewards.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select((cell, i) => (cell, i)))
        {
            cell.Transform.LocalScale = new(0, 0, 1);
            cell.Transform.Scale(1, 0.25f).Ease(Ease.OutBack).Delay(RewardPause * (i + 1));
        }
    }

    public void Show(Quest quest)
    {
        Set(quest);
        ShowRewards();
    }

    /// <summary>For a quest that is done: its sheet goes, and its reward may be celebrated.</summary>
    public Co HideAsClear(bool celebrates)
    {
        SetToInProgress(false);
        yield return Body.MoveAnchoredX(Beyond, SlideSeconds).Ease(Ease.InBack);
        if (celebrates)
        {
            var popup = Widget.Find<CelebratesPopup>();
            popup.Show(Quest!);
            yield return Wait.While(popup.IsActive);
        }

        Hide();
    }

    /// <summary>Slides out while its screen closes.</summary>
    public void Leave() => Body.MoveAnchoredX(Beyond, Motions.CloseSeconds).Ease(Ease.InSine);

    public void Hide()
    {
        Quest = null;
        SceneObject.SetActive(false);
    }

    public void SetToInProgress(bool inProgress)
    {
        _pulse?.Kill();
        Body.LocalScale = new(1, 1, 1);
        EffectedBodyImage.Enabled = inProgress;
        _pulse = inProgress ? Body.Scale(1.04f, 0.6f).Loops(-1, LoopType.YoYo) : null;
    }

    public void DressFor(EventInfo season)
    {
        var look = Look(season);
        IconImage.Sprite = Assets.Load<Sprite>(look.Icon);
        GradientImage.Colour = look.GradiantColor;
    }

    protected override void OnCreated() =>
        L10nManager.OnLanguageChange.Subscribe(_ => ContentText.Text = Quest?.GetContent() ?? string.Empty).AddTo(this);

    private void Set(Quest quest)
    {
        SetToInProgress(false);
        Quest = quest;
        ContentText.Text = quest.GetContent();
        DressFor(EventManager.GetEventInfo());
        Body.AnchoredPosition = Body.AnchoredPosition with { X = 0 };
        SceneObject.SetActive(true);
    }

    private void ShowRewards()
    {
        var gains = Quest!.Reward.ItemMap.Take(2).ToArray();
        ContentText.Margins = ContentText.Margins with { Right = 16 + (34 * gains.Length) };
        foreach (var (cell, gain) in Rewards.Take(gains.Length).Zip(gains))
        {
            cell.ShowItem(gain.ItemId, 0);
        }
    }
}
