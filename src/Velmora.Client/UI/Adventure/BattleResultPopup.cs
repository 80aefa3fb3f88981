namespace Velmora.UI;

using R3;
using Velmora.ApiClient.SeasonPass;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.TableData;

/// <summary>How a stage ended, and the next step.</summary>
public sealed partial class BattleResultPopup : PopupWidget
{
    private const int Countdown = 10, LastOpeningStage = 9;

    /// <summary>How long a press that was meant for the last talk does not lead past the prizes.</summary>
    private static readonly TimeSpan TimeToLook = TimeSpan.FromSeconds(0.75);

    private Routine? _countdown;
    private Routine? _cheer;
    private NextSteps _next = new([], NextState.None, null);

    /// <summary>Whether a press has left the window already; later ones are ignored.</summary>
    private bool _isLeaving;

    public required CanvasGroup CanvasGroup { get; init; }

    /// <summary>The victory and what it has gained; it rises where the ways to grow need room.</summary>
    public required RectTransform Outcome { get; init; }

    public required Triumph VictoryImageContainer { get; init; }

    public required Triumph DefeatImageContainer { get; init; }

    public required Label WorldStageId { get; init; }

    public required IReadOnlyList<SceneObject> EnableVictorys { get; init; }

    public required IReadOnlyList<SceneObject> EnableDefeats { get; init; }

    /// <summary>Ways to grow, for those who could not win everything.</summary>
    public required SceneObject CpUp { get; init; }

    public required SceneObject RewardArea { get; init; }

    /// <summary>One star for each wave that was won.</summary>
    public required Stars StarRow { get; init; }

    /// <summary>How many of several fights have won the stage.</summary>
    public required Label WonText { get; init; }

    public required LabelledPart ExpText { get; init; }

    /// <summary>Names the number as experience, or the level that a fallen hero has reached, or tells why the fight gave none.</summary>
    public required Label ExpNote { get; init; }

    public required RewardRow RewardItems { get; init; }

    public required RecipeItems RecipeList { get; init; }

    public required StarForMulti StartRewards { get; init; }

    public required Label BottomText { get; init; }

    public required PushButton CloseButton { get; init; }

    public required PushButton StagePreparationButton { get; init; }

    public required PushButton NextButton { get; init; }

    public required PushButton RepeatButton { get; init; }

    /// <summary>Stands in place of the next and repeat buttons while action points are missing and the free refill is ready.</summary>
    public required PushButton RefillButton { get; init; }

    public required SignButton ShopButton { get; init; }

    public required SignButton CraftButton { get; init; }

    public required SignButton StarButton { get; init; }

    public required Counter PointCounter { get; init; }

    public required IReadOnlyList<SceneObject> SeasonPassObjs { get; init; }

    public required Label SeasonPassCourageAmount { get; init; }

    /// <summary>Recipes that this victory has opened.</summary>
    public sealed record RecipeItems(SceneObject GameObject, IReadOnlyList<ListEntry> Recipes);

    /// <summary>Stars of this stage, and how many of several plays ended with none, one, two or three waves won.</summary>
    public sealed record StarForMulti(SceneObject GameObject, Label StarCountText, IReadOnlyList<LabelledPart> WaveStarTexts);

    public Model SharedModel { get; private set; } = new();

    private static TableSheets Tables => TableSheets.Instance;

    private static States States => States.Instance;

    private bool IsOfEvent => SharedModel.IsOfEvent;

    /// <summary>The event of this fight may have ended, and the next one begun, while the player looked at the result.</summary>
    private bool HasEventEnded => IsOfEvent && RxProps.EventDungeonRow?.Id != SharedModel.WorldID;

    /// <summary>Whether this victory has won a whole land: the way leads to the map, not to the village.</summary>
    private bool HasWonLand =>
        SharedModel is { IsClear: true, IsEndStage: true, StageType: StageType.HackAndSlash, IsFirstVictory: true }
        && !States.UnlockedWorldIds.Contains(SharedModel.WorldID + 1);

