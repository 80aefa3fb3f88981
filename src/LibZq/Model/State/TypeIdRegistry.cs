namespace Velmora.Model.State;

using System.Collections.Frozen;
using Serilog;
using Tagvex.Types;

/// <summary>Rebuilds the records of one family, each kind by the reader that is registered for its type id.</summary>
public sealed class TypeIdRegistry<TForm, TRecord>(
    IEnumerable<KeyValuePair<string, Func<TForm, TRecord>>> readers,
    string failureTemplate = "{FullName} was raised during deserialize: {Serialized}")
    where TForm : IValue
{
    private readonly FrozenDictionary<string, Func<TForm, TRecord>> _readers = readers.ToFrozenDictionary(StringComparer.Ordinal);

    public IEnumerable<string> TypeIds => _readers.Keys.Order(StringComparer.InvariantCulture);

    /// <summary>The type id of a record that is made or written; one that nobody could read back is refused.</summary>
    public string Require(string typeId) => _readers.ContainsKey(typeId)
        ? typeId
        : throw new InvalidOperationException($"Deserializer for the typeId \"{typeId}\" seems not registered yet.");

    public TRecord Read(string typeId, TForm serialized)
    {
        if (!_readers.TryGetValue(typeId, out var reader))
        {
            throw new ArgumentException($"Unregistered typeId: {typeId}; available typeIds: {string.Join(", ", TypeIds)}");
        }

        try
        {
            return reader(serialized);
        }
        catch (Exception e)
        {
            Log.Error(e, failureTemplate, e.GetType().FullName, serialized.Excerpt());
            throw;
        }
    }
}
