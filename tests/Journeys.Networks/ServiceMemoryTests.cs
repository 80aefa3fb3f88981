/*
 * Checks how ServiceMemory keeps the data of the services in one JSON file that belongs to a named
 * chain. Use hands a callback the part of the asked type, and what the callback changes is written
 * to the file. Most tests therefore change a part through one instance and read it through a
 * second one on the same file, which knows only what reached the disk. What cannot be read is set
 * aside in a file with the ending .broken.
 */
namespace Velmora.Journeys;

using System.Net;
using System.Net.Http.Json;
using Velmora.LocalNet;
using Velmora.LocalNet.Services;
using Velmora.Tests;
using static Velmora.Journeys.TestNetwork;

/// <summary>What the services write down.</summary>
public class ServiceMemoryTests
{
    [Fact]
    public void What_the_services_could_not_write_is_written_later()
    {
        using var folder = new TemporaryFolder();
        var file = folder["net/web.json"];
        ServiceMemory memory = new(file, "chain");
        // The folder net does not exist yet, so writing fails, but only after the callback has
        // added its number.
        Assert.ThrowsAny<Exception>(() => memory.Use((List<int> part) => Add(part)));
        Directory.CreateDirectory(folder["net"]);
        // This callback changes nothing. The write must happen all the same, because the number
        // added before is still missing from the file.
        memory.Use((List<int> part) => part.Count);
        Assert.Equal(1, new ServiceMemory(file, "chain").Use((List<int> part) => part.Count));

        static int Add(List<int> part)
        {
            part.Add(1);
            return part.Count;
        }
    }

    /// <summary>Windows replaces no file that is open, and virus scanners read each new one.</summary>
    [Fact]
    public async Task What_the_services_write_is_written_while_somebody_reads_it()
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Elsewhere an open file can be replaced.");
        using var folder = new TemporaryFolder();
        var file = folder["web.json"];
        ServiceMemory memory = new(file, "chain");
        for (var count = 1; count <= 5; count++)
        {
            Assert.Equal(count, memory.Use((List<int> part) =>
            {
                part.Add(1);
                return part.Count;
            }));
            // The handle stays open for 300 ms while the loop goes on, so the next Use has to
            // replace a file that somebody is reading.
            var scanner = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
            _ = Task.Delay(300, Stop).ContinueWith(_ => scanner.Dispose(), TaskScheduler.Default);
        }

        // Gives the last handle time to close before the file is read again.
        await Task.Delay(300, Stop);
        Assert.Equal(5, new ServiceMemory(file, "chain").Use((List<int> part) => part.Count));
    }

    [Fact]
    public void A_wrong_value_costs_one_service_its_memory()
    {
        using var folder = new TemporaryFolder();
        var file = folder["web.json"];
        // The escape stands for a backtick, so the key is the runtime's name of List<int> without
        // its namespace: parts are filed under their type names. Both asked parts hold text that
        // does not fit their type.
        File.WriteAllText(file, "{\"chain\":\"chain\",\"List\u00601\":[\"one\"],\"Gifts\":5,\"PassBooks\":[\"two\"]}");
        ServiceMemory memory = new(file, "chain");
        Assert.Equal(0, memory.Use((List<int> part) => part.Count));
        Assert.Empty(memory.Use((PassBooks books) => books.Heroes));
        // The second bad value must join the first in the file, not overwrite it.
        Assert.Matches("one.*two", File.ReadAllText($"{file}.broken"));
        // Nobody asked for Gifts, so it is carried over as it stood.
        Assert.Contains("\"Gifts\":5", File.ReadAllText(file), StringComparison.Ordinal);
    }

    /// <summary>
    /// The three cases are another chain's name, a name that is no text, and a file that is no
    /// object. Each time the memory starts empty.
    /// </summary>
    [Theory]
    [InlineData("{\"chain\":\"chaim\",\"Gifts\":5}")]
    [InlineData("{\"chain\":5}")]
    [InlineData("[]")]
    public void A_file_of_another_chain_is_kept(string content)
    {
        using var folder = new TemporaryFolder();
        var file = folder["web.json"];
        File.WriteAllText(file, content);
        new ServiceMemory(file, "chain").Use((List<int> part) =>
        {
            part.Add(1);
            return part;
        });
        Assert.Equal(content, File.ReadAllText($"{file}.broken"));
        Assert.Equal([1], new ServiceMemory(file, "chain").Use((List<int> part) => part));
    }

    /// <summary>
    /// The first damage breaks the JSON itself; the second leaves it readable, but with text where
    /// a number belongs.
    /// </summary>
    [Theory]
    [InlineData("1,2", "1,x")]
    [InlineData("1,2", "1,\"\"")]
    public void What_is_damaged_goes_back_to_its_last_version(string sound, string damaged)
    {
        using var folder = new TemporaryFolder();
        var file = folder["web.json"];
        ServiceMemory memory = new(file, "chain");
        // Two separate writes, so that a version with only [1] exists before the one with [1,2].
        for (var i = 1; i <= 2; i++)
        {
            memory.Use((List<int> part) =>
            {
                part.Add(i);
                return part;
            });
        }

        File.WriteAllText(file, File.ReadAllText(file).Replace(sound, damaged, StringComparison.Ordinal));
        Assert.Equal([1], new ServiceMemory(file, "chain").Use((List<int> part) => part));
        Assert.Contains(damaged, File.ReadAllText($"{file}.broken"), StringComparison.Ordinal);
    }

    [Fact]
    public async Task What_opens_an_account_is_not_written_down()
    {
        using var folder = new TemporaryFolder();
        await using var net = await LocalNetHost.StartAsync(new() { Data = folder["net"], BlockInterval = OnlyOnOrder, Warmup = 0 });
        using var http = new HttpClient { BaseAddress = net.HttpBase };
        var answer = await http.PostAsync("portal/api/auth/login/google", JsonContent.Create(new { idToken = "sesame" }), Stop);
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        // The file is read while the network still runs, so the login itself must have written it.
        Assert.DoesNotContain("sesame", await File.ReadAllTextAsync(folder["net/web.json"], Stop), StringComparison.Ordinal);
    }
}
