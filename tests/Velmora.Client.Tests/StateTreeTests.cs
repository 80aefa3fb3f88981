namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Network;
using Velmora.Tests;
using Velmora.Tests.Chains;
using Velmora.Tools.States;

public sealed class StateTreeTests
{
    private static readonly IValue Stored = Dictionary.Empty
        .Add("aa", (Integer)7)
        .Add("name", "Rowan")
        .Add("stage", "12")
        .Add("rate", "1.5")
        .Add((byte[])[0xca, 0xfe], new List((Integer)1, (Integer)2, (Integer)3))
        .Add("none", Null.Value)
        .Add("beef", true);

    [Fact]
    public void A_tree_is_the_value_that_it_was_made_of() => Assert.Equal(Stored, new StateTreeViewItemModel(Stored).Serialize());

    [Fact]
    public void Keys_that_the_rules_know_are_named()
    {
        var root = new StateTreeViewItemModel(Stored);

        Assert.Equal("{7}", root.ValueContent);
        Assert.Equal("(Text)AvatarAddressKey", root.Children.Single(child => child.IndexOrKeyContent == "aa").AliasContent);
        Assert.Equal("(Binary)", root.Children.Single(child => child.IndexOrKeyContent == "0xcafe").AliasContent);
    }

    [Theory]
    [InlineData(ValueKind.Null, "whatever", "null")]
    [InlineData(ValueKind.Boolean, " TRUE ", "true")]
    [InlineData(ValueKind.Integer, " -123456789012345678901234567890 ", "-123456789012345678901234567890")]
    [InlineData(ValueKind.Binary, "0xCAfe", "0xcafe")]
    [InlineData(ValueKind.Binary, "", "0x")]
    [InlineData(ValueKind.Text, " as it is ", " as it is ")]
    public void Texts_become_values(ValueKind kind, string typed, string shown) =>
        Assert.Equal(shown, StateTreeViewItemModel.ParseToString(StateTreeViewItemModel.ParseToValue(typed, kind)));

    [Fact]
    public void What_is_no_number_yet_is_shown_and_not_stored()
    {
        var number = new StateTreeViewItemModel((Integer)12);

        number.SetValueContent("12x");

        Assert.Equal(("12x", (Integer)12), (number.ValueContent, number.Value));
        Assert.Throws<FormatException>(number.Serialize);
    }

    [Theory]
    [InlineData("aa=8", true)]
    [InlineData("0xcafe/1=5", true)]
    [InlineData("beef=FALSE", true)]
    [InlineData("name=7", true)]
    [InlineData("stage=-13", true)]
    [InlineData("rate=2", true)]
    [InlineData("aa=x", false)]
    [InlineData("stage=abc", false)]
    [InlineData("stage=", false)]
    [InlineData("stage=1.5", false)]
    [InlineData("rate=1,5", false)]
    [InlineData("0xcafe=5", false)]
    [InlineData("0xcafe/3=5", false)]
    [InlineData("aa", false)]
    public void One_value_changes_where_its_keys_lead(string change, bool isDone)
    {
        var root = new StateTreeViewItemModel(Stored);
        Assert.Equal(isDone, root.TryChange(change));
        Assert.Equal(isDone, !Stored.Equals(root.Serialize()));
    }

    [Fact]
    public async Task A_stored_chain_tells_states_and_money_of_each_block()
    {
        MemoryStore store = new();
        using TrieStateStore states = new(new MemoryKeyValueStore());
        GameChain chain = new(store, states);
        var player = GameWorld.Player(1);
        chain.Do(Role.Operator, new MintAssets([new(player, Currencies.Crystal * 5, null)], null));
        var before = chain.Chain.Tip.Hash;
        chain.WaitUntil(chain.Height + 1);
        StateProxy proxy = new(StoredChain.Open(store, states));

        Assert.Equal(Currencies.Crystal * 5, (await proxy.GetBalanceAsync(player, Currencies.Crystal)).Balance);
        Assert.Equal(Currencies.Crystal * 5, (await proxy.GetBalanceAsync(chain.Height, player, Currencies.Crystal)).Balance);
        Assert.Equal(Currencies.Crystal * 0, (await proxy.GetBalanceAsync(before, player, Currencies.Crystal)).Balance);
        Assert.Equal(
            (await proxy.GetStateAsync(chain.Height, ReservedAddresses.LegacyAccount, Addresses.Admin)).Value,
            (await proxy.GetStateAsync(before, ReservedAddresses.LegacyAccount, Addresses.Admin)).Value);

        // As when a running network has added a block while its store was opened.
        store.AppendIndex(store.GetCanonicalChainId()!.Value, default);
        Assert.Equal(Currencies.Crystal * 5, (await proxy.GetBalanceAsync(player, Currencies.Crystal)).Balance);
    }

    [Fact]
    public void A_stored_block_tells_its_moves_and_why_one_has_failed()
    {
        MemoryStore store = new();
        using TrieStateStore states = new(new MemoryKeyValueStore());
        GameChain chain = new(store, states);
        MintAssets mint = new([new(GameWorld.Player(1), Currencies.Crystal * 5, null)], "for Rowan");
        chain.Do(
            (GameNetwork.Keys[Role.Operator], mint), (GameNetwork.Keys[Role.Guest], new RedeemCode("50234712", default)),
            (GameNetwork.Keys[Role.Guest], new CombinationEquipment()));

        var told = BlockCommand.Describe(store, StoredChain.Find(store, "-1")!.Value).Split(Environment.NewLine);

        var (poor, guest) = (GameNetwork.Keys[Role.Operator].Address, GameNetwork.Keys[Role.Guest].Address);
        Assert.Contains(told, line => line.EndsWith($" by {poor} failed: System.InvalidOperationException", StringComparison.Ordinal));
        Assert.Contains(told, line => line.EndsWith($" by {guest}", StringComparison.Ordinal));
        Assert.Contains("    0 for Rowan", told);
        Assert.Contains("  type_id redeem_code3", told);
        Assert.Contains("    h false", told); // in a record this letter would be the hair
        Assert.DoesNotContain(told, line => line.Contains("50234712", StringComparison.Ordinal));
    }

