namespace Velmora.Game;

using Velmora.Blockchain;

internal sealed class AgentNotices : IAgentNotices
{
    public void ShowStageFailure()
    {
    }

    public void ShowNodeError(string key, string code)
    {
    }

    public void RequestRestore(RPCAgent agent)
    {
    }

    public void ReportEvent(string name)
    {
    }
}
