namespace Libzarn.Action;

using System.Collections.Immutable;

public class PolicyActionsRegistry(
    ImmutableArray<IAction>? beginBlockActions = null,
    ImmutableArray<IAction>? endBlockActions = null,
    ImmutableArray<IAction>? beginTxActions = null,
    ImmutableArray<IAction>? endTxActions = null) : IPolicyActionsRegistry
{
    public ImmutableArray<IAction> BeginBlockActions { get; } = beginBlockActions ?? [];

    public ImmutableArray<IAction> EndBlockActions { get; } = endBlockActions ?? [];

    public ImmutableArray<IAction> BeginTxActions { get; } = beginTxActions ?? [];

    public ImmutableArray<IAction> EndTxActions { get; } = endTxActions ?? [];
}
