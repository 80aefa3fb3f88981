namespace Velmora.State;

using System.Numerics;
using Velmora.Engine;

/// <summary>What is under way on the chain. Sends set it and end it; screens only watch.</summary>
public static class LoadingHelper
{
    private static readonly RunLocal<Marks> Current = new(() => new());

    public static ReactiveList<int> UnlockRuneSlot => Current.Value.UnlockRuneSlot;

    public static ReactiveValue<bool> RuneEnhancement => Current.Value.RuneEnhancement;

    /// <summary>The id of the pet that is being raised, or 0.</summary>
    public static ReactiveValue<int> PetEnhancement => Current.Value.PetEnhancement;

    /// <summary>The price of the summon that is under way.</summary>
    public static ReactiveValue<(int Material, int Count)?> Summon => Current.Value.Summon;

    public static ReactiveValue<bool> ClaimStakeReward => Current.Value.ClaimStakeReward;

    /// <summary>The sum to which the savings are being changed.</summary>
    public static ReactiveValue<BigInteger?> Stake => Current.Value.Stake;

    /// <summary>The id of the collection that is being filled, or 0.</summary>
    public static ReactiveValue<int> ActivateCollection => Current.Value.ActivateCollection;

    public static ReactiveValue<bool> CustomEquipmentCraft => Current.Value.CustomEquipmentCraft;

    public static ReactiveValue<bool> ClaimGifts => Current.Value.ClaimGifts;

    /// <summary>How many things are being paid for with crystal.</summary>
    public static ReactiveValue<int> CrystalPayments => Current.Value.CrystalPayments;

    /// <summary>How many potions are being drunk.</summary>
    public static ReactiveValue<int> ApPotions => Current.Value.ApPotions;

    public static ReactiveValue<bool> Synthesis => Current.Value.Synthesis;

    /// <summary>The money that a stake has earned is being fetched.</summary>
    public static ReactiveValue<bool> ClaimReward => Current.Value.ClaimReward;

    /// <summary>A bounty for the adventure boss is being put up.</summary>
    public static ReactiveValue<bool> Wanted => Current.Value.Wanted;

    /// <summary>The next floors of the adventure boss are being opened.</summary>
    public static ReactiveValue<bool> UnlockFloor => Current.Value.UnlockFloor;

    public static ReactiveValue<bool> ClaimAdventureBossReward => Current.Value.ClaimAdventureBossReward;

    /// <summary>The reward for a new rank at the world boss is being claimed.</summary>
    public static ReactiveValue<bool> ReceivingGradeRewards => Current.Value.ReceivingGradeRewards;

    /// <summary>The hero's share of the world boss's last season is being claimed.</summary>
    public static ReactiveValue<bool> ClaimWorldBossReward => Current.Value.ClaimWorldBossReward;

    public static ReactiveList<int> UnlockCombinationSlot => Current.Value.UnlockCombinationSlot;

    public static ReactiveList<int> UnlockRecipes => Current.Value.UnlockRecipes;

    /// <summary>The player's offers that are being changed or taken back.</summary>
    public static ReactiveList<Guid> Offers => Current.Value.Offers;

    private sealed class Marks
    {
        public ReactiveList<int> UnlockRuneSlot { get; } = new();

        public ReactiveValue<bool> RuneEnhancement { get; } = new(false);

        public ReactiveValue<int> PetEnhancement { get; } = new(0);

        public ReactiveValue<(int Material, int Count)?> Summon { get; } = new(null);

        public ReactiveValue<bool> ClaimStakeReward { get; } = new(false);

        public ReactiveValue<BigInteger?> Stake { get; } = new(null);

        public ReactiveValue<int> ActivateCollection { get; } = new(0);

        public ReactiveValue<bool> CustomEquipmentCraft { get; } = new(false);

        public ReactiveValue<bool> ClaimGifts { get; } = new(false);

        public ReactiveValue<int> CrystalPayments { get; } = new(0);

        public ReactiveValue<int> ApPotions { get; } = new(0);

        public ReactiveValue<bool> Synthesis { get; } = new(false);

        public ReactiveValue<bool> ClaimReward { get; } = new(false);

        public ReactiveValue<bool> Wanted { get; } = new(false);

        public ReactiveValue<bool> UnlockFloor { get; } = new(false);

        public ReactiveValue<bool> ClaimAdventureBossReward { get; } = new(false);

        public ReactiveValue<bool> ReceivingGradeRewards { get; } = new(false);

        public ReactiveValue<bool> ClaimWorldBossReward { get; } = new(false);

        public ReactiveList<int> UnlockCombinationSlot { get; } = new();

        public ReactiveList<int> UnlockRecipes { get; } = new();

        public ReactiveList<Guid> Offers { get; } = new();
    }
}
