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
    public required IReadOnlyList<Tab> categoryToggles { get; init; }

    /// <summary>The beast's name.</summary>
    public required Label titleText { get; init; }

    public required WorldBossInformation information { get; init; }

    public required WorldBossReward reward { get; init; }

    public required WorldBossRuneStoneInventory rune { get; init; }

    public required Button backButton { get; init; }

    public required Badge notification { get; init; }

    public void Show(ToggleType panel)
    {
        var now = Game.instance.Agent.BlockIndex;
        if (!WorldBossFrontHelper.TryGetCurrentRow(now, out var row) && !WorldBossFrontHelper.TryGetNextRow(now, out row))
        {
            return; // no boss is to come any more
        }

        information.Show(row.BossId);
        rune.Show();
        Show();
        _tabs!.Choose(panel);
    }

    public void TutorialActionClickWorldBossRewardsButton() => _tabs!.Choose(ToggleType.Rune); // the tab at which the guide points

    public void TutorialActionCloseWorldBossDetail() => Close(ignoreCloseAnimation: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => Close();
        backButton.SetAction(CloseWidget);
        _tabs = new([.. categoryToggles.Select((tab, i) => ((ToggleType)i, (ToggleControl)tab))]);
        _tabs.Chosen.Subscribe(Open).AddTo(this);
        WorldBossStates.HasGradeRewards.AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Subscribe(_ => notification.Show(WorldBossLook.HasRewards))
            .AddTo(this);
    }

    private void Open(ToggleType panel)
    {
        information.SceneObject.SetActive(panel == ToggleType.Information);
        titleText.Text = panel switch
        {
            ToggleType.Reward when WorldBossReward.Season is { BossId: var boss } => L10nManager.LocalizeCharacterName(boss),
            ToggleType.Rune => L10nManager.Localize("UI_WORLD_BOSS"),
            _ => string.Empty, // the page about the boss shows its name already
        };
        reward.SceneObject.SetActive(panel == ToggleType.Reward);
        rune.SceneObject.SetActive(panel == ToggleType.Rune);
    }
}
