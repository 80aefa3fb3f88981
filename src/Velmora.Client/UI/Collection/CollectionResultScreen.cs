namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;

public sealed partial class CollectionResultScreen : ScreenWidget
{
    public required Label collectionText { get; init; }

    public required IReadOnlyList<CollectionEffectStat> collectionEffectStats { get; init; }

    public required Label collectionCountText { get; init; }

    public required Label collectionCountMaxText { get; init; }

    public required Button closeButton { get; init; }

    public sealed record CollectionEffectStat(SceneObject gameObject, Label text);

    public void Show(CollectionSheet.Row row, (int Filled, int All) completionRate, (long Before, long After) cp)
    {
        Show();
        AudioController.instance.PlaySfx(SfxCode.Success);
        collectionText.Text = L10nManager.LocalizeCollectionName(row.Id);
        for (var i = 0; i < collectionEffectStats.Count; i++)
        {
            collectionEffectStats[i].gameObject.SetActive(i < row.StatModifiers.Count);
            collectionEffectStats[i].text.Text = i < row.StatModifiers.Count ? row.StatModifiers[i].StatModifierToString() : string.Empty;
        }

        (collectionCountText.Text, collectionCountMaxText.Text) = ($"{completionRate.Filled}", $"/ {completionRate.All}");
        if (cp.Before != cp.After)
        {
            Find<CPScreen>().Show(cp.Before, cp.After);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
