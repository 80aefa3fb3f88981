/*
 * Checks who may make, join, leave, move, ban from and remove a guild, and what happens to the
 * stake behind a member. The constructor builds three guilds behind two validators through real
 * actions, and the tests change that world with Run or only ask RefusalOf what an action would
 * answer. Members' stakes are looked at from both sides, as the member's share with the validator
 * and as the guild's bond there. The last test works on the stored records below the state and not
 * on the actions.
 */
namespace Velmora.Tests.Guild;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Velmora.Action.Guild;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.Tests.Delegation;
using Velmora.TypedAddress;

public class MembershipTests
{
    private const int Coins = 1000;

    private static readonly AgentAddress Validator1 = Realm.Agent(1);
    private static readonly AgentAddress Validator2 = Realm.Agent(2);
    private static readonly AgentAddress Master = Realm.Agent(11);
    private static readonly AgentAddress Member = Realm.Agent(21);
    private static readonly AgentAddress Idler = Realm.Agent(22);
    private static readonly AgentAddress Stranger = Realm.Agent(31);

    private readonly Realm _realm = new();
    private readonly GuildAddress _guild;
    private readonly GuildAddress _neighbour;
    private readonly GuildAddress _far;

    /// <summary>Three guilds, two of them behind one validator; the first has a member with a stake and one without.</summary>
    public MembershipTests()
    {
        // The order is needed: a guild wants an existing validator, and joining wants an existing
        // guild. Member stakes before joining, so that its coins are delegated as it joins, while
        // Idler joins with nothing.
        _realm.AddValidator(1);
        _realm.AddValidator(2);
        _guild = _realm.AddGuild(Master, Validator1);
        _neighbour = _realm.AddGuild(Realm.Agent(12), Validator1);
        _far = _realm.AddGuild(Realm.Agent(13), Validator2);
        _realm.Stake(Member, Coins).Run(new JoinGuild(_guild), Member).Run(new JoinGuild(_guild), Idler);
    }

    [Fact]
    public void Rules_of_membership()
    {
        // Joining with a stake and quitting at once leaves the coins unbonding, which is the state
        // that blocks a new join.
        var unbonding = Realm.Agent(41);
        _realm.Stake(unbonding, Coins).Run(new JoinGuild(_far), unbonding).Run(new QuitGuild(), unbonding);
        // The ban also ends the membership: later this agent may join another guild, and only the
        // one that banned it refuses.
        _realm.Run(new JoinGuild(_guild), Realm.Agent(42)).Run(new BanGuildMember(Realm.Agent(42)), Master);

        (IAction Action, AgentAddress Signer, string Outcome)[] cases =
        [
            (new MakeGuild(Validator1), Stranger, "accepted"),
            (new MakeGuild(Validator1), Member, "The signer already has a guild."),
            (new MakeGuild(Stranger), Stranger, "The validator does not exist."),
            (new MakeGuild(Validator1), Validator2, "Validator cannot make a guild."),

            (new JoinGuild(_guild), Stranger, "accepted"),
            (new JoinGuild(_far), Member, "The signer already joined a guild."),
            (new JoinGuild(new(Stranger)), Stranger, "Guild does not exist."),
            (new JoinGuild(_guild), Validator2, "Validator cannot join a guild."),
            (new JoinGuild(_guild), unbonding, "The signer cannot join guild while unbonding"),
            (new JoinGuild(_guild), Realm.Agent(42), "The signer is banned from the guild."),
            (new JoinGuild(_far), Realm.Agent(42), "accepted"),

            (new QuitGuild(), Member, "accepted"),
            (new QuitGuild(), Idler, "accepted"),
            (new QuitGuild(), Stranger, "The signer does not join any guild."),
            (new QuitGuild(), Master, "The signer is a guild master. Guild master cannot quit the guild."),

            (new MoveGuild(_far), Member, "accepted"),
            (new MoveGuild(_far), Master, "accepted"),
            (new MoveGuild(_neighbour), Idler, "accepted"),
            (new MoveGuild(_neighbour), Member, "Source and destination delegatees are the same."),
            (new MoveGuild(_guild), Member, "The signer cannot move to the same guild."),
            (new MoveGuild(_far), Stranger, "Guild participant does not exist."),

            (new BanGuildMember(Member), Master, "accepted"),
            (new BanGuildMember(Stranger), Master, "accepted"),
            (new BanGuildMember(Master), Master, "The guild master cannot be banned."),
            (new BanGuildMember(Idler), Member, "The signer is not a guild master."),
            (new BanGuildMember(Idler), Stranger, "The signer does not have a guild."),
            (new UnbanGuildMember(Realm.Agent(42)), Master, "accepted"),
            (new UnbanGuildMember(Member), Master, "The target is not banned."),
            (new UnbanGuildMember(Realm.Agent(42)), Member, "The signer is not a guild master."),

            (new RemoveGuild(), Realm.Agent(12), "accepted"),
            (new RemoveGuild(), Master, "There are remained participants in the guild."),
            (new RemoveGuild(), Member, "The signer is not a guild master."),
            (new RemoveGuild(), Stranger, "The signer does not join any guild."),

            (new ClaimReward(), Member, "accepted"),
            (new ClaimReward(), Stranger, "Guild participant does not exist."),
            (new ClaimGuildReward(), Master, "accepted"),
            (new ClaimGuildReward(), Member, "Signer is not a guild master."),
            (new ClaimGuildReward(), Stranger, "Guild participant does not exist."),
            (new ClaimUnbonded(), Stranger, "accepted"),
        ];

        // The cases do not build on each other: Stranger makes a guild in the first one and still
        // has none in the later ones. Idler may move between two guilds behind the same validator,
        // while Member may not, because only Member has a stake that would have to move from the
        // validator to itself. A move to the own guild is reported as such, so this is checked
        // before the validators are compared.
        Assert.Equal(
            cases.Select(Describe),
            cases.Select(c => Describe((c.Action, c.Signer, _realm.RefusalOf(c.Action, c.Signer)))));

        // Action and signer are part of both texts, so a mismatch shows which case it was.
        static string Describe((IAction Action, AgentAddress Signer, string Outcome) c) =>
            $"{c.Action.GetType().Name} by {c.Signer}: {c.Outcome}";
    }

