namespace Velmora.Tests.Chains;

using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.GameData;
using Velmora.Network;

/// <summary>The local network as it begins, with keys that everybody knows. Made once for all chains of a test program.</summary>
public static class GameNetwork
{
    public static readonly RoleKeys Keys = new(Enum.GetValues<Role>().ToDictionary(role => role, role => GameWorld.Key(89 + (int)role)));

    public static readonly Block Genesis = new OwnTime().Within(() =>
    {
        NativeCrypto.Install();
        Keys.Install();
        return Network.Genesis.Propose(Keys, ReadTables());
    });

    static GameNetwork() => ZarnExtension.Register(Zarn.Tolmar, Genesis.Hash);

    private static Dictionary<string, string> ReadTables() => Directory.EnumerateFiles(GameDataFolder.Find().Tables, "*.csv")
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);
}
