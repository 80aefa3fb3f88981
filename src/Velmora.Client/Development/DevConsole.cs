namespace Velmora.UI;

using System.Collections.Concurrent;
using R3;
using Velmora.Engine;

/// <summary>Shows the log where the game runs, and does what somebody types.</summary>
public sealed partial class DevConsole : DeveloperWindow
{
    private const int KeptLines = 120;

    private readonly ConcurrentQueue<string> _news = new();
    private readonly Queue<string> _lines = new();
    private readonly Dictionary<string, (string Description, System.Action Run)> _commands = new(StringComparer.Ordinal);

    public required TextField InputField { get; init; }

    public required Button RunButton { get; init; }

    /// <summary>The newest line stands at the top.</summary>
    public required Label Logs { get; init; }

    public void AddCommand(string name, string description, System.Action run) => _commands[name] = (description, run);

    /// <summary>Runs a command; an unknown one lists all that there are.</summary>
    public void Run(string command)
    {
        if (_commands.TryGetValue(command.Trim(), out var known))
        {
            known.Run();
            return;
        }

        foreach (var (name, (description, _)) in _commands)
        {
            QmDebug.Log($"{name}: {description}");
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EngineHost.Current.Services.Log.Written += Hear;
        RunButton.SetAction(Submit);
        InputField.EditEnded.Where(_ => Input.WentDown(Key.Return)).Subscribe(_ => Submit()).AddTo(this);
    }

    protected override void OnDiscarded() => EngineHost.Current.Services.Log.Written -= Hear;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Content.ActiveSelf || _news.IsEmpty)
        {
            return;
        }

        while (_news.TryDequeue(out var line))
        {
            _lines.Enqueue(line);
        }

        while (_lines.Count > KeptLines)
        {
            _lines.Dequeue();
        }

        Logs.Text = string.Join('\n', _lines.Reverse());
    }

    /// <summary>Called on the thread that logs.</summary>
    private void Hear(LogLine line)
    {
        _news.Enqueue(line.Message);
        if (_news.Count > KeptLines)
        {
            _news.TryDequeue(out _);
        }
    }

    private void Submit()
    {
        Run(InputField.Text);
        InputField.Text = string.Empty;
    }
}
