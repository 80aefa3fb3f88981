namespace Velmora.Tests.Delegation;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Guild.Migration.LegacyModels;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.TypedAddress;
using Velmora.ValidatorDelegation;

public class RecordTests
{
    private static readonly Codec Codec = new();
    private static readonly Address A = Realm.Key(1).Address;
    private static readonly Address B = Realm.Key(2).Address;
    private static readonly Currency[] Moneys = [Realm.Gold, Currencies.Zida, Currencies.Crystal];

    /// <summary>Each record with the way back from its form.</summary>
    private static readonly (ITagvexable Record, Func<IValue, ITagvexable> Read)[] Records =
    [
        (FullMetadata(), value => new DelegateeMetadata(A, B, value)),
        (FullDelegatorMetadata(), value => new DelegatorMetadata(A, B, value)),
        (new Bond(A), value => new Bond(A, value)),
        (new Bond(A, new List(new Integer(5), new Integer(7))), value => new Bond(A, value)),
        (new RewardBase(A, 1000, Moneys).AddReward(Realm.Gold * 3, 1000), value => new RewardBase(A, value)),
        (new RewardBase(A, 1000, Moneys).AttachHeight(B, 12), value => new RewardBase(B, value)),
        (new LumpSumRewardsRecord(A, 5, 1000, Moneys, 3).AddLumpSumRewards(Realm.Gold * 3), value => new LumpSumRewardsRecord(A, value)),
        (new LumpSumRewardsRecord(A, 5, 1000, Moneys), value => new LumpSumRewardsRecord(A, value)),
        (new UnbondingEntry(A, Realm.GuildGold(10), Realm.GuildGold(6), 3, 9), value => new UnbondingEntry(value)),
        (new UnbondingRef(A, UnbondingType.RebondGrace), value => new UnbondingRef(value)),
        (LockIn((3, 1, 9), (4, 2, 9), (5, 2, 8)), value => new UnbondLockIn(A, 9, value, null)),
        (new RebondGrace(A, 9, A, B, null, new UnbondingEntry(B, Realm.GuildGold(4), 1, 5)), value => new RebondGrace(A, 9, value, null)),
        (new Guild(new(A), new(B), A, null!), value => new Guild(new(A), value, null!)),
        (new GuildParticipant(new(A), new GuildAddress(B), null!), value => new GuildParticipant(new(A), value, null!)),
        (new LegacyGuildParticipant(new GuildAddress(B)), value => new LegacyGuildParticipant((List)value)),
        (new ValidatorList().AddValidator(new(Realm.Key(1).PublicKey, 4)).AddValidator(new(Realm.Key(2).PublicKey, 9)),
            value => new ValidatorList(value)),
        (History(), value => new AbstainHistory(value)),
        (new ProposerInfo(12, A), value => new ProposerInfo(value)),
    ];

    public static TheoryData<int> Numbers => [.. Enumerable.Range(0, Records.Length)];

    [Theory]
    [MemberData(nameof(Numbers))]
    public void A_record_comes_back_as_it_was(int number)
    {
        var (record, read) = Records[number];
        var back = read(Codec.Decode(Codec.Encode(record.Encoded)));

        Assert.Equal(record.Encoded, back.Encoded);
        if (record is not (LumpSumRewardsRecord or ValidatorList or AbstainHistory or ProposerInfo))
        {
            Assert.Equal(record, back);
            Assert.Equal(record.GetHashCode(), back.GetHashCode());
        }
    }

    [Fact]
    public void Older_forms_are_read_and_written_anew()
    {
        var delegator = new DelegatorMetadata(A, B, new List(A.Encoded, B.Encoded, new List(B.Encoded)));
        Assert.Equal([B], delegator.Delegatees);
        Assert.Equal(6, ((List)delegator.Encoded).Count);

        var reward = (Realm.Gold * 7).Serialize();
        var record = new LumpSumRewardsRecord(A, new List(new Integer(5), new Integer(100), Null.Value, new List(reward), new Integer(2)));
        Assert.Equal(
            (5, 100, 2, Realm.Gold * 7),
            (record.StartHeight, (int)record.TotalShares, record.LastStartHeight, record.LumpSumRewards[Realm.Gold]));
        Assert.Equal(new Text("lump_sum_rewards_record"), ((List)record.Encoded)[0]);
    }

