namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>One tab for each kind of thing. The kind is told at every choice, also by the tab that is on already.</summary>
public sealed class TabStrip<T>(params IReadOnlyList<(T Kind, ToggleControl Tab)> tabs)
    where T : notnull
{
    /// <summary>Whether a tab is chosen; none is before the first choice.</summary>
    public bool Chooses => tabs.Any(entry => entry.Tab.IsOn);

    public T Kind => tabs.First(entry => entry.Tab.IsOn).Kind;

    public Observable<T> Chosen => tabs
        .Select(entry => entry.Tab.Changed.Where(on => on).Select(_ => entry.Kind)).Merge();

    public ToggleControl this[T kind] => tabs.First(entry => entry.Kind.Equals(kind)).Tab;

    public void Choose(T kind)
    {
        if (this[kind] is { IsOn: true } on)
        {
            on.RaiseChanged();
        }
        else
        {
            this[kind].IsOn = true;
        }
    }
}
