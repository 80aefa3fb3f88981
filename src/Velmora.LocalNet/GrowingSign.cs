namespace Velmora.LocalNet;

/// <summary>
/// Stands where a network will be while its chain is opened and makes its first blocks: whoever asks may come back, and nobody else takes
/// the place.
/// </summary>
internal static class GrowingSign
{
    public static IDisposable? Put(LocalNetOptions options)
    {
        if (options is { Http: 0, Grpc: 0 })
        {
            return null; // nobody knows the place yet
        }

        var sign = LocalNetHost.NewBuilder(options).Build();
        sign.Run(context =>
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return Task.CompletedTask;
        });
        sign.Start();
        return sign;
    }
}
