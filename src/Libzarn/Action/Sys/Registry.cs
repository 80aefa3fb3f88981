namespace Libzarn.Action.Sys;

using System.Collections.Immutable;
using System.Reflection;
using Tagvex.Types;

/// <summary>The actions that every chain knows, whatever its game.</summary>
public static class Registry
{
    public static readonly IImmutableDictionary<IValue, Type> Types = new[] { typeof(Initialize) }
        .ToImmutableDictionary(type => type.GetCustomAttribute<ActionTypeAttribute>()!.TypeIdentifier);

    public static bool IsSystemAction(IValue value) =>
        value is Dictionary dictionary
        && dictionary.TryGetValue((Text)"type_id", out var typeId)
        && Types.ContainsKey(typeId);

    public static bool IsSystemAction(IAction action) => Types.Values.Contains(action.GetType());

    public static IValue? GetTypeId(IAction action) =>
        Types.Where(entry => entry.Value == action.GetType()).Select(entry => entry.Key).FirstOrDefault();

    public static IAction Deserialize(IValue serialized)
    {
        if (serialized is not Dictionary dictionary)
        {
            throw new ArgumentException($"Given serialized must be a Dictionary: {serialized.GetType()}", nameof(serialized));
        }

        if (!dictionary.TryGetValue((Text)"type_id", out var typeId))
        {
            throw new ArgumentException($"No type_id field found: {serialized}", nameof(serialized));
        }

        if (!dictionary.ContainsKey((Text)"values"))
        {
            throw new ArgumentException($"No values field found: {serialized}", nameof(serialized));
        }

        try
        {
            var action = Activator.CreateInstance(Types[typeId]) as IAction
                ?? throw new ArgumentException($"Failed to create an instance for given type id: {typeId}", nameof(serialized));
            action.LoadPlainValue(serialized);
            return action;
        }
        catch (Exception e)
        {
            throw new ArgumentException($"Failed to deserialize to a system action: {serialized}", nameof(serialized), e);
        }
    }
}
