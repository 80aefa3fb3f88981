namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Draws buffs for the stage in which the character has gathered all stars. The last one makes up for bad luck.</summary>
[ActionType("hack_and_slash_random_buff")]
public class HackAndSlashRandomBuff : AvatarAction, IHackAndSlashRandomBuffV1
{
    private const int NormalCount = 5;
    private const int AdvancedCount = 10;

    public bool AdvancedGacha { get; set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("adv", AdvancedGacha.Serialize()));

    /// <summary>Whether all of them are worse than what a draw of this size promises.</summary>
    public static bool IsPitySystemNeeded(IEnumerable<int> buffIds, int gachaCount, CrystalRandomBuffSheet sheet) =>
        PromisedRank(gachaCount) is { } rank && buffIds.All(id => sheet[id].Rank > rank);

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        AdvancedGacha = plainValue["adv"].ToBoolean();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var address = Addresses.GetSkillStateAddressFromAvatarAddress(AvatarAddress);
        if (!world.TryGetLegacyState(address, out List? stored))
        {
            throw new FailedLoadStateException($"Can't find {nameof(CrystalRandomSkillState)}. Gacha state address:{address}");
        }

        var state = new CrystalRandomSkillState(address, stored);
        var gachaSheet = world.GetSheet<CrystalStageBuffGachaSheet>();
        var maxStar = gachaSheet[state.StageId].MaxStar;
        if (state.StarCount < maxStar)
        {
            throw new NotEnoughStarException($"Not enough gathered stars. Need : {maxStar}, own : {state.StarCount}");
        }

        var cost = CrystalCalculator.CalculateBuffGachaCost(state.StageId, AdvancedGacha, gachaSheet);
        world = world.Pay(context, Addresses.StageRandomBuff, cost, $"{nameof(HackAndSlashRandomBuff)} ");
        state.Update(Draw(world.GetSheet<CrystalRandomBuffSheet>(), AdvancedGacha ? AdvancedCount : NormalCount, context.GetRandom()));
        return world.SetLegacyState(address, state.Serialize());
    }

    private static CrystalRandomBuffSheet.Row.BuffRank? PromisedRank(int gachaCount) => gachaCount switch
    {
        NormalCount => CrystalRandomBuffSheet.Row.BuffRank.A,
        AdvancedCount => CrystalRandomBuffSheet.Row.BuffRank.S,
        _ => null,
    };

    private static List<int> Draw(CrystalRandomBuffSheet sheet, int count, IRandom random)
    {
        var all = SelectorOf(sheet.Values);
        var ids = all.Select(count - 1);
        var last = IsPitySystemNeeded(ids, count, sheet) ? SelectorOf(sheet.Values.Where(row => row.Rank <= PromisedRank(count))) : all;
        return [.. ids, last.Select(1)[0]];

        WeightedSelector<int> SelectorOf(IEnumerable<CrystalRandomBuffSheet.Row> rows)
        {
            var selector = new WeightedSelector<int>(random);
            foreach (var row in rows)
            {
                selector.Add(row.Id, row.Ratio);
            }

            return selector;
        }
    }
}
