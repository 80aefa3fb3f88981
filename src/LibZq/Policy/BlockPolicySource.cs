namespace Velmora.Policy;

using System.Reflection;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Blockchain;
using Libzarn.Blockchain.Policies;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.ValidatorDelegation;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Makes the rules by which the nodes of a game network accept transactions and blocks.</summary>
public class BlockPolicySource
{
    public const int DefaultMaxTransactionsPerBlock = 200;

    public static readonly TimeSpan BlockInterval = TimeSpan.FromSeconds(8);

    private readonly IActionLoader _actionLoader;

    public BlockPolicySource(IActionLoader? actionLoader = null, int? maxTransactionsPerBlock = null)
    {
        _actionLoader = actionLoader ?? new QMActionLoader();
        MaxTransactionsPerBlock = Math.Min(maxTransactionsPerBlock ?? DefaultMaxTransactionsPerBlock, DefaultMaxTransactionsPerBlock);
    }

    /// <summary>Set by the source that was made last, for all policies that are made from then on.</summary>
    public static int MaxTransactionsPerBlock { get; private set; } = DefaultMaxTransactionsPerBlock;

    public static IPolicyActionsRegistry PolicyActions => new PolicyActionsRegistry(
        [new AllocateGuildReward(), new AllocateReward()],
        [new UpdateValidators(), new RecordProposer(), new RewardGold()],
        [new Mortgage()],
        [new Reward(), new Refund()]);

    public IBlockPolicy GetPolicy() => GetPolicy(Zarn.Sarvik);

    public IBlockPolicy GetPolicy(Zarn zarn) => zarn switch
    {
        Zarn.Sarvik => GetPolicy(
            MaxTransactionsBytesPolicy.Sarvik,
            MinTransactionsPerBlockPolicy.Sarvik,
            MaxTransactionsPerBlockPolicy.Sarvik,
            MaxTransactionsPerSignerPerBlockPolicy.Sarvik),
        Zarn.Tolmar => GetPolicy(
            MaxTransactionsBytesPolicy.Tolmar,
            MinTransactionsPerBlockPolicy.Tolmar,
            MaxTransactionsPerBlockPolicy.Tolmar,
            MaxTransactionsPerSignerPerBlockPolicy.Tolmar),
        Zarn.Brask => GetPolicy(
            MaxTransactionsBytesPolicy.Brask,
            MinTransactionsPerBlockPolicy.Brask,
            MaxTransactionsPerBlockPolicy.Brask,
            MaxTransactionsPerSignerPerBlockPolicy.Brask),
        Zarn.SarvikInternal => GetPolicy(
            MaxTransactionsBytesPolicy.SarvikInternal,
            MinTransactionsPerBlockPolicy.Sarvik,
            MaxTransactionsPerBlockPolicy.Sarvik,
            MaxTransactionsPerSignerPerBlockPolicy.SarvikInternal),
        Zarn.TolmarInternal => GetPolicy(
            MaxTransactionsBytesPolicy.Tolmar,
            MinTransactionsPerBlockPolicy.Tolmar,
            MaxTransactionsPerBlockPolicy.Tolmar,
            MaxTransactionsPerSignerPerBlockPolicy.TolmarInternal),
        Zarn.BraskInternal => GetPolicy(
            MaxTransactionsBytesPolicy.Brask,
            MinTransactionsPerBlockPolicy.Brask,
            MaxTransactionsPerBlockPolicy.Brask,
            MaxTransactionsPerSignerPerBlockPolicy.BraskInternal),
        _ => throw new ArgumentException($"Can't retrieve policy for given zarn ({zarn})", nameof(zarn)),
    };

    /// <summary>A limit that is left out is the widest there is.</summary>
    public IBlockPolicy GetPolicy(
        IVariableSubPolicy<long>? maxTransactionsBytesPolicy,
        IVariableSubPolicy<int>? minTransactionsPerBlockPolicy,
        IVariableSubPolicy<int>? maxTransactionsPerBlockPolicy,
        IVariableSubPolicy<int>? maxTransactionsPerSignerPerBlockPolicy)
    {
        var maxBytes = maxTransactionsBytesPolicy ?? MaxTransactionsBytesPolicy.Default;
        var minCount = minTransactionsPerBlockPolicy ?? MinTransactionsPerBlockPolicy.Default;
        var maxCount = maxTransactionsPerBlockPolicy ?? MaxTransactionsPerBlockPolicy.Default;
        var maxPerSigner = maxTransactionsPerSignerPerBlockPolicy ?? MaxTransactionsPerSignerPerBlockPolicy.Default;
        return new BlockPolicy(
            PolicyActions,
            BlockInterval,
            (chain, transaction) => ValidateNextBlockTxRaw(chain, _actionLoader, transaction),
            (_, block) => ValidateNextBlockRaw(block, maxBytes, minCount, maxCount, maxPerSigner),
            maxBytes.Getter,
            minCount.Getter,
            maxCount.Getter,
            maxPerSigner.Getter);
    }

