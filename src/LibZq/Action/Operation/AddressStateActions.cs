namespace Velmora.Action;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>What only the operator may do.</summary>
public static class Operation
{
    /// <summary>May act without a record of the chain; a setting of the program that runs the rules. Unset it matches nobody.</summary>
    public static Address? Operator { get; set; }

    internal static void Check(IActionContext context, Action<IActionContext> checkPermission)
    {
        if (context.Signer == Operator)
        {
            Log.Information("Skip CheckPermission since {TxId} had been signed by the operator({Operator}).", context.TxId, Operator);
        }
        else
        {
            checkPermission(context);
        }
    }

    /// <summary>Writes one state where there is none.</summary>
    internal static IWorld Create(IWorld world, Address accountAddress, Address targetAddress, Func<IValue> state)
    {
        var account = world.GetAccount(accountAddress);
        return account.GetState(targetAddress) is null
            ? world.SetAccount(accountAddress, account.SetState(targetAddress, state()))
            : throw new InvalidOperationException($"State already exists at address {targetAddress}");
    }
}

/// <summary>Writes states where there are none.</summary>
[ActionType(TypeId)]
public class SetAddressState : PlainAction
{
    public const string TypeId = "set_address_state";

    public SetAddressState()
    {
    }

    public SetAddressState(IReadOnlyList<(Address AccountAddress, Address TargetAddress, IValue State)> states) =>
        States = states is not null && states.All(item => item.State is not null)
            ? states
            : throw new ArgumentNullException(nameof(states));

    public IReadOnlyList<(Address AccountAddress, Address TargetAddress, IValue State)> States { get; private set; } = [];

    protected override IValue Values => Dictionary.Empty.Add("s", new List(States.Select(item =>
        new List(item.AccountAddress.Serialize(), item.TargetAddress.Serialize(), item.State))));

    protected override void LoadValues(IValue values) =>
        States = [.. ((List)Field(values, "s")).Cast<List>().Select(item => (
            item[0].ToAddress(),
            item[1].ToAddress(),
            item[2] is not Null ? item[2] : throw new ArgumentNullException("state")))];

    protected override IWorld Run(IActionContext context)
    {
        Operation.Check(context, CheckPermission);
        return States.Aggregate(
            context.PreviousState, (world, item) => Operation.Create(world, item.AccountAddress, item.TargetAddress, () => item.State));
    }
}

/// <summary>Writes states where there are none; they travel compressed.</summary>
[ActionType(TypeId)]
public class SetAddressStateCompressed : ActionBase
{
    public const string TypeId = "set_address_state_compressed";

    private static readonly Codec Codec = new();

    public SetAddressStateCompressed()
    {
    }

    public SetAddressStateCompressed(IReadOnlyList<(Address AccountAddress, Address TargetAddress, IValue State)> states)
    {
        if (states is null)
        {
            throw new ArgumentNullException(nameof(states), "States list cannot be null.");
        }

        if (states.Count == 0)
        {
            throw new ArgumentException("States list cannot be empty.", nameof(states));
        }

        CompressedStates = [.. states.Select(item => (item.AccountAddress, item.TargetAddress, CompressState(
            item.State ?? throw new ArgumentNullException(nameof(states), "State values cannot be null."))))];
    }

    public SetAddressStateCompressed(
        IReadOnlyList<(Address AccountAddress, Address TargetAddress, byte[] CompressedState)> compressedStates)
    {
        if (compressedStates is null)
        {
            throw new ArgumentNullException(nameof(compressedStates), "Compressed states list cannot be null.");
        }

        if (compressedStates.Count == 0)
        {
            throw new ArgumentException("Compressed states list cannot be empty.", nameof(compressedStates));
        }

        if (compressedStates.Any(item => item.CompressedState is null))
        {
            throw new ArgumentNullException(nameof(compressedStates), "Compressed state data cannot be null.");
        }

        CompressedStates = compressedStates.All(item => item.CompressedState.Length > 0)
            ? compressedStates
            : throw new ArgumentException("Compressed state data cannot be empty.", nameof(compressedStates));
    }

    public IReadOnlyList<(Address AccountAddress, Address TargetAddress, byte[] CompressedState)> CompressedStates { get; private set; } =
        [];

    public override IValue PlainValue => Dictionary.Empty
        .Add("type_id", TypeId)
        .Add("values", Dictionary.Empty.Add("s", new List(CompressedStates.Select(item =>
            new List(item.AccountAddress.Serialize(), item.TargetAddress.Serialize(), new Binary(item.CompressedState))))));

    public static byte[] CompressState(IValue state)
    {
        if (state is null)
        {
            throw new ArgumentNullException(nameof(state), "State cannot be null.");
        }

        return Gzip.Compress(Codec.Encode(state));
    }

