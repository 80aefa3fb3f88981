namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;

/// <summary>What lies over a fight: little, and all of it at the upper edge.</summary>
public sealed partial class Battle : Widget
{
    private const string BattleAccelToggleValueKey = "Battle_Animation_Is_On";
    private const int RequiredStageForExitButton = 10, RequiredStageForAccelButton = 3, FirstFastStage = 4, FightHelp = 2;

    private StageType _stageType;
    private bool _pointsAtSpeed;

    /// <summary>Bears the name of the stage.</summary>
    public required RectTransform pennant { get; init; }

    public required Label stageText { get; init; }

    public required GuidedQuest guidedQuest { get; init; }

    public required BossStatus bossStatus { get; init; }

    public required BossStatus enemyPlayerStatus { get; init; }

    public required RectTransform accelToggleRectTransform { get; init; }

    public required ToggleControl accelToggle { get; init; }

    public required Button accelToggleLockButton { get; init; }

    public required ToggleControl exitToggle { get; init; }

    public required Button helpButton { get; init; }

    /// <summary>The buttons at the right, which make room for the menu.</summary>
    public required RectTransform buttons { get; init; }

    public required WaveTrack stageProgressBar { get; init; }

    public required FloorProgressBar floorProgressBar { get; init; }

    public required ComboText comboText { get; init; }

    /// <summary>Streaks of speed behind a hard blow.</summary>
    public required SceneObject lineEffect { get; init; }

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    /// <summary>Hides the header bar, which comes back in the lobby.</summary>
    public override void Show(bool ignoreShowAnimation = false)
    {
        Find<HeaderMenuStatic>().Close(ignoreCloseAnimation: true);
        base.Show(ignoreShowAnimation);
    }

    public void Show(StageType stageType, int stageId, bool isExitReserved, bool isTutorial)
    {
        _stageType = stageType;
        var isAdventureBoss = stageType == StageType.AdventureBoss;
        var isOfStages = stageType is StageType.HackAndSlash or StageType.Veduruvered or StageType.EventDungeon;
        var canSpeed = HasCleared(RequiredStageForAccelButton);
        accelToggle.SceneObject.SetActive(canSpeed && !isAdventureBoss);
        accelToggleLockButton.SceneObject.SetActive(!canSpeed && !isAdventureBoss);
        exitToggle.SceneObject.SetActive(HasCleared(RequiredStageForExitButton) && !isAdventureBoss);
        exitToggle.SetSilently(isExitReserved);
        _pointsAtSpeed = canSpeed && stageType == StageType.HackAndSlash && stageId == FirstFastStage && !HasCleared(FirstFastStage);
        if (_pointsAtSpeed)
        {
            Preferences.Set(BattleAccelToggleValueKey, 1); // the first fight in which the speed can be chosen shows it
        }

        if (!isAdventureBoss)
        {
            SetAccelToggle(canSpeed && Preferences.GetInt(BattleAccelToggleValueKey) != 0);
        }

        lineEffect.SetActive(false);
        bossStatus.Close(ignoreAnimation: true);
        enemyPlayerStatus.Close();
        comboText.Close();
        guidedQuest.Hide();
        if (!isAdventureBoss)
        {
            stageText.Text = StageTitle.NameOf(stageType, stageId); // in a tower, the bar of floors writes the floor there
        }

        ShowTrack(isAdventureBoss, isOfStages);
        helpButton.SceneObject.SetActive(!isTutorial);
        buttons.AnchoredPosition = new(isTutorial ? 0 : -BesideMenu, 0);
        Show();
        if (!isTutorial)
        {
            Find<HeaderMenuStatic>().Show(AssetVisibleState.Stage);
            Find<HeaderMenuStatic>().SetActiveAvatarInfo(false);
        }

        if (isOfStages && !isTutorial)
        {
            // The other sheets would hide the hero.
            guidedQuest.Only = stageType == StageType.EventDungeon ? guidedQuest._eventDungeonQuestCell : guidedQuest._worldQuestCell;
            guidedQuest.Show(States.Instance.CurrentAvatarState, () => MarkTask(stageId));
        }

        if (_pointsAtSpeed)
        {
            Find<Tutorial>().PlayOnlyGuideArrow(GuideType.Circle, accelToggleRectTransform);
        }
    }

