namespace Velmora.Game;

using System.Collections.Immutable;
using Velmora.Rpc;
using Velmora.TableData;
using Velmora.TableData.AdventureBoss;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>All tables of the network that the player is on.</summary>
public sealed class TableSheets : ITables
{
    public static TableSheets Instance => Game.Instance.TableSheets;

    /// <summary>Fights ask by class. Each table stands in the property of its name.</summary>
    T ITables.Get<T>() => (T)typeof(TableSheets).GetProperty(typeof(T).Name)!.GetValue(this)!;

    public WorldSheet WorldSheet { get; set; } = new();

    public StageWaveSheet StageWaveSheet { get; set; } = new();

    public StageSheet StageSheet { get; set; } = new();

    public CharacterSheet CharacterSheet { get; set; } = new();

    public CharacterLevelSheet CharacterLevelSheet { get; set; } = new();

    public SkillSheet SkillSheet { get; set; } = new();

    public StatBuffSheet StatBuffSheet { get; set; } = new();

    public BuffSheet BuffSheet { get; set; } = new();

    public ItemSheet ItemSheet { get; set; } = new();

    public ItemRequirementSheet ItemRequirementSheet { get; set; } = new();

    public ConsumableItemSheet ConsumableItemSheet { get; set; } = new();

    public CostumeItemSheet CostumeItemSheet { get; set; } = new();

    public EquipmentItemSheet EquipmentItemSheet { get; set; } = new();

    public MaterialItemSheet MaterialItemSheet { get; set; } = new();

    public UnlockCombinationSlotCostSheet UnlockCombinationSlotCostSheet { get; set; } = new();

    public QuestSheet QuestSheet { get; set; } = new();

    public WorldQuestSheet WorldQuestSheet { get; set; } = new();

    public CollectQuestSheet CollectQuestSheet { get; set; } = new();

    public ConsumableItemRecipeSheet ConsumableItemRecipeSheet { get; set; } = new();

    public CombinationQuestSheet CombinationQuestSheet { get; set; } = new();

    public TradeQuestSheet TradeQuestSheet { get; set; } = new();

    public ItemEnhancementQuestSheet ItemEnhancementQuestSheet { get; set; } = new();

    public GeneralQuestSheet GeneralQuestSheet { get; set; } = new();

    public SkillBuffSheet SkillBuffSheet { get; set; } = new();

    public MonsterQuestSheet MonsterQuestSheet { get; set; } = new();

    public ItemGradeQuestSheet ItemGradeQuestSheet { get; set; } = new();

    public ItemTypeCollectQuestSheet ItemTypeCollectQuestSheet { get; set; } = new();

    public GoldQuestSheet GoldQuestSheet { get; set; } = new();

    public EquipmentItemSetEffectSheet EquipmentItemSetEffectSheet { get; set; } = new();

    public EnemySkillSheet EnemySkillSheet { get; set; } = new();

    public ItemConfigForGradeSheet ItemConfigForGradeSheet { get; set; } = new();

    public QuestRewardSheet QuestRewardSheet { get; set; } = new();

    public QuestItemRewardSheet QuestItemRewardSheet { get; set; } = new();

    public WorldUnlockSheet WorldUnlockSheet { get; set; } = new();

    public StageDialogSheet StageDialogSheet { get; set; } = new();

    public EquipmentItemRecipeSheet EquipmentItemRecipeSheet { get; set; } = new();

    public EquipmentItemSubRecipeSheet EquipmentItemSubRecipeSheet { get; set; } = new();

    public EquipmentItemSubRecipeSheetV2 EquipmentItemSubRecipeSheetV2 { get; set; } = new();

    public EquipmentItemOptionSheet EquipmentItemOptionSheet { get; set; } = new();

    public GameConfigSheet GameConfigSheet { get; set; } = new();

    public RedeemRewardSheet RedeemRewardSheet { get; set; } = new();

    public CombinationEquipmentQuestSheet CombinationEquipmentQuestSheet { get; set; } = new();

    public EnhancementCostSheet EnhancementCostSheet { get; set; } = new();

