namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;

/// <summary>The answer to a question about the chain's state: its one member holds what was asked for.</summary>
public sealed record StateQueryGraphType<T>(T? StateQuery);

public sealed record AvatarGraphType(string Address, string Name, int Level)
{
    public override string ToString() => $"Avatar: {{ Address({Address}), Name({Name}), Level({Level}) }}";
}

public sealed record AvatarsGraphType(IReadOnlyList<AvatarGraphType>? Avatars);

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
