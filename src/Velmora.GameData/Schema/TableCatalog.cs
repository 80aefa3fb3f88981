namespace Velmora.GameData.Schema;

/// <summary>
/// Every game table with its columns, one line a table: name, letter, columns. The letter: G generated, H written by hand,
/// O written by hand and kept for chains, though nothing in the game reads it: a change there does nothing.
/// A column is <c>Name[:kind][?][!][&gt;target]</c>. Kinds: none 32-bit integer, l 64-bit, i unlimited, d decimal, t text, b True or False,
/// an enumeration's name for its member names, #Name for its numbers. <c>?</c> may be empty, <c>!</c> part of the unique key (else the
/// first column is), <c>&gt;target</c> names a row of another table or one of the groups in <see cref="Checks.ReferenceTargets"/>;
/// <c>&gt;0target</c> lets 0 stand for none. <c>(A B)×3</c> repeats columns with a running number; <c>×*</c> runs to the end of the line.
/// </summary>
public static class TableCatalog
{
    private const string Stats = "HP ATK DEF CRI HIT SPD";
    private const string Monsters = "(CharacterId>0CharacterSheet MonsterLevel Count)×4 HasBoss";

    private const string Stage =
        "CostAP TurnLimit {STATS:l?} Background:t BGM:t (ItemId?>MaterialItemSheet Ratio:d? Min? Max?)×10 DropItemMin DropItemMax "
        + "(Ticker:t?>Ticker FavRatio:d? FavMin? FavMax?)×5 FavDropMin FavDropMax EntryCostItemId>0MaterialItemSheet EntryCostItemCount";

    private const string Food =
        "RequiredBlockIndex:l RequiredActionPoint RequiredGold:d (MaterialId?>MaterialItemSheet MaterialCount?)×4 ResultConsumableItemId>ConsumableItemSheet";

    private const string Growth =
        "BaseStatGrowthMin BaseStatGrowthMax ExtraStatGrowthMin ExtraStatGrowthMax ExtraSkillDamageGrowthMin ExtraSkillDamageGrowthMax "
        + "ExtraSkillChanceGrowthMin ExtraSkillChanceGrowthMax";

    private const string Summon =
        "GroupId CostMaterial>MaterialItemSheet CostMaterialCount CostQmz GUARANTEE:t MinimumGrade11 GuaranteeCount11 MinimumGrade110 GuaranteeCount110 ";

    private const string RegularStake =
        "Level! RequiredGold:l ItemId!>0Item Rate RewardType:StakeRewardType CurrencyTicker:t?!>Ticker CurrencyDecimalPlaces? DecimalRate:d Tradable:b";

    private const string FixedStake = "Level! RequiredGold:l ItemId!>MaterialItemSheet Count Tradable:b";

