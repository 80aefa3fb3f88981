namespace Velmora.LocalNet.Node;

using System.Reflection;
using Grpc.AspNetCore.Server.Model;
using Grpc.Core;
using Serilog;
using Velmora.Rpc;

/// <summary>Puts the node's contract on the wire, every call as it stands in the declaration.</summary>
internal sealed class NodeRpc(NodeService service, Hub hub, Switches switches)
{
    private Task<byte[]> Call(MethodInfo method, byte[] request, ServerCallContext context) => switches.RunAsync(
        $"node.{method.Name}", context.Host, () => Answer(method, request), Body.Write(false), context.CancellationToken);

    /// <summary>Whoever sends nonsense is told so; the node goes on.</summary>
    private async Task<byte[]> Answer(MethodInfo method, byte[] request)
    {
        try
        {
            return await Body.CallAsync(service, method, Body.ReadArguments(method, request));
        }
        catch (Exception e) when (e is not RpcException)
        {
            Log.Information(e, "{Method} was asked what it cannot answer", method.Name);
            throw new RpcException(new Status(StatusCode.InvalidArgument, e.Message));
        }
    }

    private Task Connect(IAsyncStreamReader<byte[]> requests, IServerStreamWriter<byte[]> responses, ServerCallContext context) =>
        switches.RunAsync(
            "hub",
            context.Host,
            async () =>
            {
                // Tells the client that the stream stands, before there is anything to say.
                await context.WriteResponseHeadersAsync([]);
                await hub.ServeAsync(requests, responses, context.CancellationToken);
                return true;
            },
            refusal: false,
            context.CancellationToken);

    internal sealed class Methods : IServiceMethodProvider<NodeRpc>
    {
        private static readonly Marshaller<byte[]> Bytes = Marshallers.Create(bytes => bytes, bytes => bytes);

        public void OnServiceMethodDiscovery(ServiceMethodProviderContext<NodeRpc> context)
        {
            foreach (var method in typeof(IBlockChainService).GetMethods())
            {
                context.AddUnaryMethod(
                    new Method<byte[], byte[]>(MethodType.Unary, IBlockChainService.Name, method.Name, Bytes, Bytes),
                    [],
                    (node, request, call) => node.Call(method, request, call));
            }

            context.AddDuplexStreamingMethod(
                new Method<byte[], byte[]>(MethodType.DuplexStreaming, IActionEvaluationHub.Name, "Connect", Bytes, Bytes),
                [],
                (node, requests, responses, call) => node.Connect(requests, responses, call));
        }
    }
}
