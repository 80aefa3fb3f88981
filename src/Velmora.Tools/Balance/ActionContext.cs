namespace Velmora.Tools.Balance;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>Lets an action run without a block. It says only what a tool has put in.</summary>
public sealed class ActionContext : IActionContext
{
    private IRandom? _random;
    private long _gasUsed;

    public Address Signer { get; set; }

    public TxId? TxId { get; set; }

    public Address Miner { get; set; }

    public long BlockIndex { get; set; }

    public int BlockProtocolVersion { get; set; }

    public BlockCommit? LastCommit => throw new NotImplementedException();

    public IWorld PreviousState { get; set; } = null!;

    public int RandomSeed { get; set; }

    public bool IsPolicyAction => false;

    public FungibleAssetValue? MaxGasPrice => throw new NotImplementedException();

    public IReadOnlyList<ITransaction> Txs { get; set; } = [];

    public IReadOnlyList<EvidenceBase> Evidence { get; set; } = [];

    public BlockHash? GenesisHash { get; set; }

    public BlockHash BlockHash { get; set; }

    public HashDigest<SHA256>? PreviousStateRootHash { get; set; }

    public bool BlockAction => false;

    /// <summary>The one that was set, wherever it stands; without one, the same draws for each caller.</summary>
    public IRandom GetRandom() => _random ?? new TestRandom(RandomSeed);

    public void SetRandom(IRandom random) => _random = random;

    public void UseGas(long gas) => _gasUsed += gas;

    public long GasUsed() => _gasUsed;

    public long GasLimit() => 0;
}
