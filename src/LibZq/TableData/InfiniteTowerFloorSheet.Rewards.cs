/*
 * Pays out the rewards of a tower floor. ProcessRewards first mints the currencies, then creates
 * the items. The two results travel differently: minting yields a new world that is returned,
 * while items go straight into the inventory of the avatarState passed in. The caller has to keep
 * both. CurrencyOf turns tickers into currencies and reports bad ones together with the floor's
 * id.
 */
namespace Velmora.TableData;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;

public partial class InfiniteTowerFloorSheet
{
    public partial class Row
    {
        private const string MainTicker = "QMZ";

        /// <summary>Mints the floor's currencies and puts its items into the given character, whom the caller writes back.</summary>
        public IWorld ProcessRewards(
            IActionContext context,
            IWorld states,
            AvatarState avatarState,
            Address avatarAddress,
            EquipmentItemSheet equipmentSheet,
            MaterialItemSheet materialSheet,
            ConsumableItemSheet consumableSheet,
            CostumeItemSheet costumeSheet,
            IRandom random)
        {
            // Rewards with an amount of 0 are dropped before CurrencyOf runs, so their ticker is
            // never looked up.
            foreach (var (ticker, amount) in GetFungibleAssetRewards().Where(reward => reward.Amount > 0))
            {
                // MintReward returns the changed world, so each result must be carried into the
                // next round or the earlier mints are lost.
                states = states.MintReward(context, context.Signer, avatarAddress, CurrencyOf(ticker) * amount);
            }

            foreach (var (itemId, count) in GetItemRewards().Where(reward => reward.Count > 0))
            {
                if (materialSheet.TryGetValue(itemId, out var material))
                {
                    // A material is created once and added with its count, unlike the items below,
                    // which are created one at a time.
                    avatarState.Inventory.AddItem(ItemFactory.CreateItem(material, random), count);
                }
                else
                {
                    // The sheets are asked in this order and the first that knows the id wins. An
                    // id that none of them knows, nor the material sheet, throws.
                    ItemSheet.Row row = equipmentSheet.TryGetValue(itemId, out var equipment) ? equipment
                        : consumableSheet.TryGetValue(itemId, out var consumable) ? consumable
                        : costumeSheet.TryGetValue(itemId, out var costume) ? costume
                        : throw new InvalidItemIdException($"Item ID {itemId} not found in any item sheet");
                    // Each copy gets its own CreateItem call with the shared random: a count of 3
                    // makes three separate items.
                    for (var i = 0; i < count; i++)
                    {
                        avatarState.Inventory.AddItem(ItemFactory.CreateItem(row, random));
                    }
                }

                Log.Verbose("[InfiniteTowerBattle] Item reward: ID={ItemId}, Count={Count}", itemId, count);
            }

            return states;
        }

        private Libzarn.Types.Assets.Currency CurrencyOf(string ticker)
        {
            // The main currency is refused before the lookup, so it fails with a message that
            // points to GetGoldCurrency.
            if (ticker == MainTicker)
            {
                throw new InvalidOperationException(
                    $"QMZ is not supported as a fungible asset reward in {nameof(InfiniteTowerFloorSheet)}. Floor ID: {Id}, Ticker: {ticker}. "
                    + "QMZ rewards should be handled separately using IWorld.GetGoldCurrency().");
            }

            // Rethrows a failed lookup with the floor and ticker in the message and the first
            // exception kept inside; exceptions of other types pass through unchanged.
            try
            {
                return Currencies.GetCurrencyByTicker(ticker);
            }
            catch (ArgumentException e)
            {
                throw new InvalidOperationException(
                    $"Invalid fungible asset reward ticker in {nameof(InfiniteTowerFloorSheet)}. Floor ID: {Id}, Ticker: {ticker}. Error: {e.Message}",
                    e);
            }
        }
    }
}
