/*
 * Changes one validator of the set by appending, removing or updating it. Loading does not throw
 * for malformed values: Load turns the trouble into a text in Error, and Run throws that text when
 * the action is executed. With no error, Run checks the permission, has ToFunc test the operand
 * against the current set, and hands the resulting validator to the set's Update.
 */
namespace Velmora.Action;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Tagvex.Types;

/// <summary>
/// The member's name goes into the serialized action, so a renamed member would make stored actions
/// unreadable. The numbers count too, since Enum.TryParse also accepts digits.
/// </summary>
public enum ValidatorSetOperatorType
{
    Append = 0,
    Remove = 1,
    Update = 2,
}

public static class ValidatorSetOperatorTypeExtensions
{
    /// <summary>
    /// The returned function checks the operand's key against the set and gives the validator to
    /// pass to Update. Removal is expressed as the same key with power 0, so the power the operand
    /// came with does not matter.
    /// </summary>
    public static Func<ValidatorSet, Validator, Validator> ToFunc(this ValidatorSetOperatorType @operator) => @operator switch
    {
        ValidatorSetOperatorType.Append => (set, operand) => !set.ContainsPublicKey(operand.PublicKey)
            ? operand
            : throw new InvalidOperationException("Cannot append validator when its already exist."),
        ValidatorSetOperatorType.Remove => (set, operand) => set.ContainsPublicKey(operand.PublicKey)
            ? new Validator(operand.PublicKey, 0)
            : throw new InvalidOperationException("Cannot remove validator when its do not exist."),
        ValidatorSetOperatorType.Update => (set, operand) => set.ContainsPublicKey(operand.PublicKey)
            ? operand
            : throw new InvalidOperationException("Cannot update validator when its do not exist."),
        _ => throw new ArgumentException($"Unsupported operator: {@operator}", nameof(@operator)),
    };
}

/// <summary>
/// The operator's own hand on the validators. What is wrong with the values is told when the action runs, not when it is read.
/// </summary>
[ActionType(TypeIdentifier)]
public sealed class ValidatorSetOperate : PlainAction, IEquatable<ValidatorSetOperate>
{
    public const string TypeIdentifier = "op_validator_set";

    /// <summary>The keys of the operand, in whose older form the power was a row of bytes.</summary>
    public static readonly Binary PowerKey = new("p"u8.ToArray());

    /// <summary>
    /// Differs from PowerKey in case alone: the capital letter holds the public key, the small one
    /// the power.
    /// </summary>
    public static readonly Binary PublicKeyKey = new("P"u8.ToArray());

    /// <summary>
    /// An action made this way is refused by Run until LoadValues has succeeded and set Error to
    /// null.
    /// </summary>
    public ValidatorSetOperate() => Error = "An uninitialized action.";

    public ValidatorSetOperate(ValidatorSetOperatorType @operator, Validator operand) => (Operator, Operand) = (@operator, operand);

    public string? Error { get; private set; }

    public ValidatorSetOperatorType Operator { get; private set; }

    /// <summary>
    /// Stays null when loading fails, so Error has to be looked at first, as Values and Run do.
    /// </summary>
    public Validator Operand { get; private set; } = null!;

    /// <summary>
    /// A failed action is written as its error text, which Load takes back as the error, so the
    /// refusal survives being stored and read again.
    /// </summary>
    protected override IValue Values => Error is { } error
        ? new Text(error)
        : Dictionary.Empty.Add("op", Operator.ToString()).Add("operand", Operand.Encoded);

    public static ValidatorSetOperate Append(Validator operand) => new(ValidatorSetOperatorType.Append, operand);

    public static ValidatorSetOperate Remove(Validator operand) => new(ValidatorSetOperatorType.Remove, operand);

    public static ValidatorSetOperate Update(Validator operand) => new(ValidatorSetOperatorType.Update, operand);

    public bool Equals(ValidatorSetOperate? other) =>
        other is not null && (Error, Operator) == (other.Error, other.Operator) && Equals(Operand, other.Operand);

    public override bool Equals(object? obj) => Equals(obj as ValidatorSetOperate);

    public override int GetHashCode() => (Error, Operator, Operand).GetHashCode();

    protected override void LoadValues(IValue values) => Error = Load(values);

    protected override IWorld Run(IActionContext context)
    {
        if (Error is { } error)
        {
            throw new InvalidOperationException(error);
        }

        CheckPermission(context);
        var validators = context.PreviousState.GetValidatorSet();
        return context.PreviousState.SetValidatorSet(validators.Update(Operator.ToFunc()(validators, Operand)));
    }

    /// <summary>
    /// The current form is tried first, and any failure leads to the older one. There the bytes are
    /// read as a signed number with the lowest byte first: E8 03 gives 1000. If that fails as well,
    /// the exception goes to Load, which keeps its message.
    /// </summary>
    private static Validator ReadOperand(Dictionary operand)
    {
        try
        {
            return new Validator(operand);
        }
        catch (Exception)
        {
            var power = new BigInteger(((Binary)operand[PowerKey]).ByteArray.AsSpan());
            return new Validator(new PublicKey(((Binary)operand[PublicKeyKey]).ByteArray), power);
        }
    }

    /// <summary>What is wrong, if anything.</summary>
    private string? Load(IValue values)
    {
        if (values is Text error)
        {
            return error.Value;
        }

        if (values is not Dictionary fields)
        {
            return "The action serialization is invalid; the serialization should be a dictionary.";
        }

        if (!fields.TryGetValue("op", out var op))
        {
            return "The serialized dictionary lacks the key \"op\".";
        }

        if (op is not Text name)
        {
            return "The serialized \"op\" field is not a text.";
        }

        // Case is ignored, so "append" is accepted. A number such as "7" also parses although no
        // member has it; ToFunc then refuses it when the action runs.
        if (!Enum.TryParse(name.Value, ignoreCase: true, out ValidatorSetOperatorType @operator))
        {
            return $"The serialized operator \"{name.Value}\" is invalid.";
        }

        if (!fields.TryGetValue("operand", out var operand))
        {
            return "The serialized dictionary lacks the key \"operand\".";
        }

        if (operand is not Dictionary validator)
        {
            return "The serialized \"operand\" field is not an dictionary.";
        }

        // Returning null clears the error that the parameterless constructor set.
        try
        {
            Operator = @operator;
            Operand = ReadOperand(validator);
            return null;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }
}
