namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>Introduces the boss of a new season, and closes by itself.</summary>
public sealed partial class AdventureBossStartNotificationPopup : PopupWidget
{
    public required Image BossImage { get; init; }

    /// <summary>The seconds until the window closes.</summary>
    public required Label ContinueText { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = Cross.Press;
    }

    /// <summary>Counts down, then closes the window.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        BossImage.Sprite = SpriteHelper.GetBigCharacterIcon(Game.Instance.AdventureBossData.SeasonInfo.Value.BossId);
        StopRoutines();
        StartRoutine(CountDown());
    }

    private Co CountDown()
    {
        for (var left = 3; left >= 0; left--)
        {
            ContinueText.Text = L10nManager.Localize("UI_ADVENTUREBOSS_START_NOTI_SUB_DESC", left);
            ContinueText.Colour = ContinueText.Colour with { A = 1 };
            yield return ContinueText.Fade(0, 1).Ease(Ease.InCubic);
        }

        Close();
    }
}
