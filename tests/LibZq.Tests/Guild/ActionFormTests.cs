/*
 * Sends guild, validator and migration actions through their encoded form and back. Each key of
 * the action table becomes one theory case, which encodes the action's plain value, decodes it,
 * has QMActionLoader build an action from the result and compares the two. The case then gives the
 * action malformed values that it must refuse.
 */
namespace Velmora.Tests.Guild;

using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Action.Guild.Migration;
using Velmora.Action.ValidatorDelegation;
using Velmora.Tests.Delegation;

public class ActionFormTests
{
    private static readonly Codec Codec = new();

    /// <summary>
    /// Each key must equal the type_id its action writes, since the test compares them. An entry
    /// added here is tested without further change, because TypeIds is built from the keys.
    /// </summary>
    private static readonly Dictionary<string, PlainAction> Actions = new()
    {
        ["make_guild"] = new MakeGuild(Realm.Agent(1)),
        ["remove_guild"] = new RemoveGuild(),
        ["join_guild"] = new JoinGuild(new(Realm.Agent(1))),
        ["quit_guild"] = new QuitGuild(),
        ["move_guild"] = new MoveGuild(new(Realm.Agent(1))),
        ["ban_guild_member"] = new BanGuildMember(Realm.Agent(1)),
        ["unban_guild_member"] = new UnbanGuildMember(Realm.Agent(1)),
        ["claim_reward"] = new ClaimReward(),
        ["claim_guild_reward"] = new ClaimGuildReward(),
        ["claim_unbonded"] = new ClaimUnbonded(),
        ["promote_validator"] = new PromoteValidator(Realm.Key(1).PublicKey, Realm.GuildGold(5)),
        ["delegate_validator"] = new DelegateValidator(Realm.GuildGold(5)),
        ["undelegate_validator"] = new UndelegateValidator(7),
        ["set_validator_commission"] = new SetValidatorCommission(7),
        ["unjail_validator"] = new UnjailValidator(),
        ["claim_validator_reward_self"] = new ClaimValidatorRewardSelf(),
        ["migrate_delegation_height"] = new MigrateDelegationHeight(7),
        ["migrate_orrivane_validator"] = new MigrateOrrivaneValidator(),
        ["migrate_stake_and_join_guild"] = new MigrateStakeAndJoinGuild(Realm.Agent(1)),
    };

    public static TheoryData<string> TypeIds => [.. Actions.Keys];

    [Theory]
    [MemberData(nameof(TypeIds))]
    public void An_action_comes_back_as_it_was_sent_and_nothing_else_is_read(string typeId)
    {
        var action = Actions[typeId];
        var sent = Codec.Decode(Codec.Encode(action.PlainValue));
        var back = new QMActionLoader().LoadAction(0, sent);

        Assert.Equal(new Text(typeId), ((Dictionary)sent)["type_id"]);
        Assert.Equal(action.GetType(), back.GetType());
        Assert.Equal(sent, back.PlainValue);
        // This is the shared instance from the static table, so the failing loads run only after
        // its plain value has been read. Assert.Throws accepts this exact exception type, not a
        // derived one.
        Assert.Throws<InvalidCastException>(() => action.LoadPlainValue(Null.Value));
        // A dictionary with values but no type_id must be refused too, even by actions built
        // without arguments.
        Assert.Throws<InvalidCastException>(() => action.LoadPlainValue(Dictionary.Empty.Add("values", Dictionary.Empty)));
    }
}
