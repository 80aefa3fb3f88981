namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State;

/// <summary>All that a recipe asks for: what it is made of, and what is added.</summary>
public sealed class RequiredItemRecipeView : Component
{
    public required IReadOnlyList<RequiredItemView> RequiredItemViews { get; init; }

    /// <summary>The plus between the first material and the others.</summary>
    public required SceneObject PlusImage { get; init; }

    public void SetData(params IReadOnlyList<(int Id, int Count)> materials)
    {
        RequiredItemViews.Show(materials, (view, material) => view.Show(
            TableSheets.Instance.MaterialItemSheet[material.Id],
            States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount(material.Id) ?? 0, material.Count));
        PlusImage.SetActive(materials.Count > 1);
    }

    /// <summary>Tells what the first thing is of which there is too little, and where it can be had.</summary>
    public void TellWhatIsMissing() =>
        RequiredItemViews.FirstOrDefault(view => view.SceneObject.ActiveSelf && !view.EnoughObject.ActiveSelf)?.Cell.Press();

    /// <summary>Shows a gift for the materials of a recipe that takes any of several: no single one stands for the sum.</summary>
    public void SetData(IReadOnlyList<int> anyOf, int count)
    {
        SetData((anyOf[0], count));
        RequiredItemViews[0].Show(
            "icon/gift", TableSheets.Instance.MaterialItemSheet[anyOf[0]].Grade,
            anyOf.Sum(id => States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount(id) ?? 0), count);
        RequiredItemViews[0].Cell.SetAction(null);
    }
}
