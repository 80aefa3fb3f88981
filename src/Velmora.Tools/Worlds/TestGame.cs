namespace Velmora.Tools.Worlds;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.GameData;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The client's inside without a node: a test says what the chain answers.</summary>
internal sealed class TestGame : IDisposable
{
    private readonly ActionRenderer _renderer = new();

    /// <param name="configure">Of the host.</param>
    /// <param name="life">Whose game it is, and how far he has come; else the first player stands before an untouched world.</param>
    public TestGame(Action<TestHostOptions>? configure = null, Life? life = null)
    {
        Player = life?.Player ?? GameWorld.Player(1);
        Host = TestHost.Start(configure);
        Host.Recorded.Web.Answer(ServiceRoutes.LiveAssets, Publish);
        ArtCatalogue.Tell();
        Templates.Register(typeof(Game).Assembly);
        Scene.Place(new("Camera", new Camera2D()));
        Agent.Answer("get_Address", _ => Player);
        Agent.Answer("get_ActionRenderer", _ => _renderer);
        Agent.Answer("get_OnActionEnded", _ => Ended);
        Chain = new(Agent, life);
        Agent.Answer("get_OnMakeTransaction", _ => Observable.Empty<(Transaction, List<ActionBase>)>());
        Agent.Answer("get_BlockIndexSubject", _ => Blocks);
        Agent.Answer("get_BlockTipHashSubject", _ => new Subject<BlockHash>());
        Game = Game.Open(_ => Agent.Object);
        if (life is null)
        {
            States.Instance.SetAgentStateAsync(new AgentState(Player));
        }

        Game.SetActionManager();
        Game.ActionRenderHandler.GoldCurrency = GameWorld.Gold;
        Game.ActionRenderHandler.Start(_renderer);
    }

    public TestHost Host { get; }

    public Scripted<IAgent> Agent { get; } = Scripted<IAgent>.Make();

    /// <summary>What the agent reads.</summary>
    public SmallChain Chain { get; }

    /// <summary>Tells how an action has ended without an evaluation.</summary>
    public Subject<(ActionBase Action, ActionFate Fate)> Ended { get; } = new();

    /// <summary>Tells that the chain has grown.</summary>
    public Subject<long> Blocks { get; } = new();

    public Game Game { get; }

    public Address Player { get; }

    /// <summary>The player's first hero, new each time.</summary>
    public static AvatarState Hero() => GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;

    /// <summary>From now on every thing of the shipped tables has its picture.</summary>
    public static void TellItems()
    {
        GameTables tables = new(GameDataFolder.Find());
        ArtCatalogue.Tell(tables.Items, tables.Get<RuneSheet>(), tables.Get<PetSheet>(), tables.Get<CustomEquipmentCraftIconSheet>());
    }

    /// <summary>The files that are published beside the game.</summary>
    private static WebAnswer Publish(WebRequest request) =>
        Path.Combine(GameDataFolder.Find().Live, request.Url[ServiceRoutes.LiveAssets.Length..]) is var file && File.Exists(file)
            ? new(WebResult.Success, 200, string.Empty, File.ReadAllBytes(file))
            : new(WebResult.StatusError, 404, "There is no such file.", []);

    /// <summary>The player has a hero, and has chosen him. Both know their way.</summary>
    public AvatarState ChooseHero(int clearedStage = 0)
    {
        Game.TableSheets = ShippedTables.All;
        EngineHost.Current.Services.Preferences.Set(DialogPopup.GetPlayerPrefsKey(GameWorld.Avatar(1), 1), 1);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Point_0", -Math.Max(1, clearedStage));
        Chain.World = Chain.World.WithAvatar(1, clearedStage).WithGold(1, 1000);
        var chosen = ChooseAsync();
        Host.Until(() => chosen.IsCompleted, realTime: true);
        return chosen.GetAwaiter().GetResult();

        async Task<AvatarState> ChooseAsync()
        {
            await States.Instance.SetAgentStateAsync(Chain.World.GetAgentState(Player)!);
            await States.Instance.AddOrReplaceAvatarStateAsync(GameWorld.Avatar(1), 0);
            States.Instance.SetGoldBalanceState(new(Player, Chain.World.GetBalance(Player, GameWorld.Gold)));
            States.Instance.SetGameConfigState(Chain.World.GetGameConfigState()!);
            return await States.Instance.SelectAvatarAsync(0, Agent.Object.BlockTipStateRootHash);
        }
    }

    /// <summary>The client reads what the hero has now.</summary>
    public void Reread()
    {
        var read = States.Instance.AddOrReplaceAvatarStateAsync(GameWorld.Avatar(1), 0);
        Host.Until(() => read.IsCompleted, realTime: true);
    }

    /// <summary>The rules run what was sent last, or another action, and the client hears of it.</summary>
    public Exception? Run(ActionBase? action = null, int seed = 1)
    {
        var evaluation = Chain.Run(action ?? (ActionBase)Agent.Calls("EnqueueAction")[^1][0]!, Player, seed);
        _renderer.ActionRenderSubject.OnNext(evaluation);
        Host.Settle();
        return evaluation.Exception?.InnerException;
    }

    /// <summary>What was sent last, or earlier, is signed. Tells whether it may go to the node.</summary>
    public bool Leave(Index? number = null)
    {
        var leaving = ((Func<TxId, Task<bool>>)Agent.Calls("EnqueueAction")[number ?? ^1][1]!)(default);
        Host.Until(() => leaving.IsCompleted);
        return leaving.Result;
    }

    /// <summary>What was sent last has been evaluated.</summary>
    public void Evaluate(Exception? failure = null, ActionBase? action = null, Address? signer = null)
    {
        _renderer.ActionRenderSubject.OnNext(new(
            action ?? (ActionBase)Agent.Calls("EnqueueAction")[^1][0]!, signer ?? Player, 7, null, default, failure, default, 1, null));
        Host.Settle();
    }

    /// <summary>Promises a victory, so that the fight begins without a question.</summary>
    public void Promise(EnemyPlate enemies)
    {
        Host.Until(() => enemies.Trials.IsCompleted, realTime: true);
        enemies.Tell(won: TrialFights.Count);
    }

    public void Dispose() => Host.Dispose();
}
