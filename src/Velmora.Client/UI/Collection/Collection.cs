namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Growth;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Collection;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>One of everything is kept here, and each full row makes the hero stronger for good.</summary>
public sealed partial class Collection : Widget
{
    private IReadOnlyList<CollectionModel> _models = [];
    private ItemFilterOptions _filter = new();
    private CollectionMaterial? _selectedMaterial;
    private bool _isSortDescending = true;

    public enum SortType
    {
        StatOperationType,
        Id,
        Grade,
        LevelOrQuantity,
    }

    /// <summary>Whether any row can be finished.</summary>
    public static bool HasNotification => CollectionModel.GenerateModels().Any(row => row.CanActivate && row.IsIn(StatType.NONE));

    public required Button backButton { get; init; }

    public required TabStrip<ItemType> itemTypes { get; init; }

    public required TabStrip<StatType> stats { get; init; }

    public required IReadOnlyDictionary<ItemType, Badge> itemTypeBadges { get; init; }

    public required CollectionEffect collectionEffect { get; init; }

    public required CollectionScroll collectionScroll { get; init; }

    public required CollectionMaterialInfo collectionMaterialInfo { get; init; }

    public required DropDown sortDropdown { get; init; }

    public required Button filterButton { get; init; }

    public required Button sortButton { get; init; }

    public required Image sortIcon { get; init; }

    private ItemType ItemType => itemTypes.Kind;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        itemTypes.Choose(ItemType.Equipment);
    }

    /// <summary>The chain has filled a row.</summary>
    public void OnActionRender() => UpdateView();

    public void SetItemFilterOption(ItemFilterOptions options)
    {
        _filter = options;
        UpdateItems();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => (_selectedMaterial is null ? (System.Action)GoBack : () => SelectMaterial(null))();
        backButton.SetAction(GoBack);
        itemTypes.Chosen.Subscribe(_ => stats.Choose(StatType.NONE)).AddTo(this);
        stats.Chosen.Subscribe(_ => UpdateView()).AddTo(this);
        sortDropdown.Changed.Subscribe(_ => UpdateItems()).AddTo(this);
        sortButton.SetAction(() =>
        {
            _isSortDescending = !_isSortDescending;
            sortIcon.Transform.LocalScale = new(1, _isSortDescending ? 1 : -1, 1);
            UpdateItems();
        });
        filterButton.SetAction(() =>
        {
            var popup = Find<CollectionItemFilterPopup>();
            popup.SetItemTypeTap(ItemType);
            popup.Show(ignoreShowAnimation: true);
        });
        collectionMaterialInfo.closeButton.SetAction(() => SelectMaterial(null));
        collectionScroll.Context.OnClickActiveButton.Subscribe(OnClickActiveButton).AddTo(this);
        collectionScroll.Context.OnClickMaterial.Subscribe(SelectMaterial).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BagStream.Usable.Subscribe(_ => OnUpdateInventory()));
    }

    private void GoBack()
    {
        Close(ignoreCloseAnimation: true);
        Lobby.Enter(showScreen: true);
    }

    /// <summary>Shows the changed bag; an open sheet stays open.</summary>
    private void OnUpdateInventory()
    {
        var read = _selectedMaterial?.Row;
        UpdateView();
        SelectMaterial(_models.SelectMany(row => row.Materials).FirstOrDefault(material => material.Row == read));
    }

    /// <summary>Shows the album for the present bag.</summary>
    private void UpdateView()
    {
        _models = CollectionModel.GenerateModels();
        foreach (var (type, badge) in itemTypeBadges)
        {
            itemTypes[type].SceneObject.SetActive(_models.Any(row => row.ItemType == type));
            badge.Show(_models.Any(row => row.ItemType == type && row.CanActivate && row.IsIn(StatType.NONE)));
        }

        var (album, sheet) = (States.Instance.CollectionState ?? new(), TableSheets.Instance.CollectionSheet);
        collectionEffect.Set(album.Ids.Count, sheet.Count, album.GetModifiers(sheet));
        var sort = sortDropdown.Index;
        sortDropdown.Options =
        [
            .. ((string[])["UI_STATS_BONUS", "UI_ID", "UI_GRADE", ItemType == ItemType.Equipment ? "UI_EQUIPMENTLEVEL" : "UI_COUNT"])
                .Select(L10nManager.Localize),
        ];
        sortDropdown.SetSilently(Math.Max(0, sort));
        UpdateItems();
    }

    private void UpdateItems()
    {
        var isWanted = CollectionFilter.Search(_filter.SearchText);
        collectionScroll.Show(
            [.. _models.Where(row => row.ItemType == ItemType && row.IsIn(stats.Kind) && _filter.Allows(row) && isWanted(row))
                .Order(new CollectionOrder((SortType)sortDropdown.Index, _isSortDescending))]);
        SelectMaterial(null);
    }

    /// <summary>Opens the sheet of a thing; a second press closes it.</summary>
    private void SelectMaterial(CollectionMaterial? material)
    {
        _selectedMaterial?.Selected.Value = false;
        _selectedMaterial = material == _selectedMaterial ? null : material;
        collectionEffect.SceneObject.SetActive(_selectedMaterial is null);
        if (_selectedMaterial is { } selected)
        {
            selected.Selected.Value = true;
            collectionMaterialInfo.Show(this, selected, required: selected is { HasItem: true, IsEnoughAmount: false });
        }
        else
        {
            collectionMaterialInfo.Close();
        }
    }

    private void OnClickActiveButton(CollectionModel model)
    {
        if (States.Instance.CollectionState?.Ids.Contains(model.Row.Id) == true)
        {
            QmDebug.LogError("collection already active");
            return;
        }

        var popup = Find<CollectionRegistrationPopup>();
        if (model.ItemType is ItemType.Consumable or ItemType.Material)
        {
            popup.ShowForFungibleMaterial(model, materials => Activate(model.Row.Id, materials));
        }
        else
        {
            popup.ShowForNonFungibleMaterial(model, materials => Activate(model.Row.Id, materials));
        }
    }

    private static void Activate(int collectionId, List<ICollectionMaterial> materials)
    {
        AudioController.instance.PlaySfx(SfxCode.Heal);
        ActionManager.Instance.ActivateCollection(collectionId, materials);
    }
}
