namespace Velmora.Action;

/// <summary>What a refusal says that was given no text of its own.</summary>
internal static class DefaultMessages
{
    public const string InvalidArgument = "Value does not fall within the expected range.";
    public const string InvalidOperation = "Operation is not valid due to the current state of the object.";
    public const string OutOfRange = "Specified argument was out of the range of valid values.";
}
