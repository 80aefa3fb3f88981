namespace Velmora.LocalNet.Services;

using Serilog;

/// <summary>
/// Faults on order, for the web services: "GET /arena/info" names a place. A request that says nothing sensible is refused as such.
/// </summary>
internal sealed class WebSwitches(Switches switches)
{
    public async Task Run(HttpContext context, RequestDelegate next)
    {
        var on = $"{context.Request.Method} {context.Request.Path}";
        var response = context.Response;
        if (switches.Take(on, "delay") is { } delay)
        {
            await Task.Delay(TimeSpan.FromMilliseconds(delay.Value), context.RequestAborted);
        }

        if (switches.Take(on, "status") is { } status)
        {
            response.StatusCode = (int)status.Value;
            await response.WriteAsync(status.Name ?? string.Empty);
            return;
        }

        try
        {
            await next(context);
        }
        catch (Exception e) when (e is ArgumentException or FormatException && !response.HasStarted)
        {
            Log.Information(e, "{Request} makes no sense", on);
            response.StatusCode = 400;
        }
        catch (IOException e) when (!response.HasStarted && !context.RequestAborted.IsCancellationRequested)
        {
            Log.Error("{Request} has no answer: {Reason}", on, e.Message);
            response.StatusCode = 503;
        }

        if (switches.Take(on, "drop-answer") is not null)
        {
            context.Abort();
        }
    }
}
