namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.ViewData;

/// <summary>Where every road begins: the hero stands in the clearing, and around him lie the ways to all places.</summary>
public sealed partial class LobbyMenu : Widget
{
    internal const float TimeScale = 1.25f;

    /// <summary>The height of heroes over whom the title stands in its usual place.</summary>
    private const float RoomBelowTitle = 2.5f;

    private SceneObject? _cachedCharacterTitle;
    private Routine? _speeches;

    /// <summary>Opens the map, and so leads to the next fight: the one button that the eye should find.</summary>
    public required MainMenu BtnQuest { get; init; }

    public required MainMenu BtnCombination { get; init; }

    public required ArenaMenu BtnRanking { get; init; }

    public required WorldBossMenu BtnWorldBoss { get; init; }

    public required QelMenu BtnQel { get; init; }

    public required CollectionMenu BtnCollection { get; init; }

    public required StakingMenu BtnStaking { get; init; }

    public required PatrolRewardMenu BtnPatrolReward { get; init; }

    public required EventRewardMenu BtnEventReward { get; init; }

    public required SeasonPassMenu BtnSeasonPass { get; init; }

    public required QmkMenu BtnQmk { get; init; }

    public required Badge CombinationExclamationMark { get; init; }

    public required Badge QuestExclamationMark { get; init; }

    public required Badge EventDungeonExclamationMark { get; init; }

    public required SceneObject EventDungeonContainer { get; init; }

    public required Label EventDungeonTicketsText { get; init; }

    public required GuidedQuest GuidedQuest { get; init; }

    public required Button PlayerButton { get; init; }

    /// <summary>The hero's face and name in the corner, which open his window.</summary>
    public required Button FaceButton { get; init; }

    public required Button PetButton { get; init; }

    /// <summary>The smithy, which opens the workshop.</summary>
    public required Button SmithButton { get; init; }

    /// <summary>The stall, which opens the market.</summary>
    public required Button MerchantButton { get; init; }

    /// <summary>Busy places in the workshop, of all that the hero has.</summary>
    public required Label CraftsText { get; init; }

    /// <summary>Seen only while a place in the workshop is busy.</summary>
    public required SceneObject CraftsPill { get; init; }

    public required LobbyCharacter HeroFigure { get; init; }

    /// <summary>Moves in with the hero, and comes to rest at <see cref="PlayerPosition"/>.</summary>
    public required RectTransform Player { get; init; }

    public required RectTransform PlayerPosition { get; init; }

    /// <summary>The place of the title that the hero bears.</summary>
    public required RectTransform TitleSocket { get; init; }

    /// <summary>Seen while the adventure boss can be fought.</summary>
    public required SceneObject AdventureBossMark { get; init; }

    public required Image AdventureBossFace { get; init; }

    public required SceneObject BraskSeasonContainer { get; init; }

    public required Button BraskSeasonButton { get; init; }

    public required Label BraskScheduleText { get; init; }

    public bool IsShown => AnimationState.Value == AnimationStateType.Shown;

    public PatrolRewardMenu PatrolRewardMenu => BtnPatrolReward;

    private IReadOnlyList<MainMenu> Menus =>
        [
            BtnQuest, BtnCombination, BtnRanking, BtnWorldBoss, BtnQel, BtnCollection, BtnStaking, BtnPatrolReward,
            BtnEventReward, BtnSeasonPass, BtnQmk,
        ];

    /// <summary>Shows the village without the signs of quests, workshop, arena and savings, for pictures of it.</summary>
    public void ShowWorld()
    {
        Show();
        ShowSigns(false);
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        Analyzer.Track("Vantor/Lobby/Show");
        Clock.Scale = TimeScale;
        GuidedQuest.Hide(ignoreAnimation: true);
        ShowSigns(true);
        base.Show(ignoreShowAnimation);
        StopSpeeches();
        _speeches = StartRoutine(Speak());
        UpdateButtons();
        ShowEvents();
        if (TryFind<HeaderMenuStatic>(out var header))
        {
            header.UpdateAssets(AssetVisibleState.Main);
            header.SetActiveAvatarInfo(true);
        }

        if (EventManager.GetEventInfo().MainBGM is var music && AudioController.Instance.CurrentPlayingMusicName != music)
        {
            AudioController.Instance.PlayMusic(music);
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        UpdateTitle(null);
        StopSpeeches();
        GuidedQuest.Hide(ignoreAnimation: true);
        foreach (var widget in FindWidgets().Where(widget => widget is EventReleaseNotePopup or Status or EventBanner))
        {
            widget.Close(ignoreCloseAnimation: true);
        }

        if (TryFind<HeaderMenuStatic>(out var header))
        {
            header.SetActiveAvatarInfo(false);
        }

        base.Close(ignoreCloseAnimation);
    }

    /// <summary>The hero in the clearing wears what he wears on adventures.</summary>
    public void DressHero()
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        HeroFigure.Set(States.Instance.CurrentAvatarState!, equipments, costumes);
    }

