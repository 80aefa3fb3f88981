namespace Velmora.Tools.Worlds;

using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.BattleStatus;
using Velmora.State;
using Velmora.UI;

/// <summary>When a picture is taken: what is open in the world then, and who answers.</summary>
internal enum Moment
{
    /// <summary>The arena's season, the event and both bosses are there.</summary>
    Open,

    /// <summary>The boss sleeps, and the arena has a break.</summary>
    Between,

    /// <summary>No service beside the chain answers.</summary>
    Silent,
}

/// <summary>A game of its own for one picture, which a hero has entered as in the real start.</summary>
internal sealed class Ground : IDisposable
{
    /// <summary>The bosses and the season of the arena begin later.</summary>
    private const long HeightBetween = 12_000;

    /// <summary>What a newcomer hears in the village.</summary>
    private const int FirstTalk = 1;

    /// <summary>What greets whoever opens a window for the first time, and would lie over it.</summary>
    private static readonly string[] Greetings =
        ["Tutorial_Check_CustomCraft_V2", "Tutorial_Check_Synthesis", "Tutorial_Check_Rune", "TUTORIAL_GIFTS"];

    public Ground(View view, LanguageType language = LanguageType.English, (int Width, int Height)? size = null)
    {
        var life = Heroes.Find(view.Hero);
        if (life is not null && view.Moment == Moment.Between)
        {
            life = life with { Height = HeightBetween };
        }

        Game = new(
            options =>
            {
                options.Size = size ?? view.Size;
                options.UtcNow = view.Date;
            },
            life);
        try
        {
            L10nManager.SetLanguage(language);
            TestGame.TellItems();
            Game.Game.TableSheets = ShippedTables.All;
            if (view.Moment != Moment.Silent)
            {
                Services.Open(Game);
            }

            if (life is not null)
            {
                Enter(life);
            }
        }
        catch
        {
            Game.Host.Engine.Dispose(); // else no other game could begin
            throw;
        }
    }

    public TestGame Game { get; }

    public TestHost Host => Game.Host;

    /// <summary>Whether the picture shows a fight, which cannot simply be closed.</summary>
    public bool HasFight { get; private set; }

    /// <summary>Lets the game go on until something is done.</summary>
    public void Wait(Task task)
    {
        Host.Until(() => task.IsCompleted, realTime: true);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Lets the chain be at another height.</summary>
    public void GoTo(long height)
    {
        Game.Chain.BlockIndex = height;
        Game.Blocks.OnNext(height);
        Host.Settle();
    }

    /// <summary>Lets the player see a fight from its beginning.</summary>
    public void Watch(StageFight fight)
    {
        HasFight = true;
        Widget.Find<LobbyMenu>().Close(ignoreCloseAnimation: true); // a village that closes later hides the bars of the fight
        BattleRenderer.Instance.Take(fight);
        Stage.Instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(fight));
        Host.Until(() => Stage.Instance.IsPlaying, realTime: true);
    }

    /// <inheritdoc cref="Watch(StageFight)"/>
    public void Watch(BattleLog log) => Watch(new StageFight(log));

    /// <inheritdoc cref="Watch(StageFight)"/>
    public void Watch(ArenaFight fight)
    {
        HasFight = true;
        Arena.Instance.Enter(fight);
    }

    /// <inheritdoc cref="Watch(StageFight)"/>
    public void Watch(RaidFight fight)
    {
        HasFight = true;
        RaidStage.Instance.Play(fight);
    }

    /// <summary>Shows what the view shows.</summary>
    /// <param name="inVillage">Whether the village stands behind a window that does not fill the picture.</param>
    public void Show(View view, bool inVillage)
    {
        var hasVillage = inVillage && view.HasVillage && States.Instance.CurrentAvatarState is not null;
        if (hasVillage)
        {
            Lobby.Enter();
            Host.Advance(2); // the header comes last
            Widget.Find<DialogPopup>().Close(ignoreCloseAnimation: true); // a new hero is greeted
        }

        view.Show(this);
        if (hasVillage && Widget.Find<LobbyMenu>() is var village && village.IsActive()
            && (HasFight || Widget.FindWidgets().Any(window => window.IsActive() && FillsPicture(window))))
        {
            village.Close(ignoreCloseAnimation: true);
        }

        Host.Advance(view.Seconds);
        Host.Settle();
    }

    public void Dispose() => Game.Dispose();

    private static bool FillsPicture(Widget window) =>
        window.WidgetType == WidgetType.Widget && window is not (LobbyMenu or Status or EventBanner);

    private void Enter(Life life)
    {
        Wait(Blockchain.FirstStates.ReadFirstStatesAsync(Game.Agent.Object, States.Instance, Game.Game.ActionRenderHandler));
        Wait(RxProps.SelectAvatarAsync(0, Game.Agent.Object.BlockTipStateRootHash));
        var stage = States.Instance.LastClearedStage;
        HeroMemory.Keep(TutorialController.CheckPointKey, -stage);
        GoTo(life.Height); // the season pass has answered by then
        if (stage > 0)
        {
            HeroMemory.Keep(DialogPopup.GetPlayerPrefsKey(States.Instance.CurrentAvatarState!.Address, FirstTalk));
            HeroMemory.Keep("ADVENTURE_BOSS_MET", (int)Game.Game.AdventureBossData.SeasonInfo.Value.Season);
            foreach (var greeting in (string[])[.. Greetings, ApiClients.Instance.SeasonPassServiceManager.GetSeasonPassPopupViewKey()])
            {
                HeroMemory.Keep(greeting);
            }

            foreach (var news in (string[])["LAST_READING_DAY", "EVENT_REWARD_POPUP_LAST_READING_DAY"])
            {
                ReadingDay.Remember(news);
            }
        }
    }
}
