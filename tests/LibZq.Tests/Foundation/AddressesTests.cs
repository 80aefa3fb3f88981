namespace Velmora.Tests.Foundation;

using System.Reflection;
using Libzarn.Crypto;
using Velmora.TableData;

public class AddressesTests
{
    private static readonly Address Agent = new("0123456789abcdef0123456789abcdef01234567");

    [Fact]
    public void Derivation_matches_an_independent_hmac()
    {
        Assert.Equal("784275d8f70bd69889854c9bc731e52bebabf085", Hex(Addresses.GetSheetAddress("WorldSheet")));
        Assert.Equal("5a4de8f25a3bdddc3e841d04fb37ece7a0c56869", Hex(Addresses.GetAvatarAddress(default, 0)));
        Assert.Equal("97c0ecfdba5a23842269cecf76e27463178f0381", Hex(Agent.Derive("stake")));
        Assert.Equal("440adfa2d0f881f09df051f39c6567e659002edc", Hex(Addresses.GetCombinationSlotAddress(Agent, 0)));
        Assert.Equal(Addresses.GetSheetAddress("GameConfigSheet"), Addresses.GetSheetAddress<GameConfigSheet>());
    }

    [Fact]
    public void No_two_fixed_addresses_are_alike()
    {
        var all = typeof(Addresses).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == typeof(Address))
            .Select(field => (Address)field.GetValue(null)!)
            .ToList();

        Assert.Equal(84, all.Count);
        Assert.Equal(84, all.Distinct().Count());
        Assert.Equal("0000000000000000000000000000000000000310", Hex(Addresses.ValidatorList));
    }

    [Fact]
    public void Arena_accounts_hold_their_numbers_as_digits()
    {
        var address = Addresses.GetArenaParticipantAccountAddress(1, 2);

        Assert.Equal("01" + new string('0', 35) + "102", Hex(address));
        Assert.True(Addresses.IsArenaParticipantAccountAddress(address));
        Assert.False(Addresses.IsArenaParticipantAccountAddress(default));
        Assert.ThrowsAny<ArgumentException>(() => Addresses.GetArenaParticipantAccountAddress(1, 100));
    }

    [Fact]
    public void An_agent_has_three_characters()
    {
        Assert.Throws<ArgumentOutOfRangeException>(() => Addresses.GetAvatarAddress(Agent, 3));
        Assert.True(Addresses.CheckAvatarAddrIsContainedInAgent(Agent, Addresses.GetAvatarAddress(Agent, 2)));
        Assert.False(Addresses.CheckInventoryAddrIsContainedInAgent(Agent, Addresses.GetInventoryAddress(Agent, 2)));
        Assert.True(Addresses.CheckAgentHasPermissionOnBalanceAddr(Agent, Agent));
    }

    private static string Hex(Address address) => Libzarn.Common.ByteUtil.Hex(address.ByteArray);
}
