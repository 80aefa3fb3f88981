/*
 * Wraps an action's values in a dictionary with its type id, and on loading passes the "values"
 * field to LoadValues. Execute charges the gas before Run, so a refused move has been charged too.
 */
namespace Velmora.Action;

using System.Reflection;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;

/// <summary>An action without an id: its type and its values say everything. Most cost one gas.</summary>
public abstract class PlainAction : ActionBase
{
    public sealed override IValue PlainValue => Dictionary.Empty
        .Add("type_id", GetType().GetCustomAttribute<ActionTypeAttribute>()!.TypeIdentifier)
        .Add("values", Values);

    /// <summary>
    /// Override this together with LoadValues: the default pair writes Null and accepts nothing
    /// else.
    /// </summary>
    protected virtual IValue Values => Null.Value;

    protected virtual long Gas => 1;

    public sealed override void LoadPlainValue(IValue plainValue) => LoadValues(Field(plainValue, "values"));

    public sealed override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(Gas);
        return Run(context);
    }

    /// <summary>
    /// A missing key fails like a value that is no dictionary, with InvalidCastException.
    /// </summary>
    protected static IValue Field(IValue fields, string key) =>
        fields is Dictionary dictionary && dictionary.TryGetValue(key, out var value) ? value : throw new InvalidCastException();

    protected virtual void LoadValues(IValue values) => _ = (Null)values;

    protected abstract IWorld Run(IActionContext context);
}
