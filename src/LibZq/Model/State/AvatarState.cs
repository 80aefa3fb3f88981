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

    public string name;
    public int characterId;
    public int level;
    public long exp;
    public Inventory inventory = null!;
    public WorldInformation worldInformation = null!;
    public long updatedAt;
    public Address agentAddress;
    public QuestList questList = null!;
    public MailBox mailBox;
    public long blockIndex;
    public long dailyRewardReceivedIndex;
    public int actionPoint;
    public CollectionMap stageMap;
    public CollectionMap monsterMap;
    public CollectionMap itemMap;
    public CollectionMap eventMap;
    public int hair;
    public int lens;
    public int ear;
    public int tail;

    /// <summary>Where the older records of the crafting slots stand.</summary>
    public List<Address> combinationSlotAddresses;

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
        this.name = name ?? string.Empty;
        characterId = GameConfig.DefaultAvatarCharacterId;
        level = 1;
        inventory = new Inventory();
        this.worldInformation = worldInformation;
        updatedAt = blockIndex;
        this.agentAddress = agentAddress;
        this.questList = questList;
        mailBox = new MailBox();
        this.blockIndex = blockIndex;
        stageMap = [];
        monsterMap = [];
        itemMap = [];
        eventMap = new CollectionMap { { (int)QuestEventType.Create, 1 }, { (int)QuestEventType.Level, level } };
        combinationSlotAddresses = [];
        RankingMapAddress = rankingMapAddress;

        UpdateGeneralQuest([QuestEventType.Create, QuestEventType.Level]);
        UpdateCompletedQuest();
    }

    /// <summary>Shares everything with the other.</summary>
    public AvatarState(AvatarState avatarState) : base(avatarState.address)
    {
        Version = avatarState.Version;
        (name, characterId, level, exp) = (avatarState.name, avatarState.characterId, avatarState.level, avatarState.exp);
        (inventory, worldInformation, questList) = (avatarState.inventory, avatarState.worldInformation, avatarState.questList);
        (updatedAt, blockIndex) = (avatarState.updatedAt, avatarState.blockIndex);
        (agentAddress, mailBox) = (avatarState.agentAddress, avatarState.mailBox);
        (dailyRewardReceivedIndex, actionPoint) = (avatarState.dailyRewardReceivedIndex, avatarState.actionPoint);
        (stageMap, monsterMap) = (avatarState.stageMap, avatarState.monsterMap);
        (itemMap, eventMap) = (avatarState.itemMap, avatarState.eventMap);
        (hair, lens, ear, tail) = (avatarState.hair, avatarState.lens, avatarState.ear, avatarState.tail);
        combinationSlotAddresses = avatarState.combinationSlotAddresses;
        RankingMapAddress = avatarState.RankingMapAddress;
    }

    /// <summary>The older forms: one with long keys and one with short keys; the first ones hold the whole character.</summary>
    public AvatarState(Dictionary serialized) : base(serialized)
    {
        var isLegacy = serialized.ContainsKey(LegacyNameKey);
        name = Field(NameKey, LegacyNameKey).ToDotnetString();
        characterId = (Integer)Field(CharacterIdKey, LegacyCharacterIdKey);
        level = (Integer)Field(LevelKey, LegacyLevelKey);
        exp = (Integer)serialized[ExpKey];
        updatedAt = Field(UpdatedAtKey, LegacyUpdatedAtKey).ToLong();
        agentAddress = Field(AgentAddressKey, LegacyAgentAddressKey).ToAddress();
        mailBox = new MailBox((List)Field(MailBoxKey, LegacyMailBoxKey));
        blockIndex = (Integer)Field(BlockIndexKey, LegacyBlockIndexKey);
        dailyRewardReceivedIndex = (Integer)Field(DailyRewardReceivedIndexKey, LegacyDailyRewardReceivedIndexKey);
        actionPoint = (Integer)Field(ActionPointKey, LegacyActionPointKey);
        stageMap = new CollectionMap(Field(StageMapKey, LegacyStageMapKey));
        monsterMap = serialized.TryGetValue(isLegacy ? LegacyMonsterMapKey : MonsterMapKey, out var monsters) ? new(monsters) : [];
        itemMap = new CollectionMap(Field(ItemMapKey, LegacyItemMapKey));
        eventMap = new CollectionMap(Field(EventMapKey, LegacyEventMapKey));
        hair = (Integer)Field(HairKey, LegacyHairKey);
        lens = (Integer)serialized[LensKey];
        ear = (Integer)Field(EarKey, LegacyEarKey);
        tail = (Integer)Field(TailKey, LegacyTailKey);
        combinationSlotAddresses = Field(CombinationSlotAddressesKey, LegacyCombinationSlotAddressesKey).ToList(StateExtensions.ToAddress);
        RankingMapAddress = Field(RankingMapAddressKey, LegacyRankingMapAddressKey).ToAddress();

        Version = 1;
        if (serialized.TryGetValue(LegacyInventoryKey, out var items))
        {
            (inventory, Version) = (new Inventory((List)items), 0);
        }

        if (serialized.TryGetValue(LegacyWorldInformationKey, out var worlds))
        {
            (worldInformation, Version) = (new WorldInformation((Dictionary)worlds), 0);
        }

        if (serialized.TryGetValue(LegacyQuestListKey, out var quests))
        {
            (questList, Version) = (new QuestList((Dictionary)quests), 0);
        }

        IValue Field(string key, string legacyKey) => serialized[isLegacy ? legacyKey : key];
    }

    public AvatarState(List serialized) : base(serialized)
    {
        Version = (Integer)serialized[1];
        name = serialized[2].ToDotnetString();
        characterId = (Integer)serialized[3];
        level = (Integer)serialized[4];
        exp = (Integer)serialized[5];
        updatedAt = serialized[6].ToLong();
        agentAddress = serialized[7].ToAddress();
        mailBox = new MailBox((List)serialized[8]);
        blockIndex = (Integer)serialized[9];
        dailyRewardReceivedIndex = (Integer)serialized[10];
        actionPoint = (Integer)serialized[11];
        stageMap = new CollectionMap(serialized[12]);
        monsterMap = new CollectionMap(serialized[13]);
        itemMap = new CollectionMap(serialized[14]);
        eventMap = new CollectionMap(serialized[15]);
        hair = (Integer)serialized[16];
        lens = (Integer)serialized[17];
        ear = (Integer)serialized[18];
        tail = (Integer)serialized[19];
        combinationSlotAddresses = serialized[20].ToList(StateExtensions.ToAddress);
        RankingMapAddress = serialized[21].ToAddress();
    }

    /// <summary>The name as screens show it, with the first digits of the address to tell namesakes apart.</summary>
    public string NameWithHash => $"{name} <size=80%><color=#A68F7E>#{ByteUtil.Hex(address.ByteArray)[..4]}</color></size>";

    public int Nonce { get; set; }

    /// <summary>0 or 1 for a record that was read from an older form and has not been written since.</summary>
    public int Version { get; private set; }

    public Address RankingMapAddress { get; private set; }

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
            new WorldInformation(blockIndex, avatarSheets.WorldSheet),
            rankingMapAddress,
            name);

    /// <summary>A copy that shares nothing.</summary>
    public object Clone() => new AvatarState((List)Serialize())
    {
        inventory = (Inventory)inventory?.Clone()!,
        worldInformation = (WorldInformation)worldInformation?.Clone()!,
        questList = (QuestList)questList?.Clone()!,
    };

    public override IValue Serialize()
    {
        Version = CurrentVersion;
        return SerializeListBase().AddRange(
        [
            new Integer(Version),
            name.Serialize(),
            new Integer(characterId),
            new Integer(level),
            new Integer(exp),
            updatedAt.Serialize(),
            agentAddress.Serialize(),
            mailBox.Serialize(),
            new Integer(blockIndex),
            new Integer(dailyRewardReceivedIndex),
            new Integer(actionPoint),
            stageMap.Serialize(),
            monsterMap.Serialize(),
            itemMap.Serialize(),
            eventMap.Serialize(),
            new Integer(hair),
            new Integer(lens),
            new Integer(ear),
            new Integer(tail),
            new List(combinationSlotAddresses.Order().Select(slot => slot.Serialize())),
            RankingMapAddress.Serialize(),
        ]);
    }
}
