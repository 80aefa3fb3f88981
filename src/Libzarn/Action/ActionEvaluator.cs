namespace Libzarn.Action;

using System.Buffers.Binary;
using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Action.Loader;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using Serilog;

/// <summary>
/// Runs all actions of a block. Order, seeds, what a failure leaves behind and the commit after every single action are
/// the same in all nodes, and so is the state root hash that they reach.
/// </summary>
public class ActionEvaluator(IPolicyActionsRegistry policyActionsRegistry, IStateStore stateStore, IActionLoader actionTypeLoader)
    : IActionEvaluator
{
    private const int LowestProtocolVersion = BlockMetadata.PBFTProtocolVersion;

    private readonly ILogger _logger = Log.ForContext<ActionEvaluator>().ForContext("Source", nameof(ActionEvaluator));

    public IActionLoader ActionLoader => actionTypeLoader;

    /// <summary>The seed of a transaction's action, or without a signature that of an action of the block.</summary>
    public static int GenerateRandomSeed(ReadOnlySpan<byte> preEvaluationHashBytes, ReadOnlySpan<byte> signature, int actionOffset)
    {
        if (preEvaluationHashBytes.IsEmpty)
        {
            throw new ArgumentException(
                $"Given {nameof(preEvaluationHashBytes)} cannot be empty", nameof(preEvaluationHashBytes));
        }

        var blockPart = BinaryPrimitives.ReadInt32LittleEndian(preEvaluationHashBytes);
        var txPart = signature.IsEmpty ? 0 : BinaryPrimitives.ReadInt32LittleEndian(SHA1.HashData(signature));
        return unchecked((blockPart ^ txPart) + actionOffset);
    }

    public IReadOnlyList<ICommittedActionEvaluation> Evaluate(IPreEvaluationBlock block, HashDigest<SHA256>? baseStateRootHash)
    {
        if (block.ProtocolVersion < LowestProtocolVersion)
        {
            throw new BlockProtocolVersionNotSupportedException(
                "The native implementation does not support an evaluation of a block "
                + $"#{block.Index} pre-evaluation hash {block.PreEvaluationHash} "
                + $"with protocol version less than {LowestProtocolVersion}: {block.ProtocolVersion}",
                block.ProtocolVersion);
        }

        _logger.Information(
            "Evaluating actions in the block #{BlockIndex} pre-evaluation hash {PreEvaluationHash}...",
            block.Index,
            block.PreEvaluationHash);
        var timer = Clock.StartTimer();
        try
        {
            var world = stateStore.MigrateWorld(stateStore.GetWorld(baseStateRootHash), block.ProtocolVersion);
            return [.. EvaluateBlock(block, world).Select(ToCommittedEvaluation)];
        }
        catch (Exception e)
        {
            _logger.Error(
                e,
                "Failed to evaluate block #{BlockIndex} pre-evaluation hash pre-evaluation has {PreEvaluationHash}",
                block.Index,
                block.PreEvaluationHash);
            throw;
        }
        finally
        {
            Metric("BlockEvaluationDuration").Information(
                "Actions in {TxCount} transactions for block #{BlockIndex} pre-evaluation hash {PreEvaluationHash} "
                + "evaluated in {DurationMs} ms",
                block.Transactions.Count,
                block.Index,
                block.PreEvaluationHash,
                timer.ElapsedMilliseconds);
        }
    }

    private static ICommittedActionEvaluation ToCommittedEvaluation(ActionEvaluation evaluation) =>
        evaluation.InputContext.PreviousState.Trie.Recorded && evaluation.OutputState.Trie.Recorded
            ? new CommittedActionEvaluation(
                evaluation.Action.PlainValue,
                new CommittedActionContext(evaluation.InputContext),
                evaluation.OutputState.Trie.Hash,
                evaluation.Exception)
            : throw new ArgumentException("Trie is not recorded", nameof(evaluation));

    private static string TypeNameOf(ActionEvaluation evaluation) =>
        evaluation.Action.ToString()!.Split('.')[^1].Replace(">", string.Empty, StringComparison.Ordinal);

    private ILogger Metric(string name) => _logger.ForContext("Tag", "Metric").ForContext("Subtag", name);

    private List<ActionEvaluation> EvaluateBlock(IPreEvaluationBlock block, IWorld world)
    {
        var evaluations = new Evaluations(world);
        EvaluatePolicyActions("begin block", policyActionsRegistry.BeginBlockActions, block, null, evaluations);
        foreach (var tx in TxOrder.ForEvaluation(
            block.ProtocolVersion, block.Transactions, block.PreEvaluationHash.ByteArray))
        {
            EvaluateTx(block, tx, evaluations);
        }

        EvaluatePolicyActions("end block", policyActionsRegistry.EndBlockActions, block, null, evaluations);
        return evaluations.All;
    }

    private void EvaluateTx(IPreEvaluationBlock block, ITransaction tx, Evaluations evaluations)
    {
        var timer = Clock.StartTimer();
        var first = evaluations.All.Count;
        GasTracer.Initialize(tx.GasLimit ?? long.MaxValue);
        try
        {
            GasTracer.IsTxAction = true;
            EvaluatePolicyActions("begin tx", policyActionsRegistry.BeginTxActions, block, tx, evaluations);
            GasTracer.IsTxAction = false;

            IAction[] actions = [.. tx.Actions.Select(value => actionTypeLoader.LoadAction(block.Index, value))];
            EvaluateActions(block, tx, actions, isPolicyAction: false, evaluations);
            EvaluatePolicyActions("end tx", policyActionsRegistry.EndTxActions, block, tx, evaluations);
        }
        finally
        {
            GasTracer.IsTxAction = false;
            GasTracer.Release();
        }

        var ofTx = evaluations.All[first..];
        Metric("TxEvaluationDuration").Information(
            "Took {DurationMs} ms to evaluate {ActionCount} actions {ActionTypes} in transaction {TxId} by {Signer} "
            + "as a part of block #{Index} pre-evaluation hash {PreEvaluationHash}",
            timer.ElapsedMilliseconds,
            ofTx.Count,
            ofTx.Select(TypeNameOf),
            tx.Id,
            tx.Signer,
            block.Index,
            block.PreEvaluationHash);
    }

    private void EvaluatePolicyActions(
        string phase, ImmutableArray<IAction> actions, IPreEvaluationBlock block, ITransaction? tx, Evaluations evaluations)
    {
        if (!actions.IsEmpty)
        {
            _logger.Information(
                "Evaluating policy {Phase:l} actions for block #{BlockIndex} {PreEvaluationHash}",
                phase,
                block.Index,
                block.PreEvaluationHash);
            EvaluateActions(block, tx, actions, isPolicyAction: true, evaluations);
        }
    }

    private void EvaluateActions(
        IPreEvaluationBlock block, ITransaction? tx, IReadOnlyList<IAction> actions, bool isPolicyAction, Evaluations evaluations)
    {
        for (var i = 0; i < actions.Count; i++)
        {
            var context = new ActionContext(
                tx?.Signer ?? block.Miner,
                tx?.Id,
                block.Miner,
                block.Index,
                block.ProtocolVersion,
                block.LastCommit,
                evaluations.World,
                GenerateRandomSeed(block.PreEvaluationHash.ByteArray.AsSpan(), tx?.Signature, i),
                isPolicyAction,
                tx?.MaxGasPrice,
                block.Transactions,
                block.Evidence);
            evaluations.Add(EvaluateAction(block, context, actions[i]));
        }
    }

    private ActionEvaluation EvaluateAction(IPreEvaluationBlock block, ActionContext context, IAction action)
    {
        if (!context.PreviousState.Trie.Recorded)
        {
            throw new InvalidOperationException($"Given {nameof(context)} must have its previous state's {nameof(ITrie)} recorded.");
        }

        IWorld world;
        Exception? exception = null;
        var timer = Clock.StartTimer();
        AccountMetrics.Initialize();
        try
        {
            world = action.Execute(context);
            Metric("ActionExecutionTime").Information(
                "Action {Action} took {DurationMs} ms to execute, GetState called {GetStateCount} times and took {GetStateDurationMs} ms",
                action,
                timer.ElapsedMilliseconds,
                AccountMetrics.GetStateCount,
                (long)AccountMetrics.GetStateTimer.TotalMilliseconds);
        }
        catch (Exception e)
        {
            _logger.Error(
                e,
                "Action {Action} of tx {TxId} of block #{BlockIndex} with pre-evaluation hash {PreEvaluationHash} "
                + "threw an exception during execution",
                action,
                context.TxId,
                block.Index,
                block.PreEvaluationHash);
            if (MachineFailure.Is(e))
            {
                throw;
            }

            var message = $"The action {action} (block #{block.Index}, pre-evaluation hash {block.PreEvaluationHash}, tx {context.TxId} "
                + "threw an exception during execution.  See also this exception's InnerException property";
            _logger.Error("{Message}\nInnerException: {ExcMessage}", message, e.Message);
            world = context.PreviousState;
            exception = new UnexpectedlyTerminatedActionException(
                message,
                block.PreEvaluationHash,
                block.Index,
                context.TxId,
                null,
                action,
                e);
        }

        world = stateStore.CommitWorld(world);
        return world.Trie.Recorded
            ? new ActionEvaluation(action, context, world, exception)
            : throw new InvalidOperationException($"Failed to record {nameof(IAccount)}'s {nameof(ITrie)}.");
    }

    /// <summary>The evaluations so far, each of which starts from the world that the one before it left.</summary>
    private sealed class Evaluations(IWorld world)
    {
        public List<ActionEvaluation> All { get; } = [];

        public IWorld World { get; private set; } = world;

        public void Add(ActionEvaluation evaluation)
        {
            All.Add(evaluation);
            World = evaluation.OutputState;
        }
    }
}
