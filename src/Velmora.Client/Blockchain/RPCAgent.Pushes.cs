namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Blocks;
using Quillmoor.RPC.Shared.Exceptions;
using Tagvex;
using Tagvex.Types;
using Velmora.Engine;
using Velmora.Helper;
using Velmora.Renderers;
using Velmora.Rpc;

/// <summary>What the node tells without being asked, one after another on the main thread.</summary>
public sealed partial class RPCAgent
{
    private static readonly Codec Codec = new();

    /// <summary>Ends when all blocks that have come so far are taken in.</summary>
    private Task _rendering = Task.CompletedTask;

    public void OnRender(byte[] evaluation)
    {
        byte[] record;
        try
        {
            record = StatePayload.Inflate(evaluation);
        }
        catch (Exception e)
        {
            QmDebug.LogErrorFormat("[RPCAgent][OnRender] Failed before deserialize (likely decompress). {0}", e);
            return;
        }

        try
        {
            ActionRenderer.ActionRenderSubject.OnNext(QMActionEvaluationFormatter.Read(record).ToActionEvaluation());
        }
        catch (Exception e)
        {
            QmDebug.LogErrorFormat("[RPCAgent][OnRender] Failed to deserialize ActionEvaluation. {0}", e);
        }
    }

    public void OnUnrender(byte[] evaluation)
    {
    }

    /// <summary>Blocks are read by workers, and taken in as they came.</summary>
    public void OnRenderBlock(byte[] oldTip, byte[] newTip) =>
        _rendering = RenderAfter(_rendering, Workers.Run(() => Read(Codec.Decode(newTip))));

    public void OnReorged(byte[] oldTip, byte[] newTip, byte[] branchpoint)
    {
        var tip = Read(StatePayload.Decompress(newTip));
        BlockIndex = tip.Index;
        BlockIndexSubject.OnNext(tip.Index);
        BlockTipHash = tip.Hash;
        BlockTipHashSubject.OnNext(tip.Hash);
        QmDebug.LogFormat("[{0}] Render reorg: {1}, {2}", nameof(RPCAgent), tip.Index, tip.Hash);
    }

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

    /// <summary>Tells the node, and our own memory, whose states the client watches.</summary>
    public void UpdateSubscribeAddresses()
    {
        if (PrivateKey is null)
        {
            return;
        }

        (Address Account, Address Address)[] followed =
        [
            (Addresses.Agent, Address),
            .. States.CurrentAvatarState is { } avatar
                ? avatar.combinationSlotAddresses
                    .Select(slot => (ReservedAddresses.LegacyAccount, slot))
                    .Prepend((Addresses.Avatar, avatar.address))
                : [],
        ];
        Cache.Follow(followed);
        Subscribe([.. followed.Select(place => place.Address.ToByteArray())]).Forget("[RPCAgent][Subscribe]");
    }

    private async Task Subscribe(IReadOnlyList<byte[]> addresses)
    {
        try
        {
            await Service.SetAddressesToSubscribe(Address.ToByteArray(), addresses).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            QmDebug.LogErrorFormat("[RPCAgent][Subscribe] SetAddressesToSubscribe failed. {0}", e);
        }
    }

    private static (long Index, BlockHash Hash, HashDigest<SHA256> StateRootHash) Read(IValue encoded)
    {
        var block = BlockMarshaler.UnmarshalBlock((Dictionary)encoded);
        return (block.Index, block.Hash, block.StateRootHash);
    }

    private async Task RenderAfter(Task previous, Task<(long Index, BlockHash Hash, HashDigest<SHA256> StateRootHash)> reading)
    {
        await previous;
        try
        {
            var tip = await reading;
            _blockHashCache.Add(tip.Index, tip.Hash);
            BlockIndex = tip.Index;
            BlockIndexSubject.OnNext(tip.Index);
            BlockTipHash = tip.Hash;
            BlockTipStateRootHash = tip.StateRootHash;
            BlockTipHashSubject.OnNext(tip.Hash);
            QmDebug.LogFormat("[{0}] Render block: {1}, {2}", nameof(RPCAgent), tip.Index, tip.Hash);
            BlockRenderer.RenderBlock(null!, null!);
        }
        catch (Exception e)
        {
            QmDebug.LogErrorFormat("[RPCAgent] A block could not be read. {0}", e);
        }
    }
}
