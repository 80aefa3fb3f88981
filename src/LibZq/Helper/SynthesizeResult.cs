namespace Velmora.Helper;

using Velmora.Model.Item;

/// <summary>One new item; success means that it rose a grade. Costumes have no recipe.</summary>
public readonly record struct SynthesizeResult(ItemBase ItemBase, bool IsSuccess, int RecipeId, int SubRecipeId)
{
    public bool IsEquipment => ItemBase.ItemType is ItemType.Equipment;
}
