namespace Libzarn.Action.Loader;

using System.Collections.Immutable;

/// <summary>Two action types declare the same identifier.</summary>
public class DuplicateActionTypeIdentifierException(string message, string typeIdentifier, IImmutableSet<Type> duplicateActionTypes)
    : Exception($"{message}\n\nType ID: {typeIdentifier}\nAssociated types:\n  {JoinNames(duplicateActionTypes)}")
{
    public string TypeIdentifier => typeIdentifier;

    public IImmutableSet<Type> DuplicateActionTypes => duplicateActionTypes;

    private static string JoinNames(IEnumerable<Type> types) => string.Join(
        "\n  ",
        types.Select(type => type.FullName ?? type.AssemblyQualifiedName + ".(Unnamed)").Order(StringComparer.InvariantCultureIgnoreCase));
}
