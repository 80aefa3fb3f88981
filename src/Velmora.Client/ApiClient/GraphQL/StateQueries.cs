namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;

/// <summary>
/// Questions to a node before the player has chosen his network. The answer is null when the node gives none; the log says why.
/// </summary>
public static class StateQueries
{
    private const string Avatar = "{ address name level }";

    public static async Task<T?> StateQueryAsync<T>(this QuillmoorAPIClient client, string query)
        where T : class => (await client.AskAsync<StateQueryGraphType<T>>(query))?.Data?.StateQuery;

    public static async Task<AgentGraphType?> QueryAgentAsync(this QuillmoorAPIClient client, Address agentAddress) =>
        (await client.StateQueryAsync<AgentAndPledgeGraphType>($"query {{ stateQuery {{ {AgentOf(agentAddress)} }} }}"))?.Agent;

    public static Task<AgentAndPledgeGraphType?> QueryAgentAndPledgeAsync(this QuillmoorAPIClient client, Address agentAddress) =>
        client.StateQueryAsync<AgentAndPledgeGraphType>(
            $"query {{ stateQuery {{ {AgentOf(agentAddress)} pledge(agentAddress: \"{agentAddress}\") {{ patronAddress approved zida }} }} }}");

    public static async Task<IReadOnlyList<AvatarGraphType>> QueryAvatarsAsync(
        this QuillmoorAPIClient client, params IReadOnlyList<Address> addresses) =>
        addresses.Count == 0 ? [] : (await client.StateQueryAsync<AvatarsGraphType>(
            $"query {{ stateQuery {{ avatars(addresses: [{string.Join(", ", addresses.Select(address => $"\"{address}\""))}]) {Avatar} }} }}"))
            ?.Avatars
            ?? [];

    /// <summary>The heroes in all three slots.</summary>
    public static Task<IReadOnlyList<AvatarGraphType>> QueryAvatarsByAgentAddressAsync(
        this QuillmoorAPIClient client, Address agentAddress) =>
        client.QueryAvatarsAsync([.. Enumerable.Range(0, 3).Select(index => Addresses.GetAvatarAddress(agentAddress, index))]);

    /// <summary>The id of the node's newest block; null when the answer carries errors, even an empty list of them.</summary>
    public static async Task<string?> QueryNodeTipIndex(this QuillmoorAPIClient client) =>
        await client.AskAsync<NodeStatusResponse>("query{nodeStatus{tip{id}}}") is { Errors: null, Data.NodeStatus.Tip.Id: var id }
            ? id
            : null;

    private static string AgentOf(Address address) => $"agent(address: \"{address}\") {{ address avatarStates {Avatar} }}";

    private static async Task<GraphQlAnswer<T>?> AskAsync<T>(this QuillmoorAPIClient client, string query)
    {
        var request = $" Endpoint: {client.Url} Query: {query}";
        QmDebug.Log($"[GraphQl] {request}");
        var reply = await client.SendQueryAsync<T>(query);
        if (!reply.IsSuccess)
        {
            QmDebug.LogError($"[GraphQl] {reply.Error}{request}");
        }
        else if (reply.Value?.Errors is { } errors)
        {
            QmDebug.LogError(
                $"[GraphQl] request has errors. request: {request}\n{string.Join('\n', errors.Select(error => error.Message))}");
        }

        return reply.Value;
    }
}
