namespace Libzarn.Store;

/// <summary>A store holds a block, but not all of its transactions or evidence.</summary>
public sealed class IncompleteBlockException(string message) : InvalidOperationException(message);
