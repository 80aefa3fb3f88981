namespace Velmora.UI;

using Libzarn.Types.Tx;
using R3;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Tells that the chain has not answered yet.</summary>
public sealed partial class BlockChainMessageSystem : SystemWidget
{
    /// <summary>Transactions that take longer are not waited for any more.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Dictionary<TxId, TimeSpan> _waiting = [];

    public required SceneObject panel { get; init; }

    public required Label messageText { get; init; }

    public required Label animationText { get; init; }

    public override void Initialize()
    {
        panel.SetActive(false);
        var agent = Game.instance.Agent;
        agent.OnMakeTransaction.OnMain().Subscribe(made => Change(made.Tx.Id, isWaiting: true)).AddTo(this);
        agent.ActionRenderer.ActionRenderSubject.OnMain().Subscribe(evaluation => Change(evaluation.TxId, isWaiting: false)).AddTo(this);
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
            animationText.Text = new('.', 1 + ((int)(Clock.Game.TotalSeconds / 0.3) % 3));
            if (_waiting.Values.All(since => Clock.Real - since > Patience))
            {
                _waiting.Clear();
            }

            ShowPanel();
        }
    }

    /// <summary>Whether a waiting screen tells already that the chain is waited for.</summary>
    private static bool IsToldAlready =>
        FindWidgets().Any(screen => screen is LoadingScreen or GrayLoadingScreen or VisitorScreen && screen.IsActive());

    private void ShowPanel() => panel.SetActive(_waiting.Count > 0 && !IsToldAlready);

    private void Change(TxId? id, bool isWaiting)
    {
        if (id is not { } tx)
        {
            return;
        }

        if (isWaiting)
        {
            _waiting[tx] = Clock.Real;
        }
        else
        {
            _waiting.Remove(tx);
        }

        ShowPanel();
    }
}
