namespace Velmora.Game;

using R3;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.UI;

/// <summary>The lobby, from which all ways lead and to which they come back.</summary>
public static class Lobby
{
    private const int StageOfNews = GameConfig.RequiredStage.ShowPopupLobbyEntering;

    private static readonly RunLocal<Subject<Unit>> Entering = new(() => new());
    private static readonly RunLocal<Subject<Unit>> Entered = new(() => new());

    /// <summary>What waits for the player to come home. News also wait until the guide has nothing to show to him.</summary>
    private static readonly RunLocal<List<(System.Action Show, bool AreNews)>> Waiting = new(() => []);

    /// <summary>How many other places are about to take that of the lobby, and of all that opens there meanwhile.</summary>
    private static readonly RunLocal<ReactiveProperty<int>> OnTheWay = new(() => new(0));

    /// <summary>The player is about to come to the lobby; other screens close.</summary>
    public static Subject<Unit> OnLobbyEnterEvent => Entering.Value;

    /// <summary>The hero stands in the lobby, or has failed to.</summary>
    public static Subject<Unit> OnLobbyEnterEnd => Entered.Value;

    /// <summary>Whether the hero has come far enough for the news of the day.</summary>
    internal static bool HearsNews => States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(StageOfNews) == true;

    /// <summary>Whether the player is still in the lobby.</summary>
    private static bool IsThere =>
        Widget.Find<LobbyMenu>() is var menu && menu.IsActive() && menu.AnimationState.Value != Widget.AnimationStateType.Closing;

    private static bool IsChoosingHero =>
        (Widget.TryFind<Login>(out var heroes) && heroes.IsActive()) || (Widget.TryFind<LoginDetail>(out var hero) && hero.IsActive());

    private static bool IsLeaving => OnTheWay.Value.Value > 0;

    /// <summary>Whether the player has yet to come to the lobby: only then can a window open there that he has not asked for.</summary>
    internal static bool IsAway =>
        BattleRenderer.Instance.IsOnBattle.Value || ActionRenderHandler.Instance.Battle.Pending || IsChoosingHero || IsLeaving;

    /// <summary>Whether the player looks at what has come of something that he has sent, or is about to.</summary>
    internal static bool IsResultSeen => Widget.FindWidgets().Any(window => window.IsActive()
        && (window is ScreenWidget or SweepResultPopup or BuffBonusResultPopup || window.Presentation is not null));

    public static void Enter(bool showScreen = false) => Enter(showScreen, isPassing: false);

    /// <summary>Brings the player home although he has not asked for it. A lesson from which he is taken begins anew there.</summary>
    internal static void BringHome(bool showScreen = false)
    {
        TutorialController.Instance.BeginAnew();
        Enter(showScreen);
    }

    /// <summary>
    /// Leads the player away from a window whose time is over, and tells him why, once he has closed the results and the message that lie
    /// over it.
    /// </summary>
    internal static void LeadFrom(Widget window, System.Action lead)
    {
        LeadAsync().Forget("The way from a window whose time is over");

        async Task LeadAsync()
        {
            await Frames.Until(
                () => !window.IsActive() || !(IsResultSeen || Widget.Find<OneButtonSystem>().IsActive()), double.PositiveInfinity);
            if (window.IsActive())
            {
                lead();
            }
        }
    }

    /// <summary>
    /// Shows something at once, or when the player is back in the lobby: from the fight that he sees or waits for, or from the place
    /// where he chooses a hero. Of several windows that have waited, each opens when the one before is closed.
    /// </summary>
    public static void ShowAtHome(System.Action show)
    {
        if (IsAway)
        {
            ShowOnEntering(show);
        }
        else
        {
            show();
        }
    }

    /// <summary>Lets nothing open in the lobby until it is disposed: the player is on his way to another place.</summary>
    internal static IDisposable HoldWindows()
    {
        OnTheWay.Value.Value++;
        return Disposable.Create(() => OnTheWay.Value.Value--);
    }

    /// <summary>
    /// Shows something when the player comes to the lobby next, after what waits for it already. The same method waits only once.
    /// </summary>
    internal static void ShowOnEntering(System.Action show) => Await(show, areNews: false);

    /// <summary>
    /// Shows what others have done, for which the player does not wait: when he comes to the lobby, but not in the middle of a lesson.
    /// </summary>
    internal static void ShowNews(System.Action show) => Await(show, areNews: true);

    private static void Await(System.Action show, bool areNews)
    {
        if (Waiting.Value.Contains((show, areNews)))
        {
            return;
        }

        Waiting.Value.Add((show, areNews));
        if (Waiting.Value.Count == 1)
        {
            ShowWhenHome();
        }
    }

    /// <summary>
    /// Nothing opens under the loading screen, nor for a player who only passes through the village. In the moment in which that screen is
    /// gone the first window is there, before the guide begins to speak.
    /// </summary>
    private static void ShowWhenHome() => OnLobbyEnterEnd.Take(1)
        .SelectMany(_ => Widget.Find<LoadingScreen>() is var screen && screen.IsActive()
            ? screen.OnDeactivatedObservable.Take(1)
            : Observable.Return<Widget>(screen))
        .Subscribe(_ => ShowInTurnAsync().Forget("The windows that have waited for the village"));

