/*
 * Gives player actions a common serialized form: a type id beside a dictionary of values. Writing
 * takes the type id from the ActionType attribute and adds the id to the subclass's values, and
 * loading restores the id before handing the same values to the subclass. Both outer methods are
 * sealed, so subclasses vary only the inner pair.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using System.Reflection;
using Libzarn.Action;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;

/// <summary>A player's move: it knows its type and carries an id, by which the client finds its outcome.</summary>
public abstract class GameAction : ActionBase
{
    public Guid Id { get; private set; } = NewId.Create();

    /// <summary>
    /// SetItem overwrites, so a subclass value under "id" would give way to the action's own. A
    /// class without the attribute throws when it is serialized.
    /// </summary>
    public sealed override IValue PlainValue => Dictionary.Empty
        .Add("type_id", GetType().GetCustomAttribute<ActionTypeAttribute>()?.TypeIdentifier
            ?? throw new NullReferenceException($"Type is missing {nameof(ActionTypeAttribute)}: {GetType().FullName}"))
        .Add("values", new Dictionary(PlainValueInternal
            .SetItem("id", Id.Serialize())
            .Select(pair => KeyValuePair.Create((IKey)(Text)pair.Key, pair.Value))));

    protected abstract IImmutableDictionary<string, IValue> PlainValueInternal { get; }

    public sealed override void LoadPlainValue(IValue plainValue)
    {
        // A wrong shape fails in the casts, and a missing "values" or "id" throws at the lookup.
        var values = ((Dictionary)((Dictionary)plainValue)["values"])
            .ToImmutableDictionary(pair => ((Text)pair.Key).Value, pair => pair.Value);
        Id = values["id"].ToGuid();
        LoadPlainValueInternal(values);
    }

    protected abstract void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue);

    /// <summary>The parameters by their keys; those without a value are left out.</summary>
    protected static IImmutableDictionary<string, IValue> Fields(params IEnumerable<(string Key, IValue? Value)> fields) => fields
        .Where(field => field.Value is not null)
        .ToImmutableDictionary(field => field.Key, field => field.Value!);
}
