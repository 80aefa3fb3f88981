namespace Velmora.Tools.Worlds;

using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Velmora.Files;
using Velmora.GameData;
using Velmora.LocalNet;
using Velmora.Network;
using Velmora.Tools.Timeline;

/// <summary>
/// Writes down how a hero has come out, so that only the first picture after a change of rules, tables or player waits for him.
/// </summary>
internal static class KeptLives
{
    /// <summary>Older ones are of rules that have changed since, or are played anew.</summary>
    private const int Days = 3;

    /// <summary>All that decides how a hero comes out.</summary>
    private static readonly Lazy<string> Rules = new(() =>
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in (Type[])[typeof(IWorld), typeof(GameConfig), typeof(Genesis), typeof(LocalNetHost)])
        {
            hash.AppendData(part.Module.ModuleVersionId.ToByteArray());
        }

        foreach (var table in GameDataFolder.Find().ReadTableTexts().OrderBy(table => table.Key, StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(table.Value));
        }

        var here = SourceFolder();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(here, "..", "Timeline"))
            .Order(StringComparer.Ordinal)
            .Append(Path.Combine(here, "Heroes.cs")))
        {
            hash.AppendData(File.ReadAllBytes(file));
        }

        return Convert.ToHexStringLower(hash.GetHashAndReset())[..16];
    });

    public static Life Find(string name, Func<Life> play)
    {
        var folder = Path.GetTempPath();
        var kind = $"velmora-hero-{Environment.UserName}-";
        var file = Path.Combine(folder, $"{kind}{name}-{Rules.Value}");
        if (!File.Exists(file))
        {
            var life = play();
            Write(file, life);
            foreach (var old in Directory.EnumerateFiles(folder, $"{kind}*").Where(IsOld))
            {
                File.Delete(old);
            }

            return life;
        }

        return Read(file);
    }

    private static bool IsOld(string file) => File.GetLastWriteTimeUtc(file) < DateTime.UtcNow.AddDays(-Days);

    private static string SourceFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    private static void Write(string file, Life life)
    {
        var root = Realm.States.CommitWorld(life.World).Trie.Hash;
        MemoryKeyValueStore records = new();
        Realm.States.CopyStates([root], new(records));
        using MemoryStream stream = new();
        using BinaryWriter writer = new(stream);
        writer.Write(root.ToByteArray());
        writer.Write(life.Player.ToByteArray());
        writer.Write(life.Height);
        foreach (var record in records.ListKeys().Select(records.Get))
        {
            writer.Write(record.Length);
            writer.Write(record);
        }

        PrivateFile.Write(file, stream.ToArray());
    }

    /// <summary>A record's key is its hash.</summary>
    private static Life Read(string file)
    {
        using BinaryReader reader = new(new MemoryStream(File.ReadAllBytes(file)));
        HashDigest<SHA256> root = new(reader.ReadBytes(HashDigest<SHA256>.Size));
        Address player = new(reader.ReadBytes(Address.Size));
        var height = reader.ReadInt64();
        MemoryKeyValueStore records = new();
        while (reader.BaseStream.Position < reader.BaseStream.Length)
        {
            var record = reader.ReadBytes(reader.ReadInt32());
            records.Set(new KeyBytes(SHA256.HashData(record)), record);
        }

        return new(new TrieStateStore(records).GetWorld(root), player, height);
    }
}
