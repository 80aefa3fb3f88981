namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;

/// <summary>A character. Its bag, worlds and quests are kept in accounts of their own and attached when an action asks for them.</summary>
public class AvatarState(Address address) : State(address), ICloneable
{
    public const int DefaultCombinationSlotCount = 4;
    public const int CombinationSlotCapacity = 8;
    public const int CurrentVersion = 2;

    public string name = string.Empty;
    public int characterId;
    public int level;
    public long exp;
    public Inventory inventory = null!;
    public WorldInformation worldInformation = null!;
    public long updatedAt;
    public Address agentAddress;
    public QuestList questList = null!;
    public MailBox mailBox = null!;
    public long blockIndex;
    public long dailyRewardReceivedIndex;
    public int actionPoint;
    public CollectionMap stageMap = [];
    public CollectionMap monsterMap = [];
    public CollectionMap itemMap = [];
    public CollectionMap eventMap = [];
    public int hair;
    public int lens;
    public int ear;
    public int tail;
    public List<Address> combinationSlotAddresses = [];

    public string NameWithHash { get; private set; } = string.Empty;

    public int Nonce { get; set; }

    public int Version { get; private set; }

    public Address RankingMapAddress { get; set; }

    /// <summary>The items of these ids that are there and of the wanted kind, in the order of the ids.</summary>
    public List<T> GetNonFungibleItems<T>(List<Guid> itemIds) =>
        [.. itemIds.Select(id => inventory.TryGetNonFungibleItem(id, out Inventory.Item? entry) ? entry.item : null).OfType<T>()];

    public int GetArmorId() => throw new NotImplementedException();

    public int GetPortraitId() => throw new NotImplementedException();

    public object Clone() => throw new NotImplementedException();

    public override IValue Serialize() => throw new NotImplementedException();
}
