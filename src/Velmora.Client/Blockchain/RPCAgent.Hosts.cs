namespace Velmora.Blockchain;

using System.Globalization;
using System.Text;
using Velmora.Multizarnary;

/// <summary>Which of the network's nodes is asked first.</summary>
public sealed partial class RPCAgent
{
    private async Task SelectHealthyRpcHostAsync(CommandLineOptions options)
    {
        if (_hosts.Count < 2)
        {
            return;
        }

        Uri[] uris = [.. _hosts.Select(host => new Uri($"http://{host}:{options.RpcServerPort}"))];
        try
        {
            var report = await RpcEndpointProber.PickBestRpcAsync(uris, timeoutMs: 3000, fastPathLatencyMs: 500);
            LogProbeReport(report);
            if (report.Pick is { } pick && !pick.Host.Equals(options.RpcServerHost, StringComparison.OrdinalIgnoreCase))
            {
                QmDebug.Log($"[RPCAgent] Health-aware pick: {options.RpcServerHost} -> {pick.Host}");
                options.RpcServerHost = pick.Host;
            }
        }
        catch (Exception e)
        {
            QmDebug.LogFormat("[RPCAgent] RPC probe failed; keeping random pick {0}.\n{1}", options.RpcServerHost, e);
        }
    }

    private static void LogProbeReport(RpcEndpointProber.ProbeReport report)
    {
        if (report.Results is [])
        {
            return;
        }

        if (report is { FastPath: true, Pick: not null })
        {
            var pick = report.Results[^1];
            QmDebug.LogFormat(
                "[RPCAgent] Fast-path pick: {0} lat={1}ms tip={2} (remaining probes draining in background)",
                pick.Uri.Host,
                pick.LatencyMs,
                pick.Tip);
            return;
        }

        var text = new StringBuilder().AppendLine(CultureInfo.InvariantCulture, $"[RPCAgent] Probe results (maxTip={report.MaxTip}):");
        foreach (var (result, score) in report.Results
            .Select(result => (result, Score: result.Healthy ? RpcEndpointProber.Score(result, report.MaxTip) : int.MinValue))
            .OrderByDescending(pair => pair.Score))
        {
            var behind = Math.Max(0, report.MaxTip - result.Tip);
            var failures = RpcEndpointProber.GetFailureCount(result.Uri.Host).ToString("0.0", CultureInfo.InvariantCulture);
            var state = behind > RpcEndpointProber.StaleTipThreshold ? "STALE" : $"score={score}";
            text.AppendLine(result.Healthy
                ? $"  {result.Uri.Host}: {state} lat={result.LatencyMs}ms tip={result.Tip} behind={behind} fail={failures}"
                : $"  {result.Uri.Host}: UNHEALTHY lat={result.LatencyMs}ms fail={failures}");
        }

        QmDebug.Log(text.ToString().TrimEnd());
    }
}