    public void Show(Model model, bool isBoosted, IReadOnlyList<EquipmentItemRecipeSheet.Row>? newRecipes = null)
    {
        SharedModel = model;
        _isLeaving = false;
        CanvasGroup.Alpha = 1;
        CanvasGroup.TakesHits = true;
        WorldStageId.Text =
            $"{SharedModel.WorldName} {StageInformation.GetStageIdString(SharedModel.StageType, SharedModel.StageID, isTitle: true)}";
        ShowWhatIsLeft();
        ShowOutcome(isBoosted);
        ShowRewards(newRecipes ?? []);
        OfferSteps();
        Find<Status>().Close(ignoreCloseAnimation: true);
        Show();
        StarRow.Present();
        _cheer?.Stop();
        VictoryImageContainer.Hero.Loop("Idle"); // a jump for joy from the last fight may have been cut short
        var isCheering = VictoryImageContainer.SceneObject.ActiveSelf && SharedModel.ClearedWaveNumber >= 3;
        _cheer = isCheering ? StartRoutine(VictoryImageContainer.Hero.Cheer()) : null;
        Await();
    }

    /// <summary>Enters the next fight, which has arrived.</summary>
    public void NextPrepareStage(StageFight fight)
    {
        if (IsActive() && Find<StageLoadingEffect>() is var road && road.IsActive())
        {
            BattleRenderer.Instance.Take(fight);
            StartRoutine(GoOn());
        }

        Co GoOn()
        {
            yield return Wait.Until(() => road.LoadingEnd);
            yield return Wait.Run(BattleRenderer.Instance.LoadStageResources(fight));
            road.Close();
            Close(ignoreCloseAnimation: true);
        }
    }

    /// <summary>Leaves the fight for the village.</summary>
    public void CloseWithBattle() => Return(null);

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => CloseButton.Press();
        CloseButton.SetAction(Exit);
        StagePreparationButton.SetAction(Prepare);
        StarButton.Button.SetAction(Prepare);
        ShopButton.Button.SetAction(() => Leave(() => Return(() => Find<LobbyMenu>().GoToMarket(TradeType.Buy))));
        CraftButton.Button.SetAction(() => Leave(() => Return(Find<LobbyMenu>().GoToCraftEquipment)));
        NextButton.SetAction(() => FightOn(isNext: true));
        RepeatButton.SetAction(() => FightOn(isNext: false));
        RefillButton.SetAction(() =>
        {
            if (!ActionPoint.NowCharging)
            {
                ActionPoint.GetDailyReward();
            }
        });
        foreach (var step in (Button[])[StagePreparationButton, NextButton, RepeatButton, RefillButton, CloseButton])
        {
            step.Settle = TimeToLook;
        }

