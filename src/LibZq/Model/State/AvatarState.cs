namespace Velmora.Model.State;

using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.TableData;
using static LibZq.SerializeKeys;

/// <summary>
/// A character. Its bag, worlds and quests are kept in accounts of their own and attached when an action asks for them.
/// </summary>
public partial class AvatarState : State, ICloneable
{
    public const int DefaultCombinationSlotCount = 4;
    public const int CombinationSlotCapacity = 8;
    public const int CurrentVersion = 2;

    public string Name;
    public int CharacterId;
    public int Level;
    public long Exp;
    public Inventory Inventory = null!;
    public WorldInformation WorldInformation = null!;
    public long UpdatedAt;
    public Address AgentAddress;
    public QuestList QuestList = null!;
    public MailBox MailBox;
    public long BlockIndex;
    public long DailyRewardReceivedIndex;
    public int ActionPoint;
    public CollectionMap StageMap;
    public CollectionMap MonsterMap;
    public CollectionMap ItemMap;
    public CollectionMap EventMap;
    public int Hair;
    public int Lens;
    public int Ear;
    public int Tail;

    /// <summary>Where the older records of the crafting slots stand.</summary>
    public List<Address> CombinationSlotAddresses;

    public AvatarState(
        Address address,
        Address agentAddress,
        long blockIndex,
        QuestList questList,
        WorldInformation worldInformation,
        Address rankingMapAddress,
        string? name = null)
        : base(address)
    {
        Version = CurrentVersion;
        Name = name ?? string.Empty;
        CharacterId = GameConfig.DefaultAvatarCharacterId;
        Level = 1;
        Inventory = new Inventory();
        WorldInformation = worldInformation;
        UpdatedAt = blockIndex;
        AgentAddress = agentAddress;
        QuestList = questList;
        MailBox = new MailBox();
        BlockIndex = blockIndex;
        StageMap = [];
        MonsterMap = [];
        ItemMap = [];
        EventMap = new CollectionMap { { (int)QuestEventType.Create, 1 }, { (int)QuestEventType.Level, Level } };
        CombinationSlotAddresses = [];
        RankingMapAddress = rankingMapAddress;

        UpdateGeneralQuest([QuestEventType.Create, QuestEventType.Level]);
        UpdateCompletedQuest();
    }

    /// <summary>A copy that shares bag, worlds and quests with the original.</summary>
    public AvatarState(AvatarState avatarState) : base(avatarState.Address)
    {
        Version = avatarState.Version;
        (Name, CharacterId, Level, Exp) = (avatarState.Name, avatarState.CharacterId, avatarState.Level, avatarState.Exp);
        (Inventory, WorldInformation, QuestList) = (avatarState.Inventory, avatarState.WorldInformation, avatarState.QuestList);
        (UpdatedAt, BlockIndex) = (avatarState.UpdatedAt, avatarState.BlockIndex);
        (AgentAddress, MailBox) = (avatarState.AgentAddress, avatarState.MailBox);
        (DailyRewardReceivedIndex, ActionPoint) = (avatarState.DailyRewardReceivedIndex, avatarState.ActionPoint);
        (StageMap, MonsterMap) = (avatarState.StageMap, avatarState.MonsterMap);
        (ItemMap, EventMap) = (avatarState.ItemMap, avatarState.EventMap);
        (Hair, Lens, Ear, Tail) = (avatarState.Hair, avatarState.Lens, avatarState.Ear, avatarState.Tail);
        CombinationSlotAddresses = avatarState.CombinationSlotAddresses;
        RankingMapAddress = avatarState.RankingMapAddress;
    }

    /// <summary>The older forms: one with long keys and one with short keys; the first ones hold the whole character.</summary>
    public AvatarState(Dictionary serialized) : base(serialized)
    {
        var isLegacy = serialized.ContainsKey(LegacyNameKey);
        Name = Field(NameKey, LegacyNameKey).ToDotnetString();
        CharacterId = (Integer)Field(CharacterIdKey, LegacyCharacterIdKey);
        Level = (Integer)Field(LevelKey, LegacyLevelKey);
        Exp = (Integer)serialized[ExpKey];
        UpdatedAt = Field(UpdatedAtKey, LegacyUpdatedAtKey).ToLong();
        AgentAddress = Field(AgentAddressKey, LegacyAgentAddressKey).ToAddress();
        MailBox = new MailBox((List)Field(MailBoxKey, LegacyMailBoxKey));
        BlockIndex = (Integer)Field(BlockIndexKey, LegacyBlockIndexKey);
        DailyRewardReceivedIndex = (Integer)Field(DailyRewardReceivedIndexKey, LegacyDailyRewardReceivedIndexKey);
        ActionPoint = (Integer)Field(ActionPointKey, LegacyActionPointKey);
        StageMap = new CollectionMap(Field(StageMapKey, LegacyStageMapKey));
        MonsterMap = serialized.TryGetValue(isLegacy ? LegacyMonsterMapKey : MonsterMapKey, out var monsters) ? new(monsters) : [];
        ItemMap = new CollectionMap(Field(ItemMapKey, LegacyItemMapKey));
        EventMap = new CollectionMap(Field(EventMapKey, LegacyEventMapKey));
        Hair = (Integer)Field(HairKey, LegacyHairKey);
        Lens = (Integer)serialized[LensKey];
        Ear = (Integer)Field(EarKey, LegacyEarKey);
        Tail = (Integer)Field(TailKey, LegacyTailKey);
        CombinationSlotAddresses = Field(CombinationSlotAddressesKey, LegacyCombinationSlotAddressesKey).ToList(StateExtensions.ToAddress);
        RankingMapAddress = Field(RankingMapAddressKey, LegacyRankingMapAddressKey).ToAddress();

        Version = 1;
        if (serialized.TryGetValue(LegacyInventoryKey, out var items))
        {
            Inventory = new Inventory((List)items);
            Version = 0;
        }

        if (serialized.TryGetValue(LegacyWorldInformationKey, out var worlds))
        {
            WorldInformation = new WorldInformation((Dictionary)worlds);
            Version = 0;
        }

        if (serialized.TryGetValue(LegacyQuestListKey, out var quests))
        {
            QuestList = new QuestList((Dictionary)quests);
            Version = 0;
        }

        IValue Field(string key, string legacyKey) => serialized[isLegacy ? legacyKey : key];
    }

