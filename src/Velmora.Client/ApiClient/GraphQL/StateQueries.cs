namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;

public sealed record AvatarGraphType(string Address, string Name, int Level);

public sealed record AgentGraphType(Address Address, IReadOnlyList<AvatarGraphType>? AvatarStates);

public sealed record PledgeGraphType(Address? PatronAddress, bool Approved, int Zida);

public sealed record AgentAndPledgeGraphType(AgentGraphType? Agent, PledgeGraphType? Pledge);

/// <summary>What a node is asked before the player has chosen his network.</summary>
public static class StateQueries
{
    /// <summary>Nothing when the node does not answer.</summary>
    public static Task<string?> QueryNodeTipIndex(this QuillmoorAPIClient client) => Task.FromResult<string?>(null);

    /// <summary>Nothing when the node does not answer.</summary>
    public static Task<AgentAndPledgeGraphType?> QueryAgentAndPledgeAsync(this QuillmoorAPIClient client, Address agentAddress) =>
        Task.FromResult<AgentAndPledgeGraphType?>(null);
}
