/*
 * Builds two ready-made worlds once, as static values, for tests to run single moves against.
 * Build takes the world of a fresh GameChain, lets Settle give three players an avatar and money,
 * fills the owner's bag through Equip and then runs a series of moves at block 11000, so that
 * crafting, market, arena and the rest are all under way. Rob derives the poor world from the rich
 * one. Each step returns the next world, so its result has to be carried on. The static fields are
 * initialised in the order written, and that order matters.
 */
namespace Velmora.Tests.Playthroughs;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Garages;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.TableData;
using Velmora.Tests.Chains;

/// <summary>
/// The local network after two weeks of play, with a player who has plenty of everything and something going on everywhere.
/// </summary>
internal static class Estate
{
    /// <summary>
    /// The block at which the moves in Build run and which Context reports. PieceIn also measures
    /// against it whether a piece of equipment is ready.
    /// </summary>
    public const long Height = 11000;

    public static readonly Address Owner = GameWorld.Player(1);
    public static readonly Address Avatar = GameWorld.Avatar(1);

    /// <summary>Has as much money, and tries to play with the owner's character.</summary>
    public static readonly Address Stranger = GameWorld.Player(2);

    /// <summary>
    /// The owner's counterpart: joins the same arena round and has one listing of its own, so that
    /// there is somebody to fight and to buy from.
    /// </summary>
    public static readonly Address Merchant = GameWorld.Player(3);
    public static readonly Address MerchantAvatar = GameWorld.Avatar(3);

    /// <summary>
    /// Serves both as the count of each material and as the amount of each currency, so whatever
    /// the moves in Build spend has to fit in it.
    /// </summary>
    private const int Plenty = 10000;

    /// <summary>
    /// Must stay below the address fields, which would still be default while Build runs, and above
    /// Poor, which is made from it.
    /// </summary>
    public static readonly IWorld Rich = Build();

    /// <summary>The same world, in which the owner has lost all money, all materials and all action points.</summary>
    public static readonly IWorld Poor = Rob(Rich);

    /// <summary>
    /// Read from Rich at each call. Inside Build that field is still null, which is why Build asks
    /// its own world for the currency.
    /// </summary>
    public static Currency Gold => Rich.GetGoldCurrency();

    /// <summary>A thing in the owner's bag.</summary>
    public static Guid Piece(int itemId) => PieceIn(Rich, itemId);

    /// <summary>
    /// Takes the world as an argument because Build needs an id before Rich is assigned. Equipment
    /// still in the making is passed over by its RequiredBlockIndex, and First throws when nothing
    /// fits.
    /// </summary>
    private static Guid PieceIn(IWorld world, int itemId) =>
        world.GetInventoryV2(Avatar).Equipments.First(item => item.Id == itemId && item.RequiredBlockIndex <= Height).ItemId;

    private static IWorld Build()
    {
        // Else only the last event makes embers.
        var world = new GameChain().World.SetLegacyState(
            Addresses.GetSheetAddress<EventMaterialItemRecipeSheet>(),
            (Tagvex.Types.Text)"Id,Result,Count,Required,Material\n10010011,305001,1,60,306011,,,,,,,,,,,");
        // Numbers 1, 2 and 3 are Owner, Stranger and Merchant; all must be settled before the
        // moves below, which need their avatars and money.
        for (var player = 1; player <= 3; player++)
        {
            world = Settle(world, player);
        }

        // Only the owner's avatar gets a full bag. This has to come before the list of moves,
        // where PieceIn looks for a piece in that bag.
        world = world.SetAvatarState(Avatar, Equip(world.GetAvatarState(Avatar)!, world));
        var gold = world.GetGoldCurrency();
        var hourglass = world.GetSheet<MaterialItemSheet>()[400000].ItemId;
        // The moves run in the order written, each on the world that the one before it left. The
        // list itself is made first, so PieceIn sees the bag as it was before any of them.
        IAction[] moves =
        [
            new Stake(5000, Avatar),
            new Wanted { AvatarAddress = Avatar, Season = 1, Bounty = gold * 30 },
            new ExploreAdventureBoss { AvatarAddress = Avatar, Season = 1 },
            new CombinationEquipment { AvatarAddress = Avatar, RecipeId = 1, SubRecipeId = 11 },
            new RegisterProduct
            {
                AvatarAddress = Avatar,
                RegisterInfos =
                [
                    new RegisterInfo
                    {
                        // This puts an item on the market for the owner, which the refusal tests
                        // later cancel and list again.
                        AvatarAddress = Avatar,
                        Type = ProductType.NonFungible,
                        TradableId = PieceIn(world, 10210000),
                        ItemCount = 1,
                        Price = gold * 5,
                    },
                ],
            },
            new JoinArena { AvatarAddress = Avatar, ChampionshipId = 1, Round = 1 },
            new LoadIntoMyGarages([(Owner, Currencies.Crystal * 50)], Avatar, [(hourglass, 50)], null),
            new IssueToken { AvatarAddress = Avatar, FungibleAssetValues = [Currencies.Crystal * 50] },
            new Raid { AvatarAddress = Avatar },
            new RuneEnhancement { AvatarAddress = Avatar, RuneId = 30001 },
        ];
        // Each move gets its place plus one as its seed: Stake has 1, RuneEnhancement has 10. A
        // move put in between shifts the seeds of those after it.
        world = moves.Index().Aggregate(world, (current, move) => current.Run(move.Item, Owner, Height, seed: move.Index + 1));
        return world
            .Run(new JoinArena { AvatarAddress = MerchantAvatar, ChampionshipId = 1, Round = 1 }, Merchant, Height)
            .Run(
                new RegisterProduct
                {
                    AvatarAddress = MerchantAvatar,
                    RegisterInfos =
                    [
                        new AssetInfo
                        {
                            // The merchant sells an asset where the owner sells an item, so both
                            // kinds of listing exist.
                            AvatarAddress = MerchantAvatar,
                            Type = ProductType.FungibleAssetValue,
                            Asset = Currencies.StakeRune * 5,
                            Price = gold * 5,
                        },
                    ],
                },
                Merchant,
                Height,
                seed: 100);
    }

