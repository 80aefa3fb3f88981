namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

[ActionType("costume_summon")]
public class CostumeSummon : SummonAction<CostumeSummonSheet>
{
    protected override IEnumerable<Type> SheetTypes => [typeof(CostumeItemSheet)];

    protected override string BoostTarget => BoostScheduleSheet.Targets.CostumeSummonGuarantee;

    protected override string FullStop => ".";

    public static IEnumerable<Costume> SimulateSummon(
        string addressesHex,
        CostumeItemSheet costumeItemSheet,
        SummonSheet.Row summonRow,
        int summonCount,
        IRandom random,
        BoostScheduleSheet.Row? guaranteeBoost = null)
    {
        var ids = SummonHelper.DrawSummon(summonRow, summonCount, random, count => SummonHelper.GetSummonRecipeIdsWithGradeGuarantee(
            summonRow, count, random, costumeItemSheet, equipmentItemRecipeSheet: null, guaranteeBoost));
        return [.. ids.Select(id => ItemFactory.CreateCostume(costumeItemSheet.Require(id, addressesHex), random.GenerateRandomGuid()))];
    }

    protected override IWorld Summon(
        IWorld world,
        IActionContext context,
        AvatarState avatar,
        Sheets sheets,
        SummonSheet.Row row,
        BoostScheduleSheet.Row? boost,
        string addressesHex)
    {
        var costumes = SimulateSummon(
            addressesHex, sheets.GetSheet<CostumeItemSheet>(), row, SummonCount, context.GetRandom(), boost);
        foreach (var costume in costumes)
        {
            avatar.UpdateFromAddCostume(costume);
        }

        return world;
    }
}
