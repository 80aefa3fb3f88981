/*
 * Checks which moves are refused, and for what reason, by running them on the two worlds of Estate
 * and comparing exception names. Every move in Moves is tried by the owner, by a stranger and by
 * the impoverished owner; WrongSlots holds moves that fail even for the rich owner. Moves also
 * supplies the forms that MadeUp.In spoils piece by piece, to see that nothing creates money or
 * crashes. The worlds are never replaced, so no move sees what another did. Only the test of
 * retired moves uses a chain.
 */
namespace Velmora.Tests.Playthroughs;

using System.Numerics;
using System.Reflection;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Arena;
using Velmora.Action.Garages;
using Velmora.Model.Collection;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Tests.Action;
using Velmora.Tests.Chains;
using static Velmora.Tests.Playthroughs.Estate;

public class RefusalTests
{
    /// <summary>
    /// What OutcomeOf gives for a move that goes through. It is compared as text, so it has to be
    /// the very word that RefusalOf returns.
    /// </summary>
    private const string Done = "accepted";

    private static readonly Currency Rune = Currencies.StakeRune;
    /// <summary>
    /// Has to stand above Moves, as does Rune: static fields are initialised in the order written,
    /// and the table reads both.
    /// </summary>
    private static readonly Guid Sword = Piece(10110000);

