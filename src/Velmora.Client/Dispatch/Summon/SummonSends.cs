namespace Velmora.Dispatch.Summon;

using R3;
using Velmora.Action;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;

/// <summary>Draws of equipment, runes and costumes.</summary>
public static class SummonSends
{
    public static Observable<ActionEvaluation<AuraSummon>> AuraSummon(this ActionManager manager, int groupId, int summonCount) =>
        manager.Send(
            new AuraSummon { AvatarAddress = ActionManager.Hero, GroupId = groupId, SummonCount = summonCount },
            How("Vantor/AuraSummon", TableSheets.Instance.EquipmentSummonSheet, groupId, summonCount));

    public static Observable<ActionEvaluation<RuneSummon>> RuneSummon(this ActionManager manager, int groupId, int summonCount) =>
        manager.Send(
            new RuneSummon { AvatarAddress = ActionManager.Hero, GroupId = groupId, SummonCount = summonCount },
            How("Vantor/RuneSummon", TableSheets.Instance.RuneSummonSheet, groupId, summonCount));

    /// <summary>Summons costumes. The usage statistics count them with the auras.</summary>
    public static Observable<ActionEvaluation<CostumeSummon>> CostumeSummon(this ActionManager manager, int groupId, int summonCount) =>
        manager.Send(
            new CostumeSummon { AvatarAddress = ActionManager.Hero, GroupId = groupId, SummonCount = summonCount },
            How("Vantor/AuraSummon", TableSheets.Instance.CostumeSummonSheet, groupId, summonCount));

    private static Sending How(string name, SummonSheet sheet, int groupId, int summonCount) => new()
    {
        Event = (name, [("GroupId", groupId), ("SummonCount", summonCount)]),
        Marks = [LocalChange.Busy(
            LoadingHelper.Summon, (sheet[groupId].CostMaterial, sheet[groupId].CostMaterialCount * summonCount), null)],
    };
}
