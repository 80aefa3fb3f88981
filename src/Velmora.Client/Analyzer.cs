namespace Velmora;

using System.Collections.Concurrent;
using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.State;

/// <summary>Where usage events go. Any thread tells them.</summary>
public interface IUsageSink
{
    void Track(string name, IReadOnlyDictionary<string, object?> properties);

    /// <summary>Sends everything that still waits, since the program ends.</summary>
    void Flush()
    {
    }
}

/// <summary>Tells the makers how the game is used. Who plays, and where, travels with every event.</summary>
public static class Analyzer
{
    private static readonly RunLocal<Tracker> Current = new(() => new());

    /// <summary>Where events go. In the running game that is the log, which writes them only at its most detailed level.</summary>
    public static IList<IUsageSink> Sinks => Current.Value.Sinks;

    /// <summary>Whether anybody but the log is told.</summary>
    public static bool IsHeard => Current.Value is { IsTrackable: true } tracker && tracker.Sinks.Any(sink => sink is not LogSink);

    /// <summary>Begins to track, if the options want it. From here on, warnings and errors of the log are tracked, too.</summary>
    public static void Initialize(string? uniqueId, string? zarnId, string? rpcServerHost, bool isTrackable)
    {
        Current.Value.IsTrackable = isTrackable;
        if (!isTrackable)
        {
            QmDebug.Log("Analyzer does not track: isTrackable is false");
            return;
        }

        var facts = Current.Value.Facts;
        facts["client-host"] = Build.ClientHost ?? "no-host";
        facts["client-hash"] = Build.Commit ?? "no-hash";
        facts["target-network"] = Build.TargetNetwork ?? "no-target";
        facts["rpc-server-host"] = rpcServerHost ?? "no-rpc-host";
        SetAgentAddress(uniqueId);
        SetZarnId(zarnId);
        UpdateAvatarAddress();
        Lobby.OnLobbyEnterEvent.Subscribe(_ => UpdateAvatarAddress());
        EngineHost.Current.Services.Log.Written += HandleLog;
        Sinks.Add(new LogSink());
    }

    public static void SetAgentAddress(string? addressString) => Current.Value.Facts["AgentAddress"] = addressString ?? "none";

    public static void SetZarnId(string? zarnId) => Current.Value.Facts["zarn-id"] = zarnId ?? "no-zarn-id";

    public static void UpdateAvatarAddress() =>
        Current.Value.Facts["AvatarAddress"] = States.Instance.CurrentAvatarState?.Address.ToHex() ?? string.Empty;

    public static void Track(string name, params IEnumerable<(string Name, object? Value)> properties)
    {
        var tracker = Current.Value;
        if (!tracker.IsTrackable)
        {
            return;
        }

        var all = new Dictionary<string, object?>(tracker.Facts);
        foreach (var (property, value) in properties)
        {
            all[property] = value;
        }

        foreach (var sink in tracker.Sinks)
        {
            sink.Track(name, all);
        }
    }

    public static void Flush()
    {
        EngineHost.Current.Services.Log.Written -= HandleLog;
        foreach (var sink in Sinks)
        {
            sink.Flush();
        }
    }

    private static void HandleLog(LogLine line)
    {
        var options = Game.Game.Instance.CommandLineOptions;
        var (kind, isWanted) = line switch
        {
            { Level: LogLevel.Error, Stack: not null } => ("Exception", options.MixpanelDebugException),
            { Level: LogLevel.Error } => ("Error", options.MixpanelDebugError),
            { Level: LogLevel.Warning } => ("Warning", options.MixpanelDebugWarning),
            _ => (string.Empty, false),
        };
        if (isWanted)
        {
            Track(
                string.Create(CultureInfo.InvariantCulture, $"Vantor/Debug/{kind}"), ("condition", line.Message),
                ("stackTrace", line.Stack));
        }
    }

    private sealed class LogSink : IUsageSink
    {
        public void Track(string name, IReadOnlyDictionary<string, object?> properties) =>
            QmDebug.Log(string.Create(
                CultureInfo.InvariantCulture,
                $"[Analyzer] {name}: {string.Join(", ", properties.Select(fact => $"{fact.Key} {fact.Value}"))}"));
    }

    private sealed class Tracker
    {
        public bool IsTrackable { get; set; } = true;

        public List<IUsageSink> Sinks { get; } = [];

        public ConcurrentDictionary<string, object?> Facts { get; } = new();
    }
}
