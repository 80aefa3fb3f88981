/*
 * Adds to a tower floor's row the check made before a ticket is bought. With useQmzForTicket the
 * signer's gold currency balance is held against QmzCost; otherwise the avatar's inventory is held
 * against MaterialCostId and MaterialCostCount. The method returns nothing, so a caller learns of
 * a refusal only from the exception, whose type tells a floor without a price from a purse too
 * small.
 */
namespace Velmora.TableData;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Module;

public partial class InfiniteTowerFloorSheet
{
    public partial class Row
    {
        /// <summary>Checks that a ticket can be paid, in the main currency or in material. It takes nothing.</summary>
        public void ValidateCurrencyForTicketPurchase(
            IActionContext context, IWorld states, Address avatarAddress, bool useQmzForTicket, string addressesHex,
            bool countsAllPiles = false)
        {
            var prefix = $"[InfiniteTowerBattle][{addressesHex}]";
            if (useQmzForTicket)
            {
                var currency = states.GetGoldCurrency();
                // A null QmzCost throws here, before the balance is read; a cost of 0 gives a
                // price of zero.
                var price = currency
                    * (QmzCost ?? throw new InvalidOperationException($"{prefix} QMZ cost is not configured for this floor"));
                var balance = states.GetBalance(context.Signer, currency);
                if (balance < price)
                {
                    throw new InsufficientBalanceException(
                        $"{prefix} Insufficient QMZ balance. Required: {price}, Available: {balance}", context.Signer, balance);
                }

                return;
            }

            // Both cells must be filled: an id without a count is refused like a floor with
            // neither.
            if (MaterialCostId is not { } materialId || MaterialCostCount is not { } needed)
            {
                throw new InvalidOperationException($"{prefix} Material cost information is not configured for this floor");
            }

            if (!states.GetSheet<MaterialItemSheet>().ContainsKey(materialId))
            {
                throw new SheetRowNotFoundException($"{prefix} Material with ID {materialId} not found in MaterialItemSheet");
            }

            var piles = states.GetInventoryV2(avatarAddress).Items.Where(entry => entry.ItemBase.Id == materialId);
            // By default only the first matching pile counts. With piles of 3 and 4 and a need of
            // 5, held is 3 and the check throws; with countsAllPiles it is 7 and passes. No pile
            // at all sums to 0.
            var held = piles.Take(countsAllPiles ? int.MaxValue : 1).Sum(entry => entry.Count);
            if (held < needed)
            {
                throw new NotEnoughMaterialException($"{prefix} Not enough material to purchase ticket: needs {needed}, has {held}");
            }
        }
    }
}
