namespace Libzarn.Action;

using System.Collections.Immutable;

/// <summary>The chain policy's own actions, which run around every block and every transaction.</summary>
public interface IPolicyActionsRegistry
{
    ImmutableArray<IAction> BeginBlockActions { get; }

    ImmutableArray<IAction> EndBlockActions { get; }

    ImmutableArray<IAction> BeginTxActions { get; }

    ImmutableArray<IAction> EndTxActions { get; }
}
