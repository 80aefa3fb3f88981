namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;

/// <summary>The answer to a question about the chain's state: its one member holds what was asked for.</summary>
public sealed record StateQueryGraphType<T>(T? StateQuery);

public sealed record AvatarGraphType(string Address, string Name, int Level)
{
    public override string ToString() => $"Avatar: {{ Address({Address}), Name({Name}), Level({Level}) }}";
}

public sealed record AvatarsGraphType(IReadOnlyList<AvatarGraphType>? Avatars)
{
    public override string ToString() =>
        $"Avatars({Avatars?.Count ?? 0}): [ {string.Join(", ", Avatars?.Select(avatar => $"{{ {avatar} }}") ?? [])} ]";
}

public sealed record AgentGraphType(Address Address, IReadOnlyList<AvatarGraphType>? AvatarStates)
{
    public override string ToString() =>
        $"Address: {Address}, AvatarStates({AvatarStates?.Count ?? 0}): [{string.Join(", ", AvatarStates ?? [])}]";
}

public sealed record PledgeGraphType(Address? PatronAddress, bool Approved, int Zida)
{
    public override string ToString() => $"PatronAddress: {PatronAddress}, Approved: {Approved}, Zida: {Zida}";
}

public sealed record AgentAndPledgeGraphType(AgentGraphType? Agent, PledgeGraphType? Pledge)
{
    public override string ToString() => $"Agent: {{ {Agent?.ToString() ?? "null"} }}, Pledge: {{ {Pledge?.ToString() ?? "null"} }}";
}

public sealed record NodeStatusResponse(TipResultQuery? NodeStatus);

public sealed record TipResultQuery(TipResult? Tip, AppProtocolVersionResult? AppProtocolVersion);

public sealed record TipResult(string Id);

public sealed record AppProtocolVersionResult(int Version);

/// <summary>How a node is: whether it makes blocks, its version, and how many transactions wait there.</summary>
public sealed record NodeStatusType(
    NodeStatusType.InnerType? NodeStatus, bool? IsMining, string? InformationalVersion, int? StagedTxIdsCount)
{
    public override string ToString() =>
        $"NodeStatus: {{ {NodeStatus?.ToString() ?? "null"} }}, IsMining: {IsMining}, InformationalVersion: {InformationalVersion}, StagedTxIdsCount: {StagedTxIdsCount}";

    public sealed record InnerType(TipType? Tip)
    {
        public override string ToString() => $"Tip: {Tip}";
    }
}

/// <summary>A node's newest block.</summary>
public sealed record TipType(TipType.InnerType? Tip)
{
    public override string ToString() => $"Tip: {{ {Tip?.ToString() ?? "null"} }}";

    public sealed record InnerType(string? Id, string? Hash, int? Index, Address? Miner)
    {
        public override string ToString() => $"Id: {Id}, Hash: {Hash}, Index: {Index}, Miner: {Miner}";
    }
}

/// <param name="Balance">The amount as a text.</param>
public sealed record GoldBalanceResponse(string? Balance);
