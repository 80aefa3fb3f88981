namespace Velmora.LocalNet;

using System.Collections.Concurrent;
using System.Text.RegularExpressions;

/// <summary>One request to the web services.</summary>
public sealed record LoggedRequest(string Method, string Path, IReadOnlyDictionary<string, string> Headers, string Body);

/// <summary>What clients asked of the web services, the newest at the end. Whatever would let somebody in is blotted out.</summary>
public sealed partial class RequestLog
{
    private const int Capacity = 1000;
    private const int KeptOfBody = 4096;
    private const string Blot = "***";

    private readonly ConcurrentQueue<LoggedRequest> _requests = new();

    public IReadOnlyList<LoggedRequest> All => [.. _requests];

    internal async Task Note(HttpContext context, RequestDelegate next)
    {
        var request = context.Request;
        request.EnableBuffering();
        using var reader = new StreamReader(request.Body, leaveOpen: true);
        var start = new char[KeptOfBody];
        var body = new string(start, 0, await reader.ReadBlockAsync(start, context.RequestAborted));
        request.Body.Position = 0;
        _requests.Enqueue(new(
            request.Method,
            Secret.Replace(request.Path + request.QueryString, Blot),
            request.Headers.ToDictionary(header => header.Key, header => header.Key == "Authorization" ? Blot : header.Value.ToString()),
            Secret.Replace(body, Blot)));
        if (_requests.Count > Capacity)
        {
            _requests.TryDequeue(out _);
        }

        await next(context);
    }

    /// <summary>Values that forms, addresses and JSON texts name as tokens or secrets.</summary>
    [GeneratedRegex("""(?<=(token|secret)"?\s*[=:]\s*"?)[^"&,\s}]+""", RegexOptions.IgnoreCase)]
    private static partial Regex Secret { get; }
}