    [Fact]
    public void Records_of_another_kind_or_time_are_refused()
    {
        var metadata = (List)FullMetadata().Encoded;
        Assert.Throws<InvalidCastException>(() => new DelegateeMetadata(A, B, metadata.SetItem(0, new Text("delegator_metadata"))));
        Assert.Equal(FullMetadata(), new DelegateeMetadata(A, B, metadata.SetItem(1, new Integer(0))));
        Refuses<FailedLoadStateException>(
            "Un-deserializable state.", () => new DelegateeMetadata(A, B, metadata.SetItem(1, new Integer(2))));
        Refuses<InvalidOperationException>(
            "Invalid currency.", () => new DelegateeMetadata(A, B, metadata.SetItem(11, (Realm.Gold * 1).Serialize())));
        Refuses<InvalidOperationException>(
            "Total shares must be non-negative.", () => new DelegateeMetadata(A, B, metadata.SetItem(12, new Integer(-1))));

        var guild = (List)new Guild(new(A), new(B), A, null!).Encoded;
        Refuses<FailedLoadStateException>("Does not support version 1.", () => new Guild(new(A), guild.SetItem(1, new Integer(1)), null!));
        Refuses<FailedLoadStateException>("Un-deserializable state.", () => new Guild(new(A), guild.SetItem(1, new Integer(3)), null!));
        Refuses<FailedLoadStateException>(
            "State version 1 is not supported.",
            () => new GuildParticipant(new(A), new LegacyGuildParticipant(new GuildAddress(B)).Encoded, null!));

        static void Refuses<T>(string message, Func<object> read)
            where T : Exception => Assert.Equal(message, Assert.Throws<T>(read).Message);
    }

    [Fact]
    public void Addresses_are_derived_alike_on_every_node()
    {
        Address delegatee = new(Enumerable.Range(0, 20).Select(i => (byte)i).ToArray());
        Address account = new(Enumerable.Range(20, 20).Select(i => (byte)i).ToArray());
        var metadata = DelegationAddress.DelegateeMetadataAddress(delegatee, account);

        Assert.Equal(new Address("8a0bd27080eff67445f4e64925c52d3bddbb0c5c"), metadata);
        Assert.NotEqual(DelegationAddress.CurrentRewardBaseAddress(metadata), DelegationAddress.RewardBaseAddress(metadata, 0));
        Assert.Equal(metadata.Derive([5, 0, 0, 0]), DelegationAddress.CurrentRewardBaseAddress(delegatee, account));
    }

    [Theory]
    [InlineData("0", int.MinValue + 2)]
    [InlineData("1", 2)]
    [InlineData("10", 3)]
    [InlineData("100", 4)]
    [InlineData("1000", 4)]
    [InlineData("1000000000000000000", 19)]
    [InlineData("10000000000000000000", 21)]
    [InlineData("10000000000000000000000", 23)]
    public void The_precision_of_rewards_is_the_same_on_every_machine(string totalShares, int sigFig) =>
        Assert.Equal(sigFig, RewardBase.RecommendedSigFig(BigInteger.Parse(totalShares)));

    /// <summary>For the last of them some platforms' own logarithm ends in 14 instead of 2.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 0.6931471805599453)]
    [InlineData(1e28, 64.47238260383328)]
    [InlineData(355916783457987456, 40.41347334410642)]
    public void Logarithms_are_right_to_the_last_digit(double number, double logarithm) =>
        Assert.Equal(logarithm, Logarithm.Natural(number));

