namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>What the readers of versioned list forms check and say alike.</summary>
internal static class SerializedForm
{
    private const string Hint = "This may indicate corrupted data or an unsupported serialization format.";

    public static ArgumentException Unsupported(
        IValue? value, string what = "serialization format", string expected = "Dictionary or List") =>
        value is null
            ? new ArgumentNullException("serialized", "Serialized data cannot be null")
            : new ArgumentException($"Unsupported {what}: {value.Kind}. Expected {expected}, got {value.Kind}. {Hint}");

    public static void CheckLength(List list, int minimum, string name, IEnumerable<string> fieldNames)
    {
        if (list.Count < minimum)
        {
            throw new ArgumentException(
                $"Invalid list length for {name}: expected at least {minimum}, got {list.Count}. " +
                $"Required fields: {string.Join(", ", fieldNames)}. {Hint}");
        }
    }

    public static void CheckVersion(List list, int expected)
    {
        var version = (Integer)list[0];
        if (version.Value != expected)
        {
            throw new ArgumentException($"Unsupported serialization version: {version.Value}. Expected {expected}. {Hint}");
        }
    }
}
