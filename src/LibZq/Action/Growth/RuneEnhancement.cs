/*
 * Runs a number of enhancement tries on one rune of an avatar and charges for them together. Run
 * finds or creates the rune, checks that the cost table reaches far enough, and has RuneHelper
 * roll the tries with the block's random source. The result holds the levels gained and the total
 * costs. Balances are compared with those totals before anything is written, and then the rune is
 * saved and the payments are made.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Tries to raise a rune; every try costs, whether it succeeds or not.</summary>
[ActionType("runeEnhancement2")]
public class RuneEnhancement : AvatarAction, IRuneEnhancementV1
{
    public int RuneId { get; set; }

    public int TryCount { get; set; } = 1;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("r", RuneId.Serialize()),
        ("t", TryCount.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        RuneId = plainValue["r"].ToInteger();
        TryCount = plainValue["t"].ToInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var signer = context.Signer;
        var blockIndex = context.BlockIndex;
        // Called only for its check, which stops the action when the avatar cannot be obtained for
        // this signer; the avatar itself is not needed.
        world.RequireAvatar(signer, AvatarAddress, string.Empty);
        var sheets = world.GetSheets(
            typeof(ArenaSheet), typeof(RuneSheet), typeof(RuneListSheet), typeof(RuneCostSheet), typeof(RuneLevelBonusSheet));
        if (TryCount < 1)
        {
            throw new TryCountIsZeroException($"{AvatarAddress}TryCount must be greater than 0. current TryCount : {TryCount}");
        }

        var runes = world.GetRuneState(AvatarAddress, out _);
        if (!runes.TryGetRuneState(RuneId, out var rune))
        {
            rune = new RuneState(RuneId);
            // A rune the avatar does not have yet joins the collection at once, so that saving the
            // collection later includes it.
            runes.AddRuneState(rune);
        }

        var here = $"[{nameof(RuneEnhancement)}] my avatar address : {AvatarAddress}";
        if (!sheets.GetSheet<RuneCostSheet>().TryGetValue(RuneId, out var costRow))
        {
            throw new RuneCostNotFoundException(here);
        }

        // Tests the best case, in which each try succeeds. A rune at level 7 with 5 tries needs a
        // cost entry for level 12, even if the rolls would end lower.
        if (!costRow.TryGetCost(rune.Level + TryCount, out _))
        {
            throw new RuneCostDataNotFoundException($"{here} : Maybe max level reached");
        }

        var stone = sheets.GetSheet<RuneSheet>().TryGetValue(RuneId, out var runeRow)
            ? RuneHelper.ToCurrency(runeRow)
            : throw new RuneNotFoundException(here);
        // The schedule is optional: the result of the lookup is ignored, and boosts may be null
        // when it goes to the helper.
        world.TryGetPatchedSheet(out BoostScheduleSheet? boosts);
        // The summon sheet is passed as a function, so it is read only if the helper asks for it.
        var boost = RuneHelper.ResolveEnhancementCostBoost(
            boosts, RuneId, blockIndex, () => world.TryGetSheet(out RuneSummonSheet? summons) ? summons : null);
        // The rolls happen here, before the balances are known to suffice, because the costs are
        // part of the result.
        if (!RuneHelper.TryEnhancement(rune.Level, costRow, context.GetRandom(), TryCount, out var result, boost, blockIndex))
        {
            throw new RuneCostDataNotFoundException($"{here} : Maybe max level reached");
        }

        var gold = world.GetGoldCurrency() * result.QmzCost;
        var crystal = CrystalCalculator.CRYSTAL * result.CrystalCost;
        var stones = stone * result.RuneCost;
        // Gold and crystal are held by the signer, rune stones by the avatar, so the balances are
        // read from two addresses.
        var goldHeld = world.GetBalance(signer, gold.Currency);
        var crystalHeld = world.GetBalance(signer, crystal.Currency);
        var stonesHeld = world.GetBalance(AvatarAddress, stone);
        // All three are compared before the first transfer, and one message shows them side by
        // side. Balances equal to the cost pass.
        if (goldHeld < gold || crystalHeld < crystal || stonesHeld < stones)
        {
            throw new NotEnoughFungibleAssetValueException(
                $"{nameof(RuneEnhancement)}[qmz:{goldHeld} < {gold}] [crystal:{crystalHeld} < {crystal}] [rune:{stonesHeld} < {stones}]");
        }

        // Raises by the successes, not by the tries: 5 tries with 2 successes add 2 levels. The
        // rune is the object held in runes, so saving runes stores the new level. With no success
        // the costs below are still paid.
        rune.LevelUp(result.LevelUpCount);
        world = world.SetRuneState(AvatarAddress, runes).PayFee(context, gold).PayFee(context, crystal);
        // Stones go to the fee address by a direct transfer, which is skipped when the tries cost
        // none.
        return stones.Sign > 0
            ? world.TransferAsset(context, AvatarAddress, world.GetFeeAddress(blockIndex), stones)
            : world;
    }

    /// <summary>What a number of tries gave and cost together.</summary>
    public record struct LevelUpResult(int LevelUpCount, int QmzCost, long CrystalCost, int RuneCost)
    {
        public override readonly string ToString() =>
            $"{LevelUpCount} level up with cost {QmzCost} QMZ, {CrystalCost} Crystal, {RuneCost} Runestone.";
    }
}
