namespace Velmora.Game;

using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;

/// <summary>The root of the running client. It holds what lives as long as the program, and does nothing else.</summary>
public sealed partial class Game : ComponentSingleton<Game>
{
    public IAgent Agent { get; private set; } = null!;

    public States States { get; } = new();

    public LocalLayer LocalLayer { get; } = new();

    public ActionRenderHandler ActionRenderHandler { get; } = new();

    /// <summary>Nobody can act before the agent has joined.</summary>
    public ActionManager? ActionManager { get; private set; }

    public CommandLineOptions CommandLineOptions { get; internal set; } = new();

    public TableSheets TableSheets { get; internal set; } = new();

    public bool IsInitialized { get; internal set; }

    /// <summary>Tests bring an agent of their own.</summary>
    public static Game Open(IAgent? agent = null)
    {
        var game = new Game();
        game.Agent = agent ?? new RPCAgent { States = game.States, Handling = game.ActionRenderHandler, Notices = new AgentNotices() };
        SceneObject root = new("Game", game) { SurvivesSceneLoad = true };
        if (game.Agent is Component component)
        {
            root.Add(component);
        }

        Scene.Place(root);
        L10nManager.Initialize();
        return game;
    }

    public void SetActionManager() => ActionManager = new(Agent);
}
