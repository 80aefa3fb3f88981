namespace Velmora.StartUp;

using Velmora.ApiClient;
using Velmora.Engine;

/// <summary>
/// The web, in which the game's own addresses belong to a network that may still be starting. Requests wait until the network runs.
/// </summary>
internal sealed class NetworkWeb(Task<Uri> network) : IWeb, IDisposable
{
    private readonly Task<HttpWeb> _web = network.ContinueWith(
        address => new HttpWeb(new ServiceRoutes(address.Result)), TaskContinuationOptions.OnlyOnRanToCompletion);

    public async Task<WebAnswer> Send(WebRequest request, CancellationToken cancellationToken = default)
    {
        try
        {
            return await (await _web.WaitAsync(cancellationToken)).Send(request, cancellationToken);
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            return new(WebResult.ConnectionError, 0, "The network did not start.", []);
        }
    }

    public void Dispose()
    {
        if (_web.IsCompletedSuccessfully)
        {
            _web.Result.Dispose();
        }
    }
}
