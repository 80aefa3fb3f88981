namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.Lookup;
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

    /// <summary>How many the hero has, or the best level among them.</summary>
    public int CurrentAmount { get; set; }

    public bool IsEnoughAmount { get; set; } = true;

    public ReactiveValue<bool> Selected { get; } = new(false);

    public ReactiveValue<bool> Focused { get; } = new(false);

    /// <summary>Whether the player has chosen a thing for this place.</summary>
    public ReactiveValue<bool> Registered { get; } = new(false);

    /// <summary>Looks for the thing among those of its id that can be given away in this block.</summary>
    public void SetCondition(IEnumerable<Inventory.Item> entries)
    {
        var held = entries.ToArray();
        HasItem = held.Length > 0;
        switch (ItemType)
        {
            case ItemType.Consumable or ItemType.Material:
                CurrentAmount = held.Sum(entry => entry.Count);
                IsEnoughAmount = CurrentAmount >= Row.Count;
                break;
            case ItemType.Equipment:
                int[] levels = [.. held.Select(entry => entry.ItemBase)
                    .OfType<Equipment>()
                    .Where(item => item.HasSkill() == Row.SkillContains && item.Level <= Row.Level)
                    .Select(item => item.Level)];
                HasItem = levels.Length > 0;
                CurrentAmount = levels.DefaultIfEmpty().Max();
                IsEnoughAmount = levels.Contains(Row.Level);
                break;
            default:
                IsEnoughAmount = HasItem;
                break;
        }
    }

    public bool Enough => !Active && HasItem && IsEnoughAmount && !Registered.Value;
}
