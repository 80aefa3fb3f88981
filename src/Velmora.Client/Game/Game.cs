namespace Velmora.Game;

using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Multizarnary;
using Velmora.Rpc;
using Velmora.State;

/// <summary>The root of the running client. It holds what lives as long as the program, and does nothing else.</summary>
public sealed partial class Game : ComponentSingleton<Game>
{
    private TimelinePlayer? _pausedTimeline;

    public IAgent Agent { get; private set; } = null!;

    public States States { get; } = new();

    public LocalLayer LocalLayer { get; } = new();

    public ActionRenderHandler ActionRenderHandler { get; } = new();

    public AdventureBossData AdventureBossData { get; } = new();

    /// <summary>Sends what the player does; null until the agent has joined.</summary>
    public ActionManager? ActionManager { get; private set; }

    public CommandLineOptions CommandLineOptions { get; internal set; } = new();

    public TableSheets TableSheets { get; internal set; } = new();

    /// <summary>The player's account beside the chain.</summary>
    public PortalConnect PortalConnect { get; internal set; } = new(null);

    /// <summary>The network that the player is on, or is about to enter.</summary>
    public ZarnId? CurrentZarnId { get; set; }

    /// <summary>The player looks around with the key that all guests share.</summary>
    public bool IsGuestLogin { get; set; }

    public string CurrentSocialEmail { get; set; } = string.Empty;

    /// <summary>The pet that accompanies the hero in the lobby.</summary>
    public int? SavedPetId { get; set; }

    /// <summary>Whether the player's own network cannot go on, because it has no room to write.</summary>
    internal Func<bool> IsDiskFull { get; set; } = () => false;

    /// <summary>Whether the tree lies in the standard folder of this machine. A loopback address may lead through a tunnel.</summary>
    internal bool IsTreeHere { get; set; }

    /// <summary>Where this machine keeps its own tree, whether or not the player is in it.</summary>
    internal string TreeFolder { get; set; } = WorldFolder.Standard;

    /// <summary>Whether the tree on this machine was started by hand, so that it does not end with the game.</summary>
    internal bool IsTreeByHand { get; set; }

    /// <summary>Whether the start is over.</summary>
    public bool IsInitialized { get; internal set; }

    /// <param name="makeAgent">Gives another agent than the one that asks a node.</param>
    public static Game Open(Func<Game, IAgent>? makeAgent = null)
    {
        var game = new Game();
        game.Agent = makeAgent?.Invoke(game)
            ?? new RPCAgent { States = game.States, Handling = game.ActionRenderHandler, Notices = new AgentNotices() };
        SceneObject root = new("Game", game);
        if (game.Agent is Component component)
        {
            root.Add(component);
        }

        Scene.Place(root);
        if (game.Agent is RPCAgent remote)
        {
            ConnectionWatch.Start(remote);
        }

        L10nManager.Initialize(LiveAssets.GameConfig.IsKoreanBuild ? LanguageType.Korean : null);
        return game;
    }

    public void SetActionManager() => ActionManager = new(Agent);

    /// <summary>Stops a scene where it is, until <see cref="ResumeTimeline"/>.</summary>
    public void PauseTimeline(TimelinePlayer whichOne)
    {
        _pausedTimeline = whichOne;
        whichOne.Speed = 0;
    }

    /// <summary>Lets the scene that was stopped last go on.</summary>
    public void ResumeTimeline() => _pausedTimeline?.Speed = 1;
}
