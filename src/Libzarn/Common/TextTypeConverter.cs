/*
 * Gives derived converters a two-way path between a value and a string, built from the parse and
 * write functions they pass in. Only the string case is handled here; other types go to the
 * platform's base class, which decides whether it supports them.
 */
namespace Libzarn.Common;

using System.ComponentModel;
using System.Globalization;

/// <summary>Turns a value into its text and back, for settings and command lines.</summary>
public abstract class TextTypeConverter<T>(Func<string, T> parse, Func<T, string> write) : TypeConverter
    where T : notnull
{
    public override bool CanConvertFrom(ITypeDescriptorContext? context, Type sourceType) =>
        sourceType == typeof(string) || base.CanConvertFrom(context, sourceType);

    public override object? ConvertFrom(ITypeDescriptorContext? context, CultureInfo? culture, object value)
    {
        if (value is not string text)
        {
            return base.ConvertFrom(context, culture, value);
        }

        // Both exceptions a malformed text can raise in a digest's parser become one
        // ArgumentException, with the message kept and the cause inside. Other exceptions pass
        // through unchanged.
        try
        {
            return parse(text);
        }
        catch (Exception e) when (e is ArgumentOutOfRangeException or FormatException)
        {
            throw new ArgumentException(e.Message, e);
        }
    }

    public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) =>
        destinationType == typeof(string) || base.CanConvertTo(context, destinationType);

    /// <summary>
    /// A null value is not a T, so it goes to the base class and never reaches write.
    /// </summary>
    public override object? ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
        value is T typed && destinationType == typeof(string) ? write(typed) : base.ConvertTo(context, culture, value, destinationType);
}
