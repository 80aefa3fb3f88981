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
    public required IReadOnlyList<SideTab> CategoryToggles { get; init; }

    public required WorldBossSeasonReward SeasonView { get; init; }

    public required WorldBossBattleReward Battle { get; init; }

    public required WorldBossGradeReward Grade { get; init; }

    public required SceneObject EmptyContainer { get; init; }

    /// <summary>The present season, or the last one between two seasons; null before the first.</summary>
    internal static WorldBossListSheet.Row? Season =>
        WorldBossFrontHelper.TryGetCurrentRow(Game.Instance.Agent.BlockIndex, out var row)
            || WorldBossFrontHelper.TryGetPreviousRow(Game.Instance.Agent.BlockIndex, out row)
            ? row
            : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        _tabs = new((SeasonView, CategoryToggles[0]), (Battle, CategoryToggles[1]), (Grade, CategoryToggles[2]));
        _tabs.Chosen.Subscribe(_ => UpdateView()).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Observable<Unit>[] news =
            [
                WorldBossStates.RaiderState.AsUnitObservable(), WorldBossStates.HasGradeRewards.AsUnitObservable(),
                LoadingHelper.ReceivingGradeRewards.AsUnitObservable(), LoadingHelper.ClaimWorldBossReward.AsUnitObservable(),
            ];
        OwnWhileActive(news.Merge().Subscribe(_ => UpdateView()));
        _tabs!.Choose(SeasonView);
        WorldBossStates.SetAsync(Game.Instance.Agent.BlockTipStateRootHash, Game.Instance.Agent.BlockIndex)
            .Forget("The records of the world boss");
    }

    private void UpdateView()
    {
        var row = Season;
        EmptyContainer.SetActive(row is null);
        foreach (var part in (Component[])[SeasonView, Battle, Grade])
        {
            part.SceneObject.SetActive(row is not null && part == _tabs!.Kind);
        }

        if (row is not null)
        {
            var raider = WorldBossStates.RaiderState.Value;
            SeasonView.Set(WorldBossStates.WorldBossState.Value, raider, row.BossId);
            Battle.Set(row.BossId, raider is null ? null : WorldBossLook.RankOf(row.BossId, raider.HighScore));
            Grade.Set(raider, row.BossId);
            CategoryToggles[0].Badge!.Show(WorldBossLook.CanClaimShare(raider));
            CategoryToggles[2].Badge!.Show(WorldBossStates.HasGradeRewards.Value);
        }
    }
}
