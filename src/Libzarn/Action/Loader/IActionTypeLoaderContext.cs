namespace Libzarn.Action.Loader;

public interface IActionTypeLoaderContext
{
    long Index { get; }
}
