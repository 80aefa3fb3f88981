namespace Velmora.Tools.Samples;

/// <summary>A value of a test bed that somebody sets by hand.</summary>
public abstract class BaseTestbedDataAsset<T>
{
    public T? Data;
}
