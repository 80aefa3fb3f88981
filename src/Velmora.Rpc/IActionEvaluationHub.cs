namespace Velmora.Rpc;

/// <summary>What a client says over its open stream.</summary>
public interface IActionEvaluationHub
{
    const string Name = nameof(IActionEvaluationHub);

    Task JoinAsync(string addressHex);

    Task LeaveAsync();

    Task BroadcastRenderAsync(byte[] encoded);

    Task BroadcastUnrenderAsync(byte[] encoded);

    Task BroadcastRenderBlockAsync(byte[] oldTip, byte[] newTip);

    Task ReportReorgAsync(byte[] oldTip, byte[] newTip, byte[] branchpoint);

    Task ReportReorgEndAsync(byte[] oldTip, byte[] newTip, byte[] branchpoint);

    Task ReportExceptionAsync(int code, string message);

    Task PreloadStartAsync();

    Task PreloadEndAsync();
}

/// <summary>What a node pushes over it.</summary>
public interface IActionEvaluationHubReceiver
{
    void OnRender(byte[] evaluation);

    void OnUnrender(byte[] evaluation);

    void OnRenderBlock(byte[] oldTip, byte[] newTip);

    void OnReorged(byte[] oldTip, byte[] newTip, byte[] branchpoint);

    void OnReorgEnd(byte[] oldTip, byte[] newTip, byte[] branchpoint);

    void OnException(int code, string message);

    void OnPreloadStart();

    void OnPreloadEnd();
}