    /// <summary>The hero bears another title now.</summary>
    public void UpdateTitle(Costume? title)
    {
        _cachedCharacterTitle?.Destroy();
        _cachedCharacterTitle = title is null ? null : TitleSocket.Bear(title);
        TitleSocket.AnchoredPosition = new(0, Math.Max(0, HeroFigure.Hero.Height - RoomBelowTitle) * HeroFigure.Transform.LocalScale.Y);
    }

    /// <summary>Moves the hero's title in with him.</summary>
    public void EnterLobby()
    {
        var rest = PlayerPosition.AnchoredPosition;
        Player.AnchoredPosition = rest with { X = rest.X - 300 };
        Player.MoveAnchoredX(rest.X, 1);
    }

    public void UpdateGuideQuest(AvatarState avatarState) => GuidedQuest.UpdateList(avatarState);

    private void ShowSigns(bool areShown)
    {
        foreach (var sign in (MainMenu[])[BtnQuest, BtnCombination, BtnRanking, BtnStaking])
        {
            sign.SceneObject.SetActive(areShown);
        }
    }

    /// <summary>Shows which places are open, and where something waits.</summary>
    public void UpdateButtons()
    {
        foreach (var menu in Menus)
        {
            menu.RefreshUnlockState();
        }

        CombinationExclamationMark.Show(
            BtnCombination.IsUnlocked && (!HeroMemory.Has(FirstOpenCombinationKey) || Craft.SharedModel.HasNotification));
        var map = Find<WorldMap>();
        map.UpdateNotificationInfo();
        QuestExclamationMark.Show(map.HasNotification || !HeroMemory.Has(FirstOpenQuestKey));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        BindRoads();
        AnimationState.Subscribe(state => Array.ForEach([.. Menus], menu => menu.Button.Interactable = state == AnimationStateType.Shown))
            .AddTo(this);
        BattleRenderer.Instance.OnPrepareStage += GoToPrepareStage;
    }

    protected override void OnDiscarded()
    {
        base.OnDiscarded();
        BattleRenderer.Instance.OnPrepareStage -= GoToPrepareStage;
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Observable<Unit>[] news =
        [
            Observable.Interval(TimeSpan.FromMinutes(1)), RxProps.EventScheduleRowForDungeon.AsUnitObservable(),
            RxProps.EventDungeonTicketProgress.AsUnitObservable(),
            Game.Instance.AdventureBossData.SeasonInfo.AsUnitObservable(),
        ];
        OwnWhileActive(news.Merge().Subscribe(_ => ShowEvents()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(0).Subscribe(_ => ShowCrafts()));

        OwnWhileActive(Velmora.Game.Event.OnDressedAnew.Subscribe(_ => DressHero()));

        // A fight may be told long after the player has left for the village, and another program may play the hero, too.
        var heroes = ReactiveAvatarState.WorldInformation.Select(_ => States.Instance.CurrentAvatarState!);
        OwnWhileActive(heroes.Where(_ => AnimationState.Value != AnimationStateType.Closing).Subscribe(Find<Status>().ShowLevel));
        OwnWhileActive(heroes
            .Where(hero => IsShown && GuidedQuest.IsActive && GuidedQuestGoals.World(hero)?.Goal != GuidedQuest.WorldQuest?.Goal)
            .Subscribe(UpdateGuideQuest));
    }

    protected override void OnCompleteOfShowAnimationInternal()
    {
        base.OnCompleteOfShowAnimationInternal();
        Find<DialogPopup>().Show(1, PlayTutorial);
        StartRoutine(ShowGuidedQuest());
        StartRoutine(DrawAhead.Neighbours(GetNeighbours()));
    }

    private static void PlayTutorial()
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            QmDebug.LogWarning("[Menu.PlayTutorial] : worldInformation is null");
            return;
        }

