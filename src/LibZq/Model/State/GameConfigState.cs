/*
 * Moves the game's numbers between properties, a table and a stored dictionary. A map built once
 * by reflection ties each key to its property, and reading, updating and writing all go through
 * it, so a new number of a supported type needs only a property with the Stored attribute. The
 * nested Value picks the conversion from the type of the property. Numbers that are not above 0
 * are mostly left out of the stored form, and an absent key reads back as 0.
 */
namespace Velmora.Model.State;

using System.Collections.Frozen;
using System.Numerics;
using System.Reflection;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>
/// The numbers that tune the game. The table names each by the key under which it is stored, too; what neither names is 0.
/// </summary>
public class GameConfigState : State
{
    public static readonly Address ChainAddress = Addresses.GameConfig;

    /// <summary>
    /// Properties without the attribute, such as the address from the base, stay out. Keys match by
    /// exact case. The map has no promised order, so nothing may depend on the order in which it is
    /// walked.
    /// </summary>
    private static readonly FrozenDictionary<string, Value> Values = typeof(GameConfigState).GetProperties()
        .Select(property => (Property: property, Stored: property.GetCustomAttribute<StoredAttribute>()))
        .Where(pair => pair.Stored is not null)
        .ToFrozenDictionary(pair => pair.Stored!.Key, pair => new Value(pair.Property, pair.Stored!), StringComparer.Ordinal);

    public GameConfigState() : base(ChainAddress)
    {
    }

    /// <summary>
    /// Goes by the known keys and not by those in the dictionary, so unknown entries are ignored
    /// and absent ones leave their property at 0.
    /// </summary>
    public GameConfigState(Dictionary serialized) : base(serialized)
    {
        foreach (var (key, value) in Values)
        {
            if (serialized.TryGetValue(key, out var form))
            {
                value.Property.SetValue(this, value.Read(form));
            }
        }
    }

    /// <summary>
    /// Starts from zeros, so a number that the table does not name is 0 and not some earlier value.
    /// </summary>
    public GameConfigState(string csv) : this()
    {
        var sheet = new GameConfigSheet();
        sheet.Set(csv);
        Set(sheet);
    }

    /// <summary>
    /// This number and the others marked Always are written even at 0, so their keys are present in
    /// every form that Serialize makes.
    /// </summary>
    [Stored("hourglass_per_block", Always = true)]
    public int HourglassPerBlock { get; set; }

    [Stored("action_point_max", Always = true)]
    public int ActionPointMax { get; set; }

    [Stored("daily_reward_interval", Always = true)]
    public int DailyRewardInterval { get; set; }

    [Stored("daily_arena_interval", Always = true)]
    public int DailyArenaInterval { get; set; }

    [Stored("weekly_arena_interval", Always = true)]
    public int WeeklyArenaInterval { get; set; }

    [Stored("battle_arena_interval")]
    public int BattleArenaInterval { get; set; }

    [Stored("rune_stat_slot_unlock_cost")]
    public int RuneStatSlotUnlockCost { get; set; }

    [Stored("rune_skill_slot_unlock_cost")]
    public int RuneSkillSlotUnlockCost { get; set; }

    /// <summary>
    /// Stored as a bare Integer, unlike the ints without the flag. Changing the flag changes both
    /// how the number is written and how existing forms are read.
    /// </summary>
    [Stored("rune_stat_slot_crystal_unlock_cost", AsInteger = true)]
    public int RuneStatSlotCrystalUnlockCost { get; set; }

    [Stored("rune_skill_slot_crystal_unlock_cost", AsInteger = true)]
    public int RuneSkillSlotCrystalUnlockCost { get; set; }

    [Stored("daily_rune_reward_amount")]
    public int DailyRuneRewardAmount { get; set; }

    [Stored("daily_worldboss_interval")]
    public int DailyWorldBossInterval { get; set; }

    [Stored("worldboss_required_interval")]
    public int WorldBossRequiredInterval { get; set; }

    [Stored("stake_regular_fixed_reward_sheet_v2_start_block_index")]
    public long StakeRegularFixedRewardSheet_V2_StartBlockIndex { get; set; }

    [Stored("stake_regular_reward_sheet_v2_start_block_index")]
    public long StakeRegularRewardSheet_V2_StartBlockIndex { get; set; }