    public static TxPolicyViolationException? ValidateNextBlockTxRaw(
        BlockChain blockChain, IActionLoader actionLoader, Transaction transaction)
    {
        if (transaction.Actions is { Count: > 1 and var count })
        {
            return Refuse($"Transaction {transaction.Id} has too many actions: {count}");
        }

        if (IsObsolete(transaction, actionLoader, blockChain.Count))
        {
            return Refuse($"Transaction {transaction.Id} is obsolete.");
        }

        try
        {
            // While the patron has no gas to give to new players, nobody has to pay for any.
            if (DozaRidezu.PatronAddress is not { } patron
                || blockChain.GetWorldState().GetBalance(patron, Currencies.Zida) < Currencies.Zida * 1)
            {
                return null;
            }

            return (transaction.MaxGasPrice, transaction.GasLimit) switch
            {
                (null, _) or (_, null) => Refuse("Transaction has no gas price or limit."),
                ({ Sign: < 0 }, _) or (_, < 0) => Refuse("Transaction has negative gas price or limit."),
                _ => null,
            };
        }
        catch (InvalidSignatureException)
        {
            return Refuse($"Transaction {transaction.Id} has invalid signature.");
        }

        TxPolicyViolationException Refuse(string message) => new(message, transaction.Id);
    }

    /// <summary>An action that cannot be loaded counts as one that no longer exists.</summary>
    public static bool IsObsolete(ITransaction transaction, IActionLoader actionLoader, long blockIndex)
    {
        var zarn = transaction.DetermineZarn();
        try
        {
            return transaction.Actions
                .Select(action => actionLoader.LoadAction(blockIndex, action).GetType())
                .Any(type => zarn is { } known && type.GetCustomAttributes<ActionObsoleteAttribute>().IsObsolete(known, blockIndex));
        }
        catch (Exception)
        {
            return true;
        }
    }

    public static InvalidBlockException? ValidateNextBlockRaw(
        Block block,
        IVariableSubPolicy<long> maxBytesPolicy,
        IVariableSubPolicy<int> minCountPolicy,
        IVariableSubPolicy<int> maxCountPolicy,
        IVariableSubPolicy<int> maxPerSignerPolicy) =>
        ValidateTransactionsBytesRaw(block, maxBytesPolicy)
            ?? ValidateTxCountPerBlockRaw(block, minCountPolicy, maxCountPolicy)
            ?? ValidateTxCountPerSignerPerBlockRaw(block, maxPerSignerPolicy);

    /// <summary>The size is that of the whole block.</summary>
    public static InvalidBlockException? ValidateTransactionsBytesRaw(Block block, IVariableSubPolicy<long> maxBytesPolicy)
    {
        var maxBytes = maxBytesPolicy.Getter(block.Index);
        var bytes = BlockMarshaler.MarshalBlock(block).EncodingLength;
        return bytes > maxBytes
            ? new InvalidBlockBytesLengthException(
                $"The size of block #{block.Index} {block.Hash} is too large where "
                + $"the maximum number of bytes allowed for transactions is {maxBytes}: {bytes}",
                bytes)
            : null;
    }

    public static InvalidBlockException? ValidateTxCountPerBlockRaw(
        Block block, IVariableSubPolicy<int> minCountPolicy, IVariableSubPolicy<int> maxCountPolicy)
    {
        var min = minCountPolicy.Getter(block.Index);
        var max = maxCountPolicy.Getter(block.Index);
        var count = block.Transactions.Count;
        return count < min || count > max
            ? new InvalidBlockTxCountException(
                $"Block #{block.Index} {block.Hash} should include "
                + $"{(count < min ? $"at least {min}" : $"at most {max}")} transaction(s): {count}",
                count)
            : null;
    }

    public static InvalidBlockException? ValidateTxCountPerSignerPerBlockRaw(Block block, IVariableSubPolicy<int> maxPerSignerPolicy)
    {
        var maxPerSigner = maxPerSignerPolicy.Getter(block.Index);
        return block.Transactions.GroupBy(tx => tx.Signer).FirstOrDefault(txs => txs.Count() > maxPerSigner) is { } busiest
            ? new InvalidBlockTxCountPerSignerException(
                $"Block #{block.Index} {block.Hash} includes too many transactions from signer {busiest.Key} where "
                + $"the maximum number of transactions allowed by a single signer per block is {maxPerSigner}: {busiest.Count()}",
                busiest.Key,
                busiest.Count())
            : null;
    }

    /// <summary>Whom the newest block names as operator.</summary>
    public static AdminState? GetAdminState(BlockChain blockChain) =>
        blockChain.GetWorldState().TryGetLegacyState(Addresses.Admin, out Dictionary? stored) ? new(stored) : null;

    public static bool IsAdminTransaction(BlockChain blockChain, Transaction transaction) =>
        GetAdminState(blockChain) is { } admin && admin.AdminAddress == transaction.Signer;

    public class ActionTypeLoaderContext(long index) : Policy.ActionTypeLoaderContext(index);
}
