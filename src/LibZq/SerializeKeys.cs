/*
 * Fixes the texts under which record fields are written and looked up. Changing a text cuts the
 * code off from all records stored under the old one, while renaming a constant is harmless to
 * them. The values are compile-time constants, copied into the assemblies that use them, so those
 * must be rebuilt after a change. A new key must differ from every text here, not just from those
 * of its own group.
 */
namespace LibZq;

/// <summary>
/// The names of record fields in stored dictionaries: a short key for most fields and, where records were written before
/// the short keys came, a long one. No two constants share a text, so a text leads back to its name; a record whose key
/// happens to be spelled like another record's uses that constant.
/// </summary>
public static class SerializeKeys
{
    // Every record
    public const string AddressKey = "a";
    /// <summary>
    /// A Legacy name marks the long spelling, and most have a short partner of the same name
    /// without the prefix.
    /// </summary>
    public const string LegacyAddressKey = "address";

    // Agent
    public const string AvatarAddressesKey = "avatarAddresses";
    /// <summary>
    /// The text does not follow from the name here, so a key must be looked up and not derived.
    /// </summary>
    public const string MonsterCollectionRoundKey = "s";

    // Avatar
    public const string NameKey = "n";
    public const string LegacyNameKey = "name";
    public const string CharacterIdKey = "ci";
    public const string LegacyCharacterIdKey = "characterId";
    public const string LevelKey = "l";
    public const string LegacyLevelKey = "level";
    /// <summary>
    /// No Legacy partner: this spelling is the only one. The same goes for the lens key below,
    /// though hair, ear and tail have two each.
    /// </summary>
    public const string ExpKey = "exp";
    public const string UpdatedAtKey = "ua";
    public const string LegacyUpdatedAtKey = "updatedAt";
    public const string AgentAddressKey = "aga";
    public const string LegacyAgentAddressKey = "agentAddress";
    public const string MailBoxKey = "mb";
    public const string LegacyMailBoxKey = "mailBox";
    public const string BlockIndexKey = "bi";
    public const string LegacyBlockIndexKey = "blockIndex";
    /// <summary>
    /// Shorter than the initials of its name; "drri" would find nothing.
    /// </summary>
    public const string DailyRewardReceivedIndexKey = "dri";
    public const string LegacyDailyRewardReceivedIndexKey = "dailyRewardReceivedIndex";
    public const string ActionPointKey = "ap";
    public const string LegacyActionPointKey = "actionPoint";
    public const string StageMapKey = "sm";
    public const string LegacyStageMapKey = "stageMap";
    public const string MonsterMapKey = "mm";
    public const string LegacyMonsterMapKey = "monsterMap";
    public const string ItemMapKey = "im";
    public const string LegacyItemMapKey = "itemMap";
    public const string EventMapKey = "em";
    public const string LegacyEventMapKey = "eventMap";
    public const string HairKey = "h";
    public const string LegacyHairKey = "hair";
    public const string LensKey = "lens";
    public const string EarKey = "e";
    public const string LegacyEarKey = "ear";
    public const string TailKey = "t";
    public const string LegacyTailKey = "tail";
    public const string CombinationSlotAddressesKey = "csa";
    public const string LegacyCombinationSlotAddressesKey = "combinationSlotAddresses";
    public const string RankingMapAddressKey = "rma";
    /// <summary>
    /// Spelled with underscores, unlike the other long avatar keys, which are in camel case.
    /// </summary>
    public const string LegacyRankingMapAddressKey = "ranking_map_address";
    /// <summary>
    /// This key and the next two have only the long form; there is no short constant to go with
    /// them.
    /// </summary>
    public const string LegacyInventoryKey = "inventory";
    public const string LegacyWorldInformationKey = "worldInformation";
    public const string LegacyQuestListKey = "questList";

    // Quest list
    public const string QuestsKey = "q";
    public const string LegacyQuestsKey = "quests";
    /// <summary>
    /// The single letter is for a list's version; a stat's value has the full word "value" as its
    /// key.
    /// </summary>
    public const string ListVersionKey = "v";
    public const string CompletedQuestIdsKey = "c";
    public const string LegacyCompletedQuestIdsKey = "completedQuestIds";

