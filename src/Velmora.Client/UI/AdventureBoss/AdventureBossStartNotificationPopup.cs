namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>The boss looks in for a moment, and is gone by itself.</summary>
public sealed partial class AdventureBossStartNotificationPopup : PopupWidget
{
    public required Image bossImage { get; init; }

    /// <summary>How long it still stays.</summary>
    public required Label continueText { get; init; }

    public required Button closeButton { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
    }

    /// <summary>Counts down and goes by itself.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        bossImage.Sprite = SpriteHelper.GetBigCharacterIcon(Game.instance.AdventureBossData.SeasonInfo.Value.BossId);
        StopRoutines();
        StartRoutine(CountDown());
    }

    private Co CountDown()
    {
        for (var left = 3; left >= 0; left--)
        {
            continueText.Text = L10nManager.Localize("UI_ADVENTUREBOSS_START_NOTI_SUB_DESC", left);
            yield return Wait.Seconds(1);
        }

        Close();
    }
}
