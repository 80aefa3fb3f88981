namespace Velmora.UI;

using Libzarn.Types.Tx;
using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Tells that the chain has not answered yet.</summary>
public sealed partial class BlockChainMessageSystem : SystemWidget
{
    /// <summary>Transactions that take longer are not waited for any more.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Dictionary<TxId, (TimeSpan Since, IReadOnlyList<ActionBase> Actions)> _waiting = [];

    public required SceneObject Panel { get; init; }

    public required Label MessageText { get; init; }

    public override void Initialize()
    {
        Panel.SetActive(false);
        var agent = Game.Instance.Agent;
        agent.OnMakeTransaction.OnMain().Subscribe(made =>
        {
            _waiting[made.Tx.Id] = (Clock.Real, made.Actions);
            ShowPanel();
        }).AddTo(this);
        agent.ActionRenderer.ActionRenderSubject.OnMain().Subscribe(evaluation => Forget((id, _) => id == evaluation.TxId)).AddTo(this);
        agent.OnActionEnded.OnMain().Subscribe(end => Forget((_, actions) => actions.Contains(end.Action))).AddTo(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }

    protected override void OnFrame()
    {
        if (_waiting.Count > 0)
        {
            if (_waiting.Values.All(sent => Clock.Real - sent.Since > Patience))
            {
                _waiting.Clear();
            }

            ShowPanel();
        }
    }

    /// <summary>Whether a waiting screen tells already that the chain is waited for.</summary>
    private static bool IsToldAlready =>
        FindWidgets().Any(screen => screen is LoadingScreen or GrayLoadingScreen or VisitorScreen && screen.IsActive());

    private void ShowPanel() => Panel.SetActive(_waiting.Count > 0 && !IsToldAlready);

    /// <summary>The chain has answered, or never will.</summary>
    private void Forget(Func<TxId, IReadOnlyList<ActionBase>, bool> which)
    {
        foreach (var (id, _) in _waiting.Where(sent => which(sent.Key, sent.Value.Actions)).ToArray())
        {
            _waiting.Remove(id);
        }

        ShowPanel();
    }
}
