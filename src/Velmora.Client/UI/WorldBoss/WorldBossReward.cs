namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;

/// <summary>What there is to win. Between two seasons it is what the last one brings.</summary>
public sealed class WorldBossReward : Component
{
    private TabStrip<Component>? _tabs;

    /// <summary>The tabs: rewards for the season, for each fight, for a grade.</summary>
    public required IReadOnlyList<SideTab> categoryToggles { get; init; }

    public required WorldBossSeasonReward season { get; init; }

    public required WorldBossBattleReward battle { get; init; }

    public required WorldBossGradeReward grade { get; init; }

    public required SceneObject emptyContainer { get; init; }

    /// <summary>The present season, or the last one between two seasons; null before the first.</summary>
    internal static WorldBossListSheet.Row? Season =>
        WorldBossFrontHelper.TryGetCurrentRow(Game.instance.Agent.BlockIndex, out var row)
            || WorldBossFrontHelper.TryGetPreviousRow(Game.instance.Agent.BlockIndex, out row)
            ? row
            : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _tabs = new((season, categoryToggles[0]), (battle, categoryToggles[1]), (grade, categoryToggles[2]));
        _tabs.Chosen.Subscribe(_ => UpdateView()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Observable<Unit>[] news =
            [
                WorldBossStates.RaiderState.AsUnitObservable(), WorldBossStates.HasGradeRewards.AsUnitObservable(),
                LoadingHelper.ReceivingGradeRewards.AsUnitObservable(), season.Claiming.AsUnitObservable(),
            ];
        OwnWhileActive(news.Merge().Subscribe(_ => UpdateView()));
        if (WorldBossLook.CanClaimShare(WorldBossStates.RaiderState.Value))
        {
            _tabs!.Choose(season);
        }
        else if (WorldBossStates.HasGradeRewards.Value)
        {
            _tabs!.Choose(grade);
        }
    }

    private void UpdateView()
    {
        var row = Season;
        emptyContainer.SetActive(row is null);
        foreach (var part in (Component[])[season, battle, grade])
        {
            part.SceneObject.SetActive(row is not null && part == _tabs!.Kind);
        }

        if (row is not null)
        {
            var raider = WorldBossStates.RaiderState.Value;
            season.Set(WorldBossStates.WorldBossState.Value, raider, row.BossId);
            battle.Set(row.BossId, WorldBossLook.RankOf(row.BossId, raider?.HighScore ?? 0));
            grade.Set(raider, row.BossId);
            categoryToggles[0].Badge!.Show(WorldBossLook.CanClaimShare(raider));
            categoryToggles[2].Badge!.Show(WorldBossStates.HasGradeRewards.Value);
        }
    }
}
