namespace Velmora.LocalNet;

using System.Net;

/// <summary>Stands where the web services will be while a chain is opened and makes its first blocks: whoever asks may come back.</summary>
internal static class GrowingSign
{
    /// <param name="port">0 is a port that nobody knows yet.</param>
    public static IDisposable? Put(int port)
    {
        if (port == 0)
        {
            return null;
        }

        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, port));
        var sign = builder.Build();
        sign.Run(context =>
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return Task.CompletedTask;
        });
        sign.Start();
        return sign;
    }
}
