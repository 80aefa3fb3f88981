namespace Velmora.Action;

using Libzarn.Crypto;
using Velmora.Model.State;

public class AdminPermissionException : Exception, IFailureMembers
{
    public AdminPermissionException(string message) : base(message)
    {
    }

    public AdminPermissionException(AdminState? adminState) => Policy = adminState;

    public AdminPermissionException(IReadOnlyDictionary<string, object?> members) : base(members.MessageOf()) =>
        Policy = members.Get<AdminState>(nameof(Policy));

    public AdminState? Policy { get; set; }

    public virtual IEnumerable<KeyValuePair<string, object?>> Members => [new(nameof(Policy), Policy)];
}

/// <summary>The signer is not the operator, or there is none.</summary>
public class PermissionDeniedException : AdminPermissionException
{
    public PermissionDeniedException(string message) : base(message)
    {
    }

    public PermissionDeniedException(AdminState? adminState, Address signer) : base(adminState) => Signer = signer;

    public PermissionDeniedException(IReadOnlyDictionary<string, object?> members) : base(members) =>
        Signer = members.Get<Address>(nameof(Signer));

    public Address Signer { get; }

    public override IEnumerable<KeyValuePair<string, object?>> Members => [.. base.Members, new(nameof(Signer), Signer)];
}

/// <summary>The operator's authority has ended.</summary>
public class PolicyExpiredException : AdminPermissionException
{
    public PolicyExpiredException(string message) : base(message)
    {
    }

    public PolicyExpiredException(AdminState adminState, long blockIndex) : base(adminState) => BlockIndex = blockIndex;

    public PolicyExpiredException(IReadOnlyDictionary<string, object?> members) : base(members) =>
        BlockIndex = members.Get<long>(nameof(BlockIndex));

    public long BlockIndex { get; }

    public override IEnumerable<KeyValuePair<string, object?>> Members => [.. base.Members, new(nameof(BlockIndex), BlockIndex)];
}
