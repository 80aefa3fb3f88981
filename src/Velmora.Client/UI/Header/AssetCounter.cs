namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;

/// <summary>Keeps a counter at what the player has, for as long as it is seen.</summary>
/// <param name="counter">Counts up to each new amount.</param>
/// <param name="changes">When to look again.</param>
/// <param name="amount">Reads the amount.</param>
public sealed class AssetCounter(Counter counter, Observable<Unit> changes, Func<BigInteger> amount) : Component
{
    protected override void OnActivated()
    {
        counter.Amount = Amount();
        OwnWhileActive(changes.Subscribe(_ =>
        {
            if (Amount() is var now && now != counter.Amount)
            {
                counter.CountTo(now);
            }
        }));
    }

    private long Amount() => (long)BigInteger.Min(amount(), long.MaxValue);
}

public static class Waiting
{
    /// <summary>Shows a spinner in place of the number while the next number is not known yet.</summary>
    public static void WaitsWhile(this Counter counter, Observable<bool> mark)
    {
        var ring = new Box(counter.SceneObject).Spinner(At.Center(26, 26, 8)).SceneObject;
        ring.SetActive(false);
        mark.Subscribe(on =>
        {
            ring.SetActive(on);
            counter.Label.SceneObject.SetActive(!on);
        }).AddTo(counter);
    }
}
