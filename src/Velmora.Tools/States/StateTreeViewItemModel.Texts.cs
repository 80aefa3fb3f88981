/*
 * Turns values into the text that a tree node shows, and typed text back into values.
 * ParseToString fills ValueContent and the labels of keys; SetValueContent and Serialize return
 * through ParseToValue with the node's own kind, because the text 5 alone does not tell an Integer
 * from a Text. TryChange adds IsSameKind, so that a number stored as text is not replaced by a
 * word.
 */
namespace Velmora.Tools.States;

using System.Globalization;
using System.Numerics;
using System.Reflection;
using LibZq;
using Tagvex.Types;
using Boolean = Tagvex.Types.Boolean;

/// <summary>How values are written where somebody edits them.</summary>
public sealed partial class StateTreeViewItemModel
{
    /// <summary>
    /// Maps the value of each public string constant to its name, once, at the first GetAlias. Two
    /// constants with the same value would make ToDictionary throw.
    /// </summary>
    private static readonly Lazy<Dictionary<string, string>> Names = new(() => typeof(SerializeKeys)
        .GetFields(BindingFlags.Static | BindingFlags.Public)
        .Where(field => field is { IsLiteral: true, FieldType: var type } && type == typeof(string))
        .ToDictionary(field => (string)field.GetRawConstantValue()!, field => field.Name));

    /// <summary>
    /// Lists and dictionaries give only their count, as in [3] or {2}, which ParseToValue does not
    /// read back; their content lives in the child nodes.
    /// </summary>
    public static string ParseToString(IValue value) => value switch
    {
        Null => "null",
        Boolean boolean => boolean ? "true" : "false",
        Integer integer => integer.Value.ToString(CultureInfo.InvariantCulture),
        Binary binary => $"0x{binary.ToHex()}",
        Text text => text.Value,
        List list => $"[{list.Count}]",
        Dictionary dictionary => $"{{{dictionary.Count}}}",
        _ => throw new ArgumentOutOfRangeException(nameof(value)),
    };

    /// <exception cref="FormatException">The text is no value of this kind.</exception>
    public static IValue ParseToValue(string text, ValueKind kind) => kind switch
    {
        ValueKind.Null => Null.Value,
        ValueKind.Boolean => new Boolean(bool.Parse(text)),
        ValueKind.Integer => new Integer(BigInteger.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture)),
        ValueKind.Binary => Binary.FromHex(text, text.StartsWith("0x", StringComparison.Ordinal) ? 2 : 0),
        ValueKind.Text => new Text(text),
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };

    /// <summary>What the rules call a key; empty when they do not know it.</summary>
    public static string GetAlias(string key) => Names.Value.GetValueOrDefault(key, string.Empty);

    /// <summary>A whole number stays whole, and one with decimals a number.</summary>
    private static bool IsSameKind(string before, string now) => IsWhole(before) ? IsWhole(now) : !IsNumber(before) || IsNumber(now);

    /// <summary>
    /// Limited to the range of long. A text of 5 may become -7 but not 5.5, which TryChange then
    /// undoes.
    /// </summary>
    private static bool IsWhole(string text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// Takes a sign and a decimal point, but no exponent, separators or spaces: 1.5 may become 2,
    /// not 1e3.
    /// </summary>
    private static bool IsNumber(string text) => decimal.TryParse(
        text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// Hex is tried first, with or without 0x, so abcd becomes two bytes, while hero fails there
    /// and becomes a Text.
    /// </summary>
    private static IKey ParseToKey(string text)
    {
        try
        {
            return (Binary)ParseToValue(text, ValueKind.Binary);
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            return new Text(text);
        }
    }

    /// <summary>
    /// Serves a change to a kind the node did not have at first; unlike ParseToValue it also covers
    /// lists and dictionaries.
    /// </summary>
    private static IValue EmptyOf(ValueKind kind) => kind switch
    {
        ValueKind.Null => Null.Value,
        ValueKind.Boolean => new Boolean(false),
        ValueKind.Integer => new Integer(0),
        ValueKind.Binary => default(Binary),
        ValueKind.Text => new Text(string.Empty),
        ValueKind.List => List.Empty,
        ValueKind.Dictionary => Dictionary.Empty,
        _ => throw new ArgumentOutOfRangeException(nameof(kind)),
    };
}