    /// <summary>Each with what becomes of it when a stranger signs it, and when its owner has lost everything that it may cost.</summary>
    private static readonly (string ByStranger, string ByPoor, IAction[] Moves)[] Moves =
    [
        ("FailedLoadStateException", "ItemDoesNotExistException",
        [
            new ActivateCollection
            {
                // The three parts have to satisfy collection 1 completely, or the owner would be
                // refused in the rich world too.
                AvatarAddress = Avatar,
                CollectionData = [(1, [Parts(306011, 200), Parts(306012, 100), Parts(306013, 66)])],
            },
        ]),
        ("FailedLoadStateException", "NotEnoughMaterialException",
        [
            new AuraSummon { AvatarAddress = Avatar, GroupId = 10001, SummonCount = 1 },
            new CombinationConsumable { AvatarAddress = Avatar, RecipeId = 1, SlotIndex = 1 },
            Craft(slot: 1),
            new CostumeSummon { AvatarAddress = Avatar, GroupId = 50001, SummonCount = 1 },
            EventFood(slot: 1),
            new EventMaterialItemCrafts
            {
                AvatarAddress = Avatar,
                EventScheduleId = 1001,
                EventMaterialItemRecipeId = 10010011,
                MaterialsToUse = new() { [306011] = 60 },
            },
            Enhance(slot: 1),
            Finish(slot: 0),
            new RuneSummon { AvatarAddress = Avatar, GroupId = 20001, SummonCount = 1 },
        ]),
        ("FailedLoadStateException", "NotEnoughActionPointException",
        [
            new Battle { MyAvatarAddress = Avatar, EnemyAvatarAddress = MerchantAvatar, Memo = "token" },
            new Grinding { AvatarAddress = Avatar, EquipmentIds = [Sword] },
            new HackAndSlash { AvatarAddress = Avatar, WorldId = 1, StageId = 1 },
            new HackAndSlashSweep { AvatarAddress = Avatar, WorldId = 1, StageId = 1, ActionPoint = 5 },
            new RegisterProduct
            {
                AvatarAddress = Avatar,
                RegisterInfos =
                [
                    new AssetInfo { AvatarAddress = Avatar, Type = ProductType.FungibleAssetValue, Asset = Rune * 5, Price = Gold * 5 },
                ],
            },
            new Synthesize
            {
                AvatarAddress = Avatar,
                MaterialGradeId = 1,
                MaterialItemSubTypeId = (int)ItemSubType.Aura,
                MaterialIds = Auras,
            },
        ]),
        ("FailedLoadStateException", Done,
        [
            new BattleArena { MyAvatarAddress = Avatar, EnemyAvatarAddress = MerchantAvatar, ChampionshipId = 1, Round = 1, Ticket = 1 },
            new EventDungeonBattle
            {
                AvatarAddress = Avatar,
                EventScheduleId = 1001,
                EventDungeonId = 10010001,
                EventDungeonStageId = 10010001,
            },
            new EventDungeonBattleSweep
            {
                AvatarAddress = Avatar,
                EventScheduleId = 1001,
                EventDungeonId = 10010001,
                EventDungeonStageId = 10010001,
                PlayCount = 1,
            },
            new InfiniteTowerBattle { AvatarAddress = Avatar, InfiniteTowerId = 1, FloorId = 1 },
        ]),
        ("InvalidActionFieldException", "InsufficientBalanceException",
        [
            new BurnAsset(Avatar, Rune * 5, string.Empty),
            new IssueToken { AvatarAddress = Avatar, FungibleAssetValues = [Currencies.Crystal * 5] },
            new LoadIntoMyGarages([(Owner, Currencies.Crystal * 5)], null, null, null),
        ]),
        ("FailedLoadStateException", "InsufficientBalanceException",
        [
            new BuyProduct { AvatarAddress = Avatar, ProductInfos = [Offer(MerchantAvatar)] },
            new UnlockCombinationSlot { AvatarAddress = Avatar, SlotIndex = 4 },
            new UnlockRuneSlot { AvatarAddress = Avatar, SlotIndex = 1 },
        ]),
        ("InvalidAddressException", "NotEnoughActionPointException",
        [
            new CancelProductRegistration { AvatarAddress = Avatar, ProductInfos = [Offer(Avatar)] },
            new ReRegisterProduct { AvatarAddress = Avatar, ReRegisterInfos = [(Offer(Avatar), Relisted)] },
        ]),
        ("InvalidActionFieldException", "NotEnoughMaterialException",
        [
            new SweepAdventureBoss { AvatarAddress = Avatar, Season = 1 },
            new UnlockFloor { AvatarAddress = Avatar, Season = 1 },
        ]),
        ("InvalidActionFieldException", Done, [new ClaimGifts(Avatar, 1)]),
        ("InsufficientBalanceException", Done,
        [
            new ClaimItems([(MerchantAvatar, [Currencies.GetWrappedCurrency(Currencies.Crystal) * 5])]),
            new DeliverToOthersGarages(Merchant, [Currencies.Crystal * 5], null, null),
        ]),
        ("InvalidAddressException", Done,
        [
            new ClaimPatrolReward(Avatar),
            new ClaimRaidReward { AvatarAddress = Avatar },
            new DailyReward { AvatarAddress = Avatar },
        ]),
        ("FailedLoadStateException", "NotEnoughFungibleAssetValueException",
        [
            Craft(slot: 1, payByCrystal: true),
            new RuneEnhancement { AvatarAddress = Avatar, RuneId = 30001 },
            new UnlockEquipmentRecipe { AvatarAddress = Avatar, RecipeIds = [6] },
            new UnlockWorld { AvatarAddress = Avatar, WorldIds = [2] },
        ]),
        ("InvalidActionFieldException", "NotEnoughItemException", [new CustomEquipmentCraft
        {
            // The middle number is the slot. Slot 1 is open and free, while slot 0 is taken by the
            // craft begun in Estate.
            AvatarAddress = Avatar, CraftList = [new(1, 1, 0)],
        }]),
        ("InvalidActionFieldException", "NotEnoughFungibleAssetValueException",
            [new PetEnhancement { AvatarAddress = Avatar, PetId = 1001, TargetLevel = 1 }]),
        ("InvalidTransferSignerException", "InsufficientBalanceException",
        [
            new TransferAsset(Owner, Merchant, Gold * 5),
            new TransferAssets(Owner, [(Merchant, Gold * 5)]),
        ]),
        ("InvalidAddressException", "InsufficientBalanceException", [new Wanted
        {
            // The owner has already put the same bounty on this season in Estate, so this is a
            // second one on top of it.
            AvatarAddress = Avatar, Season = 1, Bounty = Gold * 30,
        }]),
    ];