    [Stored("stake_regular_reward_sheet_v3_start_block_index")]
    public long StakeRegularRewardSheet_V3_StartBlockIndex { get; set; }

    [Stored("stake_regular_reward_sheet_v4_start_block_index")]
    public long StakeRegularRewardSheet_V4_StartBlockIndex { get; set; }

    [Stored("stake_regular_reward_sheet_v5_start_block_index")]
    public long StakeRegularRewardSheet_V5_StartBlockIndex { get; set; }

    [Stored("character_full_costume_slot")]
    public int RequireCharacterLevel_FullCostumeSlot { get; set; }

    [Stored("character_hair_costume_slot")]
    public int RequireCharacterLevel_HairCostumeSlot { get; set; }

    [Stored("character_ear_costume_slot")]
    public int RequireCharacterLevel_EarCostumeSlot { get; set; }

    [Stored("character_eye_costume_slot")]
    public int RequireCharacterLevel_EyeCostumeSlot { get; set; }

    [Stored("character_tail_costume_slot")]
    public int RequireCharacterLevel_TailCostumeSlot { get; set; }

    [Stored("character_title_costume_slot")]
    public int RequireCharacterLevel_TitleSlot { get; set; }

    [Stored("character_equipment_slot_weapon")]
    public int RequireCharacterLevel_EquipmentSlotWeapon { get; set; }

    [Stored("character_equipment_slot_armor")]
    public int RequireCharacterLevel_EquipmentSlotArmor { get; set; }

    [Stored("character_equipment_slot_belt")]
    public int RequireCharacterLevel_EquipmentSlotBelt { get; set; }

    [Stored("character_equipment_slot_necklace")]
    public int RequireCharacterLevel_EquipmentSlotNecklace { get; set; }

    [Stored("character_equipment_slot_ring1")]
    public int RequireCharacterLevel_EquipmentSlotRing1 { get; set; }

    [Stored("character_equipment_slot_ring2")]
    public int RequireCharacterLevel_EquipmentSlotRing2 { get; set; }

    [Stored("character_equipment_slot_aura")]
    public int RequireCharacterLevel_EquipmentSlotAura { get; set; }

    [Stored("character_equipment_slot_grimoire")]
    public int RequireCharacterLevel_EquipmentSlotGrimoire { get; set; }

    [Stored("character_consumable_slot_1")]
    public int RequireCharacterLevel_ConsumableSlot1 { get; set; }

    [Stored("character_consumable_slot_2")]
    public int RequireCharacterLevel_ConsumableSlot2 { get; set; }

    [Stored("character_consumable_slot_3")]
    public int RequireCharacterLevel_ConsumableSlot3 { get; set; }

    [Stored("character_consumable_slot_4")]
    public int RequireCharacterLevel_ConsumableSlot4 { get; set; }

    [Stored("character_consumable_slot_5")]
    public int RequireCharacterLevel_ConsumableSlot5 { get; set; }

    [Stored("shatter_strike_max_damage")]
    public long ShatterStrikeMaxDamage { get; set; }

    [Stored("adventure_boss_wanted_required_staking_level", AsInteger = true)]
    public int AdventureBossWantedRequiredStakingLevel { get; set; }

    /// <summary>
    /// The stored form can hold a number of any size, but one from a table passes through ParseInt
    /// and so has to fit an int.
    /// </summary>
    [Stored("adventure_boss_min_bounty")]
    public BigInteger AdventureBossMinBounty { get; set; }

    /// <summary>
    /// A decimal, so a fraction such as 0.1 is exact and still counts as above 0 when Serialize
    /// decides what to write.
    /// </summary>
    [Stored("adventure_boss_qmz_rune_ratio")]
    public decimal AdventureBossQmzRuneRatio { get; set; }

    [Stored("adventure_boss_qmz_ap_ratio")]
    public decimal AdventureBossQmzApRatio { get; set; }

    [Stored("adventure_boss_active_interval")]
    public long AdventureBossActiveInterval { get; set; }

    [Stored("adventure_boss_inactive_interval")]
    public long AdventureBossInactiveInterval { get; set; }

    [Stored("adventure_boss_claim_interval")]
    public long AdventureBossClaimInterval { get; set; }

