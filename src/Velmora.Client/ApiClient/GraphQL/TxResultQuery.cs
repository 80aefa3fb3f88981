namespace Velmora.ApiClient.GraphQL;

/// <summary>What became of a transaction, as the node tells it.</summary>
public static class TxResultQuery
{
    public enum TxStatus
    {
        INVALID,
        STAGING,
        SUCCESS,
        FAILURE,
    }

    public static async Task<TxResultResponse?> QueryTxResultAsync(string txId)
    {
        var client = ApiClients.Instance.RpcGraphQlClient;
        return !client.IsInitialized ? null : await client.GetObjectAsync<TxResultResponse>(
            $"query {{\r\n                transaction {{\r\n                    transactionResult(txId: \"{txId}\") {{\r\n                        txStatus\r\n                    }}\r\n                }}\r\n            }}");
    }

    public sealed record TxResultResponse(Transaction? transaction);

    public sealed record Transaction(TransactionResult? transactionResult);

    public sealed record TransactionResult(TxStatus txStatus);
}
