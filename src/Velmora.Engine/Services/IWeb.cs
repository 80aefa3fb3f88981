namespace Velmora.Engine;

using System.Net.Http.Headers;
using System.Text;

public enum WebResult
{
    Success,

    /// <summary>No answer: no connection, a broken one, or none in time.</summary>
    ConnectionError,

    /// <summary>An answer with a code from 400 on.</summary>
    StatusError,

    /// <summary>An answer that could not be used, such as a larger one than was asked for.</summary>
    DataError,
}

public sealed record WebRequest(string Url)
{
    public string Method { get; init; } = "GET";

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    public byte[]? Body { get; init; }

    public TimeSpan TimeOut { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>A longer answer is a data error.</summary>
    public int MostBytes { get; init; } = 64 << 20;

    public static WebRequest Post(string url, string body, string type = "application/json") => new(url)
    {
        Method = "POST", Body = Encoding.UTF8.GetBytes(body), Headers = new Dictionary<string, string> { ["Content-Type"] = type },
    };
}

public sealed record WebAnswer(WebResult Result, int Code, string Error, byte[] Body)
{
    public bool IsSuccess => Result == WebResult.Success;

    public string Text => Encoding.UTF8.GetString(Body);

    public static WebAnswer Success(string text) => new(WebResult.Success, 200, string.Empty, Encoding.UTF8.GetBytes(text));
}

/// <summary>Asks other machines. Whatever goes wrong on the way is an answer too, never an exception.</summary>
public interface IWeb
{
    /// <summary>Comes back to the caller's thread; only its own token cancels it.</summary>
    Task<WebAnswer> Send(WebRequest request, CancellationToken cancellationToken = default);
}

public sealed class HttpWeb(HttpMessageHandler? handler = null) : IWeb, IDisposable
{
    private readonly HttpClient _client = new(handler ?? new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    public async Task<WebAnswer> Send(WebRequest request, CancellationToken cancellationToken = default)
    {
        if (!WebAddress.TryParse(request.Url, out var uri))
        {
            return new(WebResult.ConnectionError, 0, "Only absolute http and https addresses can be asked.", []);
        }

        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        limit.CancelAfter(request.TimeOut);
        try
        {
            using var message = MessageOf(request, uri);
            using var answer = await _client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token)
                .ConfigureAwait(false);
            var body = await Read(answer.Content, request.MostBytes, limit.Token).ConfigureAwait(false);
            var code = (int)answer.StatusCode;
            return body is null ? new(WebResult.DataError, code, "The answer is too long.", [])
                : code >= 400 ? new(WebResult.StatusError, code, $"HTTP/{answer.Version} {code} {answer.ReasonPhrase}", body)
                : new(WebResult.Success, code, string.Empty, body);
        }
        catch (OperationCanceledException) when (!cancellationToken.IsCancellationRequested)
        {
            return new(WebResult.ConnectionError, 0, "Request timeout", []);
        }
        catch (Exception e) when (e is HttpRequestException or IOException or FormatException)
        {
            return new(WebResult.ConnectionError, 0, e.Message, []);
        }
    }

    public void Dispose() => _client.Dispose();

    private static HttpRequestMessage MessageOf(WebRequest request, Uri uri)
    {
        var message =
            new HttpRequestMessage(new(request.Method), uri) { Content = request.Body is null ? null : new ByteArrayContent(request.Body) };
        foreach (var (name, value) in request.Headers)
        {
            if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase))
            {
                message.Content?.Headers.ContentType = MediaTypeHeaderValue.Parse(value);
            }
            else
            {
                message.Headers.TryAddWithoutValidation(name, value);
            }
        }

        return message;
    }

    /// <summary>Nothing when it is longer than allowed.</summary>
    private static async Task<byte[]?> Read(HttpContent content, int most, CancellationToken cancellationToken)
    {
        if (content.Headers.ContentLength > most)
        {
            return null;
        }

        await using var stream = await content.ReadAsStreamAsync(cancellationToken).ConfigureAwait(false);
        using var bytes = new MemoryStream();
        var buffer = new byte[16 << 10];
        for (int read; (read = await stream.ReadAsync(buffer, cancellationToken).ConfigureAwait(false)) > 0;)
        {
            bytes.Write(buffer, 0, read);
            if (bytes.Length > most)
            {
                return null;
            }
        }

        return bytes.ToArray();
    }
}

/// <summary>Answers as a test has told it to, and remembers what it was asked.</summary>
public sealed class RecordingWeb : IWeb
{
    private readonly List<(string Start, Func<WebRequest, WebAnswer> Answer)> _answers = [];
    private TaskCompletionSource _changed = new();

    public List<WebRequest> Requests { get; } = [];

    /// <summary>Addresses that begin so are still asked, and answer only when this is changed.</summary>
    public string? Unanswered
    {
        get;
        set
        {
            field = value;
            var waiting = _changed;
            _changed = new();
            waiting.SetResult();
        }
    }

    /// <summary>For addresses that begin so; the newest rule wins.</summary>
    public void Answer(string start, Func<WebRequest, WebAnswer> answer) => _answers.Insert(0, (start, answer));

    public void Answer(string start, string text) => Answer(start, _ => WebAnswer.Success(text));

    public async Task<WebAnswer> Send(WebRequest request, CancellationToken cancellationToken = default)
    {
        lock (Requests)
        {
            Requests.Add(request);
        }

        while (Unanswered is not null && request.Url.StartsWith(Unanswered, StringComparison.Ordinal))
        {
            await _changed.Task;
        }

        var answer = _answers.Find(known => request.Url.StartsWith(known.Start, StringComparison.Ordinal)).Answer;
        return answer?.Invoke(request) ?? new WebAnswer(WebResult.ConnectionError, 0, "Cannot connect to destination host", []);
    }
}

public static class WebExtensions
{
    private const int MostPictureBytes = 8 << 20;

    private static readonly RunLocal<Dictionary<string, Task<Sprite?>>> Pictures = new(() => []);

    /// <summary>
    /// Waits for the answer on this thread. It comes even when this is the main thread, since nothing on the way needs that one.
    /// </summary>
    public static WebAnswer SendAndWait(this IWeb web, WebRequest request) => Task.Run(() => web.Send(request)).GetAwaiter().GetResult();

    /// <summary>
    /// A picture from the web, or nothing. It is fetched once; after a failure the next call tries again. For the main thread.
    /// </summary>
    public static async Task<Sprite?> LoadPicture(this IWeb web, string url)
    {
        var pictures = Pictures.Value;
        if (!pictures.TryGetValue(url, out var loading))
        {
            pictures[url] = loading = Fetch(web, url);
        }

        var picture = await loading;
        if (picture is null && pictures.GetValueOrDefault(url) == loading)
        {
            pictures.Remove(url);
        }

        return picture;
    }

    private static async Task<Sprite?> Fetch(IWeb web, string url)
    {
        var answer = await web.Send(new(url) { MostBytes = MostPictureBytes }).ConfigureAwait(false);
        return answer.IsSuccess ? Sprite.FromBytes(url, answer.Body) : null;
    }
}

public static class WebAddress
{
    /// <summary>Reads absolute web addresses only, since others could name a file or a program.</summary>
    public static bool TryParse(string? text, out Uri uri) =>
        Uri.TryCreate(text, UriKind.Absolute, out uri!) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
}
