namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI.Model;

public sealed class CollectionCell : ListCell<CollectionModel, CollectionScroll.ContextModel>
{
    private CollectionModel? _row;

    public required Animator animator { get; init; }

    public required CanvasGroup canvasGroup { get; init; }

    public required Label NameText { get; init; }

    public required CollectionStat complete { get; init; }

    /// <summary>The sign of a row that is full.</summary>
    public required SceneObject completeObject { get; init; }

    public required CollectionStat incomplete { get; init; }

    public required IReadOnlyList<CollectionItemView> collectionItemViews { get; init; }

    public required PushButton activeButton { get; init; }

    /// <summary>How much of the row is there, while something is missing.</summary>
    public required Label progressText { get; init; }

    public required ActiveButtonLoading activeButtonLoading { get; init; }

    public sealed record ActiveButtonLoading(SceneObject container, Button button, SceneObject indicator, SceneObject text);

    public override void Initialize()
    {
        activeButton.SetAction(() => Context.OnClickActiveButton.OnNext(_row!));
        activeButtonLoading.button.SetAction(() =>
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("NOTIFICATION_COLLECTION_DISABLED_ACTIVATING"),
                NotificationCell.NotificationType.Information));
        LoadingHelper.ActivateCollection.Subscribe(Wait).AddTo(this);
    }

    public override void UpdateContent(CollectionModel row)
    {
        _row = row;
        NameText.Text = L10nManager.LocalizeCollectionName(row.Row.Id);
        completeObject.SetActive(row.Active);
        incomplete.SceneObject.SetActive(!row.Active);
        (row.Active ? complete : incomplete).Set(row);
        for (var i = 0; i < collectionItemViews.Count; i++)
        {
            collectionItemViews[i].SceneObject.SetActive(i < row.Materials.Count);
            if (i < row.Materials.Count)
            {
                collectionItemViews[i].Set(row.Materials[i], Context.OnClickMaterial.OnNext);
            }
        }

        activeButton.SceneObject.SetActive(row.CanActivate);
        progressText.SceneObject.SetActive(!row.Active && !row.CanActivate);
        progressText.Text = Numbers.Of(row.Materials.Count(material => material.Enough), row.Materials.Count);
        Wait(LoadingHelper.ActivateCollection.Value);
    }

    /// <summary>Shows that this row, or another one, is being filled.</summary>
    private void Wait(int pending)
    {
        var isMine = pending == _row?.Row.Id;
        activeButtonLoading.container.SetActive(pending != 0 && _row?.CanActivate == true);
        activeButtonLoading.indicator.SetActive(isMine);
        activeButtonLoading.text.SetActive(!isMine);
    }
}
