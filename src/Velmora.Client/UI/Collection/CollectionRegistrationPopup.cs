namespace Velmora.UI;

using R3;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Collection;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>The window in which the player chooses the things that fill a row of the album.</summary>
public sealed partial class CollectionRegistrationPopup : PopupWidget
{
    private const double RegisterItemDelay = 0.05, RegisterAnimationDelay = 0.5;

    /// <summary>What is asked for, in the order of the row, and what the player gives for it.</summary>
    private readonly OrderedDictionary<CollectionMaterial, ICollectionMaterial?> _registered = [];

    private CollectionMaterial? _focused;
    private InventoryItem? _chosen;
    private Action<List<ICollectionMaterial>>? _register;
    private bool _isChoice;

    public required RectTransform Board { get; init; }

    public required Label TitleText { get; init; }

    public required CollectionStat CollectionStat { get; init; }

    public required IReadOnlyList<CollectionItemView> CollectionItemViews { get; init; }

    public required PushButton RegistrationButton { get; init; }

    /// <summary>What the hero could give.</summary>
    public required InventoryScroll CollectionInventory { get; init; }

    /// <summary>Opens for things in piles, of which any piece will do.</summary>
    public void ShowForFungibleMaterial(CollectionModel model, Action<List<ICollectionMaterial>> register, bool ignoreShowAnimation = false)
    {
        Begin(model, register, isChoice: false, ignoreShowAnimation);
        foreach (var material in _registered.Keys.ToArray())
        {
            _registered[material] = new FungibleCollectionMaterial { ItemId = material.Row.ItemId, ItemCount = material.Row.Count };
            material.Focused.Value = true;
        }

        OfferHeaps();
        RegistrationButton.Text = L10nManager.Localize("UI_ACTIVATE");
    }

