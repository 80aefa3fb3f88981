namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>All about the great beast: how it fights, what it gives, and which of its runes one has.</summary>
public sealed partial class WorldBossDetail : PopupWidget
{
    private TabStrip<ToggleType>? _tabs;

    public enum ToggleType
    {
        Information,
        Reward,
        Rune,
    }

    /// <summary>The tabs for the three panels, in order.</summary>
    public required IReadOnlyList<Tab> CategoryToggles { get; init; }

    /// <summary>The beast's name.</summary>
    public required Label TitleText { get; init; }

    public required WorldBossInformation InformationView { get; init; }

    public required WorldBossReward RewardView { get; init; }

    public required WorldBossRuneStoneInventory Rune { get; init; }

    public required Button BackButton { get; init; }

    public required Badge Notification { get; init; }

    private static long Now => Game.Instance.Agent.BlockIndex;

    public void Show(ToggleType panel)
    {
        if (!WorldBossFrontHelper.TryGetCurrentRow(Now, out var row)
            && !WorldBossFrontHelper.TryGetNextRow(Now, out row)
            && !WorldBossFrontHelper.TryGetPreviousRow(Now, out row))
        {
            return; // there is no boss at all
        }

        InformationView.Show(row.BossId);
        Rune.Show();
        Show();
        _tabs!.Choose(panel);
    }

    public void TutorialActionClickWorldBossRewardsButton() => _tabs!.Choose(ToggleType.Rune); // the tab at which the guide points

    public void TutorialActionCloseWorldBossDetail() => Close(ignoreCloseAnimation: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close();
        BackButton.SetAction(CloseWidget);
        _tabs = new([.. CategoryToggles.Select((tab, i) => ((ToggleType)i, (ToggleControl)tab))]);
        _tabs.Chosen.Subscribe(Open).AddTo(this);
        WorldBossStates.HasGradeRewards.AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Subscribe(_ => Notification.Show(WorldBossLook.HasRewards))
            .AddTo(this);
    }

    private void Open(ToggleType panel)
    {
        InformationView.SceneObject.SetActive(panel == ToggleType.Information);
        TitleText.Text = panel switch
        {
            ToggleType.Reward when WorldBossReward.Season is { BossId: var boss } =>
                WorldBossFrontHelper.IsItInSeason(Now)
                    ? L10nManager.LocalizeCharacterName(boss)
                    : $"{L10nManager.LocalizeCharacterName(boss)} ({L10nManager.Localize("UI_ADVENTURE_BOSS_REPORT")})",
            ToggleType.Rune => L10nManager.Localize("UI_WORLD_BOSS"),
            _ when WorldBossFrontHelper.IsItInSeason(Now) => string.Empty, // the page about the boss shows its name already
            _ => L10nManager.Localize(
                WorldBossFrontHelper.TryGetNextRow(Now, out _) ? "UI_WORLD_BOSS_NEXT_SEASON" : "UI_ADVENTURE_BOSS_REPORT"),
        };
        RewardView.SceneObject.SetActive(panel == ToggleType.Reward);
        Rune.SceneObject.SetActive(panel == ToggleType.Rune);
    }
}
