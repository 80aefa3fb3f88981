namespace Velmora.UI;

using R3;
using Velmora.Engine;

public static class Busy
{
    /// <summary>Lets a button sleep while something is under way.</summary>
    public static void SleepsWhile(this Control control, ReactiveValue<bool> mark) =>
        mark.Subscribe(on => control.Interactable = !on).AddTo(control);
}
