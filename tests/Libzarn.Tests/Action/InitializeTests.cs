namespace Libzarn.Tests.Action;

using System.Collections.Immutable;
using System.Text.Json;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Action.Sys;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Consensus;
using Tagvex.Types;

public class InitializeTests
{
    private static readonly ValidatorSet Validators = new([new(Sample.Key1.PublicKey, 1), new(Sample.Key2.PublicKey, 2)]);
    private static readonly Initialize Action = new(
        Validators, ImmutableDictionary<Address, IValue>.Empty.Add(Sample.Key1.Address, (Text)"first"));

    [Fact]
    public void Sets_validators_and_states_of_the_first_block_only()
    {
        var world = Action.Execute(Context(0));

        Assert.Equal(Validators, world.GetValidatorSet());
        Assert.Equal((Text)"first", world.GetAccount(ReservedAddresses.LegacyAccount).GetState(Sample.Key1.Address));
        Assert.Throws<InvalidOperationException>(() => Action.Execute(Context(1)));
    }

    [Fact]
    public void Reads_back_from_its_plain_value_and_from_json()
    {
        var options = new JsonSerializerOptions { Converters = { new SysActionJsonConverter() } };

        var json = JsonSerializer.Serialize<IAction>(Action, options);

        Assert.True(Registry.IsSystemAction(Action.PlainValue));
        Assert.Equal(Action.PlainValue, Registry.Deserialize(Action.PlainValue).PlainValue);
        Assert.Equal(Action.PlainValue, JsonSerializer.Deserialize<IAction>(json, options)!.PlainValue);
        Assert.Throws<JsonException>(() => JsonSerializer.Deserialize<IAction>("[]", options));
        Assert.Throws<ArgumentException>("serialized", () => Registry.Deserialize(new Initialize(Validators, null).PlainValue));
    }

    private static ActionContext Context(long index) =>
        new(default, null, default, index, 9, null, new World(MockUtil.MockModernWorldState), 0, false);
}
