namespace LibZq.Abstractions;

using Libzarn.Crypto;

// What the operator's moves and the migrations ask for, for those who watch them without knowing their classes.

public interface IRenewAdminStateV1
{
    long NewValidUntil { get; }
}

public interface IAddRedeemCodeV1
{
    string RedeemCsv { get; }
}

public interface ISecureMiningReward
{
    Address Recipient { get; }
}

public interface IMigrateMonsterCollectionV1
{
    Address AvatarAddress { get; }
}
