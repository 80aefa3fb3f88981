/*
 * Checks the services that reach outside the engine: private files, preferences, data folders, web
 * requests, pictures from the web and the log. Each case gets a folder of its own, because the
 * test framework makes a new instance for it and disposes that afterwards. Tests of files call
 * PrivateFile and FilePreferences directly, and some then compare what lies in the folder, where a
 * leftover file is a failure too. Tests of the web use HttpWeb with a small loopback server, or
 * answers set on the host.
 */
namespace Velmora.Engine.Tests;

using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmora.Files;

public sealed class ServiceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_picture_never_takes_the_place_of_another_one()
    {
        var file = Path.Combine(_folder, "Velmora key 0x92F568.png");
        Assert.Equal(file, PrivateFile.WriteBeside(file, [1]));
        // The name is taken by other content, so a number is added. Writing the same bytes again
        // finds them in the second file and makes no third.
        var second = PrivateFile.WriteBeside(file, [2]);
        Assert.Equal("Velmora key 0x92F568 2.png", Path.GetFileName(second));
        Assert.Equal(second, PrivateFile.WriteBeside(file, [2]));
        Assert.Equal([1], File.ReadAllBytes(file));

        Assert.Throws<IOException>(() => PrivateFile.Write(file, _ => throw new IOException("No space left on device")));
        Assert.Equal([file, second], Directory.GetFiles(_folder).OrderDescending()); // no half-written third
    }

    /// <summary>In whatever language the machine speaks. A name in the message is no news of the disk.</summary>
    [Fact]
    public void A_full_disk_is_known_by_its_number()
    {
        // 112 in the numbering of Windows, 0x70 at the end of the HRESULT, and 28 on Linux both
        // mean that no space is left. The German words rule out a match by English text, and the
        // AggregateException requires a look at inner exceptions.
        var number = OperatingSystem.IsWindows() ? unchecked((int)0x80070070) : 28;
        Assert.Equal(Trouble.DiskFull, new AggregateException(new IOException("Es steht nicht genug Platz zur Verfügung.", number)).FindTrouble());
        Assert.Null(new IOException("Could not find '/No space left on device/keys'.").FindTrouble());
    }

    /// <summary>What Linux answers when a disk or a home is out of reach, and when the files themselves may be damaged.</summary>
    [Theory]
    [InlineData("Stale file handle", 116, Trouble.Other)]
    [InlineData("No such device", 19, Trouble.Other)]
    [InlineData("Disk quota exceeded", 122, Trouble.DiskFull)]
    [InlineData("Operation not permitted", 1, Trouble.NoAccess)]
    [InlineData("Input/output error", 5, null)]
    [InlineData("Structure needs cleaning", 117, null)]
    [InlineData("Invalid exchange", 52, null)]
    [InlineData("No data available", 61, null)]
    [InlineData("Unexpected error(5) accessing file `LOG'", 5, null)]
    [InlineData("Not a directory", 20, null)]
    public void A_refusal_is_no_damage_unless_the_files_may_be_its_cause(string words, int number, Trouble? trouble)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have other numbers.");
        // First with the number, then with the words alone inside a store's message, which has no
        // such number to go by. Both ways have to agree.
        Assert.Equal(trouble, new IOException(words, number).FindTrouble());
        Assert.Equal(trouble, new InvalidOperationException($"IO error: While pread offset 0 len 53: 7.sst: {words}").FindTrouble());
    }

    /// <summary>Virus scanners hold each new file for a moment. What has another cause does not pass by waiting.</summary>
    [Fact]
    public void Whoever_holds_a_file_is_waited_for()
    {
        var tries = 0;
        IOException held = new("Der Prozess kann nicht auf die Datei zugreifen.", OperatingSystem.IsWindows() ? 32 : 11);
        // Two calls throw and the third returns 3. Below, a limit of 0.01 runs out, and the error
        // itself comes through.
        Assert.Equal(3, Patience.Try(60, () => ++tries < 3 ? throw held : tries));
        Assert.Throws<IOException>(() => Patience.Try(0.01, () => throw held));
        Assert.Equal( // on Windows a store tells so in the machine's language
            Trouble.Busy, new InvalidOperationException("IO error: Failed to open a file: 7.sst: Wird verwendet.").FindTrouble());

        tries = 0;
        // FileNotFoundException is an IOException too, but waiting does not help, so it passes on
        // the first try and tries stays 1.
        Assert.Throws<FileNotFoundException>(() => Patience.Try(60, () => ++tries < 3 ? throw new FileNotFoundException() : tries));
        Assert.Equal(1, tries);
    }

    /// <summary>Whoever took that for a no would make anew what is there. The link stands for a home that is away.</summary>
    [Fact]
    public void Where_the_system_does_not_tell_nothing_counts_as_missing()
    {
        var (file, away) = (Path.Combine(_folder, "keys.json"), Path.Combine(_folder, "away"));
        Assert.Equal((false, false), (PrivateFile.Exists(file), PrivateFile.FolderExists(Path.Combine(_folder, "none", "chain"))));
        File.WriteAllText(file, "keys");
        Assert.Equal((true, false), (PrivateFile.Exists(file), PrivateFile.FolderExists(file)));
        Assert.Equal((false, true), (PrivateFile.Exists(_folder), PrivateFile.FolderExists(_folder)));
        // A link to itself cannot be resolved, so the system reports an error that is not the same
        // as missing. Both methods have to pass it on instead of answering false.
        File.CreateSymbolicLink(away, away);
        Assert.ThrowsAny<IOException>(() => PrivateFile.Exists(Path.Combine(away, "keys.json")));
        Assert.ThrowsAny<IOException>(() => PrivateFile.FolderExists(Path.Combine(away, "chain")));
    }

    /// <summary>To the system, a link that leads nowhere looks like a file in the place of the folder.</summary>
    [Fact]
    public void A_folder_on_a_disk_that_is_not_connected_stays_where_it_leads()
    {
        var (link, file) = (Path.Combine(_folder, "Velmora"), Path.Combine(_folder, "preferences.json"));
        Directory.CreateSymbolicLink(link, Path.Combine(_folder, "disk"));
        File.CreateSymbolicLink(file, Path.Combine(_folder, "disk", "preferences.json"));
        foreach (var path in new[] { link, Path.Combine(link, "keystore") })
        {
            Assert.StartsWith(
                $"{link} leads to a disk that is not there.", Assert.Throws<DiskAwayException>(() => PrivateFile.MakeFolder(path)).Message,
                StringComparison.Ordinal);
        }

        Assert.Throws<DiskAwayException>(() => new FilePreferences(file));
        // Only the two links are there, so no call has left anything beside them. In ordinal order
        // the capital V comes before p.
        Assert.Equal([link, file], Directory.GetFileSystemEntries(_folder).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Preferences_survive_a_restart_and_a_broken_file_is_kept()
    {
        var file = Path.Combine(_folder, "a", "preferences.json");
        using (var host = TestHost.Start(o => o.Preferences = new FilePreferences(file)))
        {
            var preferences = EngineHost.Current.Services.Preferences;
            preferences.Set("empty", string.Empty);
            preferences.Set("half", 0.5f);
            preferences.Set("gone", 3);
            // Nobody calls Save here. A little over a second of real time is enough for the host
            // to write the file by itself.
            host.Advance(1.1, real: true);
            Assert.True(File.Exists(file));
            // Changed after that write, so it reaches the file only if the host saves once more
            // when it ends. Otherwise "gone" would come back as 3 and not as the default 7.
            preferences.Delete("gone");
        }

        var again = new FilePreferences(file);
        Assert.True(again.Has("empty"));
        Assert.Equal((string.Empty, 0.5f, 7), (again.GetText("empty", "x"), again.GetFloat("half"), again.GetInt("gone", 7)));

        File.WriteAllText(file, "{ not whole");
        // The broken text goes to a file beside it, and the last good version is read. It must be
        // moved and not copied, because the link below can only be made where no file stands.
        Assert.True(new FilePreferences(file).Has("empty"));
        Assert.Equal("{ not whole", File.ReadAllText(file + ".broken"));

        if (OperatingSystem.IsLinux())
        {
            File.CreateSymbolicLink(file, "/proc/self/mem"); // its first bytes answer like an unreadable place of a disk
            Assert.True(new FilePreferences(file).Has("empty"));
        }
    }

    /// <summary>What was saved before the last time is there again, also when folders stand in the way.</summary>
    [Theory]
    [InlineData("emptied")]
    [InlineData("cut")]
    [InlineData("gone")]
    [InlineData("a wrong character")]
    public void Damaged_preferences_go_back_to_their_last_version(string damage)
    {
        var file = Path.Combine(_folder, "preferences.json");
        FilePreferences preferences = new(file);
        preferences.Set("hero", 1);
        // Two saves leave a current version with both values and an earlier one with hero alone,
        // so only hero is certain to survive the damage.
        preferences.Save();
        preferences.Set("volume", 3);
        preferences.Save();
        var whole = File.ReadAllText(file);
        File.Delete(file);
        if (damage != "gone")
        {
            // The cut drops the last nine characters. The wrong character keeps the length, so
            // length alone gives no sign of that damage.
            File.WriteAllText(file, damage switch { "emptied" => string.Empty, "cut" => whole[..^9], _ => whole.Replace(':', ';') });
        }

        // Folders stand where the broken copy and the lock would go. Loading and saving have to
        // work all the same.
        Directory.CreateDirectory($"{file}.broken/folder");
        File.Delete($"{file}.lock");
        Directory.CreateDirectory($"{file}.lock");
        // The value of "start" reads 0, 1, 2, where 0 is the default for a missing key. The later
        // rounds show that a save after the repair can be read again.
        for (var start = 0; start < 3; start++)
        {
            preferences = new(file);
            Assert.Equal((1, start), (preferences.GetInt("hero"), preferences.GetInt("start")));
            preferences.Set("start", start + 1);
            preferences.Save();
        }

        preferences.Delete("hero");
        // Older versions may still hold hero after Delete, so they have to go as well. No file
        // left in the folder may contain the word.
        preferences.DeleteOlder();
        preferences.Save();
        Assert.DoesNotContain(Directory.GetFiles(_folder), file => File.ReadAllText(file).Contains("hero", StringComparison.Ordinal));
    }

    [Fact]
    public void Preferences_whose_file_vanishes_are_written_anew()
    {
        var file = Path.Combine(_folder, "preferences.json");
        FilePreferences preferences = new(file);
        preferences.Set("hero", 1);
        preferences.Save();
        File.Delete(file);
        // The second save finds no file to merge with. It has to write hero too, though only
        // volume has changed since.
        preferences.Set("volume", 3);
        preferences.Save();
        Assert.Equal((1, 1), (preferences.GetInt("hero"), new FilePreferences(file).GetInt("hero")));
    }

    [Fact]
    public void A_missing_right_is_no_damage()
    {
        const string Barred = "/proc/sys/net/ipv4/route/flush";
        Assert.SkipUnless(File.Exists(Barred), "Here every file can be read.");
        var file = Path.Combine(_folder, "preferences.json");
        File.CreateSymbolicLink(file, Barred);
        Assert.Throws<UnauthorizedAccessException>(() => new FilePreferences(file));
        // The refusal is passed on, and the link stays the only file: nothing is set aside as
        // broken or begun anew.
        Assert.Equal([file], Directory.GetFiles(_folder));
    }

    [Fact]
    public void A_place_where_nothing_can_be_written_is_told_once()
    {
        var file = Path.Combine(_folder, "file");
        File.WriteAllText(file, string.Empty);
        // A file stands where the folder should be, so nothing can be made below it. The host has
        // to start all the same.
        using var host = TestHost.Start(o => o.Preferences = new FilePreferences(Path.Combine(file, "preferences.json")));
        EngineHost.Current.Services.Preferences.Set("volume", 3);
        host.Advance(5, real: true);
        var told = Assert.Single(host.Notes, note => note.Contains("preferences cannot be written", StringComparison.Ordinal));
        Assert.DoesNotContain('\n', told);
    }

    /// <summary>Two clients at once, or one that is started again before it has ended.</summary>
    [Fact]
    public void Programs_that_share_their_preferences_keep_each_others()
    {
        var file = Path.Combine(_folder, "preferences.json");
        var one = new FilePreferences(file);
        var other = new FilePreferences(file);
        one.Set("passphrase", "secret");
        one.Set("volume", 3);
        one.Save();
        other.Save();
        Assert.Equal(3, other.GetInt("volume")); // read also by a program that has changed nothing
        // The first program set volume to 3 itself. Its next save may write only hero, or it would
        // undo the 5.
        other.Set("volume", 5);
        other.Save();
        one.Set("hero", 1);
        one.Save();

        var again = new FilePreferences(file);
        Assert.Equal(("secret", 5, 1), (again.GetText("passphrase"), again.GetInt("volume"), again.GetInt("hero")));
        // Twenty instances load, change and save at once. If two read the same state and the later
        // one wrote over the earlier, a key would be lost.
        Parallel.For(0, 20, i =>
        {
            var preferences = new FilePreferences(file);
            preferences.Set($"key {i}", i);
            preferences.Save();
        });
        again = new FilePreferences(file);
        Assert.All(Enumerable.Range(0, 20), i => Assert.True(again.Has($"key {i}")));
    }

    [Theory]
    [InlineData("a/b.txt", true)]
    [InlineData("a/../b.txt", true)]
    [InlineData("../x", false)]
    [InlineData("a/../../x", false)]
    [InlineData("/etc/passwd", false)]
    public void Names_cannot_leave_their_folder(string name, bool allowed)
    {
        using var host = TestHost.Start();
        var folder = new DataFolder(_folder);
        if (allowed)
        {
            Assert.StartsWith(_folder, folder.Join(name), StringComparison.Ordinal);
        }
        else
        {
            // A name is judged by where it ends: a/../b.txt stays inside, a/../../x climbs out. A
            // refusal also leaves one note.
            Assert.Throws<ArgumentException>(() => folder.Join(name));
            Assert.Single(host.Notes);
        }
    }

    [Fact]
    public void Every_trouble_of_the_web_is_an_answer()
    {
        using var server = new OneLineServer("HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\nConnection: close\r\n\r\nnone");
        using var web = new HttpWeb();
        using var host = TestHost.Start(o => o.Web = web);
        var missing = web.SendAndWait(new(server.Url));
        Assert.Equal((WebResult.StatusError, 404, "none"), (missing.Result, missing.Code, missing.Text));
        // The body has 4 bytes, so a limit of 3 turns the same answer into a data error.
        Assert.Equal(WebResult.DataError, web.SendAndWait(new(server.Url) { MostBytes = 3 }).Result);
        Assert.Equal(WebResult.ConnectionError, web.SendAndWait(new("file:///etc/passwd")).Result);
        Assert.Equal(WebResult.ConnectionError, web.SendAndWait(new("http://127.0.0.1:1/")).Result);
        // From now on the server reads a request and stays silent with the connection open, which
        // leaves only the time limit to end it.
        server.Answer = null;
        Assert.Equal("Request timeout", web.SendAndWait(new(server.Url) { TimeOut = TimeSpan.FromSeconds(0.05) }).Error);
    }

    [Fact]
    public void A_request_ends_while_the_main_thread_waits_and_tasks_post_work()
    {
        using var server = new OneLineServer("HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\nok");
        using var web = new HttpWeb();
        using var host = TestHost.Start(o => o.Web = web);
        var posted = false;
        // The worker may post while the main thread is blocked in SendAndWait, so the request must
        // end without that work. Settle runs what is still waiting.
        Workers.Run(() => MainThread.Post(() => posted = true)).Forget("work");
        Assert.Equal("ok", web.SendAndWait(new(server.Url)).Text);
        host.Settle();
        Assert.True(posted);
    }

    [Fact]
    public void A_picture_is_fetched_once_but_a_failure_is_not_kept()
    {
        using var host = TestHost.Start();
        var web = EngineHost.Current.Services.Web;
        Assert.Null(Load());
        host.Recorded.Web.Answer("https://a/b.png", _ => new(WebResult.Success, 200, string.Empty, Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==")));
        Assert.Equal(1, Load()?.Width);
        Assert.Same(Load(), Load());
        // One request for the failure and one for the success. The two loads after that are
        // answered from memory.
        Assert.Equal(2, host.Recorded.Web.Requests.Count);

        Sprite? Load()
        {
            var loading = web.LoadPicture("https://a/b.png");
            host.Settle();
            return loading.Result;
        }
    }

    [Fact]
    public void Listeners_of_the_log_do_not_hear_themselves()
    {
        using var host = TestHost.Start();
        var heard = 0;
        EngineHost.Current.Services.Log.Written += line =>
        {
            heard++;
            // Written from inside the listener, this line reaches the notes but not the listener,
            // which would otherwise call itself without end.
            Debug.Warning("again");
            throw new InvalidOperationException("deaf");
        };
        host.ExpectError("deaf");
        Debug.Warning("once");
        Assert.Equal(1, heard);
        Assert.Equal(["once", "again"], host.Notes);
    }

    /// <summary>Sends the same answer to everybody, or none at all.</summary>
    private sealed class OneLineServer : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system choose a free one, which Url can read once the listener has
        /// started.
        /// </summary>
        private readonly TcpListener _listener = new(IPAddress.Loopback, 0);

        public OneLineServer(string answer)
        {
            Answer = answer;
            _listener.Start();
            // Not awaited: it serves one client after another until Dispose stops the listener and
            // the pending accept throws.
            _ = Serve();
        }

        public string? Answer { get; set; }

        public string Url => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/";

        public void Dispose() => _listener.Dispose();

        private async Task Serve()
        {
            // Holds the clients, so that an unanswered connection stays open until the server
            // ends.
            List<TcpClient> open = [];
            try
            {
                while (true)
                {
                    var client = await _listener.AcceptTcpClientAsync().ConfigureAwait(false);
                    open.Add(client);
                    var stream = client.GetStream();
                    _ = await stream.ReadAsync(new byte[4096]).ConfigureAwait(false);
                    // Read anew for each request, so a test can change the answer between two of
                    // them.
                    if (Answer is { } answer)
                    {
                        await stream.WriteAsync(Encoding.ASCII.GetBytes(answer)).ConfigureAwait(false);
                        client.Close();
                    }
                }
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException)
            {
                open.ForEach(client => client.Close());
            }
        }
    }
}
