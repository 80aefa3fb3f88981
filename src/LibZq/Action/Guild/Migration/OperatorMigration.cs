namespace Velmora.Action.Guild.Migration;

using Libzarn.Action;

/// <summary>A step to the rules of delegation that only the operator takes, for as long as it takes.</summary>
public abstract class OperatorMigration : PlainAction
{
    protected static void CheckOperator(IActionContext context)
    {
        if (!TryGetAdminState(context, out var adminState))
        {
            throw new InvalidOperationException("Couldn't find admin state");
        }

        if (context.Signer != adminState.AdminAddress)
        {
            throw new PermissionDeniedException(adminState, context.Signer);
        }
    }
}
