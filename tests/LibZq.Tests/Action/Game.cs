namespace Velmora.Tests.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Delegation;

/// <summary>A world with the tables that the game ships with, and a player in it.</summary>
internal sealed class Game
{
    public static readonly GameTables Tables = new(GameDataFolder.Find());

    private static readonly IWorld Start = Directory.EnumerateFiles(GameDataFolder.Find().Tables, "*.csv").Aggregate(
        new Realm().World.SetLegacyState(GameConfigState.Address, new GameConfigState(Csv(nameof(GameConfigSheet))).Serialize()),
        (world, file) => world.SetLegacyState(
            Addresses.GetSheetAddress(Path.GetFileNameWithoutExtension(file)), new Text(File.ReadAllText(file))));

    public Game(int player = 101)
    {
        Realm.World = Start;
        Player = Realm.Agent(player);
        Avatar = Addresses.GetAvatarAddress(Player, 0);
        Do(new CreateAvatar { name = $"Player{player}" });
    }

    public Realm Realm { get; } = new();

    public Address Player { get; }

    public Address Avatar { get; }

    public IWorld World
    {
        get => Realm.World;
        set => Realm.World = value;
    }

    public long Height
    {
        get => Realm.Height;
        set => Realm.Height = value;
    }

    public AvatarState State => World.GetAvatarState(Avatar)!;

    public Inventory Bag => State.inventory;

    public Game Do(IAction action)
    {
        Realm.Run(action, Player);
        return this;
    }

    /// <summary>The name of the refusal and what it says; the world stays as it was.</summary>
    public string RefusalOf(IAction action, Address? signer = null) =>
        Record.Exception(() => action.Execute(Realm.Context(signer ?? Player))) is { } refusal
            ? $"{refusal.GetType().Name}: {refusal.Message.Replace($"[{(signer ?? Player).ToHex()}, {Avatar.ToHex()}]", "[us]", StringComparison.Ordinal)}"
            : "accepted";

    /// <summary>Changes the character as no move could.</summary>
    public Game Change(Action<AvatarState> change)
    {
        var state = State;
        change(state);
        World = World.SetAvatarState(Avatar, state);
        return this;
    }

    public Game Give(int materialId, int count) =>
        Change(avatar => avatar.inventory.AddItem(ItemFactory.CreateMaterial(Tables.Get<MaterialItemSheet>()[materialId]), count));

    public Game Give(Libzarn.Types.Assets.FungibleAssetValue amount)
    {
        Realm.Mint(Player, amount);
        return this;
    }

    public int Count(int itemId) => Bag.Items.Where(entry => entry.item.Id == itemId).Sum(entry => entry.count);

    private static string Csv(string table) => File.ReadAllText(GameDataFolder.Find().TableFile(table));
}