        BattleRenderer.Instance.OnPrepareStage += NextPrepareStage;
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(
            ReactiveAvatarState.ObservableActionPoint.Skip(1).Where(_ => !SharedModel.CanPay).Subscribe(points =>
            {
                SharedModel = SharedModel with { ActionPoint = points, WaitsForPress = true };
                ShowWhatIsLeft();
                OfferSteps();
                Await();
            }));
    }

    protected override void OnDiscarded()
    {
        base.OnDiscarded();
        BattleRenderer.Instance.OnPrepareStage -= NextPrepareStage;
    }

    private static void SetActive(IEnumerable<SceneObject> parts, bool on)
    {
        foreach (var part in parts)
        {
            part.SetActive(on);
        }
    }

    /// <summary>Shows how many action points or tickets are left for the next fight.</summary>
    private void ShowWhatIsLeft()
    {
        var tickets = RxProps.EventDungeonTicketProgress.Value;
        PointCounter.Icon.Sprite = Assets.Load<Sprite>(IsOfEvent ? "icon/pass" : "icon/sap");
        PointCounter.ShowOf(
            IsOfEvent ? tickets.CurrentTickets : ReactiveAvatarState.ActionPoint,
            IsOfEvent ? tickets.MaxTickets : ActionPoint.MaxActionPoint);
    }

    private void ShowOutcome(bool isBoosted)
    {
        var result = SharedModel;
        var isWon = result.State == BattleLog.Result.Win || (result.State == BattleLog.Result.TimeOver && result.ClearedWaveNumber > 0);
        AudioController.Instance.PlayMusic(isWon ? MusicCode.Win : MusicCode.Lose, isWon ? 0.3f : 0.8f);
        if (isWon)
        {
            AudioController.Instance.PlaySfx(SfxCode.Win, delay: 0.2f);
        }

        VictoryImageContainer.Word.Label.Text = L10nManager.Localize(result.ClearedWaveNumber < 3 ? "UI_NEARLY_WON" : "UI_VICTORY");
        VictoryImageContainer.IsBright = result.ClearedWaveNumber >= 3;
        VictoryImageContainer.SceneObject.SetActive(isWon);
        DefeatImageContainer.SceneObject.SetActive(!isWon);
        var hero = (isWon ? VictoryImageContainer : DefeatImageContainer).Hero;
        if (States.CurrentAvatarState is { } avatar)
        {
            hero.Show(avatar);
            if (!isWon)
            {
                Art.HeroFigure.Play(hero.SceneObject, "TurnOver_02"); // the fallen hero stays in the last frame
            }
        }

        SetActive(EnableVictorys, isWon);
        SetActive(EnableDefeats, !isWon);
        ExpText.Whole.SetActive(isWon || result.Exp > 0);
        PlaceGains(isWon);
        // Several fights may have won something, and the last one nothing.
        var isPoor = result.Rewards.Count == 0 && (!isWon || result.ClearedWaveNumber == 1);
        CpUp.SetActive(isPoor);
        Outcome.AnchoredPosition = new(0, isPoor && isWon ? Rise : 0);
        ShopButton.SceneObject.SetActive(LobbyMenu.IsMarketOpen);
        var gathersStars = result.StageType == StageType.HackAndSlash && StageBuffs.StarsNeeded(result.StageID) > 0 && !result.IsStageWon;
        StarButton.SceneObject.SetActive(gathersStars);
        RewardArea.SetActive(!isPoor);
        StarRow.Value = result.ClearedWaveNumber;
        var fights = result.ClearedCountForEachWaves.Sum();
        WonText.Text = isWon && fights > 1
            ? L10nManager.Localize("UI_FIGHTS_WON", result.ClearedCountForEachWaves[3], fights)
            : string.Empty;

        StartRewards.GameObject.SetActive(
            isWon && gathersStars && result.ClearedCountForEachWaves[3] < 1 && (isBoosted || result.ClearedWaveNumber == 2));
        StartRewards.StarCountText.Text = $"{States.CrystalRandomSkillState?.StarCount ?? 0}/{StageBuffs.StarsNeeded(result.StageID)}";
        for (var i = 0; i < StartRewards.WaveStarTexts.Count; i++)
        {
            var count = result.ClearedCountForEachWaves[i];
            StartRewards.WaveStarTexts[i].Text = L10nManager.Localize("UI_FIGHTS_FORMAT", count);
            StartRewards.WaveStarTexts[i].Whole.SetActive(isBoosted && count > 0); // of a single fight the stars stand below the cloth
        }
    }

    private void ShowRewards(IReadOnlyList<EquipmentItemRecipeSheet.Row> newRecipes)
    {
        ExpText.Text = $"+{SharedModel.Exp.Parted()}";
        ExpNote.Text = L10nManager.Localize(SharedModel is { IsClear: true, Exp: 0 } ? "UI_RESULT_NO_EXPERIENCE" : "UI_EXPERIENCE");
        RewardItems.Show(SharedModel.Rewards, room: 8);
        RecipeList.GameObject.SetActive(newRecipes.Count > 0);
        RecipeList.Recipes.Show(newRecipes, (line, recipe) =>
        {
            var made = Tables.EquipmentItemSheet[recipe.ResultEquipmentId];
            line.Cell.Show(made);
            line.Title.Text = made.GetLocalizedName(hasColor: false);
            line.Line.Text = made.Stat.OwnStatToString();
        });
        Courage.Show(
            SeasonPassObjs, SeasonPassCourageAmount, IsOfEvent ? ActionType.event_dungeon : ActionType.hack_and_slash,
            SharedModel.ClearedCountForEachWaves.Sum());
    }

    /// <summary>Offers the buttons that lead on, beside the one to the village, which is always there.</summary>
    private void OfferSteps()
    {
        _next = NextSteps.After(SharedModel, ActionPoint.IsRefillReady);
        foreach (var step in Enum.GetValues<NextState>().Where(step => step > NextState.GoToMain))
        {
            var button = ButtonOf(step);
            button.Interactable = _next.Offered.Contains(step);
            button.Whole.SetActive(button.Interactable);
        }

        StagePreparationButton.Label!.Text = SharedModel.IsClear
            ? L10nManager.Localize(
                "UI_RESULT_PREPARE_AGAIN", StageInformation.GetStageIdString(SharedModel.StageType, SharedModel.StageID, isTitle: true))
            : L10nManager.Localize("UI_RESULT_PREPARE");
        CloseButton.Text = L10nManager.Localize(HasWonLand ? "UI_RESULT_NEXT" : "UI_MAIN");
        CloseButton.Dye = _next.Main == NextState.GoToMain ? Dye.Amber : Dye.Heather;
        SubmitWidget = ButtonOf(_next.Submit).Press;
    }

    private PushButton ButtonOf(NextState step) => step switch
    {
        NextState.NextStage => NextButton,
        NextState.RepeatStage => RepeatButton,
        NextState.PrepareStage => StagePreparationButton,
        NextState.RefillActionPoint => RefillButton,
        _ => CloseButton,
    };

    private void Await()
    {
        _countdown?.Stop();
        _countdown = StartRoutine(CountDown());
    }

    /// <summary>Counts down, and leads on when the player does nothing.</summary>
    private Co CountDown()
    {
        var step = _next.AfterCountdown;
        var reason = _next.WhyNot is { } key ? L10nManager.Localize(key) : string.Empty;
        if (step == NextState.None)
        {
            BottomText.Text = reason;
            yield break;
        }

        var won = step == NextState.NextStage && SharedModel.IsPastOpening && !HasEventEnded ? Try(SharedModel.StageID + 1) : null;
        won?.Forget("What would come of the next fight");
        for (var left = Countdown; left > 0; left--)
        {
            var after = L10nManager.Localize("UI_AFTER_N_SECONDS", left);
            var way = L10nManager.Localize(
                HasWonLand ? "UI_RESULT_NEXT_FORMAT"
                    : step == NextState.NextStage ? "UI_BATTLE_RESULT_NEXT_STAGE_FORMAT"
                    : "UI_BATTLE_EXIT_FORMAT",
                after);
            BottomText.Text = $"{reason} {way}".Trim();
            yield return Wait.Until(() => CanHandleInputEvent);
            yield return Wait.Seconds(1);
            if (BackStack.Top != this)
            {
                BottomText.Text = string.Empty;
                yield break; // whoever has opened something above this window goes on by a press
            }

            if (won is { IsCompletedSuccessfully: true, Result: < TrialFights.FewestWins })
            {
                var next = L10nManager.Localize(
                    "UI_STAGE_FORMAT",
                    StageInformation.GetStageIdString(SharedModel.StageType, SharedModel.StageID + 1, isTitle: true));
                BottomText.Text = $"{next}: {L10nManager.Localize("UI_OUTLOOK_BAD")}";
                yield break; // nobody pays for a fight that is lost without having pressed anything
            }
        }

        ButtonOf(step).Press();
    }

    private void Exit() => Leave(() =>
    {
        Analyzer.Track($"Vantor/Stage Exit {(Stage.Instance.IsExitReserved ? "Quit" : "Main")}", ("StageId", SharedModel.StageID));
        if (HasWonLand)
        {
            StartRoutine(PraiseLand());
        }
        else
        {
            Return(null);
        }
    });

    private Co PraiseLand()
    {
        var praise = Find<WorldClearPopup>();
        CanvasGroup.Fade(0, 0.3f);
        praise.Show(SharedModel.WorldID, SharedModel.WorldName);
        yield return Wait.While(() => praise.Displaying);
        Return(() =>
        {
            Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
            Find<WorldMap>().Show(States.CurrentAvatarState!.WorldInformation);
        });
    }

    /// <summary>Only the first press leads on.</summary>
    private void Leave(System.Action go)
    {
        if (!_isLeaving)
        {
            _isLeaving = true;
            _countdown?.Stop();
            go();
        }
    }

    /// <summary>Leaves the fight for the village, and opens a window there.</summary>
    private void Return(System.Action? then)
    {
        if (then is not null)
        {
            Lobby.Enter(then);
        }
        else
        {
            Lobby.Enter(true);
        }

        Close(ignoreCloseAnimation: true);
    }

    private void Prepare()
    {
        if (!IsEventOver())
        {
            var menu = Find<LobbyMenu>();
            Leave(() => Return(() => (IsOfEvent ? (Action<int>)menu.EventDungeonBattle : menu.HackAndSlash)(SharedModel.StageID)));
        }
    }

    /// <summary>Whether the event has ended; the player is told so.</summary>
    private bool IsEventOver()
    {
        if (HasEventEnded)
        {
            Tell("UI_EVENT_NOT_IN_PROGRESS");
        }

        return HasEventEnded;
    }

    private void FightOn(bool isNext)
    {
        if (_isLeaving)
        {
            return;
        }

        if (!IsOfEvent && !SharedModel.IsPastOpening)
        {
            Run(isNext, buyTicketIfNeeded: false);
        }
        else if (IsOfEvent && RxProps.EventScheduleRowForDungeon.Value is not null && EventTickets.Left < 1)
        {
            EventTickets.Offer(() => RunUnlessTooStrong(isNext, buyTicketIfNeeded: true));
        }
        else
        {
            RunUnlessTooStrong(isNext, buyTicketIfNeeded: false);
        }
    }

    /// <summary>A lost fight costs as much as a won one, so none is begun without a question.</summary>
    private void RunUnlessTooStrong(bool isNext, bool buyTicketIfNeeded)
    {
        if (!IsEventOver())
        {
            StartRoutine(Ask(Try(SharedModel.StageID + (isNext ? 1 : 0))));
        }

        Co Ask(Task<int> won)
        {
            won.Forget("What would come of the next fight");
            yield return Wait.Until(() => won.IsCompleted);
            if (_isLeaving)
            {
                yield break;
            }

            if (won is { IsCompletedSuccessfully: true, Result: < TrialFights.FewestWins })
            {
                if (_countdown is { IsEnded: false })
                {
                    _countdown.Stop();
                    BottomText.Text = string.Empty;
                }

                StagePreparation.AskWhetherToLose(() => Run(isNext, buyTicketIfNeeded));
            }
            else
            {
                Run(isNext, buyTicketIfNeeded);
            }
        }
    }

    /// <summary>What would come of a fight on a stage near by.</summary>
    private Task<int> Try(int stage) => IsOfEvent
        ? TrialFights.OnEventStage(RxProps.EventScheduleRowForDungeon.Value!, SharedModel.WorldID, stage, food: [])
        : TrialFights.OnStage(SharedModel.WorldID, stage, food: []);

    /// <summary>Sends the next fight while the hero runs on.</summary>
    private void Run(bool isNext, bool buyTicketIfNeeded)
    {
        if (IsEventOver())
        {
            return;
        }

        _isLeaving = true;
        _countdown?.Stop();
        var result = SharedModel;
        var stageId = SharedModel.StageID + (isNext ? 1 : 0);
        var ground = IsOfEvent ? Tables.EventDungeonStageSheet[stageId].Background : Tables.StageSheet[stageId].Background;
        Find<StageLoadingEffect>().Show(result.StageType, ground, result.WorldName, stageId, isNext, result.StageID);
        Find<Status>().Close(ignoreCloseAnimation: true);
        CanvasGroup.TakesHits = false;
        SubmitWidget = null; // on the way, the guide hears the key
        VictoryImageContainer.SceneObject.SetActive(false); // the hero walks on behind the window that fades
        DefeatImageContainer.SceneObject.SetActive(false);
        CanvasGroup.Fade(0, 1);
        if (!isNext)
        {
            Analyzer.Track($"Vantor/Stage Exit {(result.ClearedWaveNumber == 3 ? "Repeat" : "Retry")}", ("StageId", result.StageID));
        }

        var gear = Loadout.Of(BattleType.Adventure); // food is for the fight that the player has prepared
        if (IsOfEvent)
        {
            ActionManager.Instance.EventDungeonBattle(
                RxProps.EventScheduleRowForDungeon.Value!.Id, result.WorldID, stageId, gear.Equipments, gear.Costumes, [],
                gear.Runes, buyTicketIfNeeded);
        }
        else
        {
            ActionManager.Instance.HackAndSlash(gear.Costumes, gear.Equipments, [], gear.Runes, result.WorldID, stageId);
        }
    }
}
