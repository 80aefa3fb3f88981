namespace Velmora.ApiClient;

using System.Globalization;
using System.Text.Json;
using Velmora.Engine;

/// <summary>What a service said: the value when all went well, else the status it gave and its words. 0 is no answer at all.</summary>
public sealed record Reply<T>(int Status, T? Value, string Text, string? Error = null)
{
    public bool IsSuccess => Error is null;
}

/// <summary>For what counts once, however often a service hears it.</summary>
internal static class Announcement
{
    private const int Tries = 3;

    /// <summary>Seconds until the next try.</summary>
    private const int Pause = 2;

    /// <summary>Says it again when no answer comes: the service may have heard it all the same.</summary>
    public static async Task<Reply<T>> SayAsync<T>(Func<Task<Reply<T>>> say)
    {
        var reply = await say();
        for (var tries = 1; tries < Tries && reply.Status == 0; tries++)
        {
            QmDebug.LogWarning($"A service is told again: {reply.Error}");
            await Frames.Delay(Pause);
            reply = await say();
        }

        return reply;
    }
}

/// <summary>A service at an address. Each of its calls is one line in a class of its own.</summary>
public abstract class RestClient(string? url)
{
    private static readonly Dictionary<string, string> OnlyJson =
        new() { ["accept"] = "application/json", ["Content-Type"] = "application/json" };

    /// <summary>The address of the service; paths are appended as they are.</summary>
    public string Url { get; } = url ?? string.Empty;

    public bool IsInitialized => Url.Length > 0;

    protected virtual TimeSpan Patience => TimeSpan.FromSeconds(10);

    protected virtual JsonSerializerOptions Json => JsonSerializerOptions.Default;

    protected virtual IReadOnlyDictionary<string, string> Headers => OnlyJson;

    /// <param name="path">What is put into it is data, and cannot change the address.</param>
    protected Task<Reply<T>> Get<T>(FormattableString path, string? token = null) => Ask<T>("GET", path, null, token, 200);

    protected Task<Reply<T>> Post<T>(FormattableString path, object? body = null, string? token = null, int success = 200) =>
        Ask<T>("POST", path, body, token, success);

    /// <param name="method">GET, POST, PUT.</param>
    /// <param name="path">What is put into it is data, and cannot change the address.</param>
    /// <param name="body">Sent as JSON.</param>
    /// <param name="token">The bearer's right.</param>
    /// <param name="success">The status of a good answer; null for every one from 200 to 299.</param>
    protected async Task<Reply<T>> Ask<T>(string method, FormattableString path, object? body, string? token, int? success)
    {
        var headers = new Dictionary<string, string>(Headers);
        if (token is not null)
        {
            headers["Authorization"] = token;
        }

        var address = Url + string.Format(CultureInfo.InvariantCulture, path.Format, [.. path.GetArguments().Select(Escape)]);
        var answer = await EngineHost.Current.Services.Web.Send(new(address)
        {
            Method = method, Headers = headers, TimeOut = Patience,
            Body = body is null ? [] : JsonSerializer.SerializeToUtf8Bytes(body, Json),
        });
        if (success is null ? answer.Code is < 200 or > 299 : answer.Code != success)
        {
            return new(answer.Code, default, answer.Text, answer.Error);
        }

        try
        {
            return new(
                answer.Code, typeof(T) == typeof(string) ? (T)(object)answer.Text : JsonSerializer.Deserialize<T>(answer.Body, Json),
                answer.Text);
        }
        catch (JsonException e)
        {
            return new(answer.Code, default, answer.Text, $"{e.Message} \n\nResponse Text: {answer.Text}");
        }
    }

    private static string Escape(object? value) => value is Repeated repeated
        ? string.Concat(repeated.Values.Select(item => $"&{repeated.Name}={Escape(item)}"))
        : Uri.EscapeDataString(Convert.ToString(value, CultureInfo.InvariantCulture) ?? string.Empty);

    /// <summary>A query parameter that is repeated for each value.</summary>
    protected sealed record Repeated(string Name, IEnumerable<object> Values);
}
