namespace Libzarn.Tests.Blockchain;

using System.Diagnostics;
using System.Runtime.CompilerServices;

/// <summary>A process of its own that makes block after block, two actions in each, until it is killed or its parent is gone.</summary>
internal sealed class GrowingNode : IDisposable
{
    private const string FolderVariable = "LIBZARN_TESTS_GROW_IN";
    private const string SchemeVariable = "LIBZARN_TESTS_STORE";

    private readonly string _folder;
    private readonly Process _process;

    public GrowingNode(string folder, string scheme)
    {
        _folder = folder;
        File.Delete(SignIn(folder));
        _process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardInput = true,
            Environment =
            {
                [FolderVariable] = folder,
                [SchemeVariable] = scheme,
                ["DOTNET_EnableDiagnostics"] = "0", // whose pipes would outlive it
            },
        })!;
    }

    public async Task WaitForBlockAsync(CancellationToken cancellation)
    {
        while (!File.Exists(SignIn(_folder)))
        {
            Assert.False(_process.HasExited);
            await Task.Delay(5, cancellation);
        }
    }

    /// <summary>What the system does for a parent that has ended.</summary>
    public Task LeaveAsync(CancellationToken cancellation)
    {
        _process.StandardInput.Close();
        return _process.WaitForExitAsync(cancellation);
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    /// <summary>This very program, told to be a node, runs no tests.</summary>
    [ModuleInitializer]
    internal static void GrowIfTold()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } folder)
        {
            using var chain = TestChain.OnDisk(folder, Environment.GetEnvironmentVariable(SchemeVariable)!);
            var parentGone = Console.OpenStandardInput().CopyToAsync(Stream.Null);
            while (!parentGone.IsCompleted)
            {
                chain.Act(Sample.Key2);
                chain.Act(Sample.Key2);
                chain.Append();
                File.WriteAllText(SignIn(folder), string.Empty);
            }

            Environment.Exit(0);
        }
    }

    private static string SignIn(string folder) => Path.Combine(folder, "started");
}
