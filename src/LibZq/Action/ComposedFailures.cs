/*
 * Builds the messages of exceptions for missing sheets and states, unmet levels, short balances,
 * spent arena challenges, blocks that come too early and uncleared stages. Most types offer one
 * constructor that takes a finished message and others that compose it from an action type, a log
 * prefix and the compared numbers. The values go into the text alone and are not kept as
 * properties, so a handler can tell cases apart by exception type but not read the numbers back.
 * Where a requirement is compared, the parameters run from required to current, while the text
 * usually puts the current value first.
 */
namespace Velmora.Action;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

// Refusals that compose their message. "addressesHex" is the log prefix of the action and brings its own brackets.

public class FailedLoadSheetException : Exception
{
    public FailedLoadSheetException(string message) : base(message)
    {
    }

    /// <summary>
    /// FullName is null for some types, such as a generic type parameter; the message is then
    /// empty.
    /// </summary>
    public FailedLoadSheetException(Type sheetType) : base(sheetType.FullName ?? string.Empty)
    {
    }
}

public class FailedLoadStateException : Exception
{
    public FailedLoadStateException(string message, Exception? innerException = null) : base(message, innerException)
    {
    }

    public FailedLoadStateException(Address address, Type stateType, Exception? innerException = null)
        : base($"address: {address.ToHex()}, state type: {stateType.FullName}", innerException)
    {
    }

    /// <summary>
    /// Words the type and address first, then hands them to the overload below, which puts the
    /// action type and prefix in front.
    /// </summary>
    public FailedLoadStateException(string actionType, string addressesHex, Type stateType, Address address)
        : this(actionType, addressesHex, $"type({stateType.FullName}) at address({address.ToHex()})")
    {
    }

    public FailedLoadStateException(string actionType, string addressesHex, string message, Exception? innerException = null)
        : base($"[{actionType}][{addressesHex}] {message}", innerException)
    {
    }
}

public class NotEnoughAvatarLevelException : Exception
{
    /// <summary>
    /// Ends with a colon and no space, so the constructors add the space before the numbers.
    /// </summary>
    private const string Sentence = "Aborted as the signer is not enough the minimum avatar level required:";

    public NotEnoughAvatarLevelException(string message) : base(message)
    {
    }

    /// <summary>
    /// Takes the requirement first but prints it last: require 10 and current 7 end in "7 &lt; 10."
    /// </summary>
    public NotEnoughAvatarLevelException(int require, int current)
        : base($"{Sentence} {current} < {require}.")
    {
    }

    /// <summary>
    /// The parameter names become part of the message through nameof, so renaming one changes the
    /// text.
    /// </summary>
    public NotEnoughAvatarLevelException(int itemId, bool isMadeWithVeduruveredRecipe, int require, int current)
        : base(
            $"{Sentence} {nameof(itemId)}({itemId}), {nameof(isMadeWithVeduruveredRecipe)}({isMadeWithVeduruveredRecipe}), {current} < {require}.")
    {
    }
}

public class NotEnoughClearedStageLevelException : Exception
{
    private const string Sentence = "Aborted as the signer is not cleared the minimum stage level required:";

    public NotEnoughClearedStageLevelException(string message) : base(message)
    {
    }

    /// <summary>
    /// Nothing is put between the prefix and the sentence, so any separator has to come with
    /// addressesHex; the overload with an action type adds brackets and a space itself.
    /// </summary>
    public NotEnoughClearedStageLevelException(string addressesHex, int require, int current)
        : base($"{addressesHex}{Sentence} {current} < {require}.")
    {
    }

    public NotEnoughClearedStageLevelException(string actionType, string addressesHex, int require, int current)
        : base($"[{actionType}][{addressesHex}] {Sentence} {current} < {require}.")
    {
    }
}

public class NotEnoughFungibleAssetValueException : Exception
{
    private const string Sentence = "Aborted as the signer's balance is insufficient to pay entrance fee/stake:";

