namespace Velmora.Blockchain;

using System.Runtime.CompilerServices;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Quillmoor.RPC.Shared.Exceptions;
using Tagvex;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Renderers;
using Velmora.Rpc;

/// <summary>What the node tells without being asked, one after another on the main thread.</summary>
public sealed partial class RPCAgent
{
    private static readonly Codec Codec = new();

    /// <summary>Ends when all that has come so far is taken in.</summary>
    private Task _takingIn = Task.CompletedTask;

    public void OnRender(byte[] evaluation) => TakeIn(
        () => QMActionEvaluationFormatter.Read(StatePayload.Inflate(evaluation)).ToActionEvaluation(),
        evaluation =>
        {
            _sent.OnEvaluated(evaluation.TxId);
            if (evaluation.BlockIndex == BlockIndex)
            {
                BlockTipStateRootHash = evaluation.OutputState; // a block itself brings only the state before its actions
            }

            ActionRenderer.ActionRenderSubject.OnNext(evaluation);
        },
        failure => failure is InvalidDataException
            ? "Failed before deserialize (likely decompress)."
            : "Failed to deserialize ActionEvaluation.");

    public void OnUnrender(byte[] evaluation)
    {
    }

    public void OnRenderBlock(byte[] oldTip, byte[] newTip) => TakeIn(
        () => ReadBlock(Codec.Decode(newTip)),
        tip =>
        {
            _blockHashCache.Add(tip.Index, tip.Hash);
            BlockTipStateRootHash = tip.StateRootHash;
            SetTip(tip.Index, tip.Hash);
            _sent.OnBlock(tip.Transactions);
            QmDebug.LogFormat("[{0}] Render block: {1}, {2}", nameof(RPCAgent), tip.Index, tip.Hash);
            BlockRenderer.RenderBlock(null!, null!);
        });

    /// <summary>Takes the new tip; its state root comes with the next block.</summary>
    public void OnReorged(byte[] oldTip, byte[] newTip, byte[] branchpoint) => TakeIn(
        () => ReadBlock(StatePayload.Decompress(newTip)),
        tip =>
        {
            SetTip(tip.Index, tip.Hash);
            OnBranchChanged.OnNext(this);
            QmDebug.LogFormat("[{0}] Render reorg: {1}, {2}", nameof(RPCAgent), tip.Index, tip.Hash);
        });

    public void OnReorgEnd(byte[] oldTip, byte[] newTip, byte[] branchpoint)
    {
    }

    public void OnException(int code, string message)
    {
        QmDebug.LogFormat("{0} (code: {1})", message, code);
        var (key, shown) = (RPCException)code switch
        {
            RPCException.NetworkException => ("ERROR_NETWORK", "101"),
            RPCException.InvalidRenderException => ("ERROR_INVALID_RENDER", "102"),
            _ => ("ERROR_UNHANDLED", "100"),
        };
        Notices.ShowNodeError(key, shown);
    }

    public void OnPreloadStart()
    {
        OnPreloadStarted.OnNext(this);
        QmDebug.Log("On Preload Start");
    }

    public void OnPreloadEnd()
    {
        OnPreloadEnded.OnNext(this);
        QmDebug.Log("On Preload End");
    }

    /// <summary>Tells the node whose states the client watches.</summary>
    public void UpdateSubscribeAddresses()
    {
        if (PrivateKey is null)
        {
            return;
        }

        Address[] followed =
            [Address, .. States.CurrentAvatarState is { } avatar ? avatar.CombinationSlotAddresses.Prepend(avatar.Address) : []];
        _ = Subscribe([.. followed.Select(address => address.ToByteArray())]);
    }

    private async Task Subscribe(IReadOnlyList<byte[]> addresses)
    {
        try
        {
            await Service.SetAddressesToSubscribe(Address.ToByteArray(), addresses).ConfigureAwait(false);
        }
        catch (Exception e) when (MayHelpToRetry(e))
        {
            QmDebug.LogFormat("[RPCAgent][Subscribe] The node is gone; the next one will be told. {0}", e.Message);
        }
        catch (Exception e)
        {
            QmDebug.LogErrorFormat("[RPCAgent][Subscribe] SetAddressesToSubscribe failed. {0}", e);
        }
    }

    private static Block ReadBlock(IValue encoded) => BlockMarshaler.UnmarshalBlock((Dictionary)encoded);

    private void SetTip(long index, BlockHash hash)
    {
        BlockIndex = index;
        BlockTipHash = hash;
        BlockIndexSubject.OnNext(index);
        BlockTipHashSubject.OnNext(hash);
    }

    /// <summary>
    /// Workers read what has come. It is taken in on the main thread, each push after those before it; one that fails is left out.
    /// </summary>
    private void TakeIn<T>(Func<T> read, Action<T> use, Func<Exception, string>? describe = null, [CallerMemberName] string push = "")
    {
        _takingIn = After(_takingIn, Workers.Run(read));

        async Task After(Task before, Task<T> reading)
        {
            await before;
            try
            {
                use(await reading);
            }
            catch (Exception e)
            {
                QmDebug.LogErrorFormat("[RPCAgent][{0}] {1} {2}", push, describe?.Invoke(e) ?? "The block cannot be read.", e);
            }
        }
    }
}
