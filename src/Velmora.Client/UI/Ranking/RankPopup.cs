namespace Velmora.UI;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>Who is ahead in the whole game, and where one stands oneself.</summary>
public sealed partial class RankPopup : PopupWidget
{
    private const int RankingBoardDisplayCount = 50;

    private readonly List<RankCellPanel> _cells = [];

    /// <summary>The last known places of the player's heroes, for when the service does not tell one.</summary>
    private readonly Dictionary<(RankCategory Category, Address Hero), RankingModel> _own = [];

    private RankCategory _category;

    /// <summary>In the order of <see cref="RankCategory"/>; the last one stands for all equipment.</summary>
    public required IReadOnlyList<Tab> CategoryToggles { get; init; }

    /// <summary>From <see cref="RankCategory.EquipmentWeapon"/> on.</summary>
    public required IReadOnlyList<Tab> EquipmentToggles { get; init; }

    /// <summary>List and champion; hidden as long as there is no list.</summary>
    public required SceneObject RankObject { get; init; }

    /// <summary>The hero who is first in the ranking; he stands beside the list.</summary>
    public required HeroStand Champion { get; init; }

    public required Label ChampionName { get; init; }

    public required Label FirstColumnText { get; init; }

    public required Label SecondColumnText { get; init; }

    public required ScrollView RankScroll { get; init; }

    public required Func<RankCellPanel> NewCell { get; init; }

    public required RankCellPanel MyInfoCell { get; init; }

    public required Spinner PreloadingObject { get; init; }

    /// <summary>The merchant keeps the lists, and tells why there is none.</summary>
    public required SceneObject MissingObject { get; init; }

    public required Label MissingText { get; init; }

    public required PushButton RefreshButton { get; init; }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        UpdateCategory(RankCategory.Ability);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RefreshButton.SetAction(() => UpdateCategory(RankCategory.Ability));
        foreach (var (i, tab) in CategoryToggles.Concat(EquipmentToggles).Index())
        {
            var category = (RankCategory)(i < CategoryToggles.Count ? i : i - 1); // two tabs lead to the weapons
            tab.Pressed.Subscribe(_ => UpdateCategory(category)).AddTo(this);
        }
    }

    private void UpdateCategory(RankCategory category)
    {
        _category = category;
        var kind = category - RankCategory.EquipmentWeapon;
        CategoryToggles[(int)category - Math.Max(0, kind)].SetSilently(true);
        EquipmentToggles[0].Group!.SceneObject.SetActive(kind >= 0);
        EquipmentToggles[Math.Max(0, kind)].SetSilently(true);
        UpdateCategoryAsync(category).Forget("The ranking");
    }

    private async Task UpdateCategoryAsync(RankCategory category)
    {
        var hero = States.Instance.CurrentAvatarState!;
        Await(L10nManager.Localize("UI_PRELOADING_MESSAGE"), isLoading: true);
        RankingModel none = new(null, $"{hero.Address}", hero.Name, hero.Level, States.Instance.GetPortraitId(BattleType.Adventure), 0);
        ShowOwn(none);
        var best = await RankingModel.LoadAsync(category, RankingBoardDisplayCount);
        if (best is not null && await RankingModel.LoadOwnAsync(category, hero, none.PortraitId) is { } found)
        {
            _own[(category, hero.Address)] = found;
        }

        if (category != _category)
        {
            return; // another list was chosen meanwhile
        }

        if (best is not { Count: > 0 })
        {
            Await(L10nManager.Localize(best is null ? "UI_RANKING_CATEGORY_ERROR" : "UI_RANK_NONE"), isLoading: false);
            RefreshButton.SceneObject.SetActive(best is null);
            return;
        }

        FirstColumnText.Text = L10nManager.Localize(
            category switch { RankCategory.Stage => "UI_STAGE", RankCategory.Crafting => "UI_COUNTS_CRAFTED", _ => "UI_CP" });
        SecondColumnText.SceneObject.SetActive(category >= RankCategory.EquipmentWeapon);
        MissingObject.SetActive(false);
        PreloadingObject.SceneObject.SetActive(false);
        RefreshButton.SceneObject.SetActive(false);
        RankObject.SetActive(true);
        var own = _own.GetValueOrDefault((category, hero.Address), none);
        ShowOwn(own);
        _cells.Fill(NewCell, best, (view, model) =>
        {
            view.SetData(model);
            view.IsOwn = string.Equals(model.AvatarAddress, $"{hero.Address}", StringComparison.OrdinalIgnoreCase);
        });
        RankScroll.Content.AnchoredPosition = default;
        ChampionName.Text = best[0].Name;
        Champion.Clear();
        for (var i = 0; i < best.Count && IsActive(); i++)
        {
            try
            {
                // The service knows only the armour, and many wear the same.
                var look = await Duellist.ReadLookAsync(new(best[i].AvatarAddress), BattleType.Adventure);
                if (category != _category)
                {
                    return;
                }

                _cells[i].CharacterView.Show(look, best[i].AvatarLevel);
                if (i == 0)
                {
                    Champion.Show(look);
                }
            }
            catch (Exception e)
            {
                QmDebug.LogWarning($"[RankPopup] The hero {best[i].AvatarAddress} cannot be read, and keeps the face of the armour: {e}");
            }
        }

        void ShowOwn(RankingModel model)
        {
            MyInfoCell.SetData(model);
            MyInfoCell.CharacterView.Show(CharacterAppearance.LookOf(hero), hero.Level);
        }
    }

    /// <summary>Shows a text in place of the list: that it is loading, or why there is none.</summary>
    private void Await(string words, bool isLoading)
    {
        RankObject.SetActive(false);
        MissingObject.SetActive(true);
        MissingText.Text = words;
        PreloadingObject.SceneObject.SetActive(isLoading);
        RefreshButton.SceneObject.SetActive(!isLoading);
    }
}
