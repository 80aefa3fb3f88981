namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Tx;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.State;
using Velmora.Renderers;

/// <summary>The client's one road to the chain: it sends the player's actions, reads states, and tells what happened.</summary>
public interface IAgent
{
    Subject<long> BlockIndexSubject { get; }

    long BlockIndex { get; }

    PrivateKey PrivateKey { get; }

    Address Address { get; }

    BlockRenderer BlockRenderer { get; }

    ActionRenderer ActionRenderer { get; }

    /// <summary>The first block, by which one world is told from another; null before the agent has joined one.</summary>
    BlockHash? GenesisHash { get; }

    Subject<BlockHash> BlockTipHashSubject { get; }

    BlockHash BlockTipHash { get; }

    /// <summary>The newest known state: the one after the last action of which the node has told.</summary>
    HashDigest<SHA256> BlockTipStateRootHash { get; }

    /// <summary>Every transaction as it is made, before it is sent.</summary>
    Observable<(Transaction Tx, List<ActionBase> Actions)> OnMakeTransaction { get; }

    /// <summary>Actions that end without an evaluation, and how.</summary>
    Observable<(ActionBase Action, ActionFate Fate)> OnActionEnded { get; }

    /// <summary>Whether something that the player has sent has not been answered yet.</summary>
    bool IsWaiting { get; }

    /// <summary>Connects and joins; the callback hears once how it went.</summary>
    Co Initialize(CommandLineOptions options, PrivateKey privateKey, Action<bool> callback);

    /// <summary>Queues an action. With a callback, the transaction is only sent when that agrees to its id.</summary>
    void EnqueueAction(ActionBase actionBase, Func<TxId, Task<bool>>? onTxIdReceived = null);

    /// <summary>Blocks its thread, which must not be the main one.</summary>
    IValue GetState(Address accountAddress, Address address);

    /// <inheritdoc cref="GetState(Address, Address)"/>
    IValue GetState(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address);

    Task<IValue> GetStateAsync(Address accountAddress, Address address);

    Task<IValue?> GetStateAsync(long blockIndex, Address accountAddress, Address address);

    Task<IValue> GetStateAsync(BlockHash blockHash, Address accountAddress, Address address);

    Task<IValue> GetStateAsync(HashDigest<SHA256> stateRootHash, Address accountAddress, Address address);

    void SendException(Exception exc);

    Task<bool> IsTxStagedAsync(TxId txId);

    /// <summary>The transaction of one of the player's last actions.</summary>
    bool TryGetTxId(Guid actionId, out TxId txId);

    /// <inheritdoc cref="GetState(Address, Address)"/>
    FungibleAssetValue GetBalance(Address address, Currency currency);

    Task<FungibleAssetValue> GetBalanceAsync(Address address, Currency currency);

    Task<FungibleAssetValue> GetBalanceAsync(long blockIndex, Address address, Currency currency);

    Task<FungibleAssetValue> GetBalanceAsync(BlockHash blockHash, Address address, Currency currency);

    Task<FungibleAssetValue> GetBalanceAsync(HashDigest<SHA256> stateRootHash, Address address, Currency currency);

    Task<Integer> GetUnbondClaimableHeightByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address);

    Task<List> GetClaimableRewardsByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address);

    Task<List> GetDelegationInfoByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address);

    Task<FungibleAssetValue> GetStakedByStateRootHashAsync(HashDigest<SHA256> stateRootHash, Address address);

    Task<AgentState?> GetAgentStateAsync(Address address);

    Task<AgentState?> GetAgentStateAsync(long blockIndex, Address address);

    Task<AgentState?> GetAgentStateAsync(HashDigest<SHA256> stateRootHash, Address address);

    Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(IEnumerable<Address> addressList);

    Task<Dictionary<Address, AvatarState?>?> GetAvatarStatesAsync(long blockIndex, IEnumerable<Address> addressList);

    Task<Dictionary<Address, AvatarState?>> GetAvatarStatesAsync(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList);

    Task<Dictionary<Address, IValue>> GetStateBulkAsync(
        HashDigest<SHA256> stateRootHash, Address accountAddress, IEnumerable<Address> addressList);

    Task<Dictionary<Address, IValue>> GetSheetsAsync(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList);

    Task<Dictionary<Address, byte[]>> GetSheetsHash(HashDigest<SHA256> stateRootHash, IEnumerable<Address> addressList);
}
