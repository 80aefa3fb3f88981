namespace Velmora.Journeys;

using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Velmora.Files;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.Rpc;
using Velmora.StartUp;
using Velmora.Tests;

public class LocalNetworkTests
{
    [Fact]
    public async Task A_network_grows_with_the_game_and_ends_with_it()
    {
        using TemporaryFolder folder = new();
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "400");
        using HttpClient web = new() { BaseAddress = await network.Address };
        Assert.Equal(1, network.Progress, 0.5);
        Assert.True(network.EndsWithGame);
        Assert.Contains(
            "\"secondsPerBlock\":3", await web.GetStringAsync("live-assets/clo.json", TestContext.Current.CancellationToken),
            StringComparison.Ordinal);
        Assert.Contains("Tolmar", await web.GetStringAsync("registry", TestContext.Current.CancellationToken), StringComparison.Ordinal);

        await End(network, folder);
    }

    [Fact]
    public async Task Whoever_comes_before_the_first_blocks_hears_that_he_may_come_back()
    {
        using TcpListener free = new(IPAddress.Loopback, 0);
        free.Start();
        var port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Stop();
        var starting = Task.Run(
            () => LocalNetHost.StartAsync(new() { Data = LocalNetOptions.InMemory, Http = port, Warmup = 300 }),
            TestContext.Current.CancellationToken);
        using HttpClient web = new();
        HashSet<HttpStatusCode> heard = [];
        while (!heard.Contains(HttpStatusCode.OK))
        {
            try
            {
                using var answer = await web.GetAsync(
                    new Uri($"http://127.0.0.1:{port}/live-assets/clo-versions.json"), TestContext.Current.CancellationToken);
                heard.Add(answer.StatusCode);
            }
            catch (HttpRequestException) when (!starting.IsFaulted)
            {
                await Task.Delay(10, TestContext.Current.CancellationToken);
            }
        }

        await using var net = await starting;
        Assert.Equal([HttpStatusCode.ServiceUnavailable, HttpStatusCode.OK], heard);
    }

    /// <summary>Whoever closes his game is not told that time stands still then.</summary>
    [Fact]
    public async Task A_network_that_was_there_before_the_game_goes_on_after_it()
    {
        using TemporaryFolder folder = new();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], Warmup = 0, BlockInterval = null });
        using LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "0");
        Assert.Equal(net.HttpBase, await network.Address);
        Assert.False(network.EndsWithGame);
    }

    /// <summary>Ctrl+Z in a terminal stops a program without ending it.</summary>
    [Fact]
    public async Task A_network_that_does_not_answer_is_named()
    {
        using TemporaryFolder folder = new();
        using TcpListener silent = new(IPAddress.Loopback, 0);
        silent.Start();
        using var claim = FolderClaim.Take(folder["net"]);
        Uri place = new($"http://{silent.LocalEndpoint}");
        claim.Tell(new(place, place, string.Empty, string.Empty, null, EndsWithGame: false));
        using LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"]);
        var end = await Assert.ThrowsAsync<NetworkEndedException>(() => network.Address);
        Assert.StartsWith($"A network runs in this folder already, but does not answer at {place}", end.Message, StringComparison.Ordinal);
    }

    /// <summary>Whoever brings his heroes from another computer may do so before he closes the game.</summary>
    [Fact]
    public async Task A_folder_that_was_put_in_the_place_of_the_network_s_own_stays_as_it_is()
    {
        using TemporaryFolder folder = new();
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "0");
        await network.Address;
        Directory.Move(folder["net"], folder["aside"]);
        var foreign = folder["net/chain/states/000001.sst"]; // a store deletes what it does not know
        Directory.CreateDirectory(Path.GetDirectoryName(foreign)!);
        await File.WriteAllTextAsync(foreign, "Somebody's heroes", TestContext.Current.CancellationToken);
        await End(network, folder);
        Assert.Equal([foreign], Directory.GetFiles(folder["net"], "*", SearchOption.AllDirectories));
    }

    [Fact]
    public async Task A_network_that_has_died_stands_again_at_the_same_place()
    {
        using TemporaryFolder folder = new();
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "0");
        using HttpClient web = new() { BaseAddress = await network.Address };
        using (var process = Process.GetProcessById(network.ProcessId))
        {
            process.Kill();
            await process.WaitForExitAsync(TestContext.Current.CancellationToken);
        }

        for (var tries = 0; ; tries++)
        {
            try
            {
                Assert.Contains(
                    "Tolmar", await web.GetStringAsync("registry", TestContext.Current.CancellationToken), StringComparison.Ordinal);
                break;
            }
            catch (HttpRequestException) when (tries < 3000)
            {
                await Task.Delay(100, TestContext.Current.CancellationToken);
            }
        }

        await End(network, folder);
    }

    [Fact]
    public async Task A_network_that_dies_again_and_again_is_given_up()
    {
        using TemporaryFolder folder = new();
        Uri anywhere = new("http://127.0.0.1:9");
        NetworkWord ready = new(Greeting: new(anywhere, anywhere, string.Empty, string.Empty, 3, true));
        await File.WriteAllTextAsync(
            folder["network"], $"#!/bin/sh\necho start >> {folder["starts"]}\necho '{ready.ToLine()}'\n", TestContext.Current.CancellationToken);
        if (!OperatingSystem.IsWindows())
        {
            File.SetUnixFileMode(folder["network"], UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        using LocalNetwork network = new(folder["network"]);
        Assert.Equal(anywhere, await network.Address);
        await network.End.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);
        Assert.Equal(3, File.ReadAllLines(folder["starts"]).Length);
        Assert.True(network.Standing.IsCompleted); // the game looks for it, and tells the player that it is gone
    }

    /// <summary>The game is told that it is gone; what becomes of the world is asked at the next start.</summary>
    [Fact]
    public async Task Nobody_waits_for_a_network_that_has_died_of_damage()
    {
        using TemporaryFolder folder = new();
        using LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--warmup", "0");
        await network.Address;
        Array.ForEach(Directory.GetFiles(folder["net"], "keys*"), File.Delete);
        var stood = network.Standing;
        using (var process = Process.GetProcessById(network.ProcessId))
        {
            process.Kill();
        }

        while (network.Standing == stood)
        {
            await Task.Delay(1, TestContext.Current.CancellationToken);
        }

        await network.Standing.WaitAsync(TimeSpan.FromMinutes(5), TestContext.Current.CancellationToken);
        Assert.False(network.Damage.IsCompleted);
    }

    [Fact]
    public async Task A_network_that_does_not_start_says_so()
    {
        using LocalNetwork network = new("/nowhere/velmora-localnet.dll");
        Assert.Contains("has ended", (await Assert.ThrowsAsync<NetworkEndedException>(() => network.Address)).Message, StringComparison.Ordinal);
    }

    /// <summary>A virus scanner may take away a file of the program. That is told each time, and never asks for a new world.</summary>
    [Fact]
    public async Task A_missing_file_of_the_program_costs_no_world()
    {
        const string Lost = "Grpc.AspNetCore.Server";
        using TemporaryFolder folder = new();
        await (await LocalNetHost.StartAsync(new() { Data = folder["net"], Warmup = 0 })).DisposeAsync();
        var program = CopyProgram(folder["program"]);
        File.Delete(folder[$"program/{Lost}.dll"]);
        Directory.CreateSymbolicLink(folder["program/data"], GameDataFolder.Find().Path);
        for (var i = 0; i < 2; i++)
        {
            using LocalNetwork network = new(program, "--data", folder["net"], "--warmup", "0");
            Assert.Same(network.Address, await Task.WhenAny(network.Address, network.Damage));
            var end = await Assert.ThrowsAsync<NetworkEndedException>(() => network.Address);
            Assert.Equal(Trouble.Incomplete, end.Trouble);
            Assert.Contains(Lost, end.Message, StringComparison.Ordinal);
        }
    }

    /// <summary>To unpack the game anew would not help whoever has changed its balance.</summary>
    [Fact]
    public async Task Faults_in_the_tables_are_called_so()
    {
        using TemporaryFolder folder = new();
        var program = CopyProgram(folder["program"]);
        var data = GameDataFolder.Find();
        Directory.CreateDirectory(folder["program/data/tables"]);
        Directory.CreateSymbolicLink(folder["program/data/resources"], data.Resources);
        foreach (var (name, text) in data.ReadTableTexts())
        {
            var changed = text.Replace("\nbattle_arena_interval,4\n", "\nbattle_arena_interval,0\n", StringComparison.Ordinal);
            await File.WriteAllTextAsync(folder[$"program/data/tables/{name}.csv"], changed, TestContext.Current.CancellationToken);
        }

        using LocalNetwork network = new(program, "--data", folder["net"], "--warmup", "0");
        var end = await Assert.ThrowsAsync<NetworkEndedException>(() => network.Address);
        Assert.Null(end.Trouble);
        Assert.Contains("The tables have faults (1); `dotnet run", end.Message, StringComparison.Ordinal);
    }

    /// <summary>The folder cannot be made. What its name says is no news of the disk.</summary>
    [Fact]
    public async Task A_network_without_a_place_tells_why_it_ends()
    {
        using TemporaryFolder folder = new();
        await File.WriteAllTextAsync(folder["file"], string.Empty, TestContext.Current.CancellationToken);
        using LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["file/No space left on device"]);
        var end = await Assert.ThrowsAsync<NetworkEndedException>(() => network.Address);
        Assert.Contains(folder["file"], end.Message, StringComparison.Ordinal);
        Assert.Equal((null, false), (end.Trouble, network.IsDiskFull));
    }

    /// <summary>The network's program in a folder of its own, without its data.</summary>
    private static string CopyProgram(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory))
        {
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }

        Directory.CreateSymbolicLink(Path.Combine(folder, "runtimes"), Path.Combine(AppContext.BaseDirectory, "runtimes"));
        return Path.Combine(folder, Path.GetFileName(typeof(LocalNetHost).Assembly.Location));
    }

    /// <summary>Waits until the network has ended, a moment after the game, and has left its folder.</summary>
    internal static async Task End(LocalNetwork network, TemporaryFolder folder)
    {
        using var process = Process.GetProcessById(network.ProcessId);
        network.Dispose();
        await process.WaitForExitAsync(TestContext.Current.CancellationToken)
            .WaitAsync(TimeSpan.FromMinutes(5), TestContext.Current.CancellationToken);
        Assert.False(File.Exists(folder["net/running.json"]));
    }
}
