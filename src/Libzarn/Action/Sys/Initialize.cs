namespace Libzarn.Action.Sys;

using System.Collections.Immutable;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>Gives a new chain, in its first block, its validators and states.</summary>
[ActionType(TypeNumber)]
public sealed class Initialize : IAction
{
    private const int TypeNumber = 2;

    public Initialize()
    {
    }

    public Initialize(ValidatorSet? validatorSet, IImmutableDictionary<Address, IValue>? states)
    {
        ValidatorSet = validatorSet;
        States = states;
    }

    public static IValue TypeId => new Integer(TypeNumber);

    public ValidatorSet? ValidatorSet { get; private set; }

    public IImmutableDictionary<Address, IValue>? States { get; private set; }

    public IValue PlainValue => Dictionary.Empty
        .Add("type_id", TypeId)
        .Add("values", new List(ValidatorSet?.Encoded ?? Null.Value, EncodeStates() ?? (IValue)Null.Value));

    public void LoadPlainValue(IValue plainValue)
    {
        if (plainValue is not Dictionary dictionary)
        {
            throw Invalid($"Given {nameof(plainValue)} must be a Dictionary: {plainValue.GetType()}");
        }

        if (!dictionary.TryGetValue((Text)"type_id", out var typeId))
        {
            throw Invalid($"Given {nameof(plainValue)} is missing type id: {plainValue}");
        }

        if (!typeId.Equals(TypeId))
        {
            throw Invalid($"Given {nameof(plainValue)} has invalid type id: {plainValue}");
        }

        if (!dictionary.TryGetValue((Text)"values", out var values))
        {
            throw Invalid($"Given {nameof(plainValue)} is missing values: {plainValue}");
        }

        if (values is not List list)
        {
            throw Invalid($"Given {nameof(plainValue)} has invalid values: {plainValue}");
        }

        ValidatorSet = new ValidatorSet((List)list[0]);
        States = ((Dictionary)list[1]).ToImmutableDictionary(
            state => new Address(((Binary)state.Key).ByteArray), state => state.Value);

        static ArgumentException Invalid(string message) => new(message, nameof(plainValue));
    }

    public IWorld Execute(IActionContext context)
    {
        if (context.BlockIndex != 0)
        {
            throw new InvalidOperationException("Initialize action can be executed only genesis block.");
        }

        var world = context.PreviousState;
        if (ValidatorSet is { } given)
        {
            world = world.SetValidatorSet(given.Validators.Aggregate(
                world.GetValidatorSet(), (validators, validator) => validators.Update(validator)));
        }

        var account = world.GetAccount(ReservedAddresses.LegacyAccount);
        foreach ((var address, var state) in States ?? ImmutableDictionary<Address, IValue>.Empty)
        {
            account = account.SetState(address, state);
        }

        return world.SetAccount(ReservedAddresses.LegacyAccount, account);
    }

    private Dictionary? EncodeStates() => States is null
        ? null
        : new Dictionary(States.Select(state => KeyValuePair.Create((IKey)new Binary(state.Key.ByteArray), state.Value)));
}
