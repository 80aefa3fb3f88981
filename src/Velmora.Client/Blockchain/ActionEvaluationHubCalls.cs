namespace Velmora.Blockchain;

using System.Runtime.CompilerServices;
using Velmora.Rpc;

/// <summary>The calls of the stream; they differ only in what is waited for.</summary>
public abstract class ActionEvaluationHubCalls : IActionEvaluationHub
{
    public Task JoinAsync(string addressHex) => Call([addressHex]);

    public Task LeaveAsync() => Call([]);

    public Task BroadcastRenderAsync(byte[] encoded) => Call([encoded]);

    public Task BroadcastUnrenderAsync(byte[] encoded) => Call([encoded]);

    public Task BroadcastRenderBlockAsync(byte[] oldTip, byte[] newTip) => Call([oldTip, newTip]);

    public Task ReportReorgAsync(byte[] oldTip, byte[] newTip, byte[] branchpoint) => Call([oldTip, newTip, branchpoint]);

    public Task ReportReorgEndAsync(byte[] oldTip, byte[] newTip, byte[] branchpoint) => Call([oldTip, newTip, branchpoint]);

    public Task ReportExceptionAsync(int code, string message) => Call([code, message]);

    public Task PreloadStartAsync() => Call([]);

    public Task PreloadEndAsync() => Call([]);

    protected abstract Task Call(object?[] arguments, [CallerMemberName] string method = "");
}
