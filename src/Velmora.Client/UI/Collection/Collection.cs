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

/// <summary>The album, to which the player gives things for good. Each full row makes the hero stronger.</summary>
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

    public required Button BackButton { get; init; }

    public required TabStrip<ItemType> ItemTypes { get; init; }

    public required TabStrip<StatType> StatTabs { get; init; }

    public required IReadOnlyDictionary<ItemType, Badge> ItemTypeBadges { get; init; }

    /// <summary>The owl between the boards.</summary>
    public required SceneObject Keeper { get; init; }

    public required CollectionEffect CollectionEffect { get; init; }

    /// <summary>The board of the rows.</summary>
    public required RectTransform Rows { get; init; }

    public required CollectionScroll CollectionScroll { get; init; }

    public required CollectionMaterialInfo CollectionMaterialInfo { get; init; }

    public required DropDown SortDropdown { get; init; }

    public required Button FilterButton { get; init; }

    public required Button SortButton { get; init; }

    public required Image SortIcon { get; init; }

    private ItemType ItemType => ItemTypes.Kind;

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        ItemTypes.Choose(ItemType.Equipment);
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
        BackButton.SetAction(GoBack);
        ItemTypes.Chosen.Subscribe(_ => StatTabs.Choose(StatType.NONE)).AddTo(this);
        StatTabs.Chosen.Subscribe(_ => UpdateView()).AddTo(this);
        SortDropdown.Changed.Subscribe(_ => UpdateItems()).AddTo(this);
        SortButton.SetAction(() =>
        {
            _isSortDescending = !_isSortDescending;
            SortIcon.Transform.LocalScale = new(1, _isSortDescending ? 1 : -1, 1);
            UpdateItems();
        });
        FilterButton.SetAction(() =>
        {
            var popup = Find<CollectionItemFilterPopup>();
            popup.SetItemTypeTap(ItemType);
            popup.Show(ignoreShowAnimation: true);
        });
        CollectionMaterialInfo.CloseButton.SetAction(() => SelectMaterial(null));
        CollectionScroll.Context.OnClickActiveButton.Subscribe(OnClickActiveButton).AddTo(this);
        CollectionScroll.Context.OnClickMaterial.Subscribe(SelectMaterial).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BagStream.Usable.Subscribe(_ => OnUpdateInventory()));
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        Keeper.SetActive(Rect.Size.X >= Roomy);
    }

    private void GoBack() => GoBack(() => Lobby.Enter(showScreen: true));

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
        foreach (var (type, badge) in ItemTypeBadges)
        {
            ItemTypes[type].SceneObject.SetActive(_models.Any(row => row.ItemType == type));
            badge.Show(_models.Any(row => row.ItemType == type && row.CanActivate && row.IsIn(StatType.NONE)));
        }

        foreach (var (stat, _) in Stats)
        {
            ((Medal)StatTabs[stat]).Badge.Show(_models.Any(row => row.ItemType == ItemType && row.CanActivate && row.IsIn(stat)));
        }

        var album = States.Instance.CollectionState ?? new();
        var sheet = TableSheets.Instance.CollectionSheet;
        CollectionEffect.Set(album.Ids.Count, sheet.Count, album.GetModifiers(sheet));
        var lines = CollectionEffect.StatViews.Count(view => view.SceneObject.ActiveSelf);
        Fit(CollectionEffect.Rect, album.Ids.Count == 0 ? First : Head + (lines * Line));
        var sort = SortDropdown.Index;
        SortDropdown.Options =
        [
            .. ((string[])["UI_STATS_BONUS", "UI_ID", "UI_GRADE", ItemType == ItemType.Equipment ? "UI_EQUIPMENTLEVEL" : "UI_COUNT"])
                .Select(L10nManager.Localize),
        ];
        SortDropdown.SetSilently(Math.Max(0, sort));
        UpdateItems();
    }

    private void UpdateItems()
    {
        var isWanted = CollectionFilter.Search(_filter.SearchText);
        CollectionModel[] rows =
        [
            .. _models.Where(row => row.ItemType == ItemType && row.IsIn(StatTabs.Kind) && _filter.Allows(row) && isWanted(row))
                .Order(new CollectionOrder((SortType)SortDropdown.Index, _isSortDescending)),
        ];
        Fit(Rows, Around + (Math.Max(rows.Length, 2) * (Height + Gap)));
        CollectionScroll.Show(rows);
        SelectMaterial(null);
    }

    /// <summary>Makes a board as high as what stands on it.</summary>
    private static void Fit(RectTransform board, float height) => board.Size = board.Size with { Y = Math.Min(height, Board) };

    /// <summary>Opens the sheet of a thing; a second press closes it.</summary>
    private void SelectMaterial(CollectionMaterial? material)
    {
        _selectedMaterial?.Selected.Value = false;
        _selectedMaterial = material == _selectedMaterial ? null : material;
        CollectionEffect.SceneObject.SetActive(_selectedMaterial is null);
        if (_selectedMaterial is { } selected)
        {
            selected.Selected.Value = true;
            CollectionMaterialInfo.Show(this, selected, required: selected is { HasItem: true, IsEnoughAmount: false });
        }
        else
        {
            CollectionMaterialInfo.Close();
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
        AudioController.Instance.PlaySfx(SfxCode.Heal);
        ActionManager.Instance.ActivateCollection(collectionId, materials);
    }
}
