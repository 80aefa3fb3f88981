namespace Velmora.Game;

using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.LiveAssets;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.UI;

/// <summary>The clearing from which all ways lead, and to which they come back.</summary>
public static class Lobby
{
    private const int StageOfNews = 51;

    private static readonly RunLocal<Subject<Unit>> Entering = new(() => new());
    private static readonly RunLocal<Subject<Unit>> Entered = new(() => new());

    /// <summary>The lobby is on its way; whatever stood elsewhere goes.</summary>
    public static Subject<Unit> OnLobbyEnterEvent => Entering.Value;

    /// <summary>Everything stands there, or will not come any more.</summary>
    public static Subject<Unit> OnLobbyEnterEnd => Entered.Value;

    /// <summary>Whoever knows his way already.</summary>
    internal static bool HearsNews => States.Instance.CurrentAvatarState?.worldInformation.IsStageCleared(StageOfNews) == true;

    /// <summary>The player may have gone on already.</summary>
    private static bool IsThere => Widget.Find<LobbyMenu>() is var menu && menu.IsActive() && menu.AnimationState.Value != Widget.AnimationStateType.Closing;

    public static void Enter(bool showScreen = false) => Enter(showScreen, isPassing: false);

    /// <summary>Whoever fights sees only at home what has come meanwhile.</summary>
    public static void ShowAtHome(System.Action show)
    {
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            OnLobbyEnterEnd.Take(1).Subscribe(_ => show());
        }
        else
        {
            show();
        }
    }

    /// <summary>Ways from one far place to another lead through the village, of which nothing is seen.</summary>
    public static void Pass(System.Action then)
    {
        OnLobbyEnterEnd.Take(1).Subscribe(_ =>
        {
            Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true);
            Widget.Find<LoadingScreen>().Show(LoadingScreen.LoadingType.None, autoClose: true, ignoreShowAnimation: true);
            then();
        });
        Enter(showScreen: true, isPassing: true);
    }

    private static void Enter(bool showScreen, bool isPassing)
    {
        foreach (var widget in Widget.FindWidgets().Where(widget => widget.CloseOnEnterLobby && widget.IsActive() && widget is not LobbyMenu))
        {
            widget.Close(ignoreCloseAnimation: true);
        }

        Widget.Find<LobbyMenu>().Show();
        OnLobbyEnterEvent.OnNext(default);
        if (showScreen)
        {
            Widget.Find<LoadingScreen>().Show(LoadingScreen.LoadingType.None, ignoreShowAnimation: isPassing);
        }

        EnterAsync(isPassing).Forget("The way into the lobby");
    }

    private static async Task EnterAsync(bool isPassing)
    {
        try
        {
            await ArriveAsync(isPassing);
        }
        finally
        {
            OnLobbyEnterEnd.OnNext(default); // whoever has led the player here may have to tell him why
        }

        if (IsThere)
        {
            await ShowNewsOfTheDay();
        }
    }

    /// <summary>The hero comes first, and what belongs to him after him.</summary>
    private static async Task ArriveAsync(bool isPassing)
    {
        var (menu, header) = (Widget.Find<LobbyMenu>(), Widget.Find<HeaderMenuStatic>());
        try
        {
            header.Close(ignoreCloseAnimation: true);
            if (States.Instance.CurrentAvatarState is { } hero)
            {
                var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
                menu.character.Set(hero, equipments, costumes);
            }

            await Frames.Next(); // whoever brings the hero here says afterwards which pet comes along
            menu.character.SetPet(Game.instance.SavedPetId);
        }
        finally
        {
            if (!isPassing)
            {
                Widget.Find<LoadingScreen>().Close();
            }
        }

        if (!isPassing)
        {
            menu.character.EnterLobby();
            menu.EnterLobby();
            await Frames.Delay(1);
            if (IsThere)
            {
                Widget.Find<Status>().Show();
                Widget.Find<EventBanner>().Show();
                header.Show(AssetVisibleState.Main);
            }
        }

        EngineHost.Current.Services.Painter?.ReleaseUnused(TimeSpan.FromSeconds(3));
        GC.Collect(); // pictures lie outside of what the collector sees, and would stay
    }

    /// <summary>One greets after the other.</summary>
    private static async Task ShowNewsOfTheDay()
    {
        if (!HearsNews)
        {
            return;
        }

        if (EventReleaseNotePopup.HasUnread)
        {
            Widget.Find<EventReleaseNotePopup>().Show();
            while (Widget.Find<EventReleaseNotePopup>().IsActive())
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
