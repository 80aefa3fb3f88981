namespace Velmora.Tests;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Libzarn.Types.Evidence;
using Libzarn.Types.Tx;

/// <summary>Gives an action its own draws and writes down what it asked for.</summary>
public sealed class WatchedContext(IActionContext inner) : IActionContext
{
    /// <summary>The bounds of each draw; the number of bytes for a draw of bytes.</summary>
    public List<string> Drawn { get; } = [];

    public Address Signer => inner.Signer;

    public TxId? TxId => inner.TxId;

    public Address Miner => inner.Miner;

    public long BlockIndex => inner.BlockIndex;

    public int BlockProtocolVersion => inner.BlockProtocolVersion;

    public BlockCommit? LastCommit => inner.LastCommit;

    public IWorld PreviousState => inner.PreviousState;

    public int RandomSeed => inner.RandomSeed;

    public bool IsPolicyAction => inner.IsPolicyAction;

    public FungibleAssetValue? MaxGasPrice => inner.MaxGasPrice;

    public IReadOnlyList<ITransaction> Txs => inner.Txs;

    public IReadOnlyList<EvidenceBase> Evidence => inner.Evidence;

    public IRandom GetRandom()
    {
        Drawn.Add("new source");
        return new WatchedRandom(inner.GetRandom(), Drawn);
    }

    private sealed class WatchedRandom(IRandom inner, List<string> drawn) : IRandom
    {
        public int Seed => inner.Seed;

        public int Next()
        {
            drawn.Add("any");
            return inner.Next();
        }

        public int Next(int upperBound)
        {
            drawn.Add($"0..{upperBound}");
            return inner.Next(upperBound);
        }

        public int Next(int lowerBound, int upperBound)
        {
            drawn.Add($"{lowerBound}..{upperBound}");
            return inner.Next(lowerBound, upperBound);
        }

        public void NextBytes(byte[] buffer)
        {
            drawn.Add($"{buffer.Length} bytes");
            inner.NextBytes(buffer);
        }
    }
}
