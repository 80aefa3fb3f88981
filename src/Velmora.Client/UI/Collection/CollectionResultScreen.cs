namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.ViewData;

public sealed partial class CollectionResultScreen : ScreenWidget
{
    public required Label collectionText { get; init; }

    public required IReadOnlyList<CollectionEffectStat> collectionEffectStats { get; init; }

    public required Label collectionCountText { get; init; }

    public required Label collectionCountMaxText { get; init; }

    public required Button closeButton { get; init; }

    public required Image album { get; init; }

    public required Limelight limelight { get; init; }

    public sealed record CollectionEffectStat(SceneObject gameObject, Label text);

    public void Show(CollectionSheet.Row row, (int Filled, int All) completionRate, (long Before, long After) cp)
    {
        Show(ignoreShowAnimation: true);
        collectionText.Text = L10nManager.LocalizeCollectionName(row.Id);
        for (var i = 0; i < collectionEffectStats.Count; i++)
        {
            collectionEffectStats[i].gameObject.SetActive(i < row.StatModifiers.Count);
            collectionEffectStats[i].text.Text = i < row.StatModifiers.Count ? row.StatModifiers[i].StatModifierToString() : string.Empty;
        }

        (collectionCountText.Text, collectionCountMaxText.Text) = ($"{completionRate.Filled}", $"/{completionRate.All}");
        StartRoutine(Celebrate(row, cp));
    }

    /// <summary>The things fly into the album; then the gain of power is shown.</summary>
    private Co Celebrate(CollectionSheet.Row row, (long Before, long After) cp)
    {
        var things = row.Materials.Select(material => SpriteHelper.GetItemIcon(material.ItemId)).ToArray();
        yield return Wait.Run(
            limelight.Open(album.Sprite, row.Materials.Max(material => TableSheets.Instance.ItemSheet[material.ItemId].Grade), things));
        AudioController.instance.PlaySfx(SfxCode.BgmGreatSuccess);
        foreach (var part in (Component[])[album, collectionText, .. collectionEffectStats.Select(stat => stat.text)])
        {
            part.Transform.Punch(0.4f, 0.5f, 1);
        }

        yield return Wait.Run(CPScreen.ShowSoon(cp));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close(ignoreCloseAnimation: true));
    }
}
