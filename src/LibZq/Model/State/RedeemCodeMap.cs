/*
 * Shows a map keyed by raw bytes as one keyed by PublicKey. It keeps no copy, so entries added to
 * the inner map later are visible here.
 */
namespace Velmora.Model.State;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>Finds a reward by its key, whichever of the two forms of the key it is stored under.</summary>
public class RedeemCodeMap(IReadOnlyDictionary<Binary, RedeemCodeState.Reward> map) : IReadOnlyDictionary<PublicKey, RedeemCodeState.Reward>
{
    public IEnumerable<PublicKey> Keys => map.Keys.Select(key => StateExtensions.ToPublicKey(key));

    public IEnumerable<RedeemCodeState.Reward> Values => map.Values;

    public int Count => map.Count;

    public RedeemCodeState.Reward this[PublicKey key] => TryGetValue(key, out var reward) ? reward : throw new KeyNotFoundException();

    public bool ContainsKey(PublicKey key) => TryGetValue(key, out _);

    /// <summary>
    /// Tries the form that new entries are stored under first, then the uncompressed one. The
    /// indexer and ContainsKey both go through here, so they accept the same two forms.
    /// </summary>
    public bool TryGetValue(PublicKey key, [MaybeNullWhen(false)] out RedeemCodeState.Reward value) =>
        map.TryGetValue(Compressed(key), out value) || map.TryGetValue(new Binary(key.Format(compress: false)), out value);

    public IEnumerator<KeyValuePair<PublicKey, RedeemCodeState.Reward>> GetEnumerator() =>
        map.Select(pair => KeyValuePair.Create(StateExtensions.ToPublicKey(pair.Key), pair.Value)).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// RedeemCodeState stores through this too, which keeps its keys in step with the first lookup
    /// above.
    /// </summary>
    internal static Binary Compressed(PublicKey key) => (Binary)key.Serialize();
}
