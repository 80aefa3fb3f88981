/*
 * Pairs a material's id with a count and saves them as a list, id first, which the list
 * constructor reads back in the same order.
 */
namespace Velmora.Model;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>An amount of a material.</summary>
public readonly record struct FungibleItemValue(HashDigest<SHA256> Id, int Count) : IState
{
    public FungibleItemValue(List serialized) : this(serialized[0].ToItemId(), (Integer)serialized[1])
    {
    }

    public IValue Serialize() => new List(Id.Serialize()).Add(Count);
}
