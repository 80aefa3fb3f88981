namespace Velmora.TableData;

using Libzarn.Crypto;

/// <summary>The tables that an action has loaded, by their classes, and where each stands on the chain.</summary>
public sealed class Sheets(IEnumerable<KeyValuePair<Type, (Address Address, ISheet Sheet)>> sheets)
    : Dictionary<Type, (Address Address, ISheet Sheet)>(sheets), ITables
{
    T ITables.Get<T>() => this.GetSheet<T>();
}
