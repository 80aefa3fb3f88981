namespace Velmora.UI;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Rewards for a new grade, or for the fall of the boss. Closes by itself.</summary>
public sealed partial class WorldBossRewardScreen : ScreenWidget
{
    private const int ContinueTime = 3;
    private const string Sound = SfxCode.RewardItem;

    private Routine? _countdown;
    private System.Action? _closed;

    public required Label TitleText { get; init; }

    public required Label ContinueText { get; init; }

    public required LabelledPart CrystalCountText { get; init; }

    public required RewardRow Runes { get; init; }

    /// <summary>Covers the screen; a press closes the window early.</summary>
    public required Button TouchArea { get; init; }

    /// <summary>Shows the rewards for a new grade.</summary>
    public void Show(IReadOnlyList<MailReward> gains) => Show(gains, "UI_BOSS_BATTLE_GRADE_REWARDS", null);

    public void Show(IReadOnlyList<MailReward> gains, string title, System.Action? closed)
    {
        var crystal = gains.Where(IsCrystal).Aggregate(BigInteger.Zero, (sum, gain) => sum + gain.Count);
        TitleText.Text = L10nManager.Localize(title);
        CrystalCountText.Text = crystal.Parted();
        CrystalCountText.Whole.SetActive(crystal > 0);
        Runes.Show([.. gains.Where(gain => !IsCrystal(gain))]);
        _closed += closed; // callers of rewards that were still open are told too
        Show();
        AudioController.Instance.PlaySfx(Sound);
        _countdown?.Stop();
        _countdown = StartRoutine(CountDown());
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        _countdown?.Stop();
        AudioController.Instance.StopSfx(Sound);
        var closed = _closed;
        _closed = null;
        base.Close(ignoreCloseAnimation);
        closed?.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        TouchArea.SetAction(() =>
        {
            if (CanHandleInputEvent)
            {
                Close(); // a press while the window still opens does not count
            }
        });
    }

    private static bool IsCrystal(MailReward gain) =>
        gain.ItemBase is null && gain.FavFungibleAssetValue.Currency.Equals(Currencies.Crystal);

    private Co CountDown()
    {
        for (var left = ContinueTime; left >= 0; left--)
        {
            ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", left);
            yield return Wait.RealSeconds(1);
        }

        Close();
    }
}
