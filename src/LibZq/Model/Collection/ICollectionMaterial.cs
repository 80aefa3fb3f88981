namespace Velmora.Model.Collection;

using Tagvex;

/// <summary>What a player hands in to complete a collection.</summary>
public interface ICollectionMaterial : ITagvexable
{
    MaterialType Type { get; }

    int ItemId { get; set; }

    int ItemCount { get; set; }
}
