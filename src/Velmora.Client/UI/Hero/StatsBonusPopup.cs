namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>What makes the hero stronger besides the things that he wears.</summary>
public sealed partial class StatsBonusPopup : PopupWidget
{
    private const int CollectionStage = 10, RuneStage = 23;

    public required Button CloseButton { get; init; }

    public required CollectionEffect CollectionEffect { get; init; }

    public required PushButton GoToCollectionButton { get; init; }

    public required RuneLevelBonus RuneBonus { get; init; }

    public required PushButton GoToRuneButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        var states = States.Instance;
        var sheet = TableSheets.Instance.CollectionSheet;
        var album = states.CollectionState ?? new();
        CollectionEffect.Set(album.Ids.Count, sheet.Count, album.GetModifiers(sheet));
        var bonus = RuneFrontHelper.CalculateRuneLevelBonus(states.AllRuneState ?? new());
        RuneBonus.BonusText.Text = bonus.Parted();
        RuneBonus.RewardText.Text = RuneLevelBonusDiff.ToText(RuneFrontHelper.CalculateRuneLevelBonusReward(bonus));
    }

    public void GoToCollection() => GoTo<Collection>(CollectionStage);

    public void GoToRune() => GoTo<Rune>(RuneStage);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close(ignoreCloseAnimation: true);
        CloseButton.SetAction(CloseWidget);
        GoToCollectionButton.SetAction(GoToCollection);
        GoToRuneButton.SetAction(GoToRune);
    }

    private void GoTo<T>(int stage)
        where T : Widget
    {
        if (States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(stage) is not true)
        {
            StageLocks.Tell(stage);
            return;
        }

        ShortcutHelper.UnlessFighting(() =>
        {
            CloseWithOtherWidgets();
            Find<T>().Show();
        })();
    }

    /// <summary>All levels of all runes, and by how much they strengthen them.</summary>
    public readonly record struct RuneLevelBonus(Label BonusText, Label RewardText);
}
