/*
 * Guards the addresses under which game records are stored. Derived addresses are compared with
 * fixed hashes, and fixed ones are collected by reflection and checked for duplicates. Further
 * tests cover culture, the numbers held in arena account addresses, and the checks of what belongs
 * to an agent. A failing hash means that records already stored under the old address would no
 * longer be found.
 */
namespace Velmora.Tests.Modules;

using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Velmora.Model.State;
using Velmora.Module;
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
        // The generic overload uses the name of the type as the sheet name, so renaming a sheet
        // class would move its address.
        Assert.Equal(Addresses.GetSheetAddress("GameConfigSheet"), Addresses.GetSheetAddress<GameConfigSheet>());
    }

    /// <summary>Swedish writes the sign of a number with another letter.</summary>
    [Fact]
    public void Records_have_one_address_whatever_the_machine_speaks()
    {
        var culture = CultureInfo.CurrentCulture;
        // This address is computed before the culture changes, so that the two results can be
        // compared.
        var address = PetState.DeriveAddress(Agent, -1);
        try
        {
            CultureInfo.CurrentCulture = new CultureInfo("en") { NumberFormat = { NegativeSign = "\u2212" } };
            Assert.Equal(address, PetState.DeriveAddress(Agent, -1));
            // The key is "pet-" followed by -1 with a plain hyphen, hence two hyphens in a row.
            Assert.Equal(Agent.Derive("pet--1"), address);
        }
        finally
        {
            // The culture outlives the test on this thread, so it is restored even when an
            // assertion fails.
            CultureInfo.CurrentCulture = culture;
        }
    }

    /// <summary>Every record of the game is found by these; the hashes were made by another program.</summary>
    [Fact]
    public void Records_stand_where_other_nodes_look_for_them()
    {
        // The expected hash is the key and the computed address the value. The initializer calls
        // Add for each entry, so a hash pasted twice throws at once.
        Dictionary<string, Address> records = new()
        {
            { "be341dadd4c653a20974cb01c7265b8a36e238ed", Addresses.GetItemAddress(Guid.Parse("01234567-89ab-cdef-0123-456789abcdef")) },
            { "4ea9cb58c597bb05062c6c40e97efc6524054b13", Addresses.GetDailyCrystalCostAddress(-7) },
            { "f854a469f702258edbc0dc2b1b91f63efb00f4ed", Addresses.GetWeeklyCrystalCostAddress(7) },
            { "fd7196daa9a310a408af37bbd43e949cd47bc2db", Addresses.GetSkillStateAddressFromAvatarAddress(Agent) },
            { "7df5d6fea32b947346d5033c5178c0d9cce62c6b", Addresses.GetHammerPointStateAddress(Agent, 7) },
            { "0cede14c61eee5c7d085a32d7f38090656722c08", Addresses.GetWorldBossAddress(7) },
            { "8c71ea72ca3c9772d54d0d9f693059e23b12dc37", Addresses.GetWorldBossKillRewardRecordAddress(Agent, 7) },
            { "5050d7113864b44ec01273e4d665c1037fd01879", Addresses.GetRaiderAddress(Agent, 7) },
            { "2a2137b9752a5655e9665c0f73393acbf0a24da5", Addresses.GetRaiderListAddress(7) },
            { "e646c339752bbb204ff9abef2fa5a381b42cdd20", Addresses.GetInventoryAddress(Agent, 1) },
            { "a35a810ec694491f35014002421565a2d1fd8d27", Addresses.GetGarageBalanceAddress(Agent) },
            {
                "ee280c910805b32a403394b0b61f57a5e72ac310",
                Addresses.GetGarageAddress(Agent, HashDigest<SHA256>.DeriveFrom(Agent.ToByteArray()))
            }, { "d747dadc4a8e68c0188add9745bf4f7d22dccc50", Addresses.GetGuildBanAccountAddress(Agent) },
            { "d0937e83ce480d4e3b7fb06ef6ec9317ef8bb481", Addresses.AdventureSeasonAddress(7) },
        };
        // Assert.All goes through the whole set before failing, so one run shows every address
        // that moved.
        Assert.All(records, record => Assert.Equal(record.Key, Hex(record.Value)));
    }

    [Fact]
    public void Every_tower_has_a_board()
    {
        IWorld empty = new World(MockWorldState.CreateModern());
        // Each step passes its new world to the next, so all 300 clears end up in one world. The
        // range goes past 255 on purpose of coverage: a tower number cut to one byte would bring 1
        // and 257 together.
        var world = Enumerable.Range(1, 300).Aggregate(empty, (world, tower) => world.RecordFloorClear(tower, 1, tower));
        Assert.All(Enumerable.Range(1, 300), tower => Assert.Equal(1, world.GetFloorClearCount(tower, 1)));
    }

    [Fact]
    public void No_two_fixed_addresses_are_alike()
    {
        var all = typeof(Addresses).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == typeof(Address))
            .Select(field => (Address)field.GetValue(null)!)
            .ToList();

        // Adding or removing a public Address field changes this count, so both numbers have to be
        // adjusted with it. The second check then finds a value that was used twice.
        Assert.Equal(84, all.Count);
        Assert.Equal(84, all.Distinct().Count());
        Assert.Equal("0000000000000000000000000000000000000310", Hex(Addresses.ValidatorList));
    }

    [Fact]
    public void Arena_accounts_hold_their_numbers_as_digits()
    {
        var address = Addresses.GetArenaParticipantAccountAddress(1, 2);

        // The 40 hex digits are "01", 35 zeros, then 1 and 02. The second number has two decimal
        // digits, which is why 100 is refused below.
        Assert.Equal("01" + new string('0', 35) + "102", Hex(address));
        Assert.True(Addresses.IsArenaParticipantAccountAddress(address));
        Assert.False(Addresses.IsArenaParticipantAccountAddress(default));
        Assert.ThrowsAny<ArgumentException>(() => Addresses.GetArenaParticipantAccountAddress(1, 100));
    }

    [Fact]
    public void An_agent_has_three_characters()
    {
        // Indexes run from 0 to 2, so 3 is the first one out of range.
        Assert.Throws<ArgumentOutOfRangeException>(() => Addresses.GetAvatarAddress(Agent, 3));
        Assert.True(Addresses.CheckAvatarAddrIsContainedInAgent(Agent, Addresses.GetAvatarAddress(Agent, 2)));
        Assert.False(Addresses.CheckInventoryAddrIsContainedInAgent(Agent, Addresses.GetInventoryAddress(Agent, 2)));
        // An agent's own address counts as a balance address it may use.
        Assert.True(Addresses.CheckAgentHasPermissionOnBalanceAddr(Agent, Agent));
    }

    private static string Hex(Address address) => ByteUtil.Hex(address.ByteArray);
}
