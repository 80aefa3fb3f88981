namespace Velmora.ApiClient.GraphQL;

using System.Text.Json;
using System.Text.Json.Serialization;

public sealed record GraphQlError(string Message);

/// <summary>Errors may come with data.</summary>
public sealed record GraphQlAnswer<T>(T? Data, IReadOnlyList<GraphQlError>? Errors);

/// <summary>Sends GraphQL queries to an address. Without an address every answer is null.</summary>
public sealed class QuillmoorAPIClient : RestClient
{
    private static readonly JsonSerializerOptions Forgiving =
        new() { PropertyNameCaseInsensitive = true, Converters = { new JsonStringEnumConverter() } };

    public QuillmoorAPIClient(string? host)
        : base(host)
    {
        if (IsInitialized)
        {
            QmDebug.Log($"[QuillmoorAPIClient] ApiClient initialized with host url: {host}.");
        }
        else
        {
            QmDebug.Log("[QuillmoorAPIClient] ApiClient initialized with empty host url."); // as in a player's own network
        }
    }

    protected override JsonSerializerOptions Json => Forgiving;

    /// <summary>Sends a query. A failure is logged, and returns null.</summary>
    /// <param name="operationName">Which operation of the query to run, where it has several.</param>
    public async Task<T?> GetObjectAsync<T>(string query, object? variables = null, string? operationName = null)
    {
        if (!IsInitialized)
        {
            QmDebug.LogWarning("This API client is not initialized.");
            return default;
        }

        var reply = await SendQueryAsync<T>(query, variables, operationName);
        if (!reply.IsSuccess)
        {
            QmDebug.LogError($"Failed to get object with GraphQL Request.\n{reply.Error}");
            return default;
        }

        if (reply.Value?.Errors is { Count: > 0 } errors)
        {
            errors.ToList().ForEach(error => QmDebug.LogError(error.Message));
            return default;
        }

        return reply.Value is { } answer ? answer.Data : default;
    }

    internal Task<Reply<GraphQlAnswer<T>>> SendQueryAsync<T>(string query, object? variables = null, string? operationName = null) =>
        Post<GraphQlAnswer<T>>($"", new { query, variables, operationName });
}
