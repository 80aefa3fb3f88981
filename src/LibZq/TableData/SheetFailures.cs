namespace Velmora.TableData;

using System.Globalization;

public class SheetRowNotFoundException : Exception
{
    public SheetRowNotFoundException(string message) : base(message)
    {
    }

    public SheetRowNotFoundException(string sheetName, int key) : this(sheetName, (long)key)
    {
    }

    public SheetRowNotFoundException(string sheetName, long key) : this(sheetName, key.ToString(CultureInfo.InvariantCulture))
    {
    }

    public SheetRowNotFoundException(string sheetName, string key) : this(sheetName, "Key", key)
    {
    }

    public SheetRowNotFoundException(string sheetName, string condition, string value) : base($"{sheetName}: {condition} - {value}")
    {
    }

    public SheetRowNotFoundException(string addressesHex, string sheetName, int key) : this($"{addressesHex}{sheetName}", key)
    {
    }

    public SheetRowNotFoundException(string actionType, string addressesHex, string sheetName, int key)
        : this($"[{actionType}][{addressesHex}]{sheetName}", key)
    {
    }
}

public class SheetRowColumnException(string message) : Exception(message);

public class SheetRowValidateException(string message) : Exception(message);
