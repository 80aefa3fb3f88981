namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI.Model;

/// <summary>What a full row gives.</summary>
public sealed class CollectionStat : Component
{
    public required IReadOnlyList<Label> StatTexts { get; init; }

    public void Set(CollectionModel model)
    {
        SceneObject.SetActive(true);
        for (var i = 0; i < StatTexts.Count; i++)
        {
            StatTexts[i].Text = i < model.Row.StatModifiers.Count ? model.Row.StatModifiers[i].StatModifierToString() : string.Empty;
        }
    }
}
