namespace Quillmoor.RPC.Shared.Exceptions;

/// <summary>The troubles that a node reports by number.</summary>
public enum RPCException
{
    NetworkException = 1,
    ChainTooLowException = 2,
    InvalidRenderException = 3,
}
