namespace Tagvex;

using Tagvex.Types;

/// <summary>The canonical byte form of values: what is hashed, signed, stored and sent.</summary>
public class Codec
{
    public byte[] Encode(IValue value) => Encoder.Encode(value);

    public void Encode(IValue value, Stream output) => Encoder.Encode(value, output);

    public IValue Decode(byte[] bytes) => new Decoder(bytes).Decode();

    /// <summary>Reads a stream that holds exactly one value, to its end.</summary>
    public IValue Decode(Stream input) => input.CanRead
        ? new Decoder(input).Decode()
        : throw new ArgumentException("The input stream cannot be read.", nameof(input));
}
