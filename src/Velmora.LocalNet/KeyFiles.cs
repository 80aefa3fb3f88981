namespace Velmora.LocalNet;

using System.Text.Json;
using Libzarn.Common;
using Libzarn.Crypto;
using Serilog;
using Velmora.Files;
using Velmora.Network;

/// <summary>The keys of a network's house. Nothing can make them anew, so they are kept twice, readable by their owner only.</summary>
internal static class KeyFiles
{
    private static readonly string[] Names = ["keys.json", "keys-copy.json"];

    /// <summary>Made at the first run. Else what each of the files holds that can be read.</summary>
    public static List<RoleKeys> ReadOrMake(string folder, bool isNew)
    {
        string[] files = [.. Names.Select(name => Path.Combine(folder, name))];
        if (isNew && !files.Any(PrivateFile.Exists))
        {
            var keys = RoleKeys.Make();
            Write(folder, keys);
            return [keys];
        }

        List<RoleKeys> copies = [];
        Exception? trouble = null;
        foreach (var file in files)
        {
            try
            {
                var texts = PrivateFile.Exists(file)
                    ? JsonSerializer.Deserialize<Dictionary<Role, string>>(
                        Patience.Try(Patience.ForFiles, () => File.ReadAllText(file)))!
                    : throw new InvalidDataException($"{file} is missing, and without its keys nobody can go on with the chain.");
                copies.Add(new(Enum.GetValues<Role>().ToDictionary(role => role, role => PrivateKey.FromString(texts[role]))));
            }
            catch (Exception e) when (e.FindTrouble() is null && e is IOException or InvalidDataException
                or JsonException or ArgumentException or FormatException or KeyNotFoundException)
            {
                Log.Error("{File} is missing or cannot be read", file);
                trouble ??= e is IOException or InvalidDataException ? e : new InvalidDataException($"{file} cannot be read.", e);
            }
        }

        return copies is [] ? throw trouble! : copies;
    }

    public static void Write(string folder, RoleKeys keys)
    {
        // A key that begins with zeros is written with them: without them it could not be read again.
        var texts = JsonSerializer.SerializeToUtf8Bytes(
            keys.All.ToDictionary(pair => pair.Key, pair => ByteUtil.Hex(pair.Value.ByteArray).PadLeft(2 * PrivateKey.KeyByteSize, '0')));
        Array.ForEach(Names, name => PrivateFile.Renew(Path.Combine(folder, name), texts));
    }
}
