namespace Velmora.State;

using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>What the player is shown before the chain has confirmed it, and how that is taken back.</summary>
public sealed record LocalChange(System.Action Make, System.Action TakeBack)
{
    /// <summary>Money of the account, in whole units.</summary>
    public static LocalChange Gold(BigInteger amount) =>
        new(() => LocalLayerModifier.ModifyAgentGold(amount), () => LocalLayerModifier.ModifyAgentGold(-amount));

    /// <summary>Things that lie in piles.</summary>
    public static LocalChange Items(Address avatar, IReadOnlyList<(HashDigest<SHA256> Id, int Count)> items) =>
        new(() => LocalLayerModifier.RemoveItems(avatar, items), () => LocalLayerModifier.AddItems(avatar, items));

    /// <summary>The points of a recipe are used up.</summary>
    public static LocalChange HammerPoints(int recipeId)
    {
        var points = States.Instance.HammerPointStates;
        return points.TryGetValue(recipeId, out var before)
            ? new(() => points[recipeId] = new(before.Address, recipeId), () => points[recipeId] = before)
            : new(() => { }, () => { });
    }

    /// <summary>Something is under way: buttons and loading marks follow the value.</summary>
    public static LocalChange Busy<T>(ReactiveValue<T> mark, T busy, T idle) => new(() => mark.Value = busy, () => mark.Value = idle);

    /// <summary>One more is under way.</summary>
    public static LocalChange Busy(ReactiveValue<int> count) => new(() => count.Value++, () => count.Value--);
}
