namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Tells that the chain has not answered yet.</summary>
public sealed partial class BlockChainMessageSystem : SystemWidget
{
    public required SceneObject Panel { get; init; }

    public required Label MessageText { get; init; }

    /// <summary>Whether a waiting screen tells already that the chain is waited for.</summary>
    private static bool IsToldAlready =>
        FindWidgets().Any(screen => screen is LoadingScreen or GrayLoadingScreen or VisitorScreen && screen.IsActive());

    public override void Initialize()
    {
        Panel.SetActive(false);
        Observable.EveryUpdate().Subscribe(_ => Panel.SetActive(Game.Instance.Agent.IsWaiting && !IsToldAlready)).AddTo(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
    }
}
