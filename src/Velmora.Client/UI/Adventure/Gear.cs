namespace Velmora.UI;

using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Action;
using Velmora.State;

/// <summary>What the hero takes along into the lands.</summary>
internal readonly record struct Gear(List<Guid> Costumes, List<Guid> Equipments, List<RuneSlotInfo> Runes)
{
    public static Gear Worn => For(BattleType.Adventure);

    public static Gear For(BattleType battle)
    {
        var (things, runes) = (States.Instance.CurrentItemSlotStates[battle], States.Instance.CurrentRuneSlotStates[battle]);
        return new([.. things.Costumes], [.. things.Equipments], runes.GetEquippedRuneSlotInfos());
    }
}