    /// <summary>Opens for single things, of which the player chooses one.</summary>
    public void ShowForNonFungibleMaterial(
        CollectionModel model, Action<List<ICollectionMaterial>> register, bool ignoreShowAnimation = false)
    {
        Begin(model, register, isChoice: true, ignoreShowAnimation);
        Focus(_registered.Keys.First());
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        _register = null;
        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RegistrationButton.SetAction(Submit);
        RegistrationButton.HearsUnderSheets = true; // the sheet tells of what the button hands over
        CollectionInventory.Context.OnClick.Where(_ => _isChoice).Subscribe(item =>
        {
            Choose(item);
            var sheet = ItemTooltip.Find(item.ItemBase!.ItemType);
            sheet.Show(item, string.Empty, interactable: false, onSubmit: null);
            sheet.UpdateAnchoredPosition(Board); // from its top on, so that the button stays free on a narrow screen
        }).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BagStream.Usable.Skip(1).Subscribe(_ => Follow()));
    }

    private static int Held(int itemId) =>
        States.Instance.CurrentAvatarState?.Inventory.GetUsableItemCount(itemId, Game.Instance.Agent.BlockIndex) ?? 0;

    private void Begin(CollectionModel model, Action<List<ICollectionMaterial>> register, bool isChoice, bool ignoreShowAnimation)
    {
        Show(ignoreShowAnimation);
        _register = register;
        _isChoice = isChoice;
        _focused = null;
        _chosen = null;
        TitleText.Text = L10nManager.LocalizeCollectionName(model.Row.Id);
        CollectionStat.Set(model);
        RegistrationButton.Interactable = true;
        _registered.Clear();
        CollectionItemViews.Show(model.Materials, (view, asked) =>
        {
            CollectionMaterial material = new(asked.Row, asked.Grade, asked.ItemType);
            _registered.Add(material, null);
            view.Set(material, Focus);
        });
    }

    /// <summary>Offers what the changed bag holds. For a piece that was given and has left the bag, the player chooses another.</summary>
    private void Follow()
    {
        if (_register is null)
        {
            return;
        }

        if (!_isChoice)
        {
            OfferHeaps();
            return;
        }

        foreach (var material in _registered.Keys.ToArray())
        {
            if (GivenFor(material) is { } given && PiecesFor(material).All(piece => piece.NonFungibleId != given))
            {
                _registered[material] = null;
                material.Selected.Value = false;
            }
        }

        OfferPieces((_chosen?.ItemBase as INonFungibleItem)?.NonFungibleId);
    }

    /// <summary>Offers what fits this place.</summary>
    private void Focus(CollectionMaterial material)
    {
        if (!_isChoice || _register is null)
        {
            return;
        }

        _focused?.Focused.Value = false;
        _focused = material;
        material.Focused.Value = true;
        OfferPieces(GivenFor(material));
    }

    /// <summary>The piece that the player has chosen for a place.</summary>
    private Guid? GivenFor(CollectionMaterial material) => (_registered[material] as NonFungibleCollectionMaterial)?.NonFungibleId;

    /// <summary>What the hero could give for a place.</summary>
    private static IEnumerable<INonFungibleItem> PiecesFor(CollectionMaterial material) =>
        States.Instance.CurrentAvatarState!.Inventory.Items.Where(entry => !entry.Locked)
            .Select(entry => entry.ItemBase)
            .OfType<INonFungibleItem>()
            .Where(item => item is Equipment or Costume
                && item.RequiredBlockIndex <= Game.Instance.Agent.BlockIndex
                && material.Row.Validate(item));

    /// <summary>Offers what fits the place that is to be filled, the weakest first. Chooses this piece, or else the first one.</summary>
    private void OfferPieces(Guid? wish)
    {
        var others = _registered.Keys.Where(material => material != _focused).ToArray();
        var given = others.Select(GivenFor).ToHashSet();
        var worn = States.Instance.Worn;
        InventoryItem[] offers =
        [
            .. PiecesFor(_focused!).Where(item => !given.Contains(item.NonFungibleId))
                .OrderBy(item => CPHelper.GetCP(item, TableSheets.Instance.CostumeStatSheet))
                .Select(item => new InventoryItem(
                    (ItemBase)item, 1, limited: !((ItemBase)item).IsUsableItem(), tradable: item is ITradableItem)
                {
                    Equipped = { Value = worn.Contains(item.NonFungibleId) },
                }),
        ];
        var chosen = Math.Max(0, Array.FindIndex(offers, offer => ((INonFungibleItem)offer.ItemBase!).NonFungibleId == wish));
        Offer(offers, chosen);
        Choose(offers.ElementAtOrDefault(chosen));
        RegistrationButton.Text = L10nManager.Localize(others.All(other => GivenFor(other) is not null) ? "UI_ACTIVATE" : "UI_REGISTER");
    }

    private void OfferHeaps()
    {
        Offer([.. _registered.Keys.Select(material => new InventoryItem(
            TableSheets.Instance.ItemSheet[material.Row.ItemId].ToItem(), Held(material.Row.ItemId), limited: false, tradable: false))]);
        RegistrationButton.Interactable = _registered.Keys.All(material => Held(material.Row.ItemId) >= material.Row.Count);
    }

    /// <summary>The board is as high as the list needs it.</summary>
    private void Offer(InventoryItem[] items, int first = 0)
    {
        var lines = Math.Max(1, (items.Length + PerLine - 1) / PerLine);
        Board.Size = Board.Size with { Y = Math.Min(Most, Rims + (lines * (Cell + Gap))) };
        CollectionInventory.UpdateData(items);
        CollectionInventory.JumpTo(first, 0);
    }

    private void Choose(InventoryItem? item)
    {
        _chosen?.Selected.Value = false;
        _chosen = item;
        item?.Selected.Value = true;
        RegistrationButton.Interactable = item is not null;
    }

    /// <summary>Asks before worn things are given away.</summary>
    private void Submit()
    {
        if (!_isChoice)
        {
            Register();
        }
        else if (_chosen is { Equipped.Value: true } worn)
        {
            Find<TwoButtonSystem>().Show(
                L10nManager.Localize("UI_COLLECTION_REGISTRATION_CAUTION_PHRASE"), L10nManager.Localize("UI_HAND_OVER"),
                L10nManager.Localize("UI_CANCEL"), () => GiveStill(worn), isFinal: true);
        }
        else if (_chosen is { } item)
        {
            Give(item);
        }
    }

    /// <summary>The bag may have changed while the player was asked.</summary>
    private void GiveStill(InventoryItem item)
    {
        if (item.ItemBase!.Equals(_chosen?.ItemBase))
        {
            Give(item);
        }
    }

    private void Give(InventoryItem item)
    {
        _registered[_focused!] = item.ItemBase switch
        {
            Equipment equipment => new NonFungibleCollectionMaterial
            {
                ItemId = equipment.Id, NonFungibleId = equipment.NonFungibleId, Level = equipment.Level,
                SkillContains = equipment.HasSkill(),
            }, Costume costume => new NonFungibleCollectionMaterial { ItemId = costume.Id, NonFungibleId = costume.NonFungibleId },
            _ => throw new ArgumentOutOfRangeException(nameof(item)),
        };
        _focused!.Selected.Value = true;
        if (_registered.FirstOrDefault(entry => entry.Value is null).Key is { } next)
        {
            Focus(next);
        }
        else
        {
            Register();
        }
    }

    private void Register()
    {
        var register = _register;
        _register = null;
        RegistrationButton.Interactable = false;
        register?.Invoke([.. _registered.Values.OfType<ICollectionMaterial>()]);
        StartRoutine(Glue([.. _registered.Keys]));
    }

    private Co Glue(IReadOnlyList<CollectionMaterial> materials)
    {
        foreach (var material in materials)
        {
            material.Focused.Value = false;
            material.Registered.Value = true;
            yield return Wait.Seconds(RegisterItemDelay);
        }

        yield return Wait.Seconds(RegisterAnimationDelay);
        Close();
    }
}