    private const string Text = $$"""
        WorldSheet H Id Name:t StageBegin StageEnd
        StageSheet G Id {{Stage}}
        StageWaveSheet G StageId!>StageSheet Number! {{Monsters}}
        StageDialogSheet H Id StageId>StageSheet DialogId
        WorldUnlockSheet G Id WorldId>WorldSheet StageId>StageSheet WorldIdToUnlock>WorldSheet CRYSTAL
        SweepRequiredCPSheet G StageId>StageSheet RequiredCP:l
        CrystalStageBuffGachaSheet G StageId>StageSheet MaxStar NormalCost AdvancedCost
        WorldOpenSheet G id world_id>WorldSheet stage_end>StageSheet prerequisite_open_id?>WorldOpenSheet min_block_index:l fallback_block_index:l effective_delay_block:l
        GlobalCounterSheet G id type:GlobalCounterType target_begin target_end min_avatar_level
        WorldOpenConditionSheet G open_id!>WorldOpenSheet condition_group! counter_id!>GlobalCounterSheet threshold:l

        CharacterSheet G Id SizeType:SizeType ElementalType:ElementalType {STATS:d} LvHP:d LvATK:d LvDEF:d LvCRI:d LvHIT:d LvSPD:d AttackRange:d RunSpeed:d
        CharacterLevelSheet G Level Exp:l ExpNeed:l
        SkillSheet H Id ElementalType:ElementalType SkillType:SkillType SkillCategory:SkillCategory SkillTargetType:SkillTargetType HitCount Cooldown Combo:b
        SkillBuffSheet H SkillId!>SkillSheet BuffIds!>StatBuffSheet
        SkillActionBuffSheet H SkillId!>SkillSheet BuffIds!>ActionBuffSheet
        StatBuffSheet H Id GroupId Chance Duration TargetType:SkillTargetType StatType:StatType OperationType:OperationType Value:l IsEnhanceable:b MaxStack
        ActionBuffSheet H Id GroupId Chance Duration TargetType:SkillTargetType ActionBuffType:ActionBuffType ElementalType:ElementalType ATKPowerRatio:d
        BuffSheet G Id GroupId Chance Duration TargetType:SkillTargetType StatType:StatType OperationType:OperationType Value IconResource:t
        BuffLimitSheet H GroupId>StatBuffGroup StatModifier:OperationType Value:l
        BuffLinkSheet H BuffId>ActionBuffSheet LinkedBuffId>StatBuffSheet
        EnemySkillSheet G id characterId>CharacterSheet skillId>SkillSheet
        CrystalRandomBuffSheet H Id Rank:BuffRank SkillId>SkillSheet Ratio:d

        EquipmentItemSheet G Id ItemSubType:ItemSubType Grade ElementalType:ElementalType SetId>0EquipmentItemSetEffectSheet StatType:StatType StatValue:d AttackRange:d SkeletonResourcePath:t Exp:l
        EquipmentItemSetEffectSheet G Id! PieceCount! StatType:StatType Operation:OperationType Value
        CostumeItemSheet H Id ItemSubType:ItemSubType Grade ElementalType:ElementalType SkeletonResourcePath:t?
        CostumeStatSheet G Id CostumeId>CostumeItemSheet StatType:StatType Stat:d
        ConsumableItemSheet G Id ItemSubType:ItemSubType Grade ElementalType:ElementalType (StatType:StatType? StatValue:d?)×2
        MaterialItemSheet H Id ItemSubType:ItemSubType Grade ElementalType:ElementalType
        ItemRequirementSheet G ItemId>Item Level DaruzLevel
        ItemConfigForGradeSheet O Id MonsterPartsCountForCombination MonsterPartsCountForCombinationWithQMZ RandomBuffSkillMinCountForCombination RandomBuffSkillMaxCountForCombination EnhancementLimit
        VeduruveredSheet O Id>StageSheet (ElementalType:ElementalType?)×5

        EquipmentItemRecipeSheet G Id ResultEquipmentId>EquipmentItemSheet MaterialId>MaterialItemSheet MaterialCount RequiredActionPoint RequiredGold:l RequiredBlockIndex:l UnlockStage SubRecipeId1>EquipmentItemSubRecipeSheetV2 SubRecipeId2?>EquipmentItemSubRecipeSheetV2 SubRecipeId3?>EquipmentItemSubRecipeSheetV2 CRYSTAL:l ItemSubType:ItemSubType
        EquipmentItemSubRecipeSheetV2 G Id RequiredActionPoint RequiredGold:l RequiredBlockIndex (MaterialId?>MaterialItemSheet MaterialCount?)×3 (OptionId>EquipmentItemOptionSheet OptionRatio OptionRequiredBlockIndex)×4 IsVeduruveredSubRecipe:b RewardHammerPoint
        EquipmentItemSubRecipeSheet G Id RequiredActionPoint RequiredGold:l RequiredBlockIndex (MaterialId?>MaterialItemSheet MaterialCount?)×3 (OptionId>EquipmentItemOptionSheet OptionRatio:d)×4 MaxOptionLimit
        EquipmentItemOptionSheet G Id StatType:StatType? StatMin:l StatMax:l SkillId?>SkillSheet SkillDamageMin:l? SkillDamageMax:l? SkillChanceMin? SkillChanceMax? StatDamageRatioMin? StatDamageRatioMax? ReferencedStatType:StatType?
        ConsumableItemRecipeSheet G Id {{Food}}
        CrystalHammerPointSheet G RecipeId>EquipmentItemRecipeSheet MaxPoint CRYSTAL:l
        CrystalMaterialCostSheet G ItemId>MaterialItemSheet CRYSTAL:l
        CrystalFluctuationSheet H Id Type:ServiceType BlockInterval:l MinimumRate MaximumRate
        CrystalEquipmentGrindingSheet G ItemId>EquipmentItemSheet EnchantBaseId>CrystalEquipmentGrindingSheet CRYSTAL:l (MaterialId>0MaterialItemSheet MaterialCount)×2
        CrystalMonsterCollectionMultiplierSheet H Level Multiplier
        UnlockCombinationSlotCostSheet H SlotId CrystalPrice GoldenDustPrice RubyDustPrice QmzPrice
        EnhancementCostSheet G Id ItemSubType:ItemSubType Grade Level Cost:i
        EnhancementCostSheetV2 G Id ItemSubType:ItemSubType Grade Level Cost:i SuccessRatio GreatSuccessRatio FailRatio SuccessRequiredBlockIndex GreatSuccessRequiredBlockIndex FailRequiredBlockIndex {{Growth}}
        EnhancementCostSheetV3 G Id ItemSubType:ItemSubType Grade Level Cost:i Exp:l RequiredBlockIndex {{Growth}}
        SynthesizeSheet H GradeId! ItemSubType:ItemSubType! RequiredCount SucceedRate
        SynthesizeWeightSheet G ItemId>Item Weight
        CustomEquipmentCraftIconSheet G Id ItemSubType:ItemSubType IconId RequiredRelationship>CustomEquipmentCraftRelationshipSheet RandomOnly:b Ratio
        CustomEquipmentCraftOptionSheet H Id ItemSubType:ItemSubType Ratio HP? ATK? DEF? CRI? HIT? SPD? DRV? DRR? CDMG? ArmorPenetration? Thorn?
        CustomEquipmentCraftRecipeSheet H Id ItemSubType:ItemSubType ScrollAmount CircleAmount RequiredBlock:l
        CustomEquipmentCraftRecipeSkillSheet G Id ItemSubType:ItemSubType ItemOptionId>EquipmentItemOptionSheet Ratio
        CustomEquipmentCraftRelationshipSheet G Relationship CostMultiplier:l RequiredBlockMultiplier:l (MinCp:l? MaxCp:l? Ratio?)×10 WeaponItemId>EquipmentItemSheet ArmorItemId>EquipmentItemSheet BeltItemId>EquipmentItemSheet NecklaceItemId>EquipmentItemSheet RingItemId>EquipmentItemSheet GoldAmount:i (MaterialId?>MaterialItemSheet MaterialAmount?)×2

        EquipmentSummonSheet H {{Summon}} (RecipeId>EquipmentItemRecipeSheet Ratio)×*
        RuneSummonSheet H {{Summon}} (RecipeId>RuneSheet Ratio)×*
        CostumeSummonSheet H {{Summon}} (RecipeId>CostumeItemSheet Ratio)×*
        PetSheet H Id Grade SoulStoneTicker:t
        PetCostSheet G PetId!>PetSheet Level! SoulStoneQuantity QmzQuantity
        PetOptionSheet G PetId!>PetSheet Level! OptionType:PetOptionType OptionValue:d
        RuneSheet H Id Ticker:t
        RuneListSheet H Id>RuneSheet Grade RuneType:#RuneType RequiredLevel UsePlace:#RuneUsePlace BonusCoef
        RuneOptionSheet G RuneId!>RuneSheet Level! Cp:l (StatType:StatType? StatValue:d? Operation:OperationType?)×3 SkillId?>SkillSheet SkillCooldown? SkillChance? SkillValue:d? SkillValueType:OperationType? SkillStatType:StatType? StatReferenceType:StatReferenceType? BuffDuration?
        RuneCostSheet G RuneId!>RuneSheet LevelStart! LevelEnd RuneStoneQuantity CrystalQuantity:l QmzQuantity LevelUpSuccessRate
        RuneLevelBonusSheet H Id RuneLevel Bonus
        RuneWeightSheet G Id! BossId>WorldBossCharacterSheet Rank RuneId!>RuneSheet Weight:d

        WorldBossCharacterSheet G BossId! Wave! TurnLimit EnrageTurn EnrageSkillId>SkillSheet ElementalType:ElementalType Level {STATS:d}
        WorldBossActionPatternSheet H BossId!>WorldBossCharacterSheet Wave! (SkillId>SkillSheet)×*
        WorldBossListSheet G Id BossId>WorldBossCharacterSheet StartedBlockIndex:l EndedBlockIndex:l EntranceFee TicketPrice AdditionalTicketPrice MaxPurchaseCount
        WorldBossGlobalHpSheet G Level Hp:i
        WorldBossRankRewardSheet G Id BossId>WorldBossCharacterSheet Rank Rune Crystal Circle
        WorldBossBattleRewardSheet G Id BossId>WorldBossCharacterSheet Rank RuneMin RuneMax Crystal Circle
        WorldBossKillRewardSheet G Id BossId>WorldBossCharacterSheet Rank RuneMin RuneMax Crystal Circle
        WorldBossContributionRewardSheet H BossId>WorldBossCharacterSheet (Count:i ItemId?>MaterialItemSheet Ticker:t?>Ticker)×*
        WorldBossRankingRewardSheet G Id BossId>WorldBossCharacterSheet RankingMin RankingMax RateMin RateMax (RuneId>0RuneSheet RuneQty)×3 Crystal (MaterialId>0MaterialItemSheet MaterialCount)×2

        ArenaSheet G ChampionshipId! Round! ArenaType:ArenaType StartBlockIndex:l EndBlockIndex:l RequiredMedalCount EntranceFee:l TicketPrice:l AdditionalTicketPrice:l MaxPurchaseCount MaxPurchaseCountWithInterval MedalId>0MaterialItemSheet
        WeeklyArenaRewardSheet O Id ItemId>MaterialItemSheet Ratio:d Min Max RequiredLevel
        GrandFinaleScheduleSheet O Id StartBlockIndex:l EndBlockIndex:l
        GrandFinaleParticipantsSheet O GrandFinaleId! Participant:t!
        InfiniteTowerConditionSheet H Id StatType:#StatType TargetType:#SkillTargetType OperationType:#OperationType Value
        InfiniteTowerFloorSheet G Id Floor RequiredCp:l? MaxCp:l? ForbiddenItemSubTypes:#ItemSubType? MinItemGrade? MaxItemGrade? MinItemLevel? MaxItemLevel? GuaranteedConditionId>0InfiniteTowerConditionSheet MinRandomConditions MaxRandomConditions (RandomConditionId?>InfiniteTowerConditionSheet RandomConditionWeight?)×5 (ItemRewardId?>MaterialItemSheet ItemRewardCount?)×5 (FungibleAssetRewardTicker:t?>Ticker FungibleAssetRewardAmount?)×5 QmzCost? MaterialCostId?>MaterialItemSheet MaterialCostCount? ForbiddenRuneTypes:#RuneType? RequiredElementalTypes:#ElementalType? {STATS:l}
        InfiniteTowerFloorWaveSheet G Line FloorId!>InfiniteTowerFloorSheet Number! {{Monsters}}
        InfiniteTowerScheduleSheet G Id InfiniteTowerId StartBlockIndex:l EndBlockIndex:l DailyFreeTickets MaxTickets ResetIntervalBlocks FloorBegin>InfiniteTowerFloorSheet FloorEnd>InfiniteTowerFloorSheet

        EventScheduleSheet G Id StartBlockIndex:l DungeonEndBlockIndex:l DungeonTicketsMax DungeonTicketsResetIntervalBlockRange DungeonTicketPrice DungeonTicketAdditionalPrice DungeonExpSeedValue RecipeEndBlockIndex:l
        EventDungeonSheet G Id Name:t StageBegin>EventDungeonStageSheet StageEnd>EventDungeonStageSheet
        EventDungeonStageSheet G Id {{Stage}}
        EventDungeonStageWaveSheet G StageId!>EventDungeonStageSheet Number! {{Monsters}}
        EventConsumableItemRecipeSheet G Id {{Food}}
        EventMaterialItemRecipeSheet G Id ResultMaterialItemId>MaterialItemSheet ResultMaterialItemCount RequiredMaterialsCount (RequiredMaterialsId?>MaterialItemSheet)×12
        PatrolRewardSheet H Id StartedBlockIndex:l EndedBlockIndex:l Interval:l MinimumLevel MaxLevel? (Count ItemId?>MaterialItemSheet Ticker:t?>Ticker)×*
        ClaimableGiftsSheet G Id StartedBlockIndex:l EndedBlockIndex:l (itemId?>Item quantity? tradable:b?)×5

        AdventureBossSheet H Id BossId>CharacterSheet ExploreAp SweepAp
        AdventureBossFloorSheet G Id AdventureBossId>AdventureBossSheet Floor TurnLimit {STATS:l} Background:t BGM:t (ItemType:t ItemId>RewardItem Min Max Ratio)×3 MinDropItem MaxDropItem StageBuffSkillId>0SkillSheet
        AdventureBossFloorWaveSheet G FloorId>AdventureBossFloorSheet Number {{Monsters}}
        AdventureBossFloorPointSheet G FloorId>AdventureBossFloorSheet MinPoint MaxPoint
        AdventureBossFloorFirstRewardSheet G FloorId>AdventureBossFloorSheet (ItemType:t ItemId>RewardItem Amount)×2
        AdventureBossUnlockFloorCostSheet G FloorId>AdventureBossFloorSheet GoldenDustPrice QmzPrice
        AdventureBossQmzRewardRatioSheet H ItemId>MaterialItemSheet Ratio:d
        AdventureBossContributionRewardSheet H Id AdventureBossId>AdventureBossSheet (ItemType:t ItemId>RewardItem Ratio)×*
        AdventureBossWantedRewardSheet H Id AdventureBossId>AdventureBossSheet FixedItemType:t FixedItemId>RewardItem (ItemType:t ItemId>RewardItem Ratio)×*

        StakePolicySheet H AttrName:t Value:t
        StakeRegularRewardSheet H {{RegularStake}}
        StakeRegularRewardSheet_V1 G {{RegularStake}}
        StakeRegularRewardSheet_V2 G {{RegularStake}}
        StakeRegularRewardSheet_V3 G {{RegularStake}}
        StakeRegularRewardSheet_V4 G {{RegularStake}}
        StakeRegularRewardSheet_V5 G {{RegularStake}}
        StakeRegularFixedRewardSheet H {{FixedStake}}
        StakeRegularFixedRewardSheet_V1 G {{FixedStake}}
        StakeRegularFixedRewardSheet_V2 G {{FixedStake}}
        StakeAchievementRewardSheet G Level! RequiredGold:l! RequiredBlockIndex:l! ItemId!>MaterialItemSheet Quantity
        StakeActionPointCoefficientSheet H Level RequiredGold Coefficient
        MonsterCollectionSheet O Level RequiredGold RewardId
        MonsterCollectionRewardSheet H MonsterCollectionLevel!>MonsterCollectionSheet ItemId!>MaterialItemSheet Quantity

        WorldQuestSheet G Id Goal>StageSheet QuestRewardId>QuestRewardSheet
        CollectQuestSheet G Id Goal QuestRewardId>QuestRewardSheet ItemId>Item
        CombinationQuestSheet G Id Goal QuestRewardId>QuestRewardSheet ItemType:ItemType ItemSubType:ItemSubType
        TradeQuestSheet G Id Goal QuestRewardId>QuestRewardSheet Type:TradeType
        MonsterQuestSheet G Id Goal QuestRewardId>QuestRewardSheet MonsterId>CharacterSheet
        ItemEnhancementQuestSheet G Id Goal QuestRewardId>QuestRewardSheet Grade Count
        GeneralQuestSheet G Id Goal QuestRewardId>QuestRewardSheet Event:QuestEventType
        ItemGradeQuestSheet G Id Goal QuestRewardId>QuestRewardSheet Grade
        ItemTypeCollectQuestSheet G Id Goal QuestRewardId>QuestRewardSheet ItemType:ItemType
        GoldQuestSheet G Id Goal QuestRewardId>QuestRewardSheet Type:TradeType
        CombinationEquipmentQuestSheet G Id Goal QuestRewardId>QuestRewardSheet RecipeId>EquipmentItemRecipeSheet
        QuestRewardSheet H Id! RewardIds!>QuestItemRewardSheet
        QuestItemRewardSheet H Id ItemId>MaterialItemSheet Count

        GameConfigSheet H Key:t Value:t
        CreateAvatarItemSheet H ItemId>Item Count
        CreateAvatarFavSheet H Currency:t>Ticker Quantity Target:Target
        CollectionSheet G Id (ItemId?>Item Count? Level? SkillContains:b?)×6 (StatType:StatType? Operation:OperationType? Value:l?)×3
        RedeemCodeListSheet H id reward_id>RedeemRewardSheet public_key:t
        RedeemRewardSheet H Id! RewardType:RewardType! Quantity ItemId?!>Item
        SwapRateSheet H PairFrom:t! PairTo:t! Rate:t
        LoadIntoMyGaragesCostSheet G Id CurrencyTicker:t?>Ticker FungibleId:t? GarageCostPerUnit:d ItemId?>MaterialItemSheet
        BoostScheduleSheet H id target:t target_id:t op:t value:d start_block:l end_block:l
        RestrictionSheet H key:t market_registrable:b? synthesize_material:b?
        """;

    public static IReadOnlyList<TableSchema> All { get; } =
        [.. Text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
            .Select(line => TableSchema.Parse(Expand(line)))];

    private static readonly Dictionary<string, TableSchema> ByName = All.ToDictionary(schema => schema.Name);

    public static TableSchema Get(string name) =>
        ByName.GetValueOrDefault(name) ?? throw new KeyNotFoundException($"There is no table named {name}.");

    /// <summary>Writes out {STATS:l} as six columns of that kind.</summary>
    private static string Expand(string line)
    {
        for (int start; (start = line.IndexOf("{STATS", StringComparison.Ordinal)) >= 0;)
        {
            var end = line.IndexOf('}', start);
            var kind = line[(start + "{STATS".Length)..end];
            line = line[..start] + string.Join(' ', Stats.Split(' ').Select(stat => stat + kind)) + line[(end + 1)..];
        }

        return line;
    }
}
