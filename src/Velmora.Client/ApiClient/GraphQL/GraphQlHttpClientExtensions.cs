namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;

/// <summary>What the client asks nodes before it has chosen one. What they complain of is told with their data.</summary>
public static class GraphQlHttpClientExtensions
{
    private const string Avatar = "{ address name level }";

    /// <exception cref="HttpRequestException">There is no answer, or none that can be read.</exception>
    public static async Task<(IReadOnlyList<GraphQlError>? Errors, T? Data)> StateQueryAsync<T>(this QuillmoorAPIClient client, string query)
    {
        var (errors, data) = await client.AskAsync<StateQueryGraphType<T>>(nameof(StateQueryAsync), query);
        return (errors, data.StateQuery);
    }

    public static Task<(IReadOnlyList<GraphQlError>? Errors, AgentGraphType? Data)> QueryAgentAsync(this QuillmoorAPIClient client, Address agentAddress) =>
        client.StateQueryAsync<AgentGraphType>($"query {{ stateQuery {{ {AgentOf(agentAddress)} }} }}");

    public static Task<(IReadOnlyList<GraphQlError>? Errors, AgentAndPledgeGraphType? Data)> QueryAgentAndPledgeAsync(
        this QuillmoorAPIClient client, Address agentAddress) => client.StateQueryAsync<AgentAndPledgeGraphType>(
        $"query {{ stateQuery {{ {AgentOf(agentAddress)} pledge(agentAddress: \"{agentAddress}\") {{ patronAddress approved zida }} }} }}");

    public static async Task<(IReadOnlyList<GraphQlError>? Errors, AvatarsGraphType? Data)> QueryAvatarsAsync(
        this QuillmoorAPIClient client, params IReadOnlyList<Address> addresses) => addresses.Count == 0
        ? (null, new([]))
        : await client.StateQueryAsync<AvatarsGraphType>(
            $"query {{ stateQuery {{ avatars(addresses: [{string.Join(", ", addresses.Select(address => $"\"{address}\""))}]) {Avatar} }} }}");

    /// <summary>The heroes of all three slots.</summary>
    public static Task<(IReadOnlyList<GraphQlError>? Errors, AvatarsGraphType? Data)> QueryAvatarsByAgentAddressAsync(
        this QuillmoorAPIClient client, Address agentAddress) =>
        client.QueryAvatarsAsync([.. Enumerable.Range(0, 3).Select(index => Addresses.GetAvatarAddress(agentAddress, index))]);

    public static async Task<(IReadOnlyList<GraphQlError>? Errors, TipResultQuery? Data)> QueryNodeTipIndex(this QuillmoorAPIClient client)
    {
        var (errors, data) = await client.AskAsync<NodeStatusResponse>(nameof(QueryNodeTipIndex), "query{nodeStatus{tip{id}}}");
        return (errors, data.NodeStatus);
    }

    private static string AgentOf(Address address) => $"agent(address: \"{address}\") {{ address avatarStates {Avatar} }}";

    private static async Task<(IReadOnlyList<GraphQlError>? Errors, T Data)> AskAsync<T>(this QuillmoorAPIClient client, string name, string query)
    {
        var request = $" Endpoint: {(client.IsInitialized ? client.Url : "null")} Query: {query}";
        QmDebug.Log($"[GraphQl] {name}()... {request}");
        var reply = await client.SendQueryAsync<T>(query);
        if (reply.Value?.Errors is { } errors)
        {
            QmDebug.LogError($"[GraphQl] {name}()... request has errors. request: {request}");
            errors.ToList().ForEach(error => QmDebug.LogError(error.Message));
        }

        return reply.Value is { Data: { } data } answer ? (answer.Errors, data) : throw new HttpRequestException(reply.Error ?? "The answer has no data.");
    }
}