    [Stored("custom_equipment_craft_icon_cost_multiplier")]
    public long CustomEquipmentCraftIconCostMultiplier { get; set; }

    /// <summary>
    /// Changes only what the table names and leaves the other numbers as they were. If a key comes
    /// twice, the later row wins.
    /// </summary>
    public void Set(GameConfigSheet sheet)
    {
        foreach (var row in sheet)
        {
            Update(row);
        }
    }

    /// <summary>Passes over keys that it does not know.</summary>
    public void Update(GameConfigSheet.Row row)
    {
        if (Values.TryGetValue(row.Key, out var value))
        {
            value.Property.SetValue(this, value.Parse(row.Value));
        }
    }

    /// <summary>
    /// A number without Always is written only when above 0. For example, a slot level of 15 is
    /// written, while 0 is left out and comes back as 0 because the reader finds no key. A negative
    /// number is left out as well and would also come back as 0.
    /// </summary>
    public override IValue Serialize()
    {
        var serialized = SerializeBase();
        foreach (var (key, value) in Values)
        {
            var number = value.Property.GetValue(this)!;
            // CompareTo on a boxed number accepts only the same type, which holds because Zero is
            // made from the type of the property.
            if (value.Stored.Always || ((IComparable)number).CompareTo(value.Zero) > 0)
            {
                // Add returns a new dictionary and leaves the old one alone, so the result has to
                // be assigned.
                serialized = serialized.Add(key, value.Write(number));
            }
        }

        return serialized;
    }

    /// <summary>
    /// Marks a property as part of the stored form. One without it is neither read, written nor set
    /// from a table.
    /// </summary>
    [AttributeUsage(AttributeTargets.Property)]
    private sealed class StoredAttribute(string key) : Attribute
    {
        /// <summary>
        /// Serves as the key in the dictionary and in the table alike, so a renamed key no longer
        /// finds numbers stored under the old one.
        /// </summary>
        public string Key { get; } = key;

        /// <summary>Whether the value is stored even when it is 0 or less.</summary>
        public bool Always { get; init; }

        /// <summary>
        /// Whether an int is stored as a bare Integer and not through Serialize. Read and Write
        /// test it for ints only, so it has no effect on other types.
        /// </summary>
        public bool AsInteger { get; init; }
    }

    /// <summary>
    /// Converts for one property. Int, long and decimal have arms of their own and the last arm
    /// takes the rest as BigInteger, so a property of a further type needs a new arm in Read, Write
    /// and Parse.
    /// </summary>
    private sealed record Value(PropertyInfo Property, StoredAttribute Stored)
    {
        /// <summary>
        /// The boxed default of the property's type. It is the 0 that Serialize compares with, and
        /// its type selects the arm in Read and Parse.
        /// </summary>
        public object Zero { get; } = Activator.CreateInstance(Property.PropertyType)!;

        /// <summary>
        /// The arm with the condition must come first, or the plain int arm would take the bare
        /// Integers too. Each arm boxes its result as the property's own type, which SetValue then
        /// assigns.
        /// </summary>
        public object Read(IValue form) => Zero switch
        {
            int when Stored.AsInteger => (int)(Integer)form,
            int => form.ToInteger(),
            long => form.ToLong(),
            decimal => form.ToDecimal(),
            _ => form.ToBigInteger(),
        };

        /// <summary>
        /// Mirrors Read arm by arm; a change to one without the other would leave stored numbers
        /// unreadable. The last arm unboxes, so it fails for anything but a BigInteger.
        /// </summary>
        public IValue Write(object number) => number switch
        {
            int value when Stored.AsInteger => new Integer(value),
            int value => value.Serialize(),
            long value => value.Serialize(),
            decimal value => value.Serialize(),
            _ => ((BigInteger)number).Serialize(),
        };

        /// <summary>
        /// AsInteger plays no part here, since a table cell is text whatever the stored form.
        /// </summary>
        public object Parse(string cell) => Zero switch
        {
            int => TableExtensions.ParseInt(cell),
            long => TableExtensions.ParseLong(cell),
            decimal => TableExtensions.ParseDecimal(cell),
            _ => new BigInteger(TableExtensions.ParseInt(cell)),
        };
    }
}