    private static async Task ShowInTurnAsync()
    {
        while (IsThere && !IsLeaving
            && Waiting.Value.FindIndex(next => !next.AreNews || !TutorialController.Instance.IsDue) is >= 0 and var index)
        {
            var next = Waiting.Value[index];
            try
            {
                next.Show();
                await Frames.Delay(0.5); // the words for a failure are asked for first
                while (Widget.IsOpenAnyPopup()
                    || Widget.FindWidgets().Any(widget => widget is PopupWidget or ScreenWidget && widget.IsActive()))
                {
                    await Frames.Next();
                }
            }
            catch (Exception e)
            {
                QmDebug.LogException(e); // the windows behind it still come
            }
            finally
            {
                Waiting.Value.Remove(next);
            }
        }

        if (Waiting.Value.Count > 0)
        {
            ShowWhenHome();
        }
    }

    /// <summary>
    /// Comes to the lobby and goes on from there. If the way ends in another place, the loading screen covers the lobby until that place
    /// is drawn.
    /// </summary>
    internal static void Enter(System.Action then)
    {
        GoOn(() =>
        {
            then();
            var screen = Widget.Find<LoadingScreen>();
            if (!IsThere && (!screen.IsActive() || screen.AnimationState.Value == Widget.AnimationStateType.Closing))
            {
                screen.Show(LoadingScreen.LoadingType.None, autoClose: true, ignoreShowAnimation: true);
            }
        });
        Enter(showScreen: true);
    }

    /// <summary>Leads from one place to another through the lobby, without showing it.</summary>
    public static void Pass(System.Action then)
    {
        GoOn(() =>
        {
            Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
            Widget.Find<LoadingScreen>().Show(LoadingScreen.LoadingType.None, autoClose: true, ignoreShowAnimation: true);
            then();
        });
        Enter(showScreen: true, isPassing: true);
    }

    private static void GoOn(System.Action then)
    {
        var way = HoldWindows();
        OnLobbyEnterEnd.Take(1).Subscribe(_ =>
        {
            way.Dispose();
            then();
        });
    }

    private static void Enter(bool showScreen, bool isPassing)
    {
        var screen = Widget.Find<LoadingScreen>();
        foreach (var widget in Widget.FindWidgets().Where(widget =>
            widget.CloseOnEnterLobby && widget.IsActive() && widget is not LobbyMenu && !(showScreen && widget == screen)))
        {
            widget.Close(ignoreCloseAnimation: true);
        }

        LiveAssetManager.Instance.InitializeEventAsync().Forget("The news");
        Widget.Find<LobbyMenu>().Show();
        OnLobbyEnterEvent.OnNext(default);
        BattleRenderer.Instance.IsOnBattle.Value = false; // also for a fight that has never come to its stage
        if (showScreen && !screen.IsActive())
        {
            screen.Show(LoadingScreen.LoadingType.None, ignoreShowAnimation: true); // the lobby is not ready to be seen
        }

        EnterAsync(isPassing).Forget("The way into the lobby");
    }

    /// <summary>
    /// Puts the hero and his pet into the village. Then the windows that have waited for it open, and its own parts a little later, even
    /// when he cannot be shown.
    /// </summary>
    private static async Task EnterAsync(bool isPassing)
    {
        try
        {
            await ShowHeroAsync(isPassing);
        }
        finally
        {
            OnLobbyEnterEnd.OnNext(default);
            if (!isPassing)
            {
                await Frames.Delay(1);
                if (IsThere)
                {
                    Widget.Find<Status>().Show();
                    Widget.Find<EventBanner>().Show();
                    Widget.Find<HeaderMenuStatic>().Show(AssetVisibleState.Main);
                    ShowNewsOfTheDay().Forget("The news of the day");
                }
            }
        }

        EngineHost.Current.Services.Painter?.ReleaseUnused(TimeSpan.FromSeconds(3));
        GC.Collect(); // the garbage collector does not count the memory of pictures
    }

    private static async Task ShowHeroAsync(bool isPassing)
    {
        var menu = Widget.Find<LobbyMenu>();
        try
        {
            Widget.Find<HeaderMenuStatic>().Close(ignoreCloseAnimation: true);
            if (States.Instance.CurrentAvatarState is not null)
            {
                menu.DressHero();
            }

            await Frames.Next(); // the pet is set after the hero
            menu.HeroFigure.SetPet(Game.Instance.SavedPetId);
        }
        finally
        {
            if (!isPassing)
            {
                await DrawnAsync();
                Widget.Find<LoadingScreen>().Close();
            }
        }

        if (!isPassing)
        {
            menu.HeroFigure.EnterLobby();
            menu.EnterLobby();
        }
    }

    /// <summary>A screen that covers the way stays until the clearing behind it is drawn.</summary>
    private static async Task DrawnAsync()
    {
        if (Widget.Find<LoadingScreen>().IsActive())
        {
            await Frames.Delay(0.1); // the next frames ask for its pictures
            await Frames.Until(() => DrawAhead.IsDone, 3, "the village to be drawn");
        }
    }

    /// <summary>
    /// Shows the windows of the day one after the other. While the guide has something to show, or another window is open or waits, they
    /// wait for another time.
    /// </summary>
    private static async Task ShowNewsOfTheDay()
    {
        if (!HearsNews
            || TutorialController.Instance.IsDue
            || Waiting.Value.Count > 0
            || IsLeaving
            || Widget.FindWidgets().Any(widget => widget is PopupWidget && widget.IsActive()))
        {
            return;
        }

        if (IsThere && EventReleaseNotePopup.HasUnread
            && LiveAssetManager.Instance is { BannerData.Count: > 0 } or { NoticeData.Count: > 0 })
        {
            var news = Widget.Find<EventReleaseNotePopup>();
            news.Show();
            while (news.AnimationState.Value is Widget.AnimationStateType.Showing or Widget.AnimationStateType.Shown)
            {
                await Frames.Next();
            }
        }

        if (IsThere && EventRewardPopup.HasUnread)
        {
            Widget.Find<EventRewardPopup>().Show();
        }
    }
}