        TutorialController.Instance.Run(States.Instance.LastClearedStage);
    }

    private Co ShowGuidedQuest()
    {
        yield return Wait.While(() => Find<DialogPopup>().IsActive());
        GuidedQuest.Show(States.Instance.CurrentAvatarState);
        yield return Wait.Seconds(2);
        if (GuidedQuest.WorldQuest is { Goal: var stage } && TableSheets.Instance.WorldSheet.TryGetByStageId(stage, out var land))
        {
            Find<StageInformation>().DrawAhead(land, stage); // one press in the lobby leads there
            yield return Wait.Seconds(1);
            Find<BattlePreparation>().DrawAhead(StageType.HackAndSlash, stage);
        }
    }

    /// <summary>Where the open ways lead, roughly as a newcomer goes them.</summary>
    private IEnumerable<Func<Widget>> GetNeighbours()
    {
        (MainMenu Way, Func<Widget>[] Windows)[] ways =
        [
            (BtnCombination, [Find<CombinationMain>, Find<Craft>, Find<CombinationLoadingScreen>, Find<CombinationResultScreen>]),
            (BtnQuest, [Find<LevelUpCelebratePopup>, Find<BattleResultPopup>]),
            (BtnQuest, [Find<LoadingScreen>, Find<AvatarInfoPopup>, Find<QuestPopup>, Find<MailPopup>, Find<ShopBuy>, Find<WorldMap>]),
            (BtnCollection, [Find<Collection>]), (BtnQel, [Find<QelMain>, Find<QelCollection>]),
            (BtnRanking, [Find<ArenaJoin>, Find<ArenaBoard>, Find<ArenaBattlePreparation>]), (BtnWorldBoss, [Find<WorldBoss>]),
            (BtnSeasonPass, [Find<SeasonPass>]),
            (BtnQuest, [Find<InfiniteTower>]),
        ];
        return ways.Where(way => way.Way.IsUnlocked).SelectMany(way => way.Windows);
    }

    /// <summary>The sign of the patrol gives way to that of the running events.</summary>
    private void ShowEvents()
    {
        var schedule = LiveAssetManager.Instance.BraskSchedule;
        var hasEvent = LiveAssetManager.Instance.EventRewardPopupData?.HasEvent == true;
        BraskSeasonContainer.SetActive(schedule?.IsOpened == true);
        BraskScheduleText.Text = schedule?.DiffFromEndTimeSpan.TimespanToString(limitUnit: true) ?? string.Empty;
        BtnEventReward.SceneObject.SetActive(hasEvent);
        BtnPatrolReward.SceneObject.SetActive(!hasEvent);
        var hasDungeon = RxProps.EventScheduleRowForDungeon.Value is not null;
        EventDungeonContainer.SetActive(hasDungeon);
        EventDungeonTicketsText.Text = $"{RxProps.EventDungeonTicketProgress.Value.CurrentTickets}";
        EventDungeonExclamationMark.Show(hasDungeon);
        var now = Game.Instance.Agent.BlockIndex;
        var boss = Game.Instance.AdventureBossData.SeasonInfo.Value;
        var isHere = !GameConfig.IsKoreanBuild && boss.Season > 0 && boss.StartBlockIndex <= now && now <= boss.EndBlockIndex;
        AdventureBossMark.SetActive(isHere);
        if (isHere)
        {
            AdventureBossFace.Sprite = SpriteHelper.GetCharacterIcon(boss.BossId); // as on the map
        }
    }

    private void ShowCrafts()
    {
        var all = States.Instance.AllCombinationSlotState?.Count(slot => slot.IsUnlocked)
            ?? 0;
        var busy = States.Instance.GetUsedCombinationSlotState().Values.Count(slot => slot.IsUnlocked);
        CraftsPill.SetActive(busy > 0);
        CraftsText.Text = $"{busy}/{all}";
    }

    /// <summary>Whether the player has somebody to listen to: the places are silent then.</summary>
    private static bool IsAnybodyTalking() => MainCanvas.Instance.IsTutorialMaskUp || Find<DialogPopup>().IsActive();

    /// <summary>Lets the places speak one after another, in another order each time.</summary>
    private Co Speak()
    {
        do
        {
            yield return Wait.Seconds(2);
            foreach (var menu in Menus.Where(menu => menu.SpeechBubble is not null)
                .OrderBy(_ => PresentationRandom.Range(0f, 1f))
                .ToArray())
            {
                yield return Wait.While(IsAnybodyTalking);
                menu.SpeechBubble!.ShowText();
                yield return Wait.Until(() => !menu.SpeechBubble.SceneObject.ActiveInTree || IsAnybodyTalking());
                menu.SpeechBubble.Hide();
                yield return Wait.Seconds(PresentationRandom.Range(2f, 4f));
            }
        }
        while (IsShown);
    }

    private void StopSpeeches()
    {
        _speeches?.Stop();
        foreach (var bubble in SceneObject.GetAllInChildren<SpeechBubble>(inactive: true))
        {
            bubble.Hide();
        }
    }
}