    /// <summary>
    /// These rest on how Estate leaves the slots: 0 is busy with a craft, 1 is open and empty, 3 is
    /// already open, 4 is still locked, and 8 is out of range. A change to the moves in Estate can
    /// change the reasons given here.
    /// </summary>
    private static readonly (string Refusal, IAction[] Moves)[] WrongSlots =
    [
        ("CombinationSlotUnlockException",
        [
            Craft(slot: 0),
            Enhance(slot: 0),
        ]),
        ("CombinationSlotNotFoundException",
        [
            Craft(slot: 4),
            new CombinationConsumable { AvatarAddress = Avatar, RecipeId = 1, SlotIndex = 4 },
            new CustomEquipmentCraft { AvatarAddress = Avatar, CraftList = [new(1, 4, 0)] },
            EventFood(slot: 4),
            Enhance(slot: 4),
            Finish(slot: 8),
        ]),
        ("DuplicatedCraftSlotIndexException", [new CustomEquipmentCraft
        {
            // Slot 1 would do for either entry alone, so naming it twice is the only reason left.
            AvatarAddress = Avatar, CraftList = [new(1, 1, 0), new(1, 1, 0)],
        }]),
        ("CombinationSlotResultNullException", [Finish(slot: 1)]),
        ("SlotAlreadyUnlockedException", [new UnlockCombinationSlot { AvatarAddress = Avatar, SlotIndex = 3 }]),
        ("InvalidSlotIndexException", [new UnlockCombinationSlot { AvatarAddress = Avatar, SlotIndex = 8 }]),
        ("MismatchRuneSlotTypeException", [new UnlockRuneSlot { AvatarAddress = Avatar, SlotIndex = 0 }]),
        ("SlotNotFoundException", [new UnlockRuneSlot { AvatarAddress = Avatar, SlotIndex = 10 }]),
        ("SlotRuneTypeException", [new HackAndSlash { AvatarAddress = Avatar, WorldId = 1, StageId = 1, RuneInfos = [new(3, 30001)] }]),
    ];

    /// <summary>
    /// Names the same item as the owner's present listing, at 6 gold instead of 5. The cast holds
    /// because the owner listed an item and not an asset.
    /// </summary>
    private static RegisterInfo Relisted => new()
    {
        AvatarAddress = Avatar,
        Type = ProductType.NonFungible,
        TradableId = ((ItemProductInfo)Offer(Avatar)).TradableId,
        ItemCount = 1,
        Price = Gold * 6,
    };

    /// <summary>
    /// The grade and the number match the Synthesize move above. Equip puts ten of each aura in the
    /// bag, so there are enough.
    /// </summary>
    private static List<Guid> Auras =>
    [
        .. Rich.GetInventoryV2(Avatar).Equipments
            .Where(item => item is { ItemSubType: ItemSubType.Aura, Grade: 1 }).Take(10).Select(item => item.ItemId),
    ];

    /// <summary>The owner can do all this, so that nothing else is the reason when it is refused.</summary>
    [Fact]
    public void Nobody_plays_with_anothers_character_or_without_the_means() => Assert.All(
        Moves.SelectMany(row => row.Moves.Select(move => (move, row.ByStranger, row.ByPoor))),
        row => Assert.Equal(
            (Done, row.ByStranger, row.ByPoor),
            (OutcomeOf(Rich, row.move, Owner), OutcomeOf(Rich, row.move, Stranger), OutcomeOf(Poor, row.move, Owner))));

    /// <summary>
    /// The rich owner signs all of these, so neither a wrong signer nor a lack of means can be the
    /// reason.
    /// </summary>
    [Fact]
    public void Work_needs_a_slot_that_is_open_and_free() => Assert.All(
        WrongSlots.SelectMany(row => row.Moves.Select(move => (move, row.Refusal))),
        row => Assert.Equal(row.Refusal, OutcomeOf(Rich, row.move, Owner)));

    [Fact]
    public void Retired_moves_are_not_even_taken()
    {
        // Retirement is judged at block 1 below, so the chain has to have come that far.
        var chain = new GameChain().WaitUntil(1);
        // Collects the action types whose attributes already make them obsolete at block 1, and
        // makes one move of each.
        var retired = QMActionLoader.Types.Values
            .Where(type => type.GetCustomAttributes<ActionObsoleteAttribute>().IsObsolete(Zarn.Tolmar, 1))
            .Select(Make)
            .ToList();
        // Assert.All passes on an empty list, so a known retired type has to be found in it first.
        Assert.Contains(retired, move => move is ItemEnhancement13);
        Assert.All(retired, move => Assert.EndsWith("is obsolete.", chain.RefusalOf(GameWorld.Key(1), move)));
        // The counterpart: a move still in use gets no refusal, which shows that the chain does
        // not simply turn everything away.
        Assert.Null(chain.RefusalOf(GameWorld.Key(1), new DailyReward()));
    }

