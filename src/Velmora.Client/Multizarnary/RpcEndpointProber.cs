namespace Velmora.Multizarnary;

using System.Collections.Concurrent;
using System.Diagnostics;
using Grpc.Net.Client;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Engine;

/// <summary>Finds the healthiest of a network's nodes, and remembers which hosts failed lately.</summary>
public static class RpcEndpointProber
{
    private const int BaseScore = 1000;
    private const int FreshnessPenaltyPerBlock = 10;
    private const int FailurePenalty = 100;
    private const double FailureDecayFactor = 0.9;

    private static readonly TimeSpan FailureDecayInterval = TimeSpan.FromSeconds(60);
    private static readonly RunLocal<History> Known = new(() => new());
    private static readonly Codec Codec = new();

    /// <summary>A node that lags further behind the best one is never picked.</summary>
    public const int StaleTipThreshold = 30;

    public readonly record struct ProbeResult(Uri Uri, bool Healthy, long Tip, int LatencyMs);

    public readonly record struct ProbeReport(Uri? Pick, IReadOnlyList<ProbeResult> Results, long MaxTip, bool FastPath);

    internal static TimeProvider Time
    {
        get => Known.Value.Time;
        set => Known.Value.Time = value;
    }

    /// <summary>Asks all nodes at once. The first answer that is quick enough ends the search.</summary>
    public static async Task<ProbeReport> PickBestRpcAsync(IReadOnlyList<Uri>? uris, int timeoutMs, int fastPathLatencyMs)
    {
        if (uris is null or { Count: 0 or 1 })
        {
            return new(uris is [var only] ? only : null, [], 0, false);
        }

        var results = new List<ProbeResult>();
        await foreach (var probe in Task.WhenEach(uris.Select(uri => ProbeAsync(uri, timeoutMs))).ConfigureAwait(false))
        {
            var result = await probe.ConfigureAwait(false);
            results.Add(result);
            if (result.Healthy && result.LatencyMs <= fastPathLatencyMs)
            {
                return new(result.Uri, results, result.Tip, true);
            }
        }

        var maxTip = results.Where(result => result.Healthy).Select(result => result.Tip).DefaultIfEmpty().Max();
        return new(Pick(results, maxTip), results, maxTip, false);
    }

    public static async Task<ProbeResult> ProbeAsync(Uri uri, int timeoutMs)
    {
        var known = Known.Value; // the program may have ended when the answer is there
        var start = Stopwatch.GetTimestamp();
        GrpcChannel? channel = null;
        try
        {
            channel = NodeChannel.Open(uri.Host, uri.Port);
            var service = new BlockChainServiceClient(channel.CreateCallInvoker(), patience: TimeSpan.FromMilliseconds(timeoutMs));
            var tip = await service.GetTip().ConfigureAwait(false);
            var latency = Elapsed();
            if (DecodeTipIndex(tip) is >= 1 and var index)
            {
                return new(uri, true, index, latency);
            }
        }
        catch (Exception e)
        {
            QmDebug.Log($"{uri.Host} does not answer: {e.Message}");
        }
        finally
        {
            channel?.Dispose();
        }

        known.RecordFailure(uri.Host);
        return new(uri, false, 0, Elapsed());

        int Elapsed() => (int)Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public static int Score(ProbeResult result, long maxTip) => (int)Math.Max(
        int.MinValue,
        ScoreHostByHistory(result.Uri.Host)
            - result.LatencyMs
            - (FreshnessPenaltyPerBlock * Math.Max(0, (decimal)maxTip - result.Tip)));

    public static int ScoreHostByHistory(string host) => BaseScore - (int)(FailurePenalty * GetFailureCount(host));

    public static double GetFailureCount(string? host)
    {
        if (string.IsNullOrEmpty(host) || !Known.Value.Failures.TryGetValue(host, out var record))
        {
            return 0;
        }

        lock (record)
        {
            return record.Decay();
        }
    }

    public static void RecordFailure(string? host)
    {
        if (!string.IsNullOrEmpty(host))
        {
            Known.Value.RecordFailure(host);
        }
    }

    /// <summary>The index of the tip; 0 when the bytes are no block.</summary>
    public static long DecodeTipIndex(byte[] bytes)
    {
        try
        {
            return BlockMarshaler.UnmarshalBlock((Dictionary)Codec.Decode(bytes)).Index;
        }
        catch (Exception e)
        {
            QmDebug.Log($"A node's tip cannot be read: {e.Message}");
            return 0;
        }
    }

    internal static Uri? Pick(IEnumerable<ProbeResult> results, long maxTip) => results
        .Where(result => result.Healthy && maxTip - result.Tip <= StaleTipThreshold)
        .OrderByDescending(result => Score(result, maxTip))
        .Select(result => result.Uri)
        .FirstOrDefault();

    private sealed class History
    {
        public ConcurrentDictionary<string, FailureRecord> Failures { get; } = new();

        public TimeProvider Time { get; set; } = TimeProvider.System;

        public void RecordFailure(string host)
        {
            var record = Failures.GetOrAdd(host, _ => new(this));
            lock (record)
            {
                record.Count = record.Decay() + 1;
            }
        }
    }

    /// <summary>The failures of a host; older ones count less.</summary>
    private sealed class FailureRecord(History history)
    {
        private DateTimeOffset _lastUpdated = history.Time.GetUtcNow();

        public double Count { get; set; }

        public double Decay()
        {
            var now = history.Time.GetUtcNow();
            if (now - _lastUpdated >= FailureDecayInterval)
            {
                Count *= Math.Pow(FailureDecayFactor, Math.Floor((now - _lastUpdated) / FailureDecayInterval));
                Count = Count < 0.01 ? 0 : Count;
                _lastUpdated = now;
            }

            return Count;
        }
    }
}
