namespace Libzarn.Types.Tx;

public interface ITransaction : IUnsignedTx
{
    TxId Id { get; }

    byte[] Signature { get; }
}
