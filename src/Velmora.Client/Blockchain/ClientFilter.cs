namespace Velmora.Blockchain;

using System.Globalization;
using Grpc.Core;

/// <summary>Times every call to the node and repeats it when it fails, but not when the node says that the account is not ready.</summary>
public class ClientFilter(TimeProvider time)
{
    private const int MaxAttempts = 3;

    public async Task<T> SendAsync<T>(string methodPath, Func<Task<T>> next)
    {
        Exception? lastError = null;
        for (var attempt = 0; attempt < MaxAttempts; attempt++)
        {
            QmDebug.Log($"Request Begin:{methodPath}");
            var start = time.GetTimestamp();
            try
            {
                var answer = await next().ConfigureAwait(false);
                var elapsed = time.GetElapsedTime(start).TotalMilliseconds.ToString(CultureInfo.InvariantCulture);
                QmDebug.Log($"Request Completed:{methodPath}, Elapsed:{elapsed}ms");
                return answer;
            }
            catch (RpcException e) when (e.StatusCode == StatusCode.FailedPrecondition)
            {
                QmDebug.Log($"Request Failed:{methodPath}");
                throw;
            }
            catch (Exception e)
            {
                lastError = e;
                await Task.Delay(TimeSpan.FromSeconds(MaxAttempts - attempt), time).ConfigureAwait(false);
            }
        }

        QmDebug.Log($"Filter Catch Exception: {lastError}");
        throw new NodeUnreachableException(methodPath, lastError);
    }
}

/// <summary>The node did not answer, however often it was asked.</summary>
public class NodeUnreachableException(string methodPath, Exception? innerException)
    : IOException($"The node gave no answer to {methodPath}.", innerException);