    public EnhancementCostSheetV2 EnhancementCostSheetV2 { get; set; } = new();

    public EnhancementCostSheetV3 EnhancementCostSheetV3 { get; set; } = new();

    public WeeklyArenaRewardSheet WeeklyArenaRewardSheet { get; set; } = new();

    public CostumeStatSheet CostumeStatSheet { get; set; } = new();

    public VeduruveredSheet VeduruveredSheet { get; set; } = new();

    public MonsterCollectionSheet MonsterCollectionSheet { get; set; } = new();

    public MonsterCollectionRewardSheet MonsterCollectionRewardSheet { get; set; } = new();

    public CrystalEquipmentGrindingSheet CrystalEquipmentGrindingSheet { get; set; } = new();

    public CrystalMonsterCollectionMultiplierSheet CrystalMonsterCollectionMultiplierSheet { get; set; } = new();

    public CrystalStageBuffGachaSheet CrystalStageBuffGachaSheet { get; set; } = new();

    public CrystalRandomBuffSheet CrystalRandomBuffSheet { get; set; } = new();

    public CrystalMaterialCostSheet CrystalMaterialCostSheet { get; set; } = new();

    public SweepRequiredCPSheet SweepRequiredCPSheet { get; set; } = new();

    public StakeRegularRewardSheet StakeRegularRewardSheet { get; set; } = new();

    public StakeRegularFixedRewardSheet StakeRegularFixedRewardSheet { get; set; } = new();

    public CrystalFluctuationSheet CrystalFluctuationSheet { get; set; } = new();

    public StakePolicySheet StakePolicySheet { get; set; } = new();

    public CrystalHammerPointSheet CrystalHammerPointSheet { get; set; } = new();

    public EventScheduleSheet EventScheduleSheet { get; set; } = new();

    public EventDungeonSheet EventDungeonSheet { get; set; } = new();

    public EventDungeonStageSheet EventDungeonStageSheet { get; set; } = new();

    public EventDungeonStageWaveSheet EventDungeonStageWaveSheet { get; set; } = new();

    public EventConsumableItemRecipeSheet EventConsumableItemRecipeSheet { get; set; } = new();

    public EventMaterialItemRecipeSheet EventMaterialItemRecipeSheet { get; set; } = new();

    public StakeActionPointCoefficientSheet StakeActionPointCoefficientSheet { get; set; } = new();

    public WorldBossListSheet WorldBossListSheet { get; set; } = new();

    public WorldBossRankRewardSheet WorldBossRankRewardSheet { get; set; } = new();

    public WorldBossKillRewardSheet WorldBossKillRewardSheet { get; set; } = new();

    public WorldBossRankingRewardSheet WorldBossRankingRewardSheet { get; set; } = new();

    public WorldBossGlobalHpSheet WorldBossGlobalHpSheet { get; set; } = new();

    public WorldBossCharacterSheet WorldBossCharacterSheet { get; set; } = new();

    public WorldBossActionPatternSheet WorldBossActionPatternSheet { get; set; } = new();

    public WorldBossBattleRewardSheet WorldBossBattleRewardSheet { get; set; } = new();

    public WorldBossContributionRewardSheet WorldBossContributionRewardSheet { get; set; } = new();

    public RuneWeightSheet RuneWeightSheet { get; set; } = new();

    public RuneSheet RuneSheet { get; set; } = new();

    public SkillActionBuffSheet SkillActionBuffSheet { get; set; } = new();

    public ActionBuffSheet ActionBuffSheet { get; set; } = new();

    public RuneListSheet RuneListSheet { get; set; } = new();

    public RuneCostSheet RuneCostSheet { get; set; } = new();

    public RuneOptionSheet RuneOptionSheet { get; set; } = new();

    public RuneLevelBonusSheet RuneLevelBonusSheet { get; set; } = new();

    public PetSheet PetSheet { get; set; } = new();

    public PetCostSheet PetCostSheet { get; set; } = new();

    public PetOptionSheet PetOptionSheet { get; set; } = new();

