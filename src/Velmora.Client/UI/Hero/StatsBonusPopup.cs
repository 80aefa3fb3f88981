namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;

/// <summary>What makes the hero stronger besides each single thing that he wears.</summary>
public sealed partial class StatsBonusPopup : PopupWidget
{
    private const int CollectionStage = GameConfig.RequiredStage.TutorialEnd, RuneStage = GameConfig.RequiredStage.Rune;

    public required CollectionEffect CollectionEffect { get; init; }

    public required PushButton GoToCollectionButton { get; init; }

    public required RuneLevelBonus RuneBonus { get; init; }

    public required PushButton GoToRuneButton { get; init; }

    /// <summary>What pieces of one set add together; hidden while the hero wears no two of a set.</summary>
    public required Label SetBonus { get; init; }

    /// <summary>Shows the bonus of what the hero wears for a kind of fight.</summary>
    public void Show(BattleType battleType)
    {
        var bonus = TableSheets.Instance.EquipmentItemSetEffectSheet.GetSetEffectRows(States.Instance.GetEquippedItems(battleType).Item1)
            .SelectMany(row => row.StatModifiers.Values)
            .GroupBy(stat => (stat.StatType, stat.Operation), stat => stat.Value)
            .Select(same => new StatModifier(same.Key.StatType, same.Key.Operation, same.Sum()).StatModifierToString());
        SetBonus.Text = string.Join("   ", bonus);
        SetBonus.SceneObject.SetActive(SetBonus.Text.Length > 0);
        Show();
    }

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
