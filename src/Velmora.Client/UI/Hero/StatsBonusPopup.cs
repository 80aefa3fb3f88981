namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.State;

/// <summary>What makes the hero stronger besides the things that he wears: the album and the levels of his runes.</summary>
public sealed partial class StatsBonusPopup : PopupWidget
{
    private const int CollectionStage = GameConfig.RequiredStage.TutorialEnd, RuneStage = GameConfig.RequiredStage.Rune;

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

        ShortcutHelper.UnlessFighting(() => Way.Leave(Find<T>()))();
    }

    /// <summary>All levels of all runes, and by how much they strengthen them.</summary>
    public readonly record struct RuneLevelBonus(Label BonusText, Label RewardText);
}
