namespace Velmora.LiveAssets;

using Velmora.Engine;

/// <summary>Fetches texts that are published for everybody.</summary>
public static class RequestManager
{
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(30);

    /// <summary>Null when the text cannot be fetched; the log tells why.</summary>
    public static Task<string?> GetJson(string url) => GetJson(url, "Cache-Control", "no-cache");

    /// <inheritdoc cref="GetJson(string)"/>
    public static async Task<string?> GetJson(string url, string headerName, string headerValue, TimeSpan? timeOut = null)
    {
        QmDebug.Log($"[RequestManager] GetJson: {url}");
        var answer = await EngineHost.Current.Services.Web.Send(new(url)
        {
            TimeOut = timeOut ?? Timeout, Headers = new Dictionary<string, string> { [headerName] = headerValue },
        });
        if (answer.IsSuccess)
        {
            QmDebug.Log($"[RequestManager] GetJson Success: {url}, {answer.Text}");
            return answer.Text;
        }

        QmDebug.LogError($"[RequestManager] GetJson Failed: {url}, {answer.Error}");
        return null;
    }
}
