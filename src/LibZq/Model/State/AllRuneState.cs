/*
 * Keeps runes by id, with one entry for each id. Adding an id already present throws, and setting
 * one that is absent throws too, so callers must pick AddRuneState or SetRuneState by whether the
 * rune exists. Serialize sorts by id, so insertion order does not reach the stored list.
 */
namespace Velmora.Model.State;

using System.Diagnostics.CodeAnalysis;
using Tagvex.Types;
using Velmora.Model.Rune;

/// <summary>The runes of a character.</summary>
public class AllRuneState : IState
{
    public AllRuneState()
    {
    }

    public AllRuneState(int runeId, int level) => AddRuneState(runeId, level);

    public AllRuneState(List serialized)
    {
        foreach (var rune in serialized.OfType<List>().Select(element => new RuneState(element)))
        {
            Runes.Add(rune.RuneId, rune);
        }
    }

    public OrderedDictionary<int, RuneState> Runes { get; } = [];

    public bool TryGetRuneState(int runeId, [MaybeNullWhen(false)] out RuneState runeState) => Runes.TryGetValue(runeId, out runeState);

    public RuneState GetRuneState(int runeId) =>
        Runes.TryGetValue(runeId, out var rune) ? rune : throw new RuneNotFoundException($"Rune {runeId} not found in AllRuneState");

    public void AddRuneState(int runeId, int level) => AddRuneState(new RuneState(runeId, level));

    public void AddRuneState(RuneState runeState)
    {
        if (!Runes.TryAdd(runeState.RuneId, runeState))
        {
            throw new DuplicatedRuneIdException($"Rune ID {runeState.RuneId} already exists");
        }
    }

    /// <summary>
    /// Passes the difference to LevelUp: from 3 to 5 it passes 2, and a lower target passes a
    /// negative number. The RuneState object stays the same.
    /// </summary>
    public void SetRuneState(int runeId, int level)
    {
        var rune = Existing(runeId);
        rune.LevelUp(level - rune.Level);
    }

    public void SetRuneState(RuneState runeState)
    {
        // Only the check matters: the indexer below would otherwise add a missing id.
        _ = Existing(runeState.RuneId);
        Runes[runeState.RuneId] = runeState;
    }

    public IValue Serialize() => new List(Runes.Values.OrderBy(rune => rune.RuneId).Select(rune => rune.Serialize()));

    private RuneState Existing(int runeId) =>
        Runes.TryGetValue(runeId, out var rune) ? rune : throw new RuneNotFoundException($"Rune ID {runeId} not exists.");
}
