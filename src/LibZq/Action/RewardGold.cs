namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;

/// <summary>What the chain gives at the end of every block. It runs by the policy alone and has no type id.</summary>
public class RewardGold : ActionBase
{
    public override IValue PlainValue => Null.Value;

    public override void LoadPlainValue(IValue plainValue)
    {
    }

    public override IWorld Execute(IActionContext context) => throw new NotImplementedException();
}
