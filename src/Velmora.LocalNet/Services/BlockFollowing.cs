namespace Velmora.LocalNet.Services;

using System.Threading.Channels;
using Serilog;
using Velmora.LocalNet.Node;

/// <summary>For services that follow the chain.</summary>
internal static class BlockFollowing
{
    /// <summary>Tells every new block in its order, when the chain is free again. The last one is done before the network ends.</summary>
    public static void Follow(this LocalNetHost net, IEndpointRouteBuilder web, Action<BlockReport> follow)
    {
        var blocks = Channel.CreateUnbounded<BlockReport>();
        net.Node.Reported += block => blocks.Writer.TryWrite(block);
        var following = Task.Run(async () =>
        {
            await foreach (var block in blocks.Reader.ReadAllAsync())
            {
                try
                {
                    follow(block);
                }
                catch (Exception e)
                {
                    Log.Error(e, "A service cannot follow block #{Index}", block.NewTip.Index);
                }
            }
        });
        web.ServiceProvider.GetRequiredService<IHostApplicationLifetime>().ApplicationStopping.Register(() =>
        {
            blocks.Writer.Complete();
            following.Wait();
        });
    }
}
