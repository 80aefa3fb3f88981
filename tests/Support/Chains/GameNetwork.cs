namespace Velmora.Tests.Chains;

using Libzarn.Types.Blocks;
using Velmora.Blockchain;
using Velmora.GameData;
using Velmora.Network;

/// <summary>The local network as it begins, with keys that everybody knows. Made once for all chains of a test program.</summary>
public static class GameNetwork
{
    public static readonly RoleKeys Keys = new(Enum.GetValues<Role>().ToDictionary(role => role, role => GameWorld.Key(89 + (int)role)));

    private static readonly Lazy<Block> First = new(
        () => new OwnTime().Within(() => Network.Genesis.Propose(Keys, GameDataFolder.Find().ReadTableTexts())));

    static GameNetwork()
    {
        NativeCrypto.Install();
        Keys.Install();
    }

    public static Block Genesis => First.Value;
}
