namespace Velmora.Action.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Module.Guild;
using Velmora.TypedAddress;

[ActionType(TypeIdentifier)]
public sealed class UnbanGuildMember : PlainAction
{
    public const string TypeIdentifier = "unban_guild_member";

    private const string TargetKey = "t";

    public UnbanGuildMember()
    {
    }

    public UnbanGuildMember(Address target) => Target = target;

    public Address Target { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(TargetKey, Target.Encoded);

    protected override void LoadValues(IValue values) => Target = new(Field(values, TargetKey));

    protected override IWorld Run(IActionContext context) =>
        context.PreviousState.GetGuildRepository(context).Unban(context.GetAgentAddress(), Target).World;
}
