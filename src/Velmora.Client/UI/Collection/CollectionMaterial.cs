namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>One thing that a row of the album asks for, and what the hero has of it.</summary>
public sealed class CollectionMaterial(CollectionSheet.RequiredMaterial row, int grade, ItemType itemType, bool active = false)
{
    public CollectionSheet.RequiredMaterial Row { get; } = row;

    public int Grade { get; } = grade;

    public ItemType ItemType { get; } = itemType;

    /// <summary>The row is full already.</summary>
    public bool Active { get; set; } = active;

    public bool HasItem { get; set; } = true;

    /// <summary>How many, or the best level.</summary>
    public int CurrentAmount { get; set; }

    public bool IsEnoughAmount { get; set; } = true;

    public ReactiveValue<bool> Selected { get; } = new(false);

    public ReactiveValue<bool> Focused { get; } = new(false);

    /// <summary>It was put in just now.</summary>
    public ReactiveValue<bool> Registered { get; } = new(false);

    public bool Enough => !Active && HasItem && IsEnoughAmount && !Registered.Value;
}
