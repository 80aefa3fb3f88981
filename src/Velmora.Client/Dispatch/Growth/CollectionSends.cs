namespace Velmora.Dispatch.Growth;

/// <summary>Pages of the album that are filled.</summary>
public static class CollectionSends;
