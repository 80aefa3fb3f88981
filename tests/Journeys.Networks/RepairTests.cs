namespace Velmora.Journeys;

using System.Reflection;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text.Json;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Blocks;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Files;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.LocalNet;
using Velmora.LocalNet.Node;
using Velmora.Module;
using Velmora.Network;
using Velmora.StartUp;
using Velmora.Tests;
using static Velmora.Journeys.TestNetwork;

/// <summary>What damage and full disks cost a world, as docs/repairs.md tells.</summary>
public partial class RepairTests
{
    /// <summary>A full disk, for example, has no room for a copy of the newer states. The old ones are still whole.</summary>
    [Fact]
    public async Task When_old_states_cannot_be_left_behind_they_stay()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0, MostStateBytes = 0 };
        for (var height = 1; height <= 5; height++)
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal((2 * height) - 1, net.Chain.Tip.Index);
            await net.ProduceAsync(1);
            await File.WriteAllTextAsync(folder["net/chain/states.new"], "in the way", Stop);
        }

        // Nor does each start leave logs of its own.
        Assert.All(
            Directory.GetDirectories(folder["net/chain"]),
            database => Assert.InRange(Directory.GetFiles(database, "LOG.old*").Length, 0, 2));
    }

    [Fact]
    public async Task Blocks_go_on_once_a_full_disk_has_room_again()
    {
        var disk = DispatchProxy.Create<IStore, Disk>();
        var keys = RoleKeys.Make();
        var reporter = new BlockReporter();
        keys.Install();
        var chain = LocalChain.Open(
            disk, new TrieStateStore(new MemoryKeyValueStore()), Genesis.Propose(keys, GameDataFolder.Find().ReadTableTexts()), reporter);
        using SemaphoreSlim blocks = new(0);
        reporter.Reported += _ => blocks.Release();
        await using NodeChain node = new(chain, reporter, keys, TimeSpan.FromMilliseconds(1));
        node.Start();
        for (var i = 0; i < 3; i++)
        {
            Assert.True(await blocks.WaitAsync(TimeSpan.FromMinutes(5), Stop));
            ((Disk)disk).Refusals = 10;
            while (blocks.Wait(0, Stop))
            {
                // those that were made before
            }
        }
    }

    /// <summary>Whatever cannot be opened today is opened tomorrow.</summary>
    [Fact]
    public async Task Trouble_at_the_start_costs_no_chain()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        long height = 1;
        await Grow();
        await Grow(); // the first one's journals are tables now
        File.Delete(Directory.GetFiles(folder["net/chain/chain"], "*.sst")[0]);
        await Grow(); // by what the blocks tell

        // A chain that cannot go on is damaged only where something cannot be read: a full disk passes.
        Func<DataFolder, int> stopped = _ => throw new IOException("No block can follow.");
        Assert.Throws<IOException>(() => DataFolder.Open(options, stopped));
        var table = Directory.GetFiles(folder["net/chain/tx"], "*.sst", SearchOption.AllDirectories)
            .First(file => file.Contains("epoch", StringComparison.Ordinal));
        var records = await File.ReadAllBytesAsync(table, Stop);
        await File.WriteAllBytesAsync(table, [.. records[..5], (byte)(records[5] ^ 1), .. records[6..]], Stop);
        Assert.Throws<DamagedDataException>(() => DataFolder.Open(options, stopped));
        await File.WriteAllBytesAsync(table, records, Stop);

        // What a full disk keeps from being mended today is mended tomorrow.
        Assert.Throws<IOException>(() => DataFolder.Open<int>(options, _ =>
        {
            var list = Directory.GetFiles(folder["net/chain/block"], "MANIFEST-*", SearchOption.AllDirectories)
                .First(file => file.Contains("epoch", StringComparison.Ordinal));
            File.WriteAllBytes(list, File.ReadAllBytes(list)[..^6]);
            throw new IOException("No space left on device", OperatingSystem.IsWindows() ? 112 : 28);
        }));

        // A power cut may leave the same file empty in several databases.
        foreach (var list in Directory.GetFiles(folder["net/chain/block"], "CURRENT", SearchOption.AllDirectories))
        {
            await File.WriteAllTextAsync(list, string.Empty, Stop);
        }

        await Grow();
        await File.WriteAllTextAsync(Path.Combine(options.Data, "genesis-block"), "nonsense", Stop);
        await Grow();
        Assert.Equal(["net"], folder.Names);

        Directory.Delete(folder["net/chain"], recursive: true); // as who copies a folder without those in it
        await Assert.ThrowsAsync<DamagedDataException>(() => LocalNetHost.StartAsync(options));

        async Task Grow()
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal(height, net.Chain.Tip.Index);
            await net.ProduceAsync(1);
            height += 2; // each start makes one, too
            Assert.Equal(net.Chain.Genesis, BlockMarshaler.UnmarshalBlock(
                (Dictionary)new Codec().Decode(await File.ReadAllBytesAsync(Path.Combine(options.Data, "genesis-block"), Stop))));
        }
    }

    /// <summary>A start that is stopped while it deletes the states of old blocks leaves some of their files.</summary>
    [Fact]
    public async Task Damaged_states_are_made_anew_beside_half_deleted_ones()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        await (await LocalNetHost.StartAsync(options)).DisposeAsync(); // the first one's journals are tables now
        File.Delete(Directory.GetFiles(folder["net/chain/states"], "*.sst")[0]);
        Directory.CreateDirectory(folder["net/chain/states.old.part"]);
        foreach (var file in Directory.GetFiles(folder["net/chain/states"]))
        {
            File.Copy(file, Path.Combine(folder["net/chain/states.old.part"], Path.GetFileName(file)));
        }

        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.Equal(3, net.Chain.Tip.Index);
        }

        // The next start was stopped when it had written them anew, and had not yet given them their name.
        Directory.Move(folder["net/chain/states"], folder["net/chain/states.new"]);
        var states = await File.ReadAllTextAsync(folder["net/chain/states.new/IDENTITY"], Stop);
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        Assert.Equal(states, await File.ReadAllTextAsync(folder["net/chain/states/IDENTITY"], Stop));
    }

    /// <summary>The newer files stay beside the older ones, and the older lists of them do not name them.</summary>
    [Fact]
    public async Task An_older_backup_that_is_copied_over_a_world_takes_nothing()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await GrowAsync();
        Copy("net", "backup");
        await GrowAsync();
        var blocks = await GrowAsync();
        Copy("backup", "net");
        Assert.Equal(blocks, (await GrowAsync())[..blocks.Length]);

        async Task<BlockHash[]> GrowAsync()
        {
            await using var net = await LocalNetHost.StartAsync(options);
            await net.ProduceAsync(5);
            BlockHash[] hashes = [.. net.Chain.BlockHashes];
            Assert.All(hashes, hash => Assert.NotNull(net.Chain.GetWorldState(net.Chain[hash].StateRootHash).GetAccountState(default)));
            return hashes;
        }

        void Copy(string from, string to)
        {
            foreach (var file in Directory.GetFiles(folder[from], "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(folder[to], Path.GetRelativePath(folder[from], file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy, overwrite: true);
            }
        }
    }

    /// <summary>A power cut takes what is in the system's memory only, and the first blocks stand nowhere else.</summary>
    [Fact]
    public async Task A_new_world_is_on_the_disk_before_anybody_plays()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux tells what is not on the disk yet.");
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 300 });
        Assert.All(Directory.GetFiles(folder["net/chain"], "*.log", SearchOption.AllDirectories), journal =>
        {
            const int CacheStat = 451;
            using var file = File.OpenHandle(journal, share: FileShare.ReadWrite);
            var pages = new ulong[5]; // known, changed, being written, and two more
            Assert.SkipUnless(
                AskSystem(CacheStat, (int)file.DangerousGetHandle(), new ulong[2], pages, 0) == 0, "This Linux is too old to tell.");
            Assert.Equal(0UL, pages[1] + pages[2]);
        });
    }

    /// <summary>A repaired file system leaves folders in the place of files, and a disk does not always give back what it holds.</summary>
    [Theory]
    [InlineData(null, "lock", "failure.txt", "running.json")]
    [InlineData(null, "keys.json", "addresses.json", "genesis-block", "web.json", "arena.jsonl")]
    [InlineData("/proc/self/mem", "keys.json", "addresses.json", "genesis-block", "web.json", "arena.jsonl")]
    public async Task A_file_that_can_be_made_anew_stops_no_start(string? unreadable, params string[] files)
    {
        Assert.SkipUnless(unreadable is null || File.Exists(unreadable), "Here every file can be read.");
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        foreach (var file in files.Select(name => folder[$"net/{name}"]))
        {
            File.Delete(file);
            _ = unreadable is null ? Directory.CreateDirectory(file) : File.CreateSymbolicLink(file, unreadable);
        }

        for (var height = 2; height < 4; height++)
        {
            await using var net = await LocalNetHost.StartAsync(options);
            Assert.Equal(height, net.Chain.Tip.Index);
        }
    }

    [Fact]
    public async Task Keys_that_begin_with_zeros_are_kept_whole()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["net"]);
        var keys = JsonSerializer.Serialize(Enum.GetValues<Role>().ToDictionary(role => role, role => $"{(int)role + 1:x64}"));
        await File.WriteAllTextAsync(folder["net/keys.json"], keys, Stop);
        for (var i = 0; i < 2; i++)
        {
            await (await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 })).DisposeAsync();
            Assert.All(["net/keys.json", "net/keys-copy.json"], file => Assert.Equal(keys, File.ReadAllText(folder[file])));
        }
    }

    /// <summary>Virus scanners hold each file for a moment.</summary>
    [Fact]
    public async Task Keys_that_somebody_holds_are_waited_for()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        using var held = File.Open(folder["net/keys.json"], FileMode.Open, FileAccess.Read, FileShare.None);
        AppDomain.CurrentDomain.FirstChanceException += LetGo;
        try
        {
            await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        }
        finally
        {
            AppDomain.CurrentDomain.FirstChanceException -= LetGo;
        }

        void LetGo(object? sender, FirstChanceExceptionEventArgs e)
        {
            if (e.Exception is IOException && e.Exception.Message.Contains(held.Name, StringComparison.Ordinal))
            {
                held.Dispose();
            }
        }
    }

    /// <summary>One wrong bit makes another key of it, or no text at all.</summary>
    [Fact]
    public async Task Damaged_keys_are_there_once_more()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await Start();
        string[] files = [folder["net/keys.json"], folder["net/keys-copy.json"]];
        var keys = await File.ReadAllTextAsync(files[0], Stop);
        var wrongNode = keys.Replace("\"Node\":\"", "\"Node\":\"5", StringComparison.Ordinal).Remove(73, 1);
        var wrongArena = keys.Replace("\"Arena\":\"", "\"Arena\":\"5", StringComparison.Ordinal)
            .Remove(keys.IndexOf("Arena", StringComparison.Ordinal) + 72, 1);
        var wrongRole = keys.Replace("Patron", "Matron", StringComparison.Ordinal);
        foreach (var file in files)
        {
            foreach (var wrong in new[] { null, string.Empty, wrongNode, wrongArena, wrongRole })
            {
                await Write(file, wrong);
                await Start();
                Assert.All(files, one => Assert.Equal(keys, File.ReadAllText(one)));
                Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(file) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
            }
        }

        foreach (var wrong in new[] { null, string.Empty, wrongNode, wrongArena, wrongRole })
        {
            await Write(files[0], wrong);
            await Write(files[1], wrong);
            Assert.Contains(
                "keys.json", (await Assert.ThrowsAsync<DamagedDataException>(Start)).Message, StringComparison.Ordinal);
        }

        const string refused = "/sys/class/net/lo/speed";
        Assert.SkipUnless(File.Exists(refused), "Here every file can be read.");
        File.Delete(files[1]);
        File.CreateSymbolicLink(files[1], refused);
        await Assert.ThrowsAsync<IOException>(Start); // the other one may be whole

        async Task Start() => await (await LocalNetHost.StartAsync(options)).DisposeAsync();

        static async Task Write(string file, string? text)
        {
            File.Delete(file);
            if (text is not null)
            {
                await File.WriteAllTextAsync(file, text, Stop);
            }
        }
    }

    /// <summary>Nobody is talked out of his world by chance, nor by a trouble that passes; and nobody has to try for ever.</summary>
    [Fact]
    public void Who_fails_twice_in_the_same_way_is_asked()
    {
        var noRoom = OperatingSystem.IsWindows() ? 112 : 28;
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"] };
        Try<InvalidOperationException>(new InvalidOperationException());
        Try<IOException>(new IOException("No space left on device", noRoom));
        Try<IOException>(new IOException("No space left on device", noRoom));
        Try<UnauthorizedAccessException>(NotLetIn());
        Try<UnauthorizedAccessException>(NotLetIn());

        // Somebody copies the world just now. On Windows a store tells so in the machine's language.
        foreach (var _ in new[] { 1, 2 })
        {
            Try<RocksDbException>(new RocksDbException("IO error: NewRandomAccessFile failed to Create/Open: 7.sst: Wird verwendet."));
            Try<RocksDbException>(new RocksDbException("IO error: Failed to open NewSequentialFileMANIFEST-000005: Wird verwendet."));
        }

        // A home in the network is away for a while.
        foreach (var _ in OperatingSystem.IsWindows() ? [] : new[] { 1, 2 })
        {
            Try<IOException>(new IOException("Stale file handle", 116));
            Try<RocksDbException>(new RocksDbException("IO error: While pread offset 0 len 53: 7.sst: Stale file handle"));
        }

        // The program is not whole, or a designer has not finished.
        foreach (var _ in new[] { 1, 2 })
        {
            Try<FileNotFoundException>(new FileNotFoundException("Could not load file or assembly", "Grpc, Version=2.0.0.0"));
            Try<BadImageFormatException>(new BadImageFormatException());
            Try<FaultyTablesException>(new FaultyTablesException(1, new Finding("StageSheet", 0, string.Empty, "has no rows")));
            Try<MissingMethodException>(new MissingMethodException());
            Try<TypeInitializationException>(new TypeInitializationException("Arena", new DllNotFoundException()));
            Try<IOException>(new IOException("No block can follow.", new TypeLoadException()));
            Try<DirectoryNotFoundException>(new DirectoryNotFoundException($"Could not find {AppContext.BaseDirectory}data/live."));
        }

        Try<IOException>(new IOException("The file '/net/chain' already exists."));
        Try<DamagedDataException>(new IOException("The file '/net/chain' already exists."));
        Try<KeyNotFoundException>(new KeyNotFoundException());
        DataFolder.Open(options, opened => opened).Dispose();
        Try<KeyNotFoundException>(new KeyNotFoundException());
        Try<DamagedDataException>(new IOException("No block can follow.", new KeyNotFoundException()));

        // As the platform tells it: with the system's own error within.
        static UnauthorizedAccessException NotLetIn() =>
            new("Access is denied.", new IOException("Permission denied", OperatingSystem.IsWindows() ? 5 : 13));

        void Try<T>(Exception trouble)
            where T : Exception => Assert.Throws<T>(() => DataFolder.Open<int>(options, _ => throw trouble));
    }

    /// <summary>Some keep their world, or a part of it, on a second disk.</summary>
    [Theory]
    [InlineData("net")]
    [InlineData("net/chain")]
    [InlineData("net/chain/block")]
    [InlineData("net/chain/states")]
    public async Task A_disk_that_is_not_connected_costs_nothing(string part)
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        Directory.Move(folder[part], folder["away"]);
        Directory.CreateSymbolicLink(folder[part], folder["disk"]);
        for (var i = 0; i < 2; i++)
        {
            Assert.StartsWith(
                $"{folder[part]} leads to a disk that is not there.",
                (await Assert.ThrowsAsync<DiskAwayException>(() => LocalNetHost.StartAsync(options))).Message,
                StringComparison.Ordinal);
        }

        Directory.Move(folder["away"], folder["disk"]);
        await using var net = await LocalNetHost.StartAsync(options);
        Assert.Equal(2, net.Chain.Tip.Index);
        Assert.Equal(["disk", "net"], folder.Names.Order());
    }

    /// <summary>A disk of its own, say, below a folder of the system. Root could write there, so nobody's rights are taken.</summary>
    [Fact]
    [SupportedOSPlatform("linux")]
    public void A_world_is_put_aside_where_nothing_may_stand_beside_it()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux gives one thread the rights of somebody else.");
        const int nobody = 65534;
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["net"]);
        File.WriteAllText(folder["net/keys.json"], "keys");
        File.SetUnixFileMode(folder["net"], (UnixFileMode)0b111_111_111);
        File.SetUnixFileMode(folder.Path, (UnixFileMode)0b101_101_101);
        using var claim = FolderClaim.Take(folder["net"]);
        var user = SetUserOfFiles(nobody);
        try
        {
            claim.MoveContentAside();
        }
        finally
        {
            SetUserOfFiles(user);
            File.SetUnixFileMode(folder.Path, (UnixFileMode)0b111_000_000);
        }

        Assert.Empty(claim.Content);
        Assert.Equal("keys", File.ReadAllText(Directory.GetFiles(folder["net"], "keys.json", SearchOption.AllDirectories).Single()));
    }

    /// <summary>The next try may go well, and a disk that always refuses something is told of like any other failure.</summary>
    [Theory]
    [InlineData(5, 1117)]
    [InlineData(117, 1392)]
    public async Task What_a_disk_refuses_is_no_damage(int number, int onWindows)
    {
        IOException refusal = new("The disk does not do it.", OperatingSystem.IsWindows() ? onWindows : number);
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        await (await LocalNetHost.StartAsync(options)).DisposeAsync(); // the first one's journals are tables now
        Damage("block"); // a repair that was refused leaves some
        Directory.CreateDirectory(folder["net/chain/states.spare"]); // which would take the place of newer states
        var starts = 0;
        Assert.Equal(2, DataFolder.Open(options, opened =>
        {
            opened.Dispose();
            return ++starts < 2 ? throw refusal : starts;
        }));
        Assert.Throws<IOException>(() => DataFolder.Open<int>(options, _ => throw refusal));
        Assert.Throws<DamagedDataException>(() => DataFolder.Open<int>(options, _ => throw refusal));

        Damage("states");
        Assert.Throws<IOException>(() => DataFolder.Open<int>(options, _ =>
        {
            Assert.True(Directory.GetFiles(folder["net/chain/states"], "*.sst").Length > 0); // nor does a full disk make states anew
            throw new IOException("No space left on device", OperatingSystem.IsWindows() ? 112 : 28);
        }));

        void Damage(string part)
        {
            var table = Directory.GetFiles(folder[$"net/chain/{part}"], "*.sst", SearchOption.AllDirectories)[^1];
            var bytes = File.ReadAllBytes(table);
            bytes[5] ^= 1;
            File.WriteAllBytes(table, bytes);
        }
    }

    /// <summary>Its entry in the folder is damaged, say. Where another one cannot be read either, the disk may be away.</summary>
    [Theory]
    [InlineData("CURRENT")]
    [InlineData("*.log")]
    [InlineData("CURRENT", "*.log")]
    public async Task A_file_that_never_opens_costs_no_world(params string[] names)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a file that never opens.");
        using var terminal = File.OpenHandle("/dev/ptmx", access: FileAccess.ReadWrite);
        var refused = Marshal.PtrToStringUTF8(NameOfOtherEnd((int)terminal.DangerousGetHandle()))!; // nobody has unlocked that end
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        await (await LocalNetHost.StartAsync(options)).DisposeAsync();
        string[] files = [.. names.Select(name => Directory.GetFiles(folder["net/chain/chain"], name).Single())];
        foreach (var file in files)
        {
            File.Move(file, folder[Path.GetFileName(file)]);
            File.CreateSymbolicLink(file, file == files[0] ? refused : "/proc/self/mem");
        }

        Assert.IsNotType<DamagedDataException>(await Record.ExceptionAsync(() => LocalNetHost.StartAsync(options)));
        if (files.Length > 1)
        {
            await Assert.ThrowsAsync<DamagedDataException>(() => LocalNetHost.StartAsync(options));
            Array.ForEach(files, file => File.Move(folder[Path.GetFileName(file)], file, overwrite: true));
        }

        await using var net = await LocalNetHost.StartAsync(options);
        Assert.Equal(2, net.Chain.Tip.Index);
    }

    /// <summary>Whether a start meets the damage, or only somebody who asks for a hero.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(true, true)]
    [InlineData(false)]
    public async Task Damaged_states_are_made_anew_by_the_blocks(bool isMetAtStart, bool isListLost = false)
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        var hero = Addresses.GetAvatarAddress(key.Address, 0);
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await net.ProduceAsync(3);
        }

        await using (await LocalNetHost.StartAsync(options))
        {
            // The journals are tables now.
        }

        var states = folder["net/chain/states"];
        KeyBytes[] keys;
        using (var store = new RocksDBKeyValueStore(states))
        {
            keys = [.. store.ListKeys()];
        }

        foreach (var table in Directory.GetFiles(states, "*.sst"))
        {
            var bytes = await File.ReadAllBytesAsync(table, Stop);
            bytes.AsSpan(isMetAtStart ? bytes.Length - 40 : 5, 5).Clear();
            await File.WriteAllBytesAsync(table, bytes, Stop);
        }

        if (isListLost)
        {
            File.Delete(Path.Combine(states, "CURRENT"));
        }

        if (!isMetAtStart)
        {
            using var store = new RocksDBKeyValueStore(states);
            Assert.Contains(keys, one => Record.Exception(() => { _ = store.Get(one); }) is RocksDbException);
        }

        await using var again = await LocalNetHost.StartAsync(options);
        Assert.Equal("Otter", again.Chain.GetNextWorldState()!.GetAvatarState(hero)?.Name);
        Assert.False(RocksDBKeyValueStore.IsKnownAsDamaged(states));
        await again.ProduceAsync(1);
    }

    /// <summary>The first damage takes old blocks, and the world goes on without them; they cannot mend the second one.</summary>
    [Fact]
    public async Task A_world_outlives_two_damages()
    {
        using var folder = new TemporaryFolder();
        var options = new LocalNetOptions { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 };
        PrivateKey key = new();
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            net.Node.Send(key, new CreateAvatar { Name = "Otter" });
            await net.ProduceAsync(280); // the newest 256 blocks are kept twice
        }

        await (await LocalNetHost.StartAsync(options)).DisposeAsync(); // the journals are tables now
        foreach (var table in Directory.GetFiles(folder["net/chain/block"], "*.sst", SearchOption.AllDirectories)
            .Where(file => file.Contains("epoch", StringComparison.Ordinal)))
        {
            File.Delete(table);
        }

        long height;
        await using (var net = await LocalNetHost.StartAsync(options))
        {
            Assert.Throws<KeyNotFoundException>(() => net.Chain[5]);
        }

        // A start was stopped while it tried the spares.
        foreach (var database in new[] { "chain", "states" })
        {
            Directory.Move(folder[$"net/chain/{database}"], folder[$"net/chain/{database}.failed"]);
            Directory.CreateDirectory(folder[$"net/chain/{database}"]);
        }

        await using (var net = await LocalNetHost.StartAsync(options))
        {
            await net.ProduceAsync(20);
            height = net.Chain.Tip.Index;
        }

        Directory.Delete(folder["net/chain/chain"], recursive: true);
        Directory.Delete(folder["net/chain/states"], recursive: true);
        await using var again = await LocalNetHost.StartAsync(options);
        Assert.Equal(height + 1, again.Chain.Tip.Index);
        Assert.Equal("Otter", again.Chain.GetNextWorldState()!.GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0))?.Name);
    }

    /// <summary>Only the player gives up a world, and even then it stays on the disk.</summary>
    [Fact]
    public async Task A_damaged_world_waits_for_the_players_word()
    {
        using var folder = new TemporaryFolder();
        await using (await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 }))
        {
        }

        Array.ForEach(Directory.GetFiles(folder["net"], "keys*"), File.Delete);
        LocalNetwork network = new(typeof(LocalNetHost).Assembly.Location, "--data", folder["net"], "--blocks", "demand", "--warmup", "0");
        Assert.Equal(folder["net"], await network.Damage.WaitAsync(Stop));
        Assert.Equal(["net"], folder.Names);
        Assert.False(network.Address.IsCompleted);

        network.StartAnew();
        await network.Address.WaitAsync(Stop);
        Assert.Equal(2, folder.Names.Count());
        await LocalNetworkTests.End(network, folder);
    }

    [LibraryImport("libc", EntryPoint = "syscall")]
    private static partial nint AskSystem(nint number, nint file, ulong[] range, [Out] ulong[] pages, nint flags);

    /// <returns>Whose rights the thread had before.</returns>
    [LibraryImport("libc", EntryPoint = "setfsuid")]
    private static partial int SetUserOfFiles(int user);

    [LibraryImport("libc", EntryPoint = "ptsname")]
    private static partial nint NameOfOtherEnd(int terminal);

    /// <summary>A store that refuses whatever it is asked, so many times.</summary>
    public class Disk : DispatchProxy
    {
        private readonly MemoryStore _store = new();
        private int _refusals;

        public int Refusals
        {
            set => _refusals = value;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => Interlocked.Decrement(ref _refusals) < 0
            ? method!.Invoke(_store, BindingFlags.DoNotWrapExceptions, null, arguments, null)
            : throw new IOException("No space left on device");
    }
}
