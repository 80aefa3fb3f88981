namespace Velmora.Tests;

using System.Globalization;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>A world with the shipped tables and the game's money, in which players and their characters can act.</summary>
public static class GameWorld
{
    public static readonly Address Minter = Player(99);

    public static readonly Currency Gold = Currency.Legacy("QMZ", 2, Minter);

    private static readonly Lazy<IWorld> World = new(() =>
    {
        var folder = GameDataFolder.Find();
        return Directory.EnumerateFiles(folder.Tables, "*.csv").Order(StringComparer.Ordinal)
            .Aggregate(
                (IWorld)new World(MockWorldState.CreateModern()),
                (world, file) => world.SetLegacyState(
                    Addresses.GetSheetAddress(Path.GetFileNameWithoutExtension(file)), (Text)File.ReadAllText(file)))
            .SetLegacyState(
                Addresses.GameConfig, new GameConfigState(File.ReadAllText(folder.TableFile(nameof(GameConfigSheet)))).Serialize())
            .SetLegacyState(Addresses.GoldCurrency, new GoldCurrencyState(Gold).Serialize());
    });

    public static IWorld New() => World.Value;

    public static Address Player(int number) => Key(number).Address;

    public static PrivateKey Key(int number) => PrivateKey.FromString(number.ToString("d64", CultureInfo.InvariantCulture));

    /// <summary>The player's first character, born in this world, that has cleared the stages up to the given one.</summary>
    public static IWorld WithAvatar(this IWorld world, int player, int clearedStage = 0)
    {
        var address = Avatar(player);
        world = world.Run(new CreateAvatar { Name = $"Player{player}" }, Player(player), seed: player);
        return clearedStage == 0
            ? world
            : world.SetWorldInformation(address, new WorldInformation(0, world.GetSheet<WorldSheet>(), clearedStage));
    }

    public static Address Avatar(int player) => Addresses.GetAvatarAddress(Player(player), 0);

    public static IWorld WithGold(this IWorld world, int player, BigInteger amount) => world.Mint(Player(player), Gold * amount);

    public static IWorld Mint(this IWorld world, Address owner, FungibleAssetValue amount) =>
        world.MintAsset(
            new ActionContext(Minter, null, default, 0, BlockMetadata.CurrentProtocolVersion, null, world, 0, false), owner, amount);

    /// <summary>Puts something into the bag of the player's first character.</summary>
    public static IWorld WithItem(this IWorld world, int player, ItemBase item, int count = 1)
    {
        var inventory = world.GetInventoryV2(Avatar(player));
        inventory.AddItem(item, count);
        return world.SetInventory(Avatar(player), inventory);
    }

    /// <summary>Many at once: the bag is written whole each time.</summary>
    public static IWorld WithItems(this IWorld world, int player, IEnumerable<ItemBase> items)
    {
        var inventory = world.GetInventoryV2(Avatar(player));
        foreach (var item in items)
        {
            inventory.AddItem(item);
        }

        return world.SetInventory(Avatar(player), inventory);
    }

    /// <summary>The type and the text of the failure, after which the world must be what it was.</summary>
    public static string RefusalOf(this IWorld world, IAction action, Address signer, long blockIndex = 1)
    {
        var before = Roots(world);
        try
        {
            world.Run(action, signer, blockIndex);
            return "accepted";
        }
        catch (Exception e)
        {
            return Roots(world).SequenceEqual(before) ? $"{e.GetType().Name}: {e.Message}" : "the world has changed";
        }
    }

    private static List<string> Roots(IWorld world) =>
        [.. world.Delta.Accounts.OrderBy(account => account.Key).Select(account => $"{account.Key} {account.Value.Trie.Hash}")];
}
