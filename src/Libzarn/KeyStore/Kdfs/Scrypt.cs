namespace Libzarn.KeyStore.Kdfs;

using System.Buffers.Binary;
using System.Collections.Immutable;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Libzarn.Common;

/// <summary>A function that costs memory as well as time. Written out here, since others refuse the costs that wallets use.</summary>
public sealed class Scrypt : IKdf
{
    internal const string Name = "scrypt";

    private const int Limit = int.MaxValue / 128;

    /// <summary>Four times the work, and twice the memory, of what wallets ask for.</summary>
    private const long MaxWork = 1 << 23, MaxMemory = 1 << 29, MaxBlocks = 1 << 10;

    public Scrypt(int cost, ImmutableArray<byte> salt, int keyLength, int parallelization, int blockSize)
    {
        if (cost < 2 || !BitOperations.IsPow2(cost))
        {
            throw new ArgumentOutOfRangeException(nameof(cost), "Cost must be a power of 2 greater than 1!");
        }

        if (blockSize < 1 || parallelization < 1)
        {
            throw new ArgumentOutOfRangeException(nameof(blockSize), "The block size and the parallelization must be positive.");
        }

        if (cost > Limit / blockSize)
        {
            throw new ArgumentOutOfRangeException(nameof(cost), "Parameter cost is too large!");
        }

        if (blockSize > Limit / parallelization)
        {
            throw new ArgumentOutOfRangeException(nameof(blockSize), "Parameter blockSize is too large!");
        }

        Cost = cost;
        Salt = salt;
        KeyLength = keyLength;
        Parallelization = parallelization;
        BlockSize = blockSize;
    }

    public int Cost { get; }

    public int KeyLength { get; }

    public ImmutableArray<byte> Salt { get; }

    public int Parallelization { get; }

    public int BlockSize { get; }

    public ImmutableArray<byte> Derive(string passphrase)
    {
        var password = Encoding.UTF8.GetBytes(passphrase);
        var blockLength = 128 * BlockSize;
        var blocks = Rfc2898DeriveBytes.Pbkdf2(password, Salt.AsSpan(), 1, HashAlgorithmName.SHA256, Parallelization * blockLength);
        var memory = new uint[(long)Cost * blockLength / 4];
        for (var i = 0; i < Parallelization; i++)
        {
            Mix(MemoryMarshal.Cast<byte, uint>(blocks.AsSpan(i * blockLength, blockLength)), memory);
        }

        return [.. Rfc2898DeriveBytes.Pbkdf2(password, blocks, 1, HashAlgorithmName.SHA256, KeyLength)];
    }

    public string WriteJson(Utf8JsonWriter writer)
    {
        writer.WriteStartObject();
        writer.WriteNumber("dklen", KeyLength);
        writer.WriteNumber("n", Cost);
        writer.WriteNumber("p", Parallelization);
        writer.WriteNumber("r", BlockSize);
        writer.WriteString("salt", ByteUtil.Hex(Salt));
        writer.WriteEndObject();
        return Name;
    }

    internal static IKdf FromJson(JsonElement parameters)
    {
        var cost = parameters.NumberParameter("n", "the number of iterations");
        // The block size is no number of iterations, but other programs know the message.
        var blockSize = parameters.NumberParameter("r", "the number of iterations");
        var parallelization = parameters.NumberParameter("p", "the parallelization");
        var (keyLength, salt) = KdfParameters.ReadCommon(parameters);
        var kdf = new Scrypt(cost, [.. salt], keyLength, parallelization, blockSize);
        var blocks = (long)blockSize * parallelization;
        return 128L * cost * blockSize <= MaxMemory && cost * blocks <= MaxWork && blocks <= MaxBlocks
            ? kdf
            : throw new InvalidKeyJsonException("The cost of the \"kdfparams\" field is too large.");
    }

    private void Mix(Span<uint> block, uint[] memory)
    {
        ToggleEndianness(block);
        var length = block.Length;
        var scratch = new uint[length];
        for (var i = 0; i < Cost; i++)
        {
            block.CopyTo(memory.AsSpan(i * length));
            MixBlock(block, scratch);
        }

        for (var i = 0; i < Cost; i++)
        {
            var index = (int)(block[length - 16] & (uint)(Cost - 1));
            var stored = memory.AsSpan(index * length, length);
            for (var j = 0; j < length; j++)
            {
                block[j] ^= stored[j];
            }

            MixBlock(block, scratch);
        }

        ToggleEndianness(block);
    }

    /// <summary>Runs the 64-byte parts through the core, each after the one before it; the even ones come first in the result.</summary>
    private static void MixBlock(Span<uint> block, uint[] scratch)
    {
        Span<uint> x = stackalloc uint[16];
        block[^16..].CopyTo(x);
        var parts = block.Length / 16;
        for (var i = 0; i < parts; i++)
        {
            var part = block.Slice(i * 16, 16);
            for (var j = 0; j < 16; j++)
            {
                x[j] ^= part[j];
            }

            Salsa(x);
            x.CopyTo(scratch.AsSpan(((i / 2) + (i % 2 * parts / 2)) * 16));
        }

        scratch.CopyTo(block);
    }

    private static void Salsa(Span<uint> block)
    {
        Span<uint> x = stackalloc uint[16];
        block.CopyTo(x);
        for (var round = 0; round < 8; round += 2)
        {
            Quarter(x, 0, 4, 8, 12);
            Quarter(x, 5, 9, 13, 1);
            Quarter(x, 10, 14, 2, 6);
            Quarter(x, 15, 3, 7, 11);
            Quarter(x, 0, 1, 2, 3);
            Quarter(x, 5, 6, 7, 4);
            Quarter(x, 10, 11, 8, 9);
            Quarter(x, 15, 12, 13, 14);
        }

        for (var i = 0; i < 16; i++)
        {
            block[i] += x[i];
        }
    }

    private static void Quarter(Span<uint> x, int a, int b, int c, int d)
    {
        x[b] ^= BitOperations.RotateLeft(x[a] + x[d], 7);
        x[c] ^= BitOperations.RotateLeft(x[b] + x[a], 9);
        x[d] ^= BitOperations.RotateLeft(x[c] + x[b], 13);
        x[a] ^= BitOperations.RotateLeft(x[d] + x[c], 18);
    }

    private static void ToggleEndianness(Span<uint> block)
    {
        if (!BitConverter.IsLittleEndian)
        {
            BinaryPrimitives.ReverseEndianness(block, block);
        }
    }
}
