namespace Velmora.ApiClient.GraphQL;

using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Velmora.ApiClient.Arena;

/// <summary>What the services know of the chain.</summary>
public static class QuillmoorAPIClientExtensions
{
    public static async Task<BlockHash?> GetBlockHashAsync(this QuillmoorAPIClient client, long blockIndex)
    {
        var answer = await client.GetObjectAsync<BlocksResponse>(
            $"\r\nquery {{\r\n    chainQuery {{\r\n        blockQuery {{\r\n            blocks(offset: {blockIndex}, limit: 1) {{\r\n                hash\r\n            }}\r\n        }}\r\n    }}\r\n}}");
        if (answer?.ChainQuery?.BlockQuery?.Blocks is [{ Hash: { } hash }, ..])
        {
            try
            {
                return BlockHash.FromString(hash);
            }
            catch (Exception e) when (e is ArgumentException or FormatException)
            {
                QmDebug.LogError($"\"{hash}\" is no hash: {e.Message}");
            }
        }

        QmDebug.LogError($"No hash for block {blockIndex}: {answer}");
        return null;
    }

    public static async Task<int?> QueryNodeAppProtocolVersionAsync(this QuillmoorAPIClient client) => !client.IsInitialized
        ? null
        : (await client.GetObjectAsync<NodeStatusResponse>(
            "query {\r\n                nodeStatus {\r\n                    appProtocolVersion {\r\n                        version\r\n                    }\r\n                }\r\n            }"))
        ?.NodeStatus?.AppProtocolVersion?.Version;

    /// <summary>What became of a transaction; null when the node does not say.</summary>
    public static async Task<TxStatus?> QueryTxResultAsync(this QuillmoorAPIClient client, TxId txId) => !client.IsInitialized
        ? null
        : (await client.GetObjectAsync<TxResultResponse>(
            $"query {{\r\n                transaction {{\r\n                    transactionResult(txId: \"{txId}\") {{\r\n                        txStatus\r\n                    }}\r\n                }}\r\n            }}"))
        ?.Transaction?.TransactionResult?.TxStatus;

    public static Task<CustomEquipmentCraftIconCount?> GetCustomEquipmentCraftIconCountAsync(this QuillmoorAPIClient client) =>
        client.GetObjectAsync<CustomEquipmentCraftIconCount>(
            "query {\r\n  customEquipmentCraftIconCount(itemSubType:null) {\r\n  \titemSubType\r\n  \ticonId\r\n  \tcount\r\n\t}\r\n}\r\n");

    /// <summary>A hero's standing in the arena.</summary>
    public static async Task<ArenaInfoResponse?> QueryArenaInfoAsync(this QuillmoorAPIClient client, Address avatarAddress) =>
        !client.IsInitialized ? null : await client.GetObjectAsync<ArenaInfoResponse>(
            "query($avatarAddress: Address!) {\r\n                stateQuery {\r\n                    arenaParticipants(avatarAddress: $avatarAddress) {\r\n                        score\r\n                        rank\r\n                        avatarAddr\r\n                        winScore\r\n                        loseScore\r\n                        level\r\n                        cp\r\n                        nameWithHash\r\n                        portraitId\r\n                    }\r\n                }\r\n            }",
            new { avatarAddress = $"{avatarAddress}" });

    public sealed record ArenaInfoResponse(StateQuery? StateQuery);

    public sealed record StateQuery(IReadOnlyList<ArenaParticipantModel>? ArenaParticipants);

    private sealed record TxResultResponse(Transaction? Transaction);

    private sealed record Transaction(TransactionResult? TransactionResult);

    private sealed record TransactionResult(TxStatus TxStatus);

    private sealed record BlocksResponse(ChainQuery? ChainQuery);

    private sealed record ChainQuery(BlockQuery? BlockQuery);

    private sealed record BlockQuery(IReadOnlyList<BlockGraphType>? Blocks);

    private sealed record BlockGraphType(string? Hash);
}

/// <summary>How many players have chosen each look for what they made.</summary>
public sealed record CustomEquipmentCraftIconCount(IReadOnlyList<CustomEquipmentCraftIconCountResponse>? customEquipmentCraftIconCount);

public sealed record CustomEquipmentCraftIconCountResponse(string itemSubType, int iconId, long count);
