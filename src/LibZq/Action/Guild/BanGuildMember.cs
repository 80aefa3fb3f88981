namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class BanGuildMember : PlainAction
{
    public const string TypeIdentifier = "ban_guild_member";

    private const string TargetKey = "t";

    public BanGuildMember()
    {
    }

    public BanGuildMember(AgentAddress target) => Target = target;

    public AgentAddress Target { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(TargetKey, Target.Encoded);

    protected override void LoadValues(IValue values) => Target = new(Field(values, TargetKey));

    protected override IWorld Run(IActionContext context) =>
        context.PreviousState.GetGuildRepository(context).Ban(context.GetAgentAddress(), Target).World;
}