    /// <summary>What cannot be read is refused for that; the rest has a reason of its own, or does no harm.</summary>
    [Fact]
    public void Made_up_moves_make_no_money_and_break_nothing()
    {
        // The sum over all accounts and not the owner's balance, so that moving money is allowed
        // and only making or losing it is noticed.
        var money = MoneyIn(Rich);
        var played = 0;
        foreach (var move in Moves.SelectMany(row => row.Moves))
        {
            // Each form differs from the real move in one place, so one fault at a time is tried.
            foreach (var form in MadeUp.In(move.PlainValue))
            {
                try
                {
                    // Reading is inside the try as well, since many forms already fail there.
                    // Every run starts from Rich again, so the sum to compare with stays the same.
                    var world = Rich.Run(new QMActionLoader().LoadAction(Height, form), Owner, Height);
                    // Reached only when the form was read and carried out without an exception.
                    played++;
                    Assert.True(money == MoneyIn(world), $"Money has changed with {form}");
                }
                catch (Exception e) when (e is not Xunit.Sdk.XunitException)
                {
                    // A refusal may be any exception but these, which mean that the code stumbled
                    // over the value instead of checking it. ArithmeticException includes overflow
                    // and division by zero. The filter above lets a failed money assertion
                    // through, so that it is not taken for a refusal.
                    Assert.False(
                        e is NullReferenceException or IndexOutOfRangeException or InvalidCastException or ArithmeticException,
                        $"{e.Message} with {form}");
                }
            }
        }

        // At least 200 forms have to go through; if nearly all were refused, the comparison of
        // money would say little.
        Assert.InRange(played, 200, int.MaxValue);
    }

    /// <summary>One that can be written and read: what cannot be read is refused for that.</summary>
    private static IAction Make(Type type)
    {
        // Needs a constructor without parameters; the fields keep their defaults apart from the
        // prices set below.
        var move = (IAction)Activator.CreateInstance(type)!;
        // A price left at its default has no real currency, so each public field of that type gets
        // one gold.
        foreach (var price in type.GetFields().Where(field => field.FieldType == typeof(FungibleAssetValue)))
        {
            price.SetValue(move, Gold * 1);
        }

        // The result is not used. The call throws here if the move cannot be read back, so that
        // this is not mistaken for a refusal as obsolete.
        _ = new QMActionLoader().LoadAction(1, move.PlainValue);
        return move;
    }

    /// <summary>All the main currency that anybody has.</summary>
    private static BigInteger MoneyIn(IWorld world) => world.GetAccount(new(Gold.Hash.ByteArray)).Trie.IterateValues()
        .Aggregate(BigInteger.Zero, (sum, balance) => sum + (Integer)balance.Value);

    /// <summary>
    /// Keeps what stands before the first colon: a text such as "InvalidAddressException: reason"
    /// becomes "InvalidAddressException", and one without a colon stays whole. So the tests do not
    /// depend on the wording of messages.
    /// </summary>
    private static string OutcomeOf(IWorld world, IAction move, Address signer) => world.RefusalOf(move, signer, Height).Split(':')[0];

    private static FungibleCollectionMaterial Parts(int itemId, int count) => new() { ItemId = itemId, ItemCount = count };

    /// <summary>
    /// The same recipe that Estate has running in slot 0. With payByCrystal, crystal stands in for
    /// missing materials, so the poor owner fails for want of money and not of material.
    /// </summary>
    private static CombinationEquipment Craft(int slot, bool payByCrystal = false) =>
        new() { AvatarAddress = Avatar, RecipeId = 1, SubRecipeId = 11, SlotIndex = slot, PayByCrystal = payByCrystal };

    /// <summary>
    /// Asked for with slot 1, where only the means can be lacking, and with slot 4, which is still
    /// locked.
    /// </summary>
    private static EventConsumableItemCrafts EventFood(int slot) =>
        new() { AvatarAddress = Avatar, EventScheduleId = 1001, EventConsumableItemRecipeId = 10010001, SlotIndex = slot };

    /// <summary>
    /// Pays with five hammers instead of feeding another sword. Rob takes materials but leaves
    /// equipment, so the poor owner still has the sword and lacks only the hammers.
    /// </summary>
    private static ItemEnhancement Enhance(int slot) =>
        new() { AvatarAddress = Avatar, ItemId = Sword, Hammers = new() { [600301] = 5 }, SlotIndex = slot };

    /// <summary>
    /// Ending work early costs material, which is why the poor owner is refused. In the rich world
    /// it succeeds only for slot 0, where a craft is running; slot 1 has no result to finish.
    /// </summary>
    private static RapidCombination Finish(int slot) => new() { AvatarAddress = Avatar, SlotIndexList = [slot] };

    /// <summary>What this character has on the market.</summary>
    private static IProductInfo Offer(Address avatar) => Rich.ProductsOf(avatar)[0].ToRequest();
}
