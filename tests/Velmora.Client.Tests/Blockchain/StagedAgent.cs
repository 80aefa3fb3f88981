namespace Velmora.Client.Tests.Blockchain;

using Libzarn.Crypto;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Rpc;
using Velmora.Tests;

/// <summary>An agent whose node, states and screens are scripted.</summary>
internal sealed class StagedAgent : IDisposable
{
    public StagedAgent(TimeProvider? time = null)
    {
        Agent = new()
        {
            States = States.Object, Handling = Handling.Object, Notices = Notices.Object, Time = time ?? TimeProvider.System,
            Service = Node.Object, PrivateKey = new PrivateKey(),
        };
        Handling.Answer("InTurn", call => RunAsync((Func<Task>)call[0]!));
        Scene.Place(new("Game", Agent));
    }

    public TestHost Host { get; } = TestHost.Start();

    public RPCAgent Agent { get; }

    public Scripted<IBlockChainService> Node { get; } = Scripted<IBlockChainService>.Make();

    public Scripted<IAgentStates> States { get; } = Scripted<IAgentStates>.Make();

    public Scripted<IRenderHandling> Handling { get; } = Scripted<IRenderHandling>.Make();

    public Scripted<IAgentNotices> Notices { get; } = Scripted<IAgentNotices>.Make();

    /// <summary>Waits while the engine runs.</summary>
    public T Wait<T>(Task<T> task)
    {
        Host.Until(() => task.IsCompleted, realTime: true);
        return task.GetAwaiter().GetResult();
    }

    public void Dispose() => Host.Dispose();

    private static async Task<bool> RunAsync(Func<Task> work)
    {
        await work();
        return true;
    }
}