    public AvatarState(List serialized) : base(serialized)
    {
        Version = (Integer)serialized[1];
        Name = serialized[2].ToDotnetString();
        CharacterId = (Integer)serialized[3];
        Level = (Integer)serialized[4];
        Exp = (Integer)serialized[5];
        UpdatedAt = serialized[6].ToLong();
        AgentAddress = serialized[7].ToAddress();
        MailBox = new MailBox((List)serialized[8]);
        BlockIndex = (Integer)serialized[9];
        DailyRewardReceivedIndex = (Integer)serialized[10];
        ActionPoint = (Integer)serialized[11];
        StageMap = new CollectionMap(serialized[12]);
        MonsterMap = new CollectionMap(serialized[13]);
        ItemMap = new CollectionMap(serialized[14]);
        EventMap = new CollectionMap(serialized[15]);
        Hair = (Integer)serialized[16];
        Lens = (Integer)serialized[17];
        Ear = (Integer)serialized[18];
        Tail = (Integer)serialized[19];
        CombinationSlotAddresses = serialized[20].ToList(StateExtensions.ToAddress);
        RankingMapAddress = serialized[21].ToAddress();
    }

    /// <summary>The name as screens show it, with the hero's tag.</summary>
    public string NameWithHash => $"{Name} <size=80%><color=#A68F7E>{TagOf(Address)}</color></size>";

    public int Nonce { get; set; }

    /// <summary>0 or 1 for a record that was read from an older form and has not been written since.</summary>
    public int Version { get; private set; }

    public Address RankingMapAddress { get; private set; }

    /// <summary>The first digits of a hero's address, which tell namesakes apart.</summary>
    public static string TagOf(Address address) => $"#{ByteUtil.Hex(address.ByteArray)[..4]}";

    public static AvatarState Create(
        Address address, Address agentAddress, long blockIndex, AvatarSheets avatarSheets,
        Address rankingMapAddress, string? name = null) =>
        new(
            address,
            agentAddress,
            blockIndex,
            new QuestList(
                avatarSheets.QuestSheet,
                avatarSheets.QuestRewardSheet,
                avatarSheets.QuestItemRewardSheet,
                avatarSheets.EquipmentItemRecipeSheet),
            new WorldInformation(blockIndex, avatarSheets.WorldSheet, GameConfig.IsEditor, name ?? string.Empty),
            rankingMapAddress,
            name);

    public static Address CreateAvatarAddress() => new PrivateKey().Address;

    /// <summary>A copy that shares nothing.</summary>
    public object Clone() => new AvatarState((List)Serialize())
    {
        Inventory = (Inventory)Inventory?.Clone()!,
        WorldInformation = (WorldInformation)WorldInformation?.Clone()!,
        QuestList = (QuestList)QuestList?.Clone()!,
    };

    public override IValue Serialize()
    {
        Version = CurrentVersion;
        return SerializeListBase().AddRange(
        [
            new Integer(Version),
            Name.Serialize(),
            new Integer(CharacterId),
            new Integer(Level),
            new Integer(Exp),
            UpdatedAt.Serialize(),
            AgentAddress.Serialize(),
            MailBox.Serialize(),
            new Integer(BlockIndex),
            new Integer(DailyRewardReceivedIndex),
            new Integer(ActionPoint),
            StageMap.Serialize(),
            MonsterMap.Serialize(),
            ItemMap.Serialize(),
            EventMap.Serialize(),
            new Integer(Hair),
            new Integer(Lens),
            new Integer(Ear),
            new Integer(Tail),
            new List(CombinationSlotAddresses.Order().Select(slot => slot.Serialize())),
            RankingMapAddress.Serialize(),
        ]);
    }
}