    [Fact]
    public void Rewards_grow_by_share_and_keep_their_value_when_the_precision_rises()
    {
        var first = new RewardBase(A, 1000, Moneys).AddReward(FungibleAssetValue.FromRawValue(Realm.Gold, 1), 1000);
        Assert.Equal((4, 10), (first.SigFig, (int)first.RewardPortion[Realm.Gold]));
        Assert.Equal([0, 1], Cumulative(first));

        var later = first.AttachHeight(B, 3).UpdateSigFig(99_999);
        Assert.Equal((6, 1000, null), (later.SigFig, (int)later.RewardPortion[Realm.Gold], later.StartHeight));
        Assert.Equal([0, 1], Cumulative(later));
        Assert.Equal(6, later.UpdateSigFig(1).SigFig);

        var unit = FungibleAssetValue.FromRawValue(Realm.Gold, 1);
        Assert.Equal(66, new RewardBase(A, Moneys, 2).AddRewards([unit, unit], 3).RewardPortion[Realm.Gold]);

        static IEnumerable<int> Cumulative(RewardBase rewards) =>
            new[] { 1, 1000 }.Select(share => (int)rewards.CumulativeRewardDuringPeriod(share, Realm.Gold).RawValue);
    }

    [Fact]
    public void An_entry_is_slashed_by_its_first_amount_until_nothing_would_be_left()
    {
        var entry = new UnbondingEntry(A, Realm.GuildGold(10), 5, 5);
        (entry, var first) = entry.Slash(3, 5);
        (entry, var second) = entry.Slash(3, 5);

        Assert.Equal((4, 4, 2), ((int)first.RawValue, (int)second.RawValue, (int)entry.UnbondingFAV.RawValue));
        Assert.Throws<ArgumentOutOfRangeException>(() => entry.Slash(3, 5));
        Assert.Throws<ArgumentOutOfRangeException>(() => entry.Slash(3, 6));
    }

    [Fact]
    public void What_matures_last_is_cancelled_first()
    {
        var lockIn = LockIn((5, 1, 100), (3, 2, 200), (4, 3, 200)).Cancel(Realm.GuildGold(6), 50);

        Assert.Equal([(5, 5, 100L), (1, 1, 200L)], lockIn.FlattenedEntries.Select(entry =>
            ((int)entry.InitialUnbondingFAV.RawValue, (int)entry.UnbondingFAV.RawValue, entry.ExpireHeight)));
        Assert.Throws<InvalidOperationException>(() => lockIn.Cancel(Realm.GuildGold(1), 100));
        Assert.Throws<InvalidOperationException>(() => lockIn.Cancel(Realm.GuildGold(7), 50));
        Assert.Throws<InvalidOperationException>(() => new UnbondLockIn(A, 0, A, B, null).LockIn(Realm.GuildGold(1), 1, 2));
    }

    [Fact]
    public void What_matured_before_the_offence_spares_what_matures_later()
    {
        var lockIn = new UnbondLockIn(
            A, 9, A, B, new Realm().Guilds, [new(A, Realm.GuildGold(10), 1, 100), new(A, Realm.GuildGold(10), 1, 200)]);
        var slashed = (UnbondLockIn)lockIn.Slash(10, infractionHeight: 150, height: 160, B);
        Assert.Equal(lockIn.Encoded, slashed.Encoded);
    }

    private static UnbondLockIn LockIn(params (int Amount, long Created, long Expires)[] entries) =>
        new(A, 9, A, B, null, entries.Select(entry => new UnbondingEntry(A, Realm.GuildGold(entry.Amount), entry.Created, entry.Expires)));

    private static DelegateeMetadata FullMetadata()
    {
        var metadata = new DelegateeMetadata(A, B, Currencies.GuildGold, Moneys, A, B, A, B, 75600, 1, 2);
        metadata.AddDelegatedFAV(Realm.GuildGold(900));
        metadata.AddShare(1000);
        metadata.AddUnbondingRef(new(B, UnbondingType.RebondGrace));
        metadata.AddUnbondingRef(new(B, UnbondingType.UnbondLockIn));
        return metadata;
    }

    private static DelegatorMetadata FullDelegatorMetadata()
    {
        var metadata = new DelegatorMetadata(A, B, A, B);
        metadata.AddDelegatee(B);
        metadata.AddDelegatee(A);
        metadata.AddUnbondingRef(new(B, UnbondingType.UnbondLockIn));
        return metadata;
    }

    private static AbstainHistory History()
    {
        var history = new AbstainHistory();
        history.FindToSlashAndAdd([Realm.Key(1).PublicKey, Realm.Key(2).PublicKey], 3);
        history.FindToSlashAndAdd([Realm.Key(2).PublicKey], 4);
        return history;
    }
}