    public static IValue DecompressState(byte[] compressedData)
    {
        if (compressedData is null)
        {
            throw new ArgumentNullException(nameof(compressedData), "Compressed data cannot be null.");
        }

        if (compressedData.Length == 0)
        {
            throw new ArgumentException("Compressed data cannot be empty.", nameof(compressedData));
        }

        var bytes = Gzip.Decompress(compressedData);
        if (bytes.Length == 0)
        {
            throw new InvalidOperationException("Decompression resulted in empty data.");
        }

        try
        {
            return Codec.Decode(bytes);
        }
        catch (DecodingException e)
        {
            throw new InvalidOperationException("Failed to decompress state data.", e);
        }
    }

    [SuppressMessage("Usage", "CA2208", Justification = "The failures name what the caller gave.")]
    public override void LoadPlainValue(IValue plainValue)
    {
        if (plainValue is null)
        {
            throw new ArgumentNullException(nameof(plainValue), "Plain value cannot be null.");
        }

        try
        {
            if (!((Dictionary)plainValue).TryGetValue((Text)"values", out var values))
            {
                throw Invalid("Invalid plain value format: missing 'values' key.");
            }

            if (!((Dictionary)values).TryGetValue((Text)"s", out var states))
            {
                throw Invalid("Invalid plain value format: missing 's' key in values.");
            }

            CompressedStates = (List)states is { Count: > 0 } list ? [.. list.Select(Load)] : throw Invalid("States list cannot be empty.");
        }
        catch (Exception e) when (e is not ArgumentException { ParamName: nameof(plainValue) } && !MachineFailure.Is(e))
        {
            throw new InvalidOperationException("Failed to load plain value.", e);
        }

        static ArgumentException Invalid(string message) => new(message, nameof(plainValue));

        static (Address AccountAddress, Address TargetAddress, byte[] CompressedState) Load(IValue item)
        {
            if (item is not List { Count: 3 } parts)
            {
                throw Invalid("Invalid state format: expected list with 3 elements.");
            }

            var bytes = ((Binary)parts[2]).ToByteArray();
            return bytes.Length > 0
                ? (parts[0].ToAddress(), parts[1].ToAddress(), bytes)
                : throw Invalid("Compressed state data cannot be null or empty.");
        }
    }

    public override IWorld Execute(IActionContext context)
    {
        if (context is null)
        {
            throw new ArgumentNullException(nameof(context), "Action context cannot be null.");
        }

        if (CompressedStates.Count == 0)
        {
            throw new InvalidOperationException("No compressed states to execute.");
        }

        GasTracer.UseGas(1);
        try
        {
            Operation.Check(context, CheckPermission);
        }
        catch (Exception e) when (e is not ArgumentNullException && !MachineFailure.Is(e))
        {
            throw new UnauthorizedAccessException("Permission denied to execute this action.", e);
        }

        return CompressedStates.Aggregate(context.PreviousState, Set);
    }

    private static IWorld Set(IWorld world, (Address AccountAddress, Address TargetAddress, byte[] CompressedState) item)
    {
        try
        {
            return Operation.Create(world, item.AccountAddress, item.TargetAddress, () => DecompressState(item.CompressedState));
        }
        catch (Exception e) when (e is not InvalidOperationException && !MachineFailure.Is(e))
        {
            throw new InvalidOperationException($"Failed to set state for address {item.TargetAddress}", e);
        }
    }
}

/// <summary>Deletes states.</summary>
[ActionType(TypeId)]
public class RemoveAddressState : PlainAction
{
    public const string TypeId = "remove_address_state";

    public RemoveAddressState()
    {
    }

    public RemoveAddressState(IReadOnlyList<(Address AccountAddress, Address TargetAddress)> removals) => Removals = removals;

    public IReadOnlyList<(Address AccountAddress, Address TargetAddress)> Removals { get; private set; } = [];

    protected override IValue Values => Dictionary.Empty.Add("r", new List(Removals.Select(item =>
        new List(item.AccountAddress.Serialize(), item.TargetAddress.Serialize()))));

    protected override void LoadValues(IValue values) => Removals =
        [.. ((List)Field(values, "r")).Cast<List>().Select(item => (item[0].ToAddress(), item[1].ToAddress()))];

    protected override IWorld Run(IActionContext context)
    {
        Operation.Check(context, CheckPermission);
        return Removals.Aggregate(context.PreviousState, (world, item) => world.SetAccount(
            item.AccountAddress, world.GetAccount(item.AccountAddress).RemoveState(item.TargetAddress)));
    }
}
