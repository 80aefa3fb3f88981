namespace Velmora.UI;

using R3;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;

/// <summary>The version of the client and the newest block, in one small line above every screen.</summary>
public sealed partial class VersionSystem : SystemWidget
{
    private int _version;
    private string _nodeName = string.Empty;

    public required Label InformationText { get; init; }

    public void SetVersion(int version)
    {
        _version = version;
        Redraw();
    }

    public override void Initialize()
    {
        var agent = Game.Instance.Agent;
        agent.BlockIndexSubject.OnMain().Subscribe(_ => Redraw()).AddTo(this);
        agent.BlockTipHashSubject.OnMain().Subscribe(_ => Redraw()).AddTo(this);
        if (agent is RPCAgent remote)
        {
            remote.CurrentRpcServerHost.OnMain().Subscribe(host =>
            {
                _nodeName = host;
                Redraw();
            }).AddTo(this);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        Redraw();
    }

    private void Redraw()
    {
        var agent = Game.Instance.Agent;
        var hash = agent.BlockTipHash == default ? "..." : agent.BlockTipHash.ToString()[..4];
        var commit = Build.Commit is { Length: >= 8 } known ? $"({known[..8]})" : string.Empty;
        var node = _nodeName.Length > 0 ? $" / Node: {_nodeName}" : string.Empty;
        InformationText.Text =
            $"APV: {_version} / #{agent.BlockIndex} / Hash: {hash} / Ver: {EngineHost.Current.Services.System.Version}{commit}{node}";
    }
}
