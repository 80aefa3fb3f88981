namespace Velmora.UI;

using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>What the hero takes into a kind of fight, as it is now.</summary>
internal sealed record Loadout(List<Guid> Costumes, List<Guid> Equipments, List<RuneSlotInfo> Runes)
{
    public static Loadout Of(BattleType type)
    {
        var items = States.Instance.CurrentItemSlotStates[type];
        var runes = States.Instance.CurrentRuneSlotStates[type];
        return new([.. items.Costumes], [.. items.Equipments], runes.GetEquippedRuneSlotInfos());
    }
}
