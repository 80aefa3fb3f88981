/*
 * Raises a pet to TargetLevel in one action and creates its state if none is stored. Run checks
 * ownership, level and sheet rows, has PetHelper work out the cost for the whole climb, takes both
 * payments and then levels the pet up. The local functions RowOf and Pay hold the lookups and
 * transfers with their errors. The new pet state is written last, on top of the world that the
 * payments produced.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Raises a pet to a level. One that the character does not have yet comes to it.</summary>
[ActionType(ActionTypeIdentifier)]
public class PetEnhancement : AvatarAction
{
    public const string ActionTypeIdentifier = "pet_enhancement";

    public int PetId { get; set; }

    public int TargetLevel { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("p", PetId.Serialize()),
        ("t", TargetLevel.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        PetId = plainValue["p"].ToInteger();
        TargetLevel = plainValue["t"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        Requirements.CheckOwnAvatar(ActionTypeIdentifier, context.Signer, AvatarAddress, addressesHex);
        var sheets = world.GetSheets(typeof(ArenaSheet), typeof(PetSheet), typeof(PetCostSheet));
        if (TargetLevel < 1)
        {
            throw InvalidLevel($"TargetLevel({TargetLevel}) must be greater than 0.");
        }

        var petAddress = PetState.DeriveAddress(AvatarAddress, PetId);
        // A pet without stored state starts as a new PetState, so gaining a pet and raising one
        // follow the same path from here on.
        var pet = world.TryGetLegacyState(petAddress, out List? stored) ? new PetState(stored) : new PetState(PetId);
        // An equal level is refused too: a pet at level 5 needs a target of at least 6. The loop
        // at the end therefore runs at least once.
        if (pet.Level >= TargetLevel)
        {
            throw InvalidLevel($"TargetLevel({TargetLevel}) must be greater than current pet level({pet.Level}).");
        }

        var petRow = RowOf(sheets.GetSheet<PetSheet>());
        var costSheet = sheets.GetSheet<PetCostSheet>();
        // Looks up the target level before the cost is calculated, so that a level beyond the cost
        // table gets its own exception.
        if (!RowOf(costSheet).TryGetCost(TargetLevel, out _))
        {
            throw new PetCostNotFoundException(ActionTypeIdentifier, addressesHex, $"Can not find cost by TargetLevel({TargetLevel}).");
        }

        // One total covers all levels between the current and the target one. A pet going from 3
        // to 5 pays once, and the loop below then raises it twice.
        var (gold, stones) = PetHelper.CalculateEnhancementCost(costSheet, PetId, pet.Level, TargetLevel);
        // Gold comes from the signer's balance and goes to the fee address for this block.
        world = Pay(
            world,
            context.Signer,
            world.GetFeeAddress(context.BlockIndex),
            world.GetGoldCurrency() * gold,
            GetSignerAndOtherAddressesHex(context));
        // Soulstones are held by the avatar's address, not the signer's, and go to the reward
        // pool. The currency follows from the ticker in the pet's row.
        world = Pay(
            world, AvatarAddress, Addresses.RewardPool, PetHelper.GetSoulstoneCurrency(petRow.SoulStoneTicker) * stones, addressesHex);
        // LevelUp is called until the target is reached, since the pet is raised step by step and
        // not set to a level.
        while (pet.Level < TargetLevel)
        {
            pet.LevelUp();
        }

        return world.SetLegacyState(petAddress, pet.Serialize());

        InvalidActionFieldException InvalidLevel(string message) =>
            new(ActionTypeIdentifier, addressesHex, nameof(TargetLevel), message);

        // Serves both sheets, which are keyed by the pet id; the exception names the sheet that
        // lacks the row.
        TRow RowOf<TRow>(Sheet<int, TRow> sheet)
            where TRow : SheetRow<int>, new() => sheet.TryGetValue(PetId, out var row)
            ? row
            : throw new SheetRowNotFoundException(ActionTypeIdentifier, addressesHex, sheet.Name, PetId);

        IWorld Pay(IWorld world, Address payer, Address recipient, FungibleAssetValue cost, string payersHex)
        {
            // A step may cost nothing in one of the two currencies. Such a payment is skipped
            // altogether, balance check included.
            if (cost.Sign <= 0)
            {
                return world;
            }

            // The balance is read from the world passed in, so the second payment sees the result
            // of the first. Holding exactly the cost is enough.
            var balance = world.GetBalance(payer, cost.Currency);
            return balance >= cost
                ? world.TransferAsset(context, payer, recipient, cost)
                : throw new NotEnoughFungibleAssetValueException(ActionTypeIdentifier, payersHex, cost, balance);
        }
    }
}
