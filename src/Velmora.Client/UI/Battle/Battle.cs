namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.State;

/// <summary>What lies over a fight: little, and all of it at the upper edge.</summary>
public sealed partial class Battle : Widget
{
    private const string BattleAccelToggleValueKey = "Battle_Animation_Is_On";
    private const int RequiredStageForExitButton = 10, RequiredStageForAccelButton = 3, FirstFastStage = 4, FightHelp = 2;

    private StageType _stageType;
    private bool _pointsAtSpeed;

    /// <summary>Bears the name of the stage.</summary>
    public required RectTransform Pennant { get; init; }

    /// <summary>Holds the pennant where no bar is above it.</summary>
    public required SceneObject Rod { get; init; }

    public required Label StageText { get; init; }

    public required GuidedQuest GuidedQuest { get; init; }

    /// <summary>Around the task, which would stick out behind the words of a talk, and lie over a hero who has fallen.</summary>
    public required CanvasGroup Tasks { get; init; }

    public required BossStatus BossStatus { get; init; }

    public required BossStatus EnemyPlayerStatus { get; init; }

    public required RectTransform AccelToggleRectTransform { get; init; }

    public required ToggleControl AccelToggle { get; init; }

    public required Button AccelToggleLockButton { get; init; }

    public required ToggleControl ExitToggle { get; init; }

    public required Button HelpButton { get; init; }

    /// <summary>The buttons at the right, which make room for the menu.</summary>
    public required RectTransform Buttons { get; init; }

    public required WaveTrack StageProgressBar { get; init; }

    public required FloorProgressBar FloorProgressBar { get; init; }

    public required ComboText ComboText { get; init; }

    /// <summary>Streaks of speed behind a hard blow.</summary>
    public required SceneObject LineEffect { get; init; }

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    /// <summary>Whether the player has chosen fast fights.</summary>
    public static bool GetAccelToggleIsOn() => Preferences.GetInt(BattleAccelToggleValueKey) != 0;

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
        AccelToggle.SceneObject.SetActive(canSpeed && !isAdventureBoss);
        AccelToggleLockButton.SceneObject.SetActive(!canSpeed && !isAdventureBoss);
        ExitToggle.SceneObject.SetActive(
            HasCleared(RequiredStageForExitButton) && stageType is not (StageType.AdventureBoss or StageType.InfiniteTower));
        ExitToggle.SetSilently(isExitReserved);
        _pointsAtSpeed = canSpeed && stageType == StageType.HackAndSlash && stageId == FirstFastStage && !HasCleared(FirstFastStage);
        if (_pointsAtSpeed)
        {
            Preferences.Set(BattleAccelToggleValueKey, 1); // the first fight in which the speed can be chosen shows it
        }

        if (!isAdventureBoss)
        {
            SetAccelToggle(canSpeed && GetAccelToggleIsOn());
        }

        LineEffect.SetActive(false);
        BossStatus.Close(ignoreAnimation: true);
        EnemyPlayerStatus.Close(ignoreAnimation: true);
        ComboText.Close();
        GuidedQuest.Hide();
        if (!isAdventureBoss)
        {
            StageText.Text = StageTitle.NameOf(stageType, stageId); // in a tower, the bar of floors writes the floor there
        }

        ShowTrack(isAdventureBoss, isOfStages);
        HelpButton.SceneObject.SetActive(!isTutorial);
        var hasMenu = !isTutorial && !isAdventureBoss;
        Buttons.AnchoredPosition = new(hasMenu ? -BesideMenu : 0, 0);
        Show();
        if (hasMenu)
        {
            Find<HeaderMenuStatic>().Show(AssetVisibleState.Stage);
            Find<HeaderMenuStatic>().SetActiveAvatarInfo(false);
        }

        if (isOfStages && !isTutorial)
        {
            // Only the task of this fight is shown, since the sheets of all tasks would cover the hero.
            GuidedQuest.Only = stageType == StageType.EventDungeon ? GuidedQuest.EventDungeonQuestCell : GuidedQuest.WorldQuestCell;
            GuidedQuest.Show(States.Instance.CurrentAvatarState, () => MarkTask(stageId));
        }