    /// <summary>Shows a fight without tasks and buttons.</summary>
    public void ShowForTutorial(bool isPrologue, int stageId = 0)
    {
        foreach (var part in (SceneObject[])
            [
                guidedQuest.SceneObject, helpButton.SceneObject, accelToggle.SceneObject, accelToggleLockButton.SceneObject,
                exitToggle.SceneObject, lineEffect,
            ])
        {
            part.SetActive(false);
        }

        bossStatus.Close(ignoreAnimation: true);
        enemyPlayerStatus.Close();
        comboText.Close();
        comboText.comboMax = 5;
        stageText.Text = isPrologue ? string.Empty : $"{L10nManager.Localize("UI_STAGE")}{stageId}";
        ShowTrack(hasFloors: false, hasWaves: !isPrologue);
        Show();
    }

    /// <summary>Strikes the stage from the list of tasks, and tells whether the list had it.</summary>
    public void ClearStage(int stageId, Action<bool> onComplete)
    {
        if (_stageType == StageType.EventDungeon)
        {
            guidedQuest.ClearEventDungeonStage(stageId, GoOn);
        }
        else
        {
            guidedQuest.ClearWorldQuest(stageId, GoOn);
        }

        void GoOn(bool isCleared)
        {
            if (isCleared)
            {
                guidedQuest.UpdateList(States.Instance.CurrentAvatarState, () => onComplete(true));
            }
            else
            {
                onComplete(false);
            }
        }
    }

    public void ShowComboText(bool attacked) => comboText.Show(attacked);

    public void SetAccelToggle(bool value)
    {
        accelToggle.SetSilently(value);
        Stage.instance.SetSpeed(value ? Stage.AcceleratedAnimationTimeScaleWeight : Stage.DefaultAnimationTimeScaleWeight);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Stage.instance.SetSpeed(Stage.DefaultAnimationTimeScaleWeight);
        guidedQuest.Hide();
        Find<HeaderMenuStatic>().Close(ignoreCloseAnimation: true);
        if (_pointsAtSpeed)
        {
            _pointsAtSpeed = false;
            Find<Tutorial>().Stop();
        }

        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        accelToggle.Changed.Subscribe(isOn =>
        {
            Preferences.Set(BattleAccelToggleValueKey, isOn ? 1 : 0);
            SetAccelToggle(isOn);
        }).AddTo(this);
        accelToggleLockButton.SetAction(() => Tell("UI_ACCEL_UNLOCK_CONDITION"));
        helpButton.SetAction(() => HelpTooltip.HelpMe(FightHelp));
        exitToggle.Changed.Subscribe(isOn =>
        {
            Stage.instance.IsExitReserved = isOn;
            if (isOn)
            {
                Tell("UI_BATTLE_EXIT_RESERVATION_TITLE");
            }
        }).AddTo(this);
    }

    private static void Tell(string key) =>
        OneLineSystem.Push(MailType.System, L10nManager.Localize(key), NotificationCell.NotificationType.Information);

    private static bool HasCleared(int stageId) => States.Instance.CurrentAvatarState?.worldInformation.IsStageCleared(stageId) == true;

    private void MarkTask(int stageId)
    {
        if (_stageType == StageType.EventDungeon)
        {
            guidedQuest.SetEventDungeonStageToInProgress(stageId);
        }
        else
        {
            guidedQuest.SetWorldQuestToInProgress(stageId);
        }
    }

    private void ShowTrack(bool hasFloors, bool hasWaves)
    {
        stageProgressBar.SceneObject.SetActive(hasWaves);
        stageProgressBar.Won = 0;
        floorProgressBar.SceneObject.SetActive(hasFloors);
        pennant.SceneObject.SetActive(stageText.Text.Length > 0);
        // The pennant hangs on the bar above it, or on the edge of the screen.
        pennant.AnchoredPosition = new(0, hasWaves || hasFloors ? -PennantTop : 0);
    }
}
