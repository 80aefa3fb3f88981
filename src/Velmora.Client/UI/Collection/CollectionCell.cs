namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.State;
using Velmora.UI.Model;

public sealed class CollectionCell : ListCell<CollectionModel, CollectionScroll.ContextModel>
{
    private CollectionModel? _row;

    public required Animator Animator { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required Label NameText { get; init; }

    public required CollectionStat Complete { get; init; }

    /// <summary>The sign of a row that is full.</summary>
    public required SceneObject CompleteObject { get; init; }

    public required CollectionStat Incomplete { get; init; }

    public required IReadOnlyList<CollectionItemView> CollectionItemViews { get; init; }

    public required PushButton ActiveButton { get; init; }

    /// <summary>How much of the row is there, while something is missing.</summary>
    public required Label ProgressText { get; init; }

    public required ActiveButtonLoading LoadingButton { get; init; }

    public sealed record ActiveButtonLoading(SceneObject Container, Button Button, SceneObject Indicator, SceneObject Text);

    public override void Initialize()
    {
        ActiveButton.SetAction(() => Context.OnClickActiveButton.OnNext(_row!));
        LoadingButton.Button.SetAction(() =>
            OneLineSystem.Tell("NOTIFICATION_COLLECTION_DISABLED_ACTIVATING"));
        LoadingHelper.ActivateCollection.Subscribe(Wait).AddTo(this);
    }

    public override void UpdateContent(CollectionModel row)
    {
        _row = row;
        NameText.Text = L10nManager.LocalizeCollectionName(row.Row.Id);
        CompleteObject.SetActive(row.Active);
        Incomplete.SceneObject.SetActive(!row.Active);
        (row.Active ? Complete : Incomplete).Set(row);
        CollectionItemViews.Show(row.Materials, (view, material) => view.Set(material, Context.OnClickMaterial.OnNext));
        ProgressText.SceneObject.SetActive(!row.Active && !row.CanActivate);
        ProgressText.Text = Numbers.Of(row.Materials.Count(material => material.Enough), row.Materials.Count);
        Wait(LoadingHelper.ActivateCollection.Value);
    }

    /// <summary>Shows that this row, or another one, is being filled.</summary>
    private void Wait(int pending)
    {
        var isMine = pending == _row?.Row.Id;
        var canActivate = _row?.CanActivate == true;
        ActiveButton.SceneObject.SetActive(canActivate && pending == 0);
        LoadingButton.Container.SetActive(canActivate && pending != 0);
        LoadingButton.Indicator.SetActive(isMine);
        LoadingButton.Text.SetActive(!isMine);
    }
}
