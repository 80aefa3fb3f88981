namespace Velmora;

/// <summary>Something that the game ships with is not there.</summary>
public class FailedToLoadResourceException<T>(string? path = null, Exception? inner = null) : Exception(
    $"Failed to load resource. type: `{typeof(T).Name}`{(path is null ? string.Empty : $", path: `{path}`")}.", inner);
