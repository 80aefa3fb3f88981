namespace Libzarn.Action;

public class GasMeter : IGasMeter
{
    public GasMeter(long gasLimit)
    {
        if (gasLimit < 0)
        {
            throw new GasLimitNegativeException();
        }

        GasLimit = gasLimit;
    }

    public long GasAvailable => GasLimit - GasUsed;

    public long GasLimit { get; }

    public long GasUsed { get; private set; }

    public void UseGas(long gas)
    {
        if (gas < 0)
        {
            throw new GasUseNegativeException();
        }

        var used = checked(GasUsed + gas);
        GasUsed = Math.Min(used, GasLimit);
        if (used > GasLimit)
        {
            throw new GasLimitExceededException(GasLimit, used);
        }
    }
}
