namespace Libzarn.Types.Tx;

public interface ITransaction;
