namespace Velmora.UI.Model;

using Velmora.Engine;
using Velmora.TableData;

/// <summary>What the hero can make, and what he has chosen of it.</summary>
public sealed class RecipeModel
{
    public ReactiveValue<SheetRow<int>?> SelectedRow { get; } = new(null);

    /// <summary>The one that a quest asks for.</summary>
    public ReactiveValue<SheetRow<int>?> NotifiedRow { get; } = new(null);

    /// <summary>Nothing until it has been read.</summary>
    public ReactiveValue<IReadOnlyList<int>?> UnlockedRecipes { get; } = new(null, always: true);

    public ReactiveValue<IReadOnlyList<int>?> UnlockableRecipes { get; } = new(null);

    /// <summary>Those that are being unlocked.</summary>
    public List<int> UnlockingRecipes { get; } = [];

    public bool HasNotification => NotifiedRow.Value is not null;

    public void SetUnlockedRecipes(IReadOnlyList<int> recipeIds) => UnlockedRecipes.Value = recipeIds;

    public void UpdateUnlockableRecipes()
    {
    }
}
