namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.Model.Item;

/// <summary>What a code has brought, until the player takes it.</summary>
public sealed class CodeRewardEffector : Component
{
    private const float Step = 0.12f;

    private readonly List<ItemCell> _itemViews = [];

    public required Func<ItemCell> ItemView { get; init; }

    public required PushButton CloseButton { get; init; }

    /// <summary>All around the things.</summary>
    public required UIBackground CloseTouchHandler { get; init; }

    /// <summary>The things come out one after the other.</summary>
    public void Play(IReadOnlyList<(ItemBase Item, int Count)> items)
    {
        SetItems(items);
        SceneObject.SetActive(true);
        AudioController.Instance.PlaySfx(SfxCode.Rewards);
        for (var i = 0; i < items.Count; i++)
        {
            _itemViews[i].Transform.LocalScale = default;
            _itemViews[i].Transform.Scale(1, 0.35f).Delay(i * Step).Ease(Ease.OutBack);
        }
    }

    public void SetItems(IReadOnlyList<(ItemBase Item, int Count)> items) => _itemViews.Fill(ItemView, items, (view, gift) =>
    {
        view.Show(gift.Item, gift.Count);
        view.Explain(() => gift.Item);
    });

    /// <summary>The things fly to the bag.</summary>
    public void Leave()
    {
        foreach (var view in _itemViews.Where(view => view.IsActive))
        {
            Header.Take(view.Icon);
        }

        SceneObject.SetActive(false);
    }
}
