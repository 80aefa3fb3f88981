namespace Velmora.Journeys;

using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Libzarn.Crypto;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;
using Velmora.TableData;
using Velmora.Tests;
using static Velmora.Journeys.TestNetwork;

/// <summary>How a network is started and found, and what it keeps until the next start.</summary>
public class NetworkStartTests
{
    [Fact]
    public async Task A_restart_keeps_the_chain_and_brings_the_shipped_tables()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        string[] names = [nameof(CollectionSheet), nameof(MaterialItemSheet), nameof(CharacterLevelSheet)];
        long tip;
        string[] kept;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            await Assert.ThrowsAsync<FolderInUseException>(() => LocalNetHost.StartAsync(options with { Reset = true }));
            net.Node.Put(Transaction.Create(
                0, key, net.Chain.Genesis.Hash, [new CreateAvatar { Name = "Player" }.PlainValue], Currencies.Zida * 0, 4)
                .Serialize());
            Assert.Equal(HttpStatusCode.BadRequest, await PatchSetting(net, "battle_arena_interval,4", "battle_arena_interval,0"));
            Assert.Equal(HttpStatusCode.OK, await PatchSetting(net, "battle_arena_interval,4", "battle_arena_interval,5"));
            string[] shipped = [.. names.Select(table => Table(net, table))];
            kept =
            [
                $"{shipped[0]}\n999{shipped[0][shipped[0].IndexOf(',', shipped[0].LastIndexOf('\n'))..]}",
                shipped[1].Replace("\n306011,MonsterPart,1,Normal", "\n306011,MonsterPart,1,Land", StringComparison.Ordinal),
                shipped[2].Replace("\n2,12,24\n3,36,", "\n2,12,23\n3,35,", StringComparison.Ordinal),
            ];
            net.Node.Send(Role.Operator, [.. names.Zip(kept, Tables.Patch)]);
            await net.ProduceAsync(110);
            Assert.Equal(5, ArenaInterval(net));
            Assert.All(names.Zip(shipped), table => Assert.Single(Tables.Check(net.Chain.Now(), table.First, table.Second)));
            tip = net.Chain.Tip.Index;
        }

        await using (var net = await LocalNetHost.StartAsync(options with { MostStateBytes = 0 }))
        {
            Assert.Equal((tip + 1, 1), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            await net.ProduceAsync(1);
            Assert.Equal(4, ArenaInterval(net));
            Assert.Equal(kept, names.Select(table => Table(net, table))); // a hero may have the new page, the material and the level
            Assert.NotNull(net.Chain.GetWorldState(net.Chain[tip - 50].Hash));
            Assert.ThrowsAny<Exception>(() => net.Chain.GetWorldState(net.Chain[2].Hash)); // states of old blocks were left behind
        }

        await using (var net = await LocalNetHost.StartAsync(options with { Reset = true }))
        {
            Assert.Equal((1, 0), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            Assert.Equal(2, folder.Names.Count()); // nothing was deleted
        }

        static string Table(LocalNetHost net, string name) =>
            ((Text)net.Chain.Now().GetLegacyState(Addresses.GetSheetAddress(name))!).Value.TrimEnd();
    }

    /// <summary>A player may leave right after his last step, and sees at once what it did when he comes back.</summary>
    [Fact]
    public async Task What_waits_for_a_block_when_the_network_ends_still_gets_one()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.True(net.Node.Put(Transaction.Create(
                0, key, net.Chain.Genesis.Hash, [new CreateAvatar { Name = "Player" }.PlainValue], Currencies.Zida * 0, 4)
                .Serialize()));
        }

        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.Equal((3, 1), (net.Chain.Tip.Index, net.Chain.GetNextTxNonce(key.Address)));
            Assert.NotNull(net.Chain.GetWorldState(net.Chain.Tip.StateRootHash).GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0)));
        }
    }

    /// <summary>Nothing can be moved from one disk to another.</summary>
    [Fact]
    public void A_world_on_a_disk_of_its_own_is_put_away_within_it()
    {
        const string memory = "/dev/shm";
        Assert.SkipUnless(Directory.Exists(memory), "No other disk is known here.");
        using var folder = new TemporaryFolder();
        var disk = Directory.CreateDirectory(Path.Combine(memory, Path.GetFileName(folder.Path)));
        try
        {
            File.WriteAllText(Path.Combine(disk.FullName, "keys.json"), "keys");
            disk.CreateSubdirectory("lost+found");
            Directory.CreateSymbolicLink(folder["net"], disk.FullName);
            using var claim = FolderClaim.Take(folder["net"]);
            claim.MoveContentAside();
            Assert.Empty(claim.Content);
            Assert.Single(disk.GetDirectories("lost+found")); // it belongs to the system
            Assert.Equal(["net"], folder.Names);
            Assert.Equal("keys", File.ReadAllText(disk.GetFiles("keys.json", SearchOption.AllDirectories).Single().FullName));
        }
        finally
        {
            disk.Delete(recursive: true);
        }
    }

    /// <summary>Windows moves no folder in which somebody reads; elsewhere the path of a part may become too long.</summary>
    [Fact]
    public void A_world_that_cannot_be_put_away_as_a_whole_stays_where_it_is()
    {
        const int longest = 4094;
        using var folder = new TemporaryFolder();
        var net = folder["net"];
        while (!OperatingSystem.IsWindows() && longest - net.Length > 250)
        {
            net = Path.Combine(net, new string('n', 200));
        }

        string[] parts = [.. Enumerable.Range(0, 9).Select(i => $"{i}"), new string('x', Math.Min(250, longest - net.Length))];
        using var claim = FolderClaim.Take(net);
        Array.ForEach(parts, part => Directory.CreateDirectory(Path.Combine(net, part)));
        using var held = OperatingSystem.IsWindows() ? File.Create(Path.Combine(net, parts[^1], "held")) : null;
        Assert.ThrowsAny<IOException>(claim.MoveContentAside);
        Assert.Equal(parts, claim.Content.Select(Path.GetFileName).Order(StringComparer.Ordinal));
        Assert.Single(Directory.GetFileSystemEntries(Path.GetDirectoryName(net)!));
    }

    /// <summary>Somebody may be copying them, and Windows replaces no file that is open.</summary>
    [Fact]
    public async Task A_start_writes_no_file_anew_that_holds_the_same()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        string[] files = [folder["net/keys.json"], folder["net/keys-copy.json"], folder["net/addresses.json"], folder["net/genesis-block"]];
        Array.ForEach(files, file => File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch));
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        Assert.All(files, file => Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(file)));
    }

    /// <summary>With such a number each start would fail, as over a damaged chain.</summary>
    [Theory]
    [InlineData("--http", "158010", "--http takes a number from 0 to 65535.")]
    [InlineData("--http", "web", "--http takes a number from 0 to 65535.")]
    [InlineData("--grpc", "-1", "--grpc takes a number from 0 to 65535.")]
    [InlineData("--residents", "-3", "--residents takes a number from 0 to 256.")]
    [InlineData("--warmup", "-1", "--warmup takes a number from 0 on.")]
    [InlineData("--purse", "-1", "--purse takes a number from 0 on.")]
    [InlineData("--blocks", "0,5", "--blocks takes a number of seconds, from 0.001 to 86400, or \"demand\".")]
    [InlineData("--blocks", "1e300", "--blocks takes a number of seconds, from 0.001 to 86400, or \"demand\".")]
    public void A_number_that_makes_no_sense_is_refused(string option, string number, string said) => Assert.Equal(
        said, Assert.Single(LocalNetOptions.Command((_, _) => Task.FromResult(0)).Parse([option, number]).Errors).Message);

    /// <summary>A friend's tunnel leads to the ports that the host has named, and the game's own network has others.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(5801, 5802, true)]
    [InlineData(5801, 6000, false)]
    [InlineData(6000, 0, false)]
    public void Whoever_names_ports_gets_them_or_is_told(int http, int grpc, bool isThere) => Assert.Equal(
        isThere,
        new LocalNetOptions { Http = http, Grpc = grpc }.IsAt(
            new(new("http://127.0.0.1:5801"), new("http://127.0.0.1:5802"), LocalNetHost.ZarnId, string.Empty, null, false)));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_network_that_finds_its_place_taken_puts_no_world_aside(bool byWeb)
    {
        await using var other = await Start();
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        var first = await File.ReadAllBytesAsync(folder["net/genesis-block"], Stop);
        options = options with { Reset = true };
        options = byWeb ? options with { Http = other.HttpBase.Port } : options with { Grpc = other.GrpcBase.Port };
        await Assert.ThrowsAsync<IOException>(() => LocalNetHost.StartAsync(options));
        Assert.Equal(["net"], folder.Names);
        Assert.Equal(first, await File.ReadAllBytesAsync(folder["net/genesis-block"], Stop));
    }

    /// <summary>
    /// What was promised gets its block, and on a slow machine that takes a while. Here a request that does not end does.
    /// No signal keeps a thread meanwhile: there are fewer of them than signals.
    /// </summary>
    [Theory]
    [InlineData("INT", 2)]
    [InlineData("TERM", 15)]
    [InlineData("HUP", 1)]
    public async Task A_network_that_is_told_to_end_takes_the_time_it_needs(string signal, int number)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no signals.");
        using var folder = new TemporaryFolder();
        using var net = new LocalNetProcess(folder.Path, threads: "5");
        Assert.SkipWhen(IsIgnored(), "Whoever runs the tests in the background may have all their programs ignore a signal.");
        using var slow = new TcpClient();
        await slow.ConnectAsync(IPAddress.Loopback, net.Http.Port, Stop);
        await slow.GetStream().WriteAsync("POST /local/patch HTTP/1.1\r\nHost: localhost\r\nContent-Length: 9\r\n\r\n"u8.ToArray(), Stop);
        net.Post("local/blocks?count=1"); // heard after the other one
        using var end = Process.Start("sh", ["-c", $"for i in 1 2 3 4 5 6 7 8 9; do kill -s {signal} {net.Process.Id}; sleep 0; done"]);
        await net.Process.WaitForExitAsync(Stop).WaitAsync(TimeSpan.FromMinutes(2), Stop);
        Assert.Equal(0, net.Process.ExitCode);

        bool IsIgnored()
        {
            const string word = "SigIgn:";
            var status = $"/proc/{net.Process.Id}/status";
            return File.Exists(status)
                && File.ReadLines(status).First(line => line.StartsWith(word, StringComparison.Ordinal)) is var ignored
                && ((Convert.ToUInt64(ignored[word.Length..].Trim(), 16) >> (number - 1)) & 1) == 1;
        }
    }

    /// <summary>Two clients of one folder share a network. It ends with the last of them.</summary>
    [Fact]
    public async Task A_second_program_finds_the_running_network()
    {
        using var folder = new TemporaryFolder();
        using var first = new LocalNetProcess(folder.Path);
        using var second = new LocalNetProcess(folder.Path);
        Assert.Equal(first.Grpc, second.Grpc);

        first.Leave();
        await Task.Delay(TimeSpan.FromSeconds(2), Stop);
        second.Post("local/blocks?count=1");
        Assert.False(first.Process.HasExited);

        second.Leave();
        await second.Process.WaitForExitAsync(Stop);
        await first.Process.WaitForExitAsync(Stop);
        Assert.Equal((0, 0), (first.Process.ExitCode, second.Process.ExitCode));
    }

    /// <summary>A network that waits too long for them is ended by force, and leaves its place written down.</summary>
    [Fact]
    public async Task A_network_that_is_stopped_does_not_wait_for_the_games_that_hang_on_it()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no signal for it.");
        using var folder = new TemporaryFolder();
        using var first = new LocalNetProcess(folder.Path);
        using var second = new LocalNetProcess(folder.Path);
        using var stop = Process.Start("sh", ["-c", $"kill {first.Process.Id}"]); // not every system has a program of that name
        await first.Process.WaitForExitAsync(Stop);
        await second.Process.WaitForExitAsync(Stop);
        Assert.Equal((0, 0), (first.Process.ExitCode, second.Process.ExitCode));
        Assert.False(File.Exists(folder["running.json"]));
    }

    /// <summary>An open game has started the network again, with the tables from before.</summary>
    [Fact]
    public async Task A_command_that_finds_a_running_network_says_that_nothing_new_has_come()
    {
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], Warmup = 0, BlockInterval = null });
        using var command = Process.Start(new ProcessStartInfo("dotnet", [typeof(LocalNetHost).Assembly.Location, "--data", folder["net"]])
        {
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Assert.Equal(net.Greeting.ToLine(), await command.StandardOutput.ReadLineAsync(Stop));
        Assert.Contains("New tables and a new program count once it has ended", await command.StandardError.ReadLineAsync(Stop));
    }

    private static int ArenaInterval(LocalNetHost net) => net.Chain.GetNextWorldState()!.GetGameConfigState()!.BattleArenaInterval;
}