    /// <summary>A character that has won the first world, and money of every kind.</summary>
    private static IWorld Settle(IWorld world, int player)
    {
        var patron = GameNetwork.Keys[Role.Patron].Address;
        var agent = GameWorld.Player(player);
        var avatar = GameWorld.Avatar(player);
        // The patron asks, the agent approves, and then the agent creates the avatar. The won
        // stages are written straight into the state instead of being fought for.
        world = world
            .Run(new RequestPledge { AgentAddress = agent, RefillZida = 1 }, patron)
            .Run(new ApprovePledge { PatronAddress = patron }, agent)
            .Run(new CreateAvatar { Name = $"Player{player}" }, agent)
            .SetWorldInformation(avatar, new WorldInformation(0, world.GetSheet<WorldSheet>(), 50));
        // PickAddress decides for each currency whether the agent or the avatar holds it. The
        // context is made anew from the current world for every mint.
        return Assets(world).Aggregate(
            world,
            (current, amount) => current.MintAsset(
                Context(current, GameNetwork.Keys[Role.Operator].Address), Currencies.PickAddress(amount.Currency, agent, avatar), amount));
    }

    /// <summary>
    /// Changes the avatar it is given and returns that same object; the caller has to write it back
    /// to the world.
    /// </summary>
    private static AvatarState Equip(AvatarState avatar, IWorld world)
    {
        avatar.Level = 300;
        foreach (var material in world.GetSheet<MaterialItemSheet>().Values)
        {
            avatar.Inventory.AddItem(ItemFactory.CreateMaterial(material), Plenty);
        }

        // Ten of each aura and one of everything else, because Synthesize is tested with ten auras
        // of one grade.
        var equipment = world.GetSheet<EquipmentItemSheet>().Values
            .SelectMany(row => Enumerable.Repeat(row, row.ItemSubType is ItemSubType.Aura ? 10 : 1));
        // Ids are counted from 1 in the order of the sheet instead of being drawn at random, so
        // they are distinct and the same in every run.
        foreach (var (i, row) in equipment.Index())
        {
            avatar.Inventory.AddItem(ItemFactory.CreateItemUsable(row, new Guid(i + 1, 0, 0, new byte[8]), 0));
        }

        return avatar;
    }

    private static IWorld Rob(IWorld world)
    {
        // Both addresses are visited for each currency, since Settle may have put it at either.
        // The money goes to the stranger and is not burnt, so the total stays the same.
        foreach (var (asset, owner) in Assets(world).SelectMany(asset => new[] { (asset, Owner), (asset, Avatar) }))
        {
            var balance = world.GetBalance(owner, asset.Currency);
            world = balance.Sign > 0 ? world.TransferAsset(Context(world, owner), owner, Stranger, balance) : world;
        }

        var bag = world.GetInventoryV2(Avatar);
        // The entries are copied to a list first, because the loop removes from the bag it goes
        // through. Equipment stays, so the poor owner still has something to work on.
        foreach (var entry in bag.Items.Where(entry => entry.ItemBase is Material).ToList())
        {
            bag.RemoveFungibleItem((Material)entry.ItemBase, Height, entry.Count);
        }

        // The emptied bag counts only once it is written back here.
        return world.SetInventory(Avatar, bag).SetActionPoint(Avatar, 0);
    }

    /// <summary>
    /// Settle uses the amounts; Rob needs only the currencies and looks up the real balances
    /// itself.
    /// </summary>
    private static IEnumerable<FungibleAssetValue> Assets(IWorld world) => world.GetSheet<RuneSheet>().Values
        .Select(row => Currencies.GetRune(row.Ticker))
        .Concat(world.GetSheet<PetSheet>().Values.Select(row => Currencies.GetSoulStone(row.SoulStoneTicker)))
        .Concat([world.GetGoldCurrency(), Currencies.Crystal, Currencies.Garage])
        .Select(currency => currency * Plenty);

    /// <summary>
    /// Lets MintAsset and TransferAsset be called outside an action, with the signer and the world
    /// they are to act for.
    /// </summary>
    private static ActionContext Context(IWorld world, Address signer) =>
        new(signer, null, default, Height, BlockMetadata.CurrentProtocolVersion, null, world, 0, isPolicyAction: false);
}