    [Fact]
    public void A_stake_follows_its_owner_on_both_sides()
    {
        // The first number is the member's own share with the validator, the second the guild's.
        // They are equal because Member is the only one in the guild with a stake, and they have
        // to move together.
        Assert.Equal((Coins, Coins), Shares(_guild, Validator1));
        // The master counts as a member, next to Member and Idler.
        Assert.Equal(3, _realm.Guilds.GetGuildMemberCount(_guild));

        _realm.Run(new MoveGuild(_far), Member);
        Assert.Equal((0, 0), Shares(_guild, Validator1));
        Assert.Equal((Coins, Coins), Shares(_far, Validator2));
        Assert.Equal((2, 2), (_realm.Guilds.GetGuildMemberCount(_guild), _realm.Guilds.GetGuildMemberCount(_far)));
        // Shares and counts change at once with the move, but the moved stake stays locked for a
        // period, and until then its owner cannot leave the new guild.
        Assert.Equal("The signer cannot leave guild while unbonding", _realm.RefusalOf(new QuitGuild(), Member));

        // Waiting is not enough by itself: ClaimUnbonded has to clear the expired lock before
        // QuitGuild is tried.
        _realm.Height += Realm.UnbondingPeriod;
        _realm.Run(new ClaimUnbonded(), Member).Run(new QuitGuild(), Member);
        Assert.Equal((0, 0), Shares(_far, Validator2));
        Assert.Null(_realm.Guilds.GetJoinedGuild(Member));

        (int Member, int Guild) Shares(GuildAddress guild, AgentAddress validator) => (
            (int)_realm.ShareOf(Member, validator),
            (int)_realm.Validators.GetBond(_realm.Validators.GetDelegatee(validator), guild).Share);
    }

    [Fact]
    public void Removing_a_guild_forgets_whom_it_banned_and_needs_an_account_that_is_empty()
    {
        // This master is alone in its guild, so the guild can be removed without anyone leaving
        // first.
        var master = Realm.Agent(12);
        _realm.Run(new BanGuildMember(Stranger), master);
        // A second realm gets the records of the guild account at the address that should be
        // empty. RemoveGuild must refuse there, and _realm keeps its clean world for the steps
        // that follow.
        var full = new Realm { World = _realm.World.SetAccount(Addresses.EmptyAccountAddress, _realm.World.GetAccount(Addresses.Guild)) };
        Assert.Equal($"The {Addresses.EmptyAccountAddress} account must be empty.", full.RefusalOf(new RemoveGuild(), master));

        _realm.Run(new RemoveGuild(), master);
        Assert.False(_realm.Guilds.TryGetGuild(_neighbour, out _));
        Assert.False(_realm.Guilds.IsBanned(_neighbour, Stranger));
        // The count of a removed guild is zero, so taking one more away must throw and not store a
        // negative number.
        Assert.Equal(
            "The number of guild member cannot be negative.",
            Record.Exception(() => _realm.Guilds.DecreaseGuildMemberCount(_neighbour))?.Message);
    }

    /// <summary>A node that has lost records must stop, not go on with another answer than all the others.</summary>
    [Fact]
    public void A_broken_store_does_not_turn_members_into_strangers()
    {
        var root = _realm.Store.CommitWorld(_realm.World).Trie.Hash;
        Assert.Equal(_guild, Open().GetJoinedGuild(Member));

        // Only the root record is kept, so the world still opens and the gap is met further down,
        // while the member is being looked up.
        _realm.Records.Delete([.. _realm.Records.ListKeys().Where(key => !key.ByteArray.SequenceEqual(root.ByteArray))]);
        // The answer for somebody without a guild is null; a missing node must not look like that,
        // so it has to throw.
        Assert.Throws<MissingTrieNodeException>(() => Open().GetJoinedGuild(Member));

        // Opens a new store over the same records each time, so that the second read cannot live
        // on nodes loaded by the first.
        GuildRepository Open() => new(new TrieStateStore(_realm.Records).GetWorld(root), new HallowActionContext());
    }
}