    public NotEnoughFungibleAssetValueException(string message, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// Takes both amounts as finished text, which lets the typed overloads below share this
    /// wording.
    /// </summary>
    public NotEnoughFungibleAssetValueException(string addressesHex, string require, string current, Exception? innerException = null)
        : base($"{addressesHex}{Sentence} {current} < {require}.", innerException)
    {
    }

    public NotEnoughFungibleAssetValueException(
        string actionType, string addressesHex, string require, string current, Exception? innerException = null)
        : base($"[{actionType}][{addressesHex}] {Sentence} {current} < {require}.", innerException)
    {
    }

    /// <summary>
    /// Amount converts implicitly from money, BigInteger and long, so one constructor serves each
    /// mix of them, such as a long requirement against a FungibleAssetValue balance.
    /// </summary>
    public NotEnoughFungibleAssetValueException(string actionType, string addressesHex, Amount require, Amount current)
        : this(actionType, addressesHex, require.ToString(), current.ToString(), null)
    {
    }

    /// <summary>
    /// The requirement is a bare number here and goes through Amount, so that it is formatted like
    /// the numbers of the other overload.
    /// </summary>
    public NotEnoughFungibleAssetValueException(string addressesHex, BigInteger require, FungibleAssetValue current)
        : this(addressesHex, ((Amount)require).ToString(), current.ToString(), null)
    {
    }

    /// <summary>An amount of money, or a plain number of it.</summary>
    public readonly struct Amount
    {
        /// <summary>
        /// Holds the text alone; the number is formatted at conversion and cannot be compared or
        /// calculated with afterwards.
        /// </summary>
        private readonly string _text;

        private Amount(string text) => _text = text;

        public static implicit operator Amount(FungibleAssetValue value) => new(value.ToString());

        /// <summary>
        /// The invariant culture keeps the text the same whatever the regional settings of the
        /// machine.
        /// </summary>
        public static implicit operator Amount(BigInteger value) => new(value.ToString(System.Globalization.CultureInfo.InvariantCulture));

        /// <summary>
        /// Goes by way of BigInteger, so both kinds of plain number get the same format.
        /// </summary>
        public static implicit operator Amount(long value) => (BigInteger)value;

        public override string ToString() => _text;
    }
}

/// <summary>
/// The default makes a call without arguments carry BaseMessage; a default value has to be a
/// compile-time constant, which is why that is a const.
/// </summary>
public class NotEnoughWeeklyArenaChallengeCountException(string message = NotEnoughWeeklyArenaChallengeCountException.BaseMessage)
    : Exception(message)
{
    public const string BaseMessage = "Aborted as the arena state reached the daily limit.";
}

public class RequiredBlockIndexException : Exception
{
    public RequiredBlockIndexException()
    {
    }

    public RequiredBlockIndexException(string message) : base(message)
    {
    }

    /// <summary>
    /// With one number, it is printed as the current block; a requirement needs the overload with
    /// two, where 100 and 90 give "current(90) &lt; required(100)".
    /// </summary>
    public RequiredBlockIndexException(string actionType, string addressesHex, long currentBlockIndex)
        : base($"[{actionType}][{addressesHex}] current({currentBlockIndex})")
    {
    }

    public RequiredBlockIndexException(string actionType, string addressesHex, long requiredBlockIndex, long currentBlockIndex)
        : base($"[{actionType}][{addressesHex}] current({currentBlockIndex}) < required({requiredBlockIndex})")
    {
    }
}

/// <summary>
/// Derives from RequiredBlockIndexException, so a handler for that type catches this one too, and a
/// more specific handler must come before it. The composed messages are those of the base.
/// </summary>
public class RequiredBlockIntervalException : RequiredBlockIndexException
{
    public RequiredBlockIntervalException()
    {
    }

    public RequiredBlockIntervalException(string message) : base(message)
    {
    }

    public RequiredBlockIntervalException(string actionType, string addressesHex, long currentBlockIndex)
        : base(actionType, addressesHex, currentBlockIndex)
    {
    }

    public RequiredBlockIntervalException(string actionType, string addressesHex, long requiredBlockIndex, long currentBlockIndex)
        : base(actionType, addressesHex, requiredBlockIndex, currentBlockIndex)
    {
    }
}

public class StageNotClearedException : Exception
{
    public StageNotClearedException()
    {
    }

    public StageNotClearedException(string message, Exception? innerException = null) : base(message, innerException)
    {
    }

    /// <summary>
    /// States both stages without a comparison sign: 5 and 3 give "required(5), current(3)".
    /// </summary>
    public StageNotClearedException(string actionType, string addressesHex, int requiredToClearedStage, int currentClearedStage)
        : base($"[{actionType}] [{addressesHex}]: required({requiredToClearedStage}), current({currentClearedStage})")
    {
    }
}
