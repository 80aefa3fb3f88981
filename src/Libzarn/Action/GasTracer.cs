namespace Libzarn.Action;

/// <summary>
/// The gas of the transaction that is being evaluated, within reach of all code that runs inside the evaluation.
/// Evaluations that run beside each other do not see each other's.
/// </summary>
public static class GasTracer
{
    private static readonly AsyncLocal<GasMeter?> Meter = new();
    private static readonly AsyncLocal<bool> Trace = new();
    private static readonly AsyncLocal<bool> TraceCancelled = new();
    private static readonly AsyncLocal<bool> TxAction = new();

    public static long GasUsed => CurrentMeter.GasUsed;

    public static long GasAvailable => CurrentMeter.GasAvailable;

    /// <summary>Whether the actions that the policy runs before a transaction's own are being evaluated.</summary>
    public static bool IsTxAction
    {
        get => TxAction.Value;
        internal set => TxAction.Value = value;
    }

    private static GasMeter CurrentMeter => Meter.Value ?? throw new InvalidOperationException("GasTracer is not initialized.");

    public static void UseGas(long gas)
    {
        if (!Trace.Value)
        {
            return;
        }

        CurrentMeter.UseGas(gas);
        if (TraceCancelled.Value)
        {
            throw new InvalidOperationException("GasTracing was canceled.");
        }
    }

    /// <summary>From here on every charge of the transaction fails, once it is made.</summary>
    public static void CancelTrace()
    {
        if (!IsTxAction)
        {
            throw new InvalidOperationException("CancelTrace can only be called in TxAction.");
        }

        if (TraceCancelled.Value)
        {
            throw new InvalidOperationException("GasTracing is already canceled.");
        }

        TraceCancelled.Value = true;
    }

    public static void Initialize(long gasLimit)
    {
        Meter.Value = new GasMeter(gasLimit);
        Trace.Value = true;
        TraceCancelled.Value = false;
    }

    public static void Release()
    {
        Trace.Value = false;
        TraceCancelled.Value = false;
    }
}
