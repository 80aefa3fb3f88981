namespace Libzarn.RocksDBStore;

public enum RocksDBInstanceType
{
    Primary = 0,

    ReadOnly = 1,

    /// <summary>Reads beside a running primary, and follows it on request.</summary>
    Secondary = 2,
}