    public EquipmentSummonSheet EquipmentSummonSheet { get; set; } = new();

    public RuneSummonSheet RuneSummonSheet { get; set; } = new();

    public CostumeSummonSheet CostumeSummonSheet { get; set; } = new();

    public LoadIntoMyGaragesCostSheet LoadIntoMyGaragesCostSheet { get; set; } = new();

    public CreateAvatarItemSheet CreateAvatarItemSheet { get; set; } = new();

    public CreateAvatarFavSheet CreateAvatarFavSheet { get; set; } = new();

    public CollectionSheet CollectionSheet { get; set; } = new();

    public BuffLimitSheet BuffLimitSheet { get; set; } = new();

    public BuffLinkSheet BuffLinkSheet { get; set; } = new();

    public AdventureBossFloorSheet AdventureBossFloorSheet { get; set; } = new();

    public AdventureBossFloorWaveSheet AdventureBossFloorWaveSheet { get; set; } = new();

    public AdventureBossContributionRewardSheet AdventureBossContributionRewardSheet { get; set; } = new();

    public AdventureBossFloorFirstRewardSheet AdventureBossFloorFirstRewardSheet { get; set; } = new();

    public AdventureBossFloorPointSheet AdventureBossFloorPointSheet { get; set; } = new();

    public AdventureBossQmzRewardRatioSheet AdventureBossQmzRewardRatioSheet { get; set; } = new();

    public AdventureBossSheet AdventureBossSheet { get; set; } = new();

    public AdventureBossUnlockFloorCostSheet AdventureBossUnlockFloorCostSheet { get; set; } = new();

    public AdventureBossWantedRewardSheet AdventureBossWantedRewardSheet { get; set; } = new();

    public CustomEquipmentCraftIconSheet CustomEquipmentCraftIconSheet { get; set; } = new();

    public CustomEquipmentCraftOptionSheet CustomEquipmentCraftOptionSheet { get; set; } = new();

    public CustomEquipmentCraftRelationshipSheet CustomEquipmentCraftRelationshipSheet { get; set; } = new();

    public CustomEquipmentCraftRecipeSheet CustomEquipmentCraftRecipeSheet { get; set; } = new();

    public CustomEquipmentCraftRecipeSkillSheet CustomEquipmentCraftRecipeSkillSheet { get; set; } = new();

    public ClaimableGiftsSheet ClaimableGiftsSheet { get; set; } = new();

    public InfiniteTowerScheduleSheet InfiniteTowerScheduleSheet { get; set; } = new();

    public InfiniteTowerFloorSheet InfiniteTowerFloorSheet { get; set; } = new();

    public InfiniteTowerFloorWaveSheet InfiniteTowerFloorWaveSheet { get; set; } = new();

    public InfiniteTowerConditionSheet InfiniteTowerConditionSheet { get; set; } = new();

    public PatrolRewardSheet PatrolRewardSheet { get; set; } = new();

    public SynthesizeSheet SynthesizeSheet { get; set; } = new();

    public SynthesizeWeightSheet SynthesizeWeightSheet { get; set; } = new();

    public RestrictionSheet RestrictionSheet { get; set; } = new();

    public BoostScheduleSheet BoostScheduleSheet { get; set; } = new();

    /// <summary>The digest of each table's text, by the table's name: nodes tell with it whether they have another text.</summary>
    internal ImmutableDictionary<string, byte[]> Digests { get; set; } = ImmutableDictionary<string, byte[]>.Empty;

    /// <summary>A copy in which one table has another text.</summary>
    public TableSheets With(string name, string csv)
    {
        var changed = (TableSheets)MemberwiseClone();
        if (GetType().GetProperty(name) is { } table)
        {
            var sheet = (ISheet)table.GetValue(new TableSheets())!;
            sheet.Set(csv);
            table.SetValue(changed, sheet);
            changed.Digests = Digests.SetItem(name, SheetDigest.Of(csv));
            changed.ItemSheet = changed.GetItemSheet();
            changed.QuestSheet = changed.GetQuestSheet();
        }

        return changed;
    }
}
