namespace Velmora.UI;

using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>
/// What the hero takes into a kind of fight, as it is now. What an action under way takes from his bag stays at home: the chain would
/// refuse the fight.
/// </summary>
internal sealed record Loadout(List<Guid> Costumes, List<Guid> Equipments, List<RuneSlotInfo> Runes)
{
    public static Loadout Of(BattleType type)
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(type);
        var runes = States.Instance.CurrentRuneSlotStates[type];
        return new(
            [.. costumes.Select(item => item.ItemId)], [.. equipments.Select(item => item.ItemId)], runes.GetEquippedRuneSlotInfos());
    }
}
