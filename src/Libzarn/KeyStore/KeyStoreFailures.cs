namespace Libzarn.KeyStore;

using System.Collections.Immutable;
using Libzarn.Common;
using Libzarn.Crypto;

public class IncorrectPassphraseException(string message, ImmutableArray<byte> expectedMac, ImmutableArray<byte> inputMac)
    : ArgumentException($"{message}\nExpected MAC: {ByteUtil.Hex(expectedMac)}\nInput MAC: {ByteUtil.Hex(inputMac)}", "passphrase")
{
    public ImmutableArray<byte> ExpectedMac { get; } = expectedMac;

    public ImmutableArray<byte> InputMac { get; } = inputMac;
}

public class MismatchedAddressException(string message, Address expectedAddress, Address actualAddress)
    : InvalidOperationException($"{message}\nExpected address: {expectedAddress}\nActual address: {actualAddress}")
{
    public Address ExpectedAddress { get; } = expectedAddress;

    public Address ActualAddress { get; } = actualAddress;
}

public abstract class KeyJsonException(string message) : Exception(message);

/// <summary>The file is not a key file, or a damaged one.</summary>
public class InvalidKeyJsonException(string message) : KeyJsonException(message);

/// <summary>The file is sound, but of a kind that is not known here.</summary>
public class UnsupportedKeyJsonException(string message) : KeyJsonException(message);

public class KeyStoreException(string message) : Exception(message);

public class NoKeyException(string message, Guid keyId) : KeyStoreException($"{message}: {keyId:D}")
{
    public Guid KeyId { get; } = keyId;
}