    /// <summary>A failure that the command does not expect would end it with a stack trace.</summary>
    [Fact]
    public void A_chain_that_cannot_be_read_is_refused()
    {
        using TemporaryFolder folder = new();
        Directory.CreateDirectory(folder["chain"]);
        var command = BlockCommand.Create().Parse(["--data", folder.Path]);
        Assert.Equal(1, command.Invoke(new() { EnableDefaultExceptionHandler = false }));
    }

    /// <summary>Without a refusal it would seem that the chain has nothing there.</summary>
    [Theory]
    [InlineData("agent")]
    [InlineData("0x00000000000000000000000000000000000001a")]
    public void A_mistyped_place_is_refused(string text)
    {
        StateProxy proxy = new(null!);
        proxy.RegisterAlias("Agent", Addresses.Agent);
        Assert.Equal(Addresses.Agent, proxy.RequireAddress("Agent"));
        Assert.EndsWith(
            "names: Agent.", Assert.Throws<FormatException>(() => proxy.RequireAddress(text)).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("0", true)]
    [InlineData("1", false)]
    [InlineData("abc", false)]
    [InlineData("nowhere", false)]
    [InlineData("25c982b90ea7331ed07e0c7e6212a00621ebe7803a36afbab8463b5c966a369d", false)]
    public void Only_a_block_that_is_there_is_found(string block, bool isThere)
    {
        MemoryStore store = new();
        using TrieStateStore states = new(new MemoryKeyValueStore());
        GameChain chain = new(store, states);

        Assert.Equal(isThere ? chain.Chain.Genesis.Hash : null, StoredChain.Find(store, block));
        Assert.Equal(chain.Chain.Genesis.Hash, StoredChain.Find(store, chain.Chain.Genesis.Hash.ToString()));
    }

    [Fact]
    public void A_kind_that_comes_back_brings_its_children()
    {
        var list = new StateTreeViewItemModel(new List((Integer)1, (Integer)2));

        list.SetValueKindContent(ValueKind.Text);
        Assert.Empty(list.Children);
        list.SetValueKindContent(ValueKind.List);

        Assert.Equal(new List((Integer)1, (Integer)2), list.Serialize());
    }

    [Fact]
    public void Lists_are_put_in_order_by_their_indexes_and_close_their_gaps()
    {
        var list = new StateTreeViewItemModel(new List((Integer)1, (Integer)2, (Integer)3));

        list.Children[0].SetIndexOrKeyContent("5");
        Assert.Equal(new List((Integer)2, (Integer)3, (Integer)1), list.Serialize());
        list.RemoveChild(list.Children[0]);
        Assert.Equal((new List((Integer)2, (Integer)3), 1), (list.Value, list.Children[1].Index));
        list.AddChild((Integer)4);

        Assert.Equal(new List((Integer)2, (Integer)3, (Integer)4), list.Serialize());
    }

    [Fact]
    public void A_new_entry_is_called_after_their_number()
    {
        var root = new StateTreeViewItemModel(Dictionary.Empty);

        root.AddChild((Integer)1);
        root.AddChild((Integer)2);
        root.Children[1].SetIndexOrKeyContent("name");

        Assert.Equal(Dictionary.Empty.Add("0", 1).Add("name", 2), root.Serialize());
    }

    [Fact]
    public void A_new_value_keeps_the_objects_that_still_have_a_place()
    {
        var root = new StateTreeViewItemModel(new List((Integer)1, (Integer)2, (Integer)3));
        var first = root.Children[0];

        root.SetValue(new List((Integer)9, (Integer)8), reuseChildren: true);
        Assert.Same(first, root.Children[0]);
        Assert.Equal(new List((Integer)9, (Integer)8), root.Serialize());
        root.SetValue(Dictionary.Empty.Add("a", 1), reuseChildren: true);

        Assert.Equal(Dictionary.Empty.Add("a", 1), root.Serialize());
    }

    [Fact]
    public void Numbers_run_from_the_root_down_and_lead_on_to_the_next_ones()
    {
        var root = new StateTreeViewItemModel(new List(new List((Integer)1), new List((Integer)2)));
        Assert.Equal(5, root.SetTreeViewItemIdRecursive(1));
        root.RemoveChild(root.Children[0]);

        Assert.Equal(3, root.SetTreeViewItemIdRecursive(1));
        Assert.Equal((3, -1), (root.FindIdRecursive(5), root.FindIdRecursive(2)));
    }

    [Fact]
    public async Task Places_are_found_by_address_or_by_name()
    {
        var account = GameWorld.Player(1);
        var place = GameWorld.Player(2);
        var agent = Scripted<IAgent>.Make();
        agent.Answer("GetStateAsync", arguments => Task.FromResult<IValue>(new Text($"{arguments[0]}{arguments[1]}")));
        StateProxy proxy = new(agent.Object);
        proxy.RegisterAlias("hero", account);
        proxy.RegisterAlias("hero", place);
        proxy.RegisterAlias(account.ToHex(), place);

        Assert.Equal((account, place, new Text($"{account}{place}")), await proxy.GetStateAsync(account.ToHex(), "hero"));
        Assert.Equal((null, null, null), await proxy.GetStateAsync("nobody", "hero"));
        Assert.Single(agent.Calls("GetStateAsync"));
    }
}
