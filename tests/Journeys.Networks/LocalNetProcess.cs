namespace Velmora.Journeys;

using System.Diagnostics;
using System.Net.Http.Json;
using Velmora.LocalNet;
using Velmora.Rpc;

/// <summary>The local network as the program that it is.</summary>
internal sealed class LocalNetProcess : IDisposable
{
    private readonly HttpClient _http;

    /// <param name="data">Where its world lies.</param>
    /// <param name="threads">How many its pool may have, as a hexadecimal number; else as many as it takes.</param>
    public LocalNetProcess(string data, string threads = "")
    {
        Process = Process.Start(new ProcessStartInfo("dotnet")
        {
            ArgumentList =
            {
                typeof(LocalNetHost).Assembly.Location, "--data", data, "--blocks", "demand", "--warmup", "0", "--parent-pipe",
            },
            Environment =
            {
                ["DOTNET_EnableDiagnostics"] = "0", // whose pipes would outlive it
                ["DOTNET_ThreadPool_ForceMaxWorkerThreads"] = threads,
            },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        NetworkGreeting? greeting;
        do
        {
            greeting = NetworkWord.Read(Process.StandardOutput.ReadLine()!).Greeting;
        }
        while (greeting is null);
        Grpc = greeting.Grpc;
        _http = new() { BaseAddress = greeting.Http };
    }

    public Process Process { get; }

    public Uri Http => _http.BaseAddress!;

    public Uri Grpc { get; }

    public void Post(string path, object? body = null) =>
        Task.Run(() => _http.PostAsJsonAsync(path, body)).Result.EnsureSuccessStatusCode();

    /// <summary>As a client that ends: the program sees its standard input close.</summary>
    public void Leave() => Process.StandardInput.Close();

    public void Dispose()
    {
        _http.Dispose();
        Leave();
        Process.Kill();
        Process.WaitForExit();
        Process.Dispose();
    }
}
