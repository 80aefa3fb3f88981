namespace Velmora.Benchmarks;

using System.Security.Cryptography;
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Blockchain;

/// <summary>Every transaction, vote and block is signed once and verified by everyone who reads it.</summary>
[WarmupCount(1)]
[IterationCount(5)]
[IterationTime(100)]
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
[CategoriesColumn]
public class Signing
{
    private readonly Secp256K1CryptoBackend<SHA256> _native = new();
    private readonly DefaultCryptoBackend<SHA256> _managed = new();
    private readonly PrivateKey _key = new();
    private readonly HashDigest<SHA256> _hash = HashDigest<SHA256>.DeriveFrom("a transaction"u8);
    private byte[] _signature = [];
    private byte[] _publicKey = [];

    [GlobalSetup]
    public void Setup()
    {
        _signature = _native.Sign(_hash, _key);
        _publicKey = _key.PublicKey.Format(true);
    }

    [GlobalCleanup]
    public void Cleanup() => _native.Dispose();

    [Benchmark(Baseline = true)]
    [BenchmarkCategory("sign")]
    public byte[] SignNative() => _native.Sign(_hash, _key);

    [Benchmark]
    [BenchmarkCategory("sign")]
    public byte[] SignManaged() => _managed.Sign(_hash, _key);

    [Benchmark(Baseline = true)]
    [BenchmarkCategory("verify")]
    public bool VerifyNative() => _native.Verify(_hash, _signature, _key.PublicKey);

    [Benchmark]
    [BenchmarkCategory("verify")]
    public bool VerifyManaged() => _managed.Verify(_hash, _signature, _key.PublicKey);

    [Benchmark]
    [BenchmarkCategory("verify")]
    public PublicKey ReadPublicKey() => new(_publicKey);

    [Benchmark]
    [BenchmarkCategory("sign")]
    public PublicKey DerivePublicKey() => new PrivateKey(_key.ToByteArray()).PublicKey;
}
