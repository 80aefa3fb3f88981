namespace Velmora.Battle;

using Libzarn.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>A place for fighters without a battle of its own, for whoever looks at single skills and buffs.</summary>
public class TestSimulator(IRandom random, AvatarState avatarState, List<Guid> foods, SimulatorSheets simulatorSheets)
    : Simulator(random, avatarState, foods, simulatorSheets, logEvent: true, shatterStrikeMaxDamage: 400000)
{
    public override IEnumerable<ItemBase> Reward => new List<ItemBase>();
}
