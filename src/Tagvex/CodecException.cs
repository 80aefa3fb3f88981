/*
 * Roots the codec's own exception types, so that catching CodecException also takes in
 * DecodingException; both can carry the error beneath them, as the decoder does for an integer
 * that fails to parse.
 */
namespace Tagvex;

public class CodecException : Exception
{
    public CodecException(string message)
        : base(message)
    {
    }

    public CodecException(string message, Exception innerException)
        : base(message, innerException)
    {
    }
}

/// <summary>The bytes are not the encoding of one value.</summary>
public class DecodingException : CodecException
{
    public DecodingException(string message)
        : base(message)
    {
    }

    public DecodingException(string message, Exception innerException)
        : base(message, innerException)
    {
    }
}
