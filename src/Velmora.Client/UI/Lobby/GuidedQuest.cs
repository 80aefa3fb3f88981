namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.State;

/// <summary>
/// What to do next; a press leads there. It stands in the lobby, and in fights for as long as they go for one of its goals.
/// </summary>
public sealed class GuidedQuest : Component
{
    private static readonly RunLocal<Holder> Current = new(() => new());

    private readonly Subject<Quest> _chosen = new();
    private AvatarState? _hero;
    private Routine? _work;
    private bool _hasNews;

    /// <summary>The stage that the hero should win next.</summary>
    public static WorldQuest? WorldQuest => Current.Value.WorldQuest;

    /// <summary>How many goals the hero has on the page that is open.</summary>
    public static ReadOnlyReactiveProperty<int> Goals => Current.Value.Goals;

    public required GuidedQuestCell WorldQuestCell { get; init; }

    public required GuidedQuestCell CombinationEquipmentQuestCell { get; init; }

    public required GuidedQuestCell EventDungeonQuestCell { get; init; }

    public required GuidedQuestCell CraftEventItemQuestCell { get; init; }

    /// <summary>The only sheet that is shown, where there is room for no more.</summary>
    public GuidedQuestCell? Only { get; set; }

    /// <summary>A press on the sheet of a quest.</summary>
    public Observable<Quest> Chosen => _chosen;

    private GuidedQuestCell[] Cells => [WorldQuestCell, CombinationEquipmentQuestCell, EventDungeonQuestCell, CraftEventItemQuestCell];

    private bool IsBusy => _work is { IsEnded: false };

    /// <summary>Brings in a sheet for every quest that the hero could do; without a hero all sheets go.</summary>
    public void Show(AvatarState? avatarState, System.Action? onComplete = null, bool ignoreAnimation = false)
    {
        Hide();
        _hero = avatarState;
        if (avatarState is null)
        {
            onComplete?.Invoke();
            return;
        }

        SceneObject.SetActive(true);
        Follow();
        _work = StartRoutine(CoUpdate(onComplete, ignoreAnimation));
    }

    /// <summary>Takes all sheets away. With their screen they slide out.</summary>
    public void Hide(bool ignoreAnimation = true)
    {
        _work?.Stop();
        Current.Value.WorldQuest = null;
        if (ignoreAnimation || !IsActive)
        {
            PutAway();
        }
        else
        {
            _work = StartRoutine(CoHide());
        }
    }

    /// <summary>Sheets whose quest has changed come in anew, after those that still move.</summary>
    public void UpdateList(AvatarState? avatarState, System.Action? onComplete = null)
    {
        if (!IsActive || avatarState is null)
        {
            QmDebug.LogWarning($"[{nameof(GuidedQuest)}] Cannot proceed: it is hidden, or has no hero.");
            return;
        }

        _hero = avatarState;
        _hasNews = IsBusy;
        if (!IsBusy)
        {
            _work = StartRoutine(CoUpdate(onComplete, ignoreAnimation: false));
        }
    }

    public void SetWorldQuestToInProgress(int stageId) => Begin(WorldQuestCell, WorldQuestCell.Quest?.Goal == stageId);

    public void SetEventDungeonStageToInProgress(int eventDungeonStageId) =>
        Begin(EventDungeonQuestCell, EventDungeonQuestCell.Quest?.Id == eventDungeonStageId);

    /// <summary>When a cleared stage was the goal, its sheet goes; then tells whether it was.</summary>
    public void ClearWorldQuest(int stageId, Action<bool> onComplete) =>
        Clear(WorldQuestCell, WorldQuestCell.Quest?.Goal == stageId, celebrates: true, onComplete);

    public void ClearEventDungeonStage(int eventDungeonStageId, Action<bool> onComplete) =>
        Clear(EventDungeonQuestCell, EventDungeonQuestCell.Quest?.Id == eventDungeonStageId, celebrates: false, onComplete);

    protected override void OnCreated()
    {
        foreach (var cell in Cells)
        {
            cell.BodyButton.SetAction(() =>
            {
                if (cell.Quest is { } quest)
                {
                    _chosen.OnNext(quest);
                }
            });
        }
    }

    private static void Begin(GuidedQuestCell cell, bool isMeant)
    {
        if (isMeant)
        {
            cell.SetToInProgress(true);
        }
    }

    private Co CoHide()
    {
        Array.ForEach(Cells, cell => cell.Leave());
        yield return Wait.Seconds(Motions.CloseSeconds);
        PutAway();
    }

    private void PutAway()
    {
        Array.ForEach(Cells, cell => cell.Hide());
        Current.Value.Goals.Value = 0;
        SceneObject.SetActive(false);
    }

    private void Clear(GuidedQuestCell cell, bool isMeant, bool celebrates, Action<bool> onComplete)
    {
        if (isMeant && IsActive && !IsBusy)
        {
            _work = StartRoutine(CoClear());
        }
        else
        {
            onComplete(false);
        }

        Co CoClear()
        {
            yield return Wait.Run(cell.HideAsClear(celebrates));
            _work = null; // the callback may update the list
            onComplete(true);
        }
    }

    /// <summary>Events begin and end, and worlds open, while the player looks on.</summary>
    private void Follow() => OwnWhileActive(
        RxProps.EventDungeonTicketProgress.AsUnitObservable().Merge(WorldOpenFront.Changed).Skip(1).Subscribe(_ => UpdateList(_hero)));

    private Co CoUpdate(System.Action? onComplete, bool ignoreAnimation)
    {
        do
        {
            _hasNews = false;
            Quest?[] goals =
            [
                GuidedQuestGoals.World(_hero!), GuidedQuestGoals.Equipment(_hero!), GuidedQuestGoals.EventDungeon(),
                GuidedQuestGoals.EventItem(),
            ];
            Current.Value.WorldQuest = (WorldQuest?)goals[0];
            Current.Value.Goals.Value = goals.Count(goal => goal is not null);
            foreach (var (cell, goal) in Cells.Zip(goals))
            {
                if (goal is null || (Only is not null && cell != Only))
                {
                    cell.Hide();
                }
                else if (cell.Quest?.Id != goal.Id && ignoreAnimation)
                {
                    cell.Show(goal);
                }
                else if (cell.Quest?.Id != goal.Id)
                {
                    yield return Wait.Run(cell.ShowAsNew(goal));
                }
            }
        }
        while (_hasNews);

        onComplete?.Invoke();
    }

    private sealed class Holder
    {
        public WorldQuest? WorldQuest { get; set; }

        public ReactiveProperty<int> Goals { get; } = new(0);
    }
}