    // Items
    public const string IdKey = "id";
    public const string ItemIdKey = "item_id";
    public const string ItemTypeKey = "item_type";
    public const string ItemSubTypeKey = "item_sub_type";
    public const string GradeKey = "grade";
    public const string ElementalTypeKey = "elemental_type";
    /// <summary>
    /// Differs from "item_id" only in spelling but names another field, the item's GUID.
    /// </summary>
    public const string ItemGuidKey = "itemId";
    public const string StatsMapKey = "statsMap";
    public const string SkillsKey = "skills";
    public const string BuffSkillsKey = "buffSkills";
    /// <summary>
    /// In this pair the long form stands first; the short one follows.
    /// </summary>
    public const string LegacyRequiredBlockIndexKey = "requiredBlockIndex";
    public const string RequiredBlockIndexKey = "rbi";
    public const string EquippedKey = "equipped";
    /// <summary>
    /// Kept apart from the "exp" of the avatar group, so the two are not interchangeable.
    /// </summary>
    public const string EquipmentExpKey = "eq_exp";
    public const string IconIdKey = "icon_id";
    public const string ByCustomCraftKey = "bcc";
    public const string CraftWithRandomKey = "cwr";
    public const string HasRandomOnlyIconKey = "hroi";
    public const string StatKey = "stat";
    public const string SetIdKey = "set_id";
    /// <summary>
    /// The name says skeleton, the text says spine; the text is what counts in stored records.
    /// </summary>
    public const string SkeletonResourcePathKey = "spine_resource_path";
    public const string OptionCountFromCombinationKey = "oc";
    /// <summary>
    /// The letters do not match the initials of the name, so leave the text as it is even if it
    /// looks misspelled.
    /// </summary>
    public const string MadeWithVeduruveredRecipeKey = "mwmr";

    // Stats and skills
    public const string StatTypeKey = "statType";
    public const string StatValueKey = "value";
    public const string AdditionalValueKey = "additionalValue";
    /// <summary>
    /// Equipment's long key is the bare word "type", while other stats use "statType" and items
    /// "item_type".
    /// </summary>
    public const string LegacyEquipmentStatTypeKey = "type";
    public const string SkillRowKey = "skillRow";
    public const string PowerKey = "power";
    public const string ChanceKey = "chance";
    public const string StatPowerRatioKey = "stat_power_ratio";
    public const string ReferencedStatTypeKey = "referenced_stat_type";

    // Shop
    public const string LegacySellerAgentAddressKey = "sellerAgentAddress";
    public const string LegacySellerAvatarAddressKey = "sellerAvatarAddress";
    public const string LegacyProductIdKey = "productId";
    public const string LegacyPriceKey = "price";
    public const string LegacyItemUsableKey = "itemUsable";
    public const string LegacyCostumeKey = "costume";
    public const string TradableFungibleItemKey = "tradable_fungible_item";
    public const string TradableFungibleItemCountKey = "tradable_fungible_item_count";
    /// <summary>
    /// One of four similar short keys for block indexes: "bi" plain, "rbi" required, "sbi" started
    /// and "ebi" expired.
    /// </summary>
    public const string ExpiredBlockIndexKey = "ebi";

    // Orders
    public const string OrderIdKey = "oi";
    public const string TradableIdKey = "ti";
    public const string StartedBlockIndexKey = "sbi";
    public const string SellerAgentAddressKey = "sga";
    public const string SellerAvatarAddressKey = "sva";
    public const string PriceKey = "p";
    public const string OrderTypeKey = "ot";
    /// <summary>
    /// Orders shorten the sub type to "ist"; items write it out as "item_sub_type".
    /// </summary>
    public const string OrderItemSubTypeKey = "ist";
    public const string ItemCountKey = "item_count";
    public const string CombatPointKey = "cp";
    public const string OrderItemIdKey = "ii";
    public const string BuyerAgentAddressKey = "bga";
    /// <summary>
    /// Breaks the pattern of the seller's keys: "sga" and "sva" there, but "bga" and "ba" here.
    /// </summary>
    public const string BuyerAvatarAddressKey = "ba";
    public const string OrderReceiptListKey = "orl";

    // Actions
    public const string AvatarAddressKey = "aa";
}
