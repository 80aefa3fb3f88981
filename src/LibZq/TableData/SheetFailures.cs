/*
 * Exceptions for rows, columns and validation of tables, which carry nothing but a message. The
 * text of a missing row ends in a condition and a value, as in "StageSheet: Key - 7".
 */
namespace Velmora.TableData;

using System.Globalization;

public class SheetRowNotFoundException : Exception
{
    public SheetRowNotFoundException(string message) : base(message)
    {
    }

    /// <summary>
    /// The invariant culture keeps the text of a negative key the same on every machine.
    /// </summary>
    public SheetRowNotFoundException(string sheetName, long key) : this(sheetName, key.ToString(CultureInfo.InvariantCulture))
    {
    }

    public SheetRowNotFoundException(string sheetName, string key) : this(sheetName, "Key", key)
    {
    }

    public SheetRowNotFoundException(string sheetName, string condition, string value) : base($"{sheetName}: {condition} - {value}")
    {
    }

    /// <summary>
    /// An int as third argument selects this form, where the first string is a prefix; a string
    /// there selects the condition form instead.
    /// </summary>
    public SheetRowNotFoundException(string addressesHex, string sheetName, int key) : base($"{addressesHex}{sheetName}: Key - {key}")
    {
    }

    public SheetRowNotFoundException(string actionType, string addressesHex, string sheetName, int key)
        : base($"[{actionType}][{addressesHex}]{sheetName}: Key - {key}")
    {
    }
}

public class SheetRowColumnException(string message) : Exception(message);

public class SheetRowValidateException(string message) : Exception(message);
