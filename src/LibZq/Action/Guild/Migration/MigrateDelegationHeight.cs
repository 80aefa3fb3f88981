namespace Velmora.Action.Guild.Migration;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Module.Guild;

/// <summary>Says from which block on the rules of delegation are in force.</summary>
[ActionType(TypeIdentifier)]
public sealed class MigrateDelegationHeight : OperatorMigration
{
    public const string TypeIdentifier = "migrate_delegation_height";

    private const string HeightKey = "h";

    public MigrateDelegationHeight()
    {
    }

    public MigrateDelegationHeight(long height) => Height = height;

    public long Height { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add(HeightKey, Height);

    protected override void LoadValues(IValue values) => Height = (Integer)Field(values, HeightKey);

    protected override IWorld Run(IActionContext context)
    {
        CheckOperator(context);
        return context.PreviousState.SetDelegationMigrationHeight(Height);
    }
}
