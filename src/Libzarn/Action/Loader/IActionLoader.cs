namespace Libzarn.Action.Loader;

using Tagvex.Types;

public interface IActionLoader
{
    /// <summary>Turns a plain value back into the action that it was in a block of height <paramref name="index"/>.</summary>
    IAction LoadAction(long index, IValue value);
}
