namespace Velmora.Tests.Chains;

using Libzarn.Action;
using Libzarn.Action.State;

/// <summary>What became of one action in a block.</summary>
/// <param name="Seed">With it and the world before, everything can be played again.</param>
public sealed record Move(IAction Action, long Height, int Seed, IWorld Before, IWorld After, Exception? Failure)
{
    public string Outcome => Failure is null ? "done" : $"{Failure.GetType().Name}: {Failure.Message}";

    /// <summary>For moves that must succeed.</summary>
    public Move Check() => Failure is null
        ? this
        : throw new InvalidOperationException($"#{Height} {Action.GetType().Name} failed: {Failure.Message}", Failure);
}
