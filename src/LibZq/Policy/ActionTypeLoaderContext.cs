namespace Velmora.Policy;

using Libzarn.Action.Loader;

/// <summary>The block for which actions are loaded.</summary>
public class ActionTypeLoaderContext(long index) : IActionTypeLoaderContext
{
    public long Index => index;
}
