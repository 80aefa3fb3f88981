/*
 * Runs build/setup.sh in a real bash whose HOME is a temporary folder and whose PATH begins with
 * that folder's bin. The constructor puts small scripts there in place of system programs, and
 * each test adds or replaces some with Put. Run then gives the exit code and the error output,
 * which are checked together with the files left in the home. xUnit makes a new instance for each
 * case, so no case sees another's programs.
 */
namespace Velmora.Client.Tests;

using System.Diagnostics;
using Velmora.GameData;
using Velmora.Tests;

/// <summary>What the first call of ./play or ./test does to the machine, with programs in the place of those that would change it.</summary>
public sealed class SetupTests : IDisposable
{
    private readonly TemporaryFolder _home = new();

    public SetupTests()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems install their packages themselves.");
        Put("dpkg-query", "exit 1"); // nothing is installed
        Put("dpkg", "exit 0");
        Put("apt-cache", "exit 1");
        // Runs its arguments as they are, so a command given to sudo finds the programs put here
        // too.
        Put("sudo", "exec \"$@\"");
    }

    public void Dispose() => _home.Dispose();

    /// <summary>Many desktops have a source that is gone. Whoever may install nothing is told so once.</summary>
    [Theory]
    [InlineData("E: The repository 'http://localhost gone Release' does not have a Release file.", true)]
    [InlineData("sudo: a password is required", false)]
    public async Task A_dead_package_source_ends_no_start(string complaint, bool goesOn)
    {
        // The update fails only if "update" is the sole argument. An install leaves a file behind,
        // which shows whether the script went on after the failure.
        Put("apt-get", $"""case "$*" in update) echo "{complaint}" >&2; exit 100 ;; *install*) touch "$HOME/installed" ;; esac""");
        var (code, told) = await Run("source build/setup.sh");
        Assert.Equal((goesOn, goesOn), (code == 0, File.Exists(_home["installed"])));
        Assert.Contains(complaint, told, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("./play", true)]
    [InlineData("./test", false)]
    public async Task The_tests_need_more_room_than_the_game(string caller, bool goesOn)
    {
        Put("apt-get", "exit 0");
        // The fourth column of the second line is the free room. 4200 has to lie between what the
        // two callers need, or both rows would end alike.
        Put("df", "printf '\\n- - - 4200\\n'");
        // Assigning BASH_ARGV0 sets $0, by which the sourced script can tell who calls it.
        var (code, told) = await Run($"""cp -r build "$HOME"; BASH_ARGV0={caller}; source "$HOME/build/setup.sh" """);
        Assert.Equal((goesOn, !goesOn), (code == 0, told.Contains("too little room", StringComparison.Ordinal)));
    }

    /// <summary>A power cut would leave empty files that nothing marks any more.</summary>
    [Fact]
    public async Task The_SDK_is_on_the_disk_before_it_counts()
    {
        Put("apt-get", "exit 0");
        // Expects the target as third argument and the source as fourth; the "address" is a plain
        // file path here.
        Put("curl", "cp \"$4\" \"$3\"");
        // Notes what is in the folder at the moment of the sync. The marker "unpacking" must still
        // be there then, and be gone at the end.
        Put("sync", "ls \"$HOME/.dotnet\" > \"$HOME/on-disk\"");
        var (code, told) = await Run("""
            mkdir -p "$HOME/new/sdk/10.0.1"
            printf '#!/bin/sh\necho "10.0.1 [here]"\n' > "$HOME/new/dotnet"
            chmod +x "$HOME/new/dotnet"
            tar -czf "$HOME/sdk.tar.gz" -C "$HOME/new" .
            export VELMORA_SDK_URL="$HOME/sdk.tar.gz" VELMORA_SDK_SHA512=$(sha512sum "$HOME/sdk.tar.gz" | cut -d ' ' -f 1)
            source build/setup.sh
            fetch_sdk
            """);
        Assert.True(code == 0, told);
        Assert.Equal(["dotnet", "sdk", "unpacking"], await File.ReadAllLinesAsync(_home["on-disk"], TestContext.Current.CancellationToken));
        Assert.False(File.Exists(_home[".dotnet/unpacking"]));
    }

    /// <summary>
    /// Replaces an earlier program of the same name. Without the right to execute, bash would pass
    /// over the file and find the real program further along PATH.
    /// </summary>
    private void Put(string name, string script)
    {
        Directory.CreateDirectory(_home["bin"]);
        File.WriteAllText(_home[$"bin/{name}"], $"#!/bin/bash\n{script}\n");
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(_home[$"bin/{name}"], UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
    }

    /// <summary>
    /// With these options the first failing command ends the shell with its code. The error output
    /// is read to its end before the wait, since a full pipe would block the script for good.
    /// </summary>
    private async Task<(int Code, string Told)> Run(string script)
    {
        using var shell = Process.Start(new ProcessStartInfo("bash", ["-c", $"set -euo pipefail\n{script}"])
        {
            WorkingDirectory = Path.Combine(GameDataFolder.Find().Path, ".."), RedirectStandardError = true,
            Environment = { ["HOME"] = _home.Path, ["PATH"] = $"{_home["bin"]}:{Environment.GetEnvironmentVariable("PATH")}" },
        })!;
        var told = await shell.StandardError.ReadToEndAsync(TestContext.Current.CancellationToken);
        await shell.WaitForExitAsync(TestContext.Current.CancellationToken);
        return (shell.ExitCode, told);
    }
}
