namespace Libzarn.Action;

public class BlockProtocolVersionNotSupportedException(string message, int blockProtocolVersion) : Exception(message)
{
    public int BlockProtocolVersion => blockProtocolVersion;
}
