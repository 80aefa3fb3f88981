namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.ViewData;

public sealed partial class CollectionResultScreen : ScreenWidget
{
    public required Label CollectionText { get; init; }

    public required IReadOnlyList<CollectionEffectStat> CollectionEffectStats { get; init; }

    public required Label CollectionCountText { get; init; }

    public required Label CollectionCountMaxText { get; init; }

    public required Button CloseButton { get; init; }

    public required Image Album { get; init; }

    public required Limelight Limelight { get; init; }

    public sealed record CollectionEffectStat(SceneObject GameObject, Label Text);

    public void Show(CollectionSheet.Row row, (int Filled, int All) completionRate, (long Before, long After) cp)
    {
        Show(ignoreShowAnimation: true);
        CollectionText.Text = L10nManager.LocalizeCollectionName(row.Id);
        for (var i = 0; i < CollectionEffectStats.Count; i++)
        {
            CollectionEffectStats[i].GameObject.SetActive(i < row.StatModifiers.Count);
            CollectionEffectStats[i].Text.Text = i < row.StatModifiers.Count ? row.StatModifiers[i].StatModifierToString() : string.Empty;
        }

        CollectionCountText.Text = $"{completionRate.Filled}";
        CollectionCountMaxText.Text = $"/ {completionRate.All}";
        Perform(Celebrate(row, cp));
    }

    /// <summary>The things fly into the album; then the gain of power is shown.</summary>
    private Co Celebrate(CollectionSheet.Row row, (long Before, long After) cp)
    {
        var things = row.Materials.Select(material => SpriteHelper.GetItemIcon(material.ItemId)).ToArray();
        yield return Wait.Run(
            Limelight.Open(Album.Sprite, row.Materials.Max(material => TableSheets.Instance.ItemSheet[material.ItemId].Grade), things));
        AudioController.Instance.PlaySfx(SfxCode.BgmGreatSuccess);
        foreach (var part in (Component[])[Album, CollectionText, .. CollectionEffectStats.Select(stat => stat.Text)])
        {
            part.Transform.Punch(0.4f, 0.5f, 1);
        }

        StartRoutine(CPScreen.ShowSoon(cp));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SubmitWidget = CloseWidget = () => Close(ignoreCloseAnimation: true);
        CloseButton.SetAction(CloseWidget);
    }
}
