namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Model.State;
using Velmora.Renderers;

/// <summary>The client's copy of the player's states, as far as the agent fills it. Workers call it too.</summary>
public interface IAgentStates
{
    AgentState? AgentState { get; }

    GoldBalanceState? GoldBalanceState { get; }

    AvatarState? CurrentAvatarState { get; }

    Task SetAgentStateAsync(AgentState agentState);

    void SetGoldBalanceState(GoldBalanceState goldBalanceState);

    void SetCrystalBalance(FungibleAssetValue crystal);

    void SetGarageBalance(FungibleAssetValue garage);

    void SetGameConfigState(GameConfigState gameConfigState);

    void SetPledgeStates(Address? patronAddress, bool isApproved);

    Task UpdateCurrentAvatarStateAsync(AvatarState avatarState);

    /// <summary>All that belongs to the chosen hero, as it was at a state of the chain.</summary>
    Task ReadBelongingsAsync(HashDigest<SHA256> stateRootHash);
}

/// <summary>What follows the chain: the handlers of evaluated actions, and whatever is kept up to date with each block.</summary>
public interface IRenderHandling
{
    /// <summary>The network's money; set before anything is handled.</summary>
    Currency GoldCurrency { set; }

    void Start(ActionRenderer actionRenderer);

    void Stop();

    /// <summary>Called on the main thread, with each new block.</summary>
    void OnBlockRendered(long blockIndex);

    /// <summary>Called after a gap in the connection: states have to be read anew.</summary>
    void RequestRefresh();

    /// <summary>Does something after all that was told so far has been handled, and before anything is that is told later.</summary>
    Task InTurn(Func<Task> work);

    /// <summary>Reads the tables and settings that the chain has now, in their turn.</summary>
    Task ReadTablesAsync();

    /// <summary>Whether some of what the chain has told could not be followed up by reads since this was asked last.</summary>
    bool TakeGap();
}

/// <summary>Shows the player what goes wrong with the connection.</summary>
public interface IAgentNotices
{
    /// <summary>A transaction was refused; the game cannot go on.</summary>
    void ShowStageFailure();

    /// <summary>The node reports a trouble, by the key of its text and a number.</summary>
    void ShowNodeError(string key, string code);

    /// <summary>The account's states must be set anew by the network's service.</summary>
    void RequestRestore(RPCAgent agent);

    void ReportEvent(string name);
}
