namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Opens one of the later slots of the workshop for good.</summary>
[ActionType(TypeIdentifier)]
public class UnlockCombinationSlot : AvatarAction
{
    public const string TypeIdentifier = "unlock_combination_slot";
    public const int GoldenDustId = 600201;
    public const int RubyDustId = 600202;

    /// <summary>Names another move, and stays as it is: players and tools know the messages.</summary>
    private const string Name = nameof(UnlockRuneSlot);

    public int SlotIndex { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("s", (Integer)SlotIndex));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        SlotIndex = (Integer)plainValue["s"];
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var sheets = world.GetSheets(typeof(MaterialItemSheet), typeof(UnlockCombinationSlotCostSheet));
        if (!CombinationSlotState.ValidateSlotIndex(SlotIndex))
        {
            throw new InvalidSlotIndexException($"[{Name}] Index : {SlotIndex}");
        }

        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        if (slots.TryGetSlot(SlotIndex, out var slot) ? slot.IsUnlocked : SlotIndex < AvatarState.DefaultCombinationSlotCount)
        {
            throw new SlotAlreadyUnlockedException($"[{Name}] Index : {SlotIndex}");
        }

        if (!sheets.GetSheet<UnlockCombinationSlotCostSheet>().TryGetValue(SlotIndex, out var cost))
        {
            throw new InvalidSlotIndexException($"[{Name}] Index On Sheet : {SlotIndex}");
        }

        var inventory = world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex).Inventory;
        world = Pay(world, Currencies.Crystal * cost.CrystalPrice);
        var dustPaid = TakeDust(GoldenDustId, cost.GoldenDustPrice, "golden") | TakeDust(RubyDustId, cost.RubyDustPrice, "ruby");
        world = Pay(world, world.GetGoldCurrency() * cost.QmzPrice);
        if (dustPaid)
        {
            world = world.SetInventory(AvatarAddress, inventory);
        }

        slots.UnlockSlot(AvatarAddress, SlotIndex);
        return world.SetCombinationSlotState(AvatarAddress, slots);

        IWorld Pay(IWorld world, FungibleAssetValue price)
        {
            var balance = world.GetBalance(context.Signer, price.Currency);
            return balance < price
                ? throw new InsufficientBalanceException($"{balance} is less than {price}", context.Signer, balance)
                : world.PayFee(context, price);
        }

        bool TakeDust(int id, int count, string name)
        {
            if (count < 1)
            {
                return false;
            }

            var row = sheets.GetSheet<MaterialItemSheet>().OrderedList!.First(row => row.Id == id);
            return inventory.RemoveFungibleItem(row.ItemId, context.BlockIndex, count)
                ? true
                : throw new NotEnoughMaterialException($"Not enough {name} dust to open slot: needs {count}");
        }
    }
}
