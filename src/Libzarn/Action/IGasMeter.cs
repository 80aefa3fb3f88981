namespace Libzarn.Action;

public interface IGasMeter
{
    long GasAvailable { get; }

    long GasLimit { get; }

    long GasUsed { get; }

    void UseGas(long gas);
}