        if (_pointsAtSpeed)
        {
            Find<Tutorial>().PlayOnlyGuideArrow( // the hand stays far below the screen
                GuideType.Circle, AccelToggleRectTransform, default, default, new(0, -10000));
        }
    }

    /// <summary>Shows a fight without tasks and buttons.</summary>
    public void ShowForTutorial(bool isPrologue, int stageId = 0)
    {
        foreach (var part in (SceneObject[])
            [
                GuidedQuest.SceneObject, HelpButton.SceneObject, AccelToggle.SceneObject, AccelToggleLockButton.SceneObject,
                ExitToggle.SceneObject, LineEffect,
            ])
        {
            part.SetActive(false);
        }

        BossStatus.Close(ignoreAnimation: true);
        EnemyPlayerStatus.Close(ignoreAnimation: true);
        ComboText.Close();
        ComboText.ComboMax = 5;
        StageText.Text = isPrologue ? string.Empty : $"{L10nManager.Localize("UI_STAGE")}{stageId}";
        ShowTrack(hasFloors: false, hasWaves: !isPrologue);
        Show();
    }

    /// <summary>Strikes the stage from the list of tasks, and tells whether the list had it.</summary>
    public void ClearStage(int stageId, Action<bool> onComplete)
    {
        if (_stageType == StageType.EventDungeon)
        {
            GuidedQuest.ClearEventDungeonStage(stageId, GoOn);
        }
        else
        {
            GuidedQuest.ClearWorldQuest(stageId, GoOn);
        }

        void GoOn(bool isCleared)
        {
            if (isCleared)
            {
                GuidedQuest.UpdateList(States.Instance.CurrentAvatarState, () => onComplete(true));
            }
            else
            {
                onComplete(false);
            }
        }
    }

    public void ShowComboText(bool attacked) => ComboText.Show(attacked);

    public void SetAccelToggle(bool value)
    {
        AccelToggle.SetSilently(value);
        Stage.Instance.SetSpeed(value ? Stage.AcceleratedAnimationTimeScaleWeight : Stage.DefaultAnimationTimeScaleWeight);
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Stage.Instance.SetSpeed(Stage.DefaultAnimationTimeScaleWeight);
        GuidedQuest.Hide(ignoreCloseAnimation);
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
        AccelToggle.Changed.Subscribe(isOn =>
        {
            Preferences.Set(BattleAccelToggleValueKey, isOn ? 1 : 0);
            SetAccelToggle(isOn);
        }).AddTo(this);
        AccelToggleLockButton.SetAction(() => Tell("UI_ACCEL_UNLOCK_CONDITION"));
        HelpButton.SetAction(() => HelpTooltip.HelpMe(FightHelp));
        ExitToggle.Changed.Subscribe(isOn =>
        {
            Stage.Instance.IsExitReserved = isOn;
            if (isOn)
            {
                Tell("UI_BATTLE_EXIT_RESERVATION_TITLE");
            }
        }).AddTo(this);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var speaks = (TryFind<DialogPopup>(out var talk) && talk.IsActive()) || (TryFind<Tutorial>(out var guide) && guide.IsActive());
        Tasks.Alpha = speaks || Stage.Instance.SelectedPlayer?.Playing == CharacterAnimation.Type.Die ? 0 : 1;
    }

    private static bool HasCleared(int stageId) => States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(stageId) == true;

    private void MarkTask(int stageId)
    {
        if (_stageType == StageType.EventDungeon)
        {
            GuidedQuest.SetEventDungeonStageToInProgress(stageId);
        }
        else
        {
            GuidedQuest.SetWorldQuestToInProgress(stageId);
        }
    }

    private void ShowTrack(bool hasFloors, bool hasWaves)
    {
        StageProgressBar.SceneObject.SetActive(hasWaves);
        StageProgressBar.Won = 0;
        StageProgressBar.Road.Value = 0; // nothing of the last fight drains here
        FloorProgressBar.SceneObject.SetActive(hasFloors);
        Pennant.SceneObject.SetActive(StageText.Text.Length > 0);
        Rod.SetActive(Pennant.SceneObject.ActiveSelf && !hasWaves && !hasFloors);
        Pennant.AnchoredPosition = new(0, Rod.ActiveSelf ? -RodTop - 7 : -PennantTop);
    }
}
