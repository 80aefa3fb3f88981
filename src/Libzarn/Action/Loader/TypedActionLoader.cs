namespace Libzarn.Action.Loader;

using System.Collections.Immutable;
using System.Reflection;
using Tagvex.Types;

/// <summary>Finds the action type by the "type_id" of the plain value.</summary>
public class TypedActionLoader : ActionLoaderBase
{
    public TypedActionLoader(IImmutableDictionary<IValue, Type> types)
    {
        if (types.Count == 0)
        {
            throw new ArgumentException("Give types cannot be empty.", nameof(types));
        }

        Types = types;
    }

    public IImmutableDictionary<IValue, Type> Types { get; }

    /// <summary>Takes every action type of an assembly that declares an identifier.</summary>
    public static TypedActionLoader Create(Assembly? assembly = null, Type? baseType = null) =>
        new(LoadTypes(
            assembly ?? baseType?.Assembly
                ?? throw new ArgumentException($"At least one of {nameof(assembly)} and {nameof(baseType)} must be non-null."),
            baseType));

    protected override IAction Load(long index, IValue value) =>
        value is Dictionary dictionary
        && dictionary.TryGetValue((Text)"type_id", out var typeId)
        && Types.TryGetValue(typeId, out var type)
            ? Create(type, value)
            : throw new InvalidOperationException(Message(index, value));

    private static ImmutableDictionary<IValue, Type> LoadTypes(Assembly assembly, Type? baseType)
    {
        var types = ImmutableDictionary.CreateBuilder<IValue, Type>();
        foreach (var type in assembly.GetTypes())
        {
            if (!typeof(IAction).IsAssignableFrom(type)
                || baseType?.IsAssignableFrom(type) == false
                || type.GetCustomAttribute<ActionTypeAttribute>()?.TypeIdentifier is not { } typeId)
            {
                continue;
            }

            if (types.TryGetValue(typeId, out var known) && known != type)
            {
                throw new DuplicateActionTypeIdentifierException(
                    "Multiple action types are associated with the same type ID.",
                    typeId.ToString() ?? "null",
                    ImmutableHashSet.Create(known, type));
            }

            types[typeId] = type;
        }

        return types.ToImmutable();
    }
}
