namespace Libzarn.Blockchain;

/// <summary>Holds a reader-writer lock for the length of a using statement.</summary>
internal readonly struct LockScope : IDisposable
{
    private readonly System.Action _exit;

    private LockScope(System.Action exit) => _exit = exit;

    public static LockScope Read(ReaderWriterLockSlim gate)
    {
        gate.EnterReadLock();
        return new(gate.ExitReadLock);
    }

    /// <summary>Lets readers in, but no second holder of its kind, and may turn into a write lock.</summary>
    public static LockScope UpgradeableRead(ReaderWriterLockSlim gate)
    {
        gate.EnterUpgradeableReadLock();
        return new(gate.ExitUpgradeableReadLock);
    }

    public static LockScope Write(ReaderWriterLockSlim gate)
    {
        gate.EnterWriteLock();
        return new(gate.ExitWriteLock);
    }

    public void Dispose() => _exit();
}
