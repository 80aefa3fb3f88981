namespace Velmora.Tests.Operators;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.State;
using Velmora.Module;

public class OperatorTests
{
    private static readonly Address Admin = new("000000000000000000000000000000000000ad01");
    private static readonly Address Player = new("000000000000000000000000000000000000ad02");
    private static readonly Address Place = new("000000000000000000000000000000000000ad03");

    private static readonly IWorld Realm = new World(MockWorldState.CreateModern())
        .SetLegacyState(Addresses.Admin, new AdminState(Admin, 100).Serialize());

    public static TheoryData<string> Names => ["set", "set compressed", "remove", "patch", "patch compressed", "pledge", "pool", "mint"];

    [Theory]
    [MemberData(nameof(Names))]
    public void Only_the_operator_operates(string name)
    {
        var action = Make(name);
        Assert.ThrowsAny<Exception>(() => Realm.Run(action, Player));
        if (name is not ("pledge" or "mint"))
        {
            Realm.Run(action, Admin);
            Assert.ThrowsAny<Exception>(() => Realm.Run(action, Admin, blockIndex: 101));
        }

        var read = new QMActionLoader().LoadAction(0, action.PlainValue);
        Assert.Equal(action.PlainValue, read.PlainValue);
    }

    [Fact]
    public void States_are_created_and_deleted_but_never_overwritten()
    {
        var written = Realm.Run(Make("set compressed"), Admin);
        Assert.Equal((Text)"state", written.GetAccount(Place).GetState(Player));
        Assert.Contains(
            "State already exists", Assert.Throws<InvalidOperationException>(() => written.Run(Make("set"), Admin)).Message,
            StringComparison.Ordinal);
        Assert.Null(written.Run(Make("remove"), Admin).GetAccount(Place).GetState(Player));

        var damaged = new SetAddressStateCompressed([(Place, Player, new byte[] { 1, 2, 3 })]);
        Assert.Contains(
            "Failed to set state", Assert.Throws<InvalidOperationException>(() => Realm.Run(damaged, Admin)).Message,
            StringComparison.Ordinal);

        var state = new List(Null.Value, Null.Value, new Binary("state"u8.ToArray()));
        var nowhere = Dictionary.Empty.Add("values", Dictionary.Empty.Add("s", List.Empty.Add(state)));
        Assert.Equal("Failed to load plain value.", Assert.Throws<InvalidOperationException>(() => damaged.LoadPlainValue(nowhere)).Message);
    }

    [Fact]
    public void Minted_assets_arrive_and_a_pool_takes_only_money_without_minters()
    {
        var crystals = Currencies.Crystal * 5;
        Assert.Equal(
            crystals, Realm.Run(new MintAssets([new(Player, crystals, null)], "hello"), Admin).GetBalance(Player, Currencies.Crystal));
        var guarded = Currency.Legacy("QMZ", 2, Admin) * 1;
        Assert.Throws<CurrencyPermissionException>(() => Realm.Run(new PrepareRewardAssets(Place, [guarded]), Admin));
    }

    /// <summary>Seven raw units of gas: four are burned, three and the reward go on.</summary>
    [Fact]
    public void Collected_gas_is_halved_at_the_end_of_a_block()
    {
        var world = new World(MockWorldState.CreateModern().SetBalance(Addresses.GasPool, Currencies.Zida, 7));
        var after = RewardGold.MinerReward(
            new Libzarn.Action.ActionContext(default, null, default, 1, 9, null, world, 0, true), world);
        Assert.Equal(0, after.GetBalance(Addresses.GasPool, Currencies.Zida).RawValue);
        Assert.Equal((Currencies.Zida * 5).RawValue + 3, after.GetBalance(Addresses.RewardPool, Currencies.Zida).RawValue);
    }

    [Fact]
    public void A_patron_pays_until_he_ends_it()
    {
        var world = new World(MockWorldState.CreateModern().SetBalance(Admin, Currencies.Zida * 3));
        var asked = world.Run(new RequestPledge { AgentAddress = Player, RefillZida = 10 }, Admin);
        Assert.Throws<AlreadyContractedException>(() => asked.Run(new RequestPledge { AgentAddress = Player }, Admin));
        Assert.Throws<InvalidAddressException>(() => asked.Run(new ApprovePledge { PatronAddress = Place }, Player));
        Assert.Equal(Currencies.Zida * 2, asked.Run(new EndPledge { AgentAddress = Player }, Admin).GetBalance(Admin, Currencies.Zida));

        var agreed = asked.Run(new ApprovePledge { PatronAddress = Admin }, Player);
        Assert.Throws<InvalidAddressException>(() => agreed.Run(new EndPledge { AgentAddress = Player }, Player));
        var ended = agreed.Run(new EndPledge { AgentAddress = Player }, Admin);
        Assert.Equal(Currencies.Zida * 3, ended.GetBalance(Admin, Currencies.Zida));
        Assert.Throws<FailedLoadStateException>(() => ended.Run(new EndPledge { AgentAddress = Player }, Admin));
    }

    private static ActionBase Make(string name) => name switch
    {
        "set" => new SetAddressState([(Place, Player, (Text)"state")]),
        "set compressed" => new SetAddressStateCompressed([(Place, Player, (IValue)(Text)"state")]),
        "remove" => new RemoveAddressState([(Place, Player)]),
        "patch" => new PatchTableSheet { TableName = "AnySheet", TableCsv = "id\n1" },
        "patch compressed" => new PatchTableSheetCompressed
        {
            TableName = "AnySheet", CompressedTableCsv = PatchTableSheetCompressed.CompressCsv("id\n1"),
        },
        "pledge" => new CreatePledge { PatronAddress = Admin, Zida = 1, AgentAddresses = [(Player, Player.GetPledgeAddress())] },
        "pool" => new PrepareRewardAssets(Place, [Currencies.Crystal * 1]),
        _ => new MintAssets([new(Player, Currencies.Crystal * 1, new(default, 3))], null),
    };
}
