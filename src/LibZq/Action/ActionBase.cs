namespace Velmora.Action;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Every move of the game and every operation on it.</summary>
public abstract class ActionBase : IAction
{
    public abstract IValue PlainValue { get; }

    public abstract void LoadPlainValue(IValue plainValue);

    public abstract IWorld Execute(IActionContext context);

    /// <summary>Stands in front of the action's log lines and of many of its refusals.</summary>
    protected static string GetSignerAndOtherAddressesHex(IActionContext context, params ReadOnlySpan<Address> addresses)
    {
        var hex = context.Signer.ToHex();
        foreach (var address in addresses)
        {
            hex += $", {address.ToHex()}";
        }

        return $"[{hex}]";
    }

    protected static bool TryGetAdminState(IActionContext context, [NotNullWhen(true)] out AdminState? adminState)
    {
        adminState = context.PreviousState.TryGetLegacyState(Addresses.Admin, out Dictionary? stored) ? new(stored) : null;
        return adminState is not null;
    }

    /// <summary>Lets nobody but the operator pass, and the operator only as long as the record says.</summary>
    protected static void CheckPermission(IActionContext context)
    {
        if (!TryGetAdminState(context, out var policy))
        {
            throw new PermissionDeniedException(null, context.Signer);
        }

        if (context.BlockIndex > policy.ValidUntil)
        {
            throw new PolicyExpiredException(policy, context.BlockIndex);
        }

        if (context.Signer != policy.AdminAddress)
        {
            throw new PermissionDeniedException(policy, context.Signer);
        }
    }

    /// <summary>Old versions of an action refuse to run after their last block.</summary>
    protected static void CheckObsolete(long obsoleteIndex, IActionContext context)
    {
        if (context.BlockIndex > obsoleteIndex)
        {
            throw new ActionObsoletedException();
        }
    }
}
