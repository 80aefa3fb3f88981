/*
 * Holds the current world, block height and seed of one player and replaces the world after each
 * accepted move, so tests read as a chain of moves. Do and DrawsOf store the world an action
 * returns, while RefusalOf tries an action without storing anything. Give, GiveEquipment, Change
 * and AtLevel alter the world directly, without an action. Moves do not advance Height; a test
 * sets it when blocks should pass.
 */
namespace Velmora.Tests.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>One player with one character, whose moves follow one another.</summary>
internal sealed class Game(int player = 101, int clearedStage = 0)
{
    public static readonly GameTables Tables = new(GameDataFolder.Find());

    /// <summary>
    /// Shared by moves and by the ids of given equipment, so both repeat in every run. Adding a
    /// gift or a move before another one shifts the seed that the later one gets.
    /// </summary>
    private int _seed;

    public Address Player { get; } = GameWorld.Player(player);

    public Address Avatar { get; } = GameWorld.Avatar(player);

    public IWorld World { get; set; } = GameWorld.New().WithAvatar(player, clearedStage);

    public long Height { get; set; } = 1;

    /// <summary>
    /// Loaded anew at each read, so a change made to the returned object is lost unless it is
    /// written back, as Change does.
    /// </summary>
    public AvatarState State => World.GetAvatarState(Avatar)!;

    public Inventory Bag => World.GetInventoryV2(Avatar);

    public Game Do(IAction action)
    {
        World = World.Run(action, Player, Height, ++_seed);
        return this;
    }

    /// <summary>What the action asked of its random source.</summary>
    public List<string> DrawsOf(IAction action)
    {
        // Builds the context by hand, since the random source has to be wrapped before the action
        // sees it. The world is kept afterwards, just as in Do.
        var context = new WatchedContext(new ActionContext(
            Player, null, default, Height, BlockMetadata.CurrentProtocolVersion, null, World, ++_seed, isPolicyAction: false));
        World = action.Execute(context);
        return context.Drawn;
    }

    /// <summary>The kind of the refusal and what it says.</summary>
    public string RefusalOf(IAction action, Address? signer = null) => World.RefusalOf(action, signer ?? Player, Height)
        .Replace($"[{(signer ?? Player).ToHex()}, {Avatar.ToHex()}]", "[us]", StringComparison.Ordinal);

    /// <summary>Changes the character as no move could.</summary>
    public Game Change(Action<AvatarState> change)
    {
        var state = State;
        change(state);
        World = World.SetAvatarState(Avatar, state);
        return this;
    }

    public Game Give(int materialId, int count) => Give(ItemFactory.CreateMaterial(Tables.Get<MaterialItemSheet>()[materialId]), count);

    public Game Give(ItemBase item, int count = 1)
    {
        World = World.WithItem(player, item, count);
        return this;
    }

    /// <summary>New equipment in the bag; its id is the same in every run.</summary>
    public Guid GiveEquipment(int equipmentId, long requiredBlockIndex = 0)
    {
        // The counter is raised first, so the ids start at 1 and none equals Guid.Empty.
        var id = new Guid(++_seed, 0, 0, new byte[8]);
        Give(ItemFactory.CreateItemUsable(Tables.Get<EquipmentItemSheet>()[equipmentId], id, requiredBlockIndex));
        return id;
    }

    public Game Give(FungibleAssetValue amount, Address? owner = null)
    {
        World = World.Mint(owner ?? Player, amount);
        return this;
    }

    /// <summary>Raises the character to a level.</summary>
    public Game AtLevel(int level) =>
        Change(avatar =>
        {
            avatar.Level = level;
            // Level and experience are stored apart, so both are set to agree; the experience is
            // the one the sheet lists for that level.
            avatar.Exp = Tables.Get<CharacterLevelSheet>()[level].Exp;
        });

    public int Count(int itemId) => World.CountOf(Avatar, itemId);

    public FungibleAssetValue Balance(Currency currency, Address? owner = null) => World.GetBalance(owner ?? Player, currency);
}
