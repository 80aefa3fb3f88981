namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Workshop;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>Recipes at the left, the chosen thing in the light, what it takes at the right.</summary>
public sealed partial class Craft : Widget
{
    private static readonly RunLocal<RecipeModel> Recipes = new(() => new());

    private bool _isTutorial;

    /// <summary>The recipe that the player was led to; null once another one is chosen.</summary>
    private EquipmentItemRecipeSheet.Row? _wanted;

    public static RecipeModel SharedModel => Recipes.Value;

    public required ToggleControl EquipmentToggle { get; init; }

    public required ToggleControl ConsumableToggle { get; init; }

    public required ToggleControl EventConsumableToggle { get; init; }

    public required Button CloseButton { get; init; }

    public required RecipeScroll RecipeScroll { get; init; }

    public required SubRecipeView EquipmentSubRecipeView { get; init; }

    public required SubRecipeView ConsumableSubRecipeView { get; init; }

    public required SubRecipeView EventConsumableSubRecipeView { get; init; }

    public required SubRecipeView EventMaterialSubRecipeView { get; init; }

    public required SubRecipeView EventEquipmentSubRecipeView { get; init; }

    /// <summary>
    /// The smith waits until a recipe is chosen, or says what opens the one that was looked for. He is silent while the guide speaks.
    /// </summary>
    public required Speech NothingChosen { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required Button CollectionButton { get; init; }

    public required Label CollectionCount { get; init; }

    public required Label CollectionMaxCount { get; init; }

    private static TableSheets Tables => TableSheets.Instance;

    private IEnumerable<SubRecipeView> Views =>
        [
            EquipmentSubRecipeView, ConsumableSubRecipeView, EventConsumableSubRecipeView, EventMaterialSubRecipeView,
            EventEquipmentSubRecipeView,
        ];

    public override void Show(bool ignoreShowAnimation = false) => ShowWithToggleIndex(0, ignoreShowAnimation);

    /// <summary>0 opens the equipment, 1 the food, 2 what an event offers; -1 leaves the list as it was.</summary>
    public void ShowWithToggleIndex(int toggleIndex, bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Combination);
        CollectionCount.Text = $"{States.Instance.CollectionState?.Ids.Count ?? 0}";
        CollectionMaxCount.Text = $"/{Tables.CollectionSheet.Count}";
        if (AudioController.Instance.CurrentPlayingMusicName != MusicCode.Workshop)
        {
            AudioController.Instance.PlayMusic(MusicCode.Workshop);
        }

        ToggleControl[] tabs = [EquipmentToggle, ConsumableToggle, EventConsumableToggle];
        if (toggleIndex >= 0 && toggleIndex < tabs.Length)
        {
            tabs[toggleIndex].SetSilently(true);
            ShowKind();
        }
    }

    public void ShowWithEquipmentRecipeId(int equipmentRecipeId, bool ignoreShowAnimation = false)
    {
        ShowWithToggleIndex(0, ignoreShowAnimation);
        if (Tables.EquipmentItemRecipeSheet.TryGetValue(equipmentRecipeId, out var row))
        {
            RecipeScroll.ShowAsEquipment(row.GetResultEquipmentItemRow().ItemSubType, row);
            SharedModel.SelectedRow.Value = SharedModel.IsOpen(row) ? row : null;
            _wanted = row;
            AskToChoose();
        }
    }

    /// <summary>Opens with the recipe that makes the thing.</summary>
    public void ShowWithItemRow(ItemSheet.Row itemRow, bool ignoreShowAnimation = false)
    {
        if (Tables.ConsumableItemRecipeSheet.Values.FirstOrDefault(recipe => recipe.ResultConsumableItemId == itemRow.Id) is { } food)
        {
            ShowWithToggleIndex(1, ignoreShowAnimation);
            RecipeScroll.ShowAsFood(food.GetResultConsumableItemRow().GetUniqueStat().StatType, food);
            SharedModel.SelectedRow.Value = food;
        }
        else
        {
            ShowWithEquipmentRecipeId(
                Tables.EquipmentItemRecipeSheet.Values.FirstOrDefault(recipe => recipe.ResultEquipmentId == itemRow.Id)?.Id ?? 0,
                ignoreShowAnimation);
        }
    }

    public void TutorialActionClickFirstRecipeCellView() => RecipeScroll.Cells.First(cell => cell.Row?.Key == 1).Choose();

    /// <summary>The guided first craft does not ask for a companion.</summary>
    public void TutorialActionClickCombinationSubmitButton()
    {
        _isTutorial = true;
        EquipmentSubRecipeView.CombineCurrentRecipe();
    }

    public void TutorialActionCloseCombination()
    {
        Close(true);
        Find<CombinationMain>().Close(true);
        Lobby.Enter(true);
    }

    public void TutorialActionClickCombineEquipmentSuperCraft()
    {
        if (SharedModel.SelectedRow.Value is EquipmentItemRecipeSheet.Row row)
        {
            Find<SuperCraftPopup>().Show(row, canSuperCraft: false);
        }
    }

    public void TutorialActionClickCombineEquipmentPremiumRecipeButton() => EquipmentSubRecipeView.ChangeTabToPremiumForTutorial();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => GoBack(() => Find<CombinationMain>().Show());
        CloseButton.SetAction(CloseWidget);
        CollectionButton.SetAction(() =>
        {
            if (!ShortcutHelper.CheckConditionOfShortcut(ShortcutHelper.PlaceType.Collection))
            {
                StageLocks.Tell(LiveAssets.GameConfig.RequiredStage.TutorialEnd);
                return;
            }

            CloseWithOtherWidgets();
            Find<Collection>().Show();
        });
        foreach (var tab in (ToggleControl[])[EquipmentToggle, ConsumableToggle, EventConsumableToggle])
        {
            tab.Changed.Where(on => on).Subscribe(_ => ShowKind()).AddTo(this);
        }

        SharedModel.SelectedRow.Subscribe(SetSubRecipe).AddTo(this);
        foreach (var view in (SubRecipeView[])[EquipmentSubRecipeView, EventEquipmentSubRecipeView])
        {
            view.CombinationActionSubject.Subscribe(recipe => ChoosePet(view, recipe)).AddTo(this);
        }

        ConsumableSubRecipeView.CombinationActionSubject.Subscribe(recipe => Cook(ConsumableSubRecipeView, recipe)).AddTo(this);
        EventConsumableSubRecipeView.CombinationActionSubject.Subscribe(recipe => Cook(EventConsumableSubRecipeView, recipe)).AddTo(this);
        EventMaterialSubRecipeView.CombinationActionSubject.Subscribe(Mix).AddTo(this);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        var guide = Find<Tutorial>();
        OwnWhileActive(guide.OnActivatedObservable.Merge(guide.OnDeactivatedObservable).Subscribe(_ => AskToChoose()));
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => UpdateView()));
        OwnWhileActive(Find<CombinationSlotsPopup>().EmptySlots.Subscribe(_ => UpdateView()));
        OwnWhileActive(
            States.Instance.UnlockedRecipeIds.CountChanged.Merge(LoadingHelper.UnlockRecipes.CountChanged).Subscribe(_ => UpdateView()));
        OwnWhileActive(HammerPointStatesSubject.HammerPoint.Subscribe(_ => UpdateView()));
        OwnWhileActive(RxProps.EventScheduleRowForRecipe.Skip(1).Where(_ => EventConsumableToggle.IsOn).Subscribe(_ => ShowKind()));
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        SharedModel.SelectedRow.Value = null;
    }

    private void ShowKind()
    {
        if (EquipmentToggle.IsOn)
        {
            RecipeScroll.ShowAsEquipment(ItemSubType.Weapon);
        }
        else if (ConsumableToggle.IsOn)
        {
            RecipeScroll.ShowAsFood(StatType.HP);
        }
        else
        {
            RecipeScroll.ShowAsEventConsumable();
        }
    }

    private void UpdateView()
    {
        Views.FirstOrDefault(view => view.SceneObject.ActiveSelf)?.UpdateView();
        RecipeScroll.MarkCells();
        AskToChoose();
    }

    private void SetSubRecipe(SheetRow<int>? row)
    {
        _wanted = null;
        var shown = row switch
        {
            EquipmentItemRecipeSheet.Row equipment =>
                equipment.IsEventEquipmentRecipe() ? EventEquipmentSubRecipeView : EquipmentSubRecipeView,
            EventConsumableItemRecipeSheet.Row => EventConsumableSubRecipeView,
            ConsumableItemRecipeSheet.Row => ConsumableSubRecipeView,
            EventMaterialItemRecipeSheet.Row => EventMaterialSubRecipeView,
            _ => null,
        };
        foreach (var view in Views)
        {
            view.SceneObject.SetActive(view == shown);
        }

        shown?.SetData(row!);
        AskToChoose();
        RecipeScroll.MarkCells();
    }

    private void AskToChoose()
    {
        NothingChosen.SceneObject.SetActive(SharedModel.SelectedRow.Value is null && !TutorialController.Instance.IsPlaying);
        if (_wanted is { } recipe && !RecipeModel.IsUnlocked(recipe))
        {
            var name = RecipeModel.ResultOf(recipe).GetLocalizedName(hasColor: false, useElementalIcon: false);
            NothingChosen.Words.Text = $"{name}\n{RecipeModel.GetLockText(recipe)}";
        }
        else
        {
            NothingChosen.Words.Text = L10nManager.Localize("UI_WORKSHOP_CHOOSE_RECIPE");
        }
    }

    private void ChoosePet(SubRecipeView view, RecipeInfo recipe)
    {
        if (_isTutorial)
        {
            _isTutorial = false;
            MakePiece(view, recipe, null);
            return;
        }

        var (least, most) = BlocksOf(recipe);
        var crystal = SubRecipeView.GetCrystalCost(recipe.ReplacedMaterials) ?? 0;
        Find<PetSelectionPopup>().Show(
            new(recipe.RecipeId, recipe.SubRecipeId ?? 0, Currencies.Crystal * crystal, least, most),
            pet => MakePiece(view, recipe, pet));
    }

    /// <summary>How long the piece takes without any option, and with all of them.</summary>
    private static (long Least, long Most) BlocksOf(RecipeInfo recipe)
    {
        var way = recipe.SubRecipeId is { } id ? Tables.EquipmentItemSubRecipeSheetV2[id] : null;
        var least = Tables.EquipmentItemRecipeSheet[recipe.RecipeId].RequiredBlockIndex + (way?.RequiredBlockIndex ?? 0);
        return (least, least + (way?.Options.Sum(option => option.RequiredBlockIndex) ?? 0));
    }

    private void MakePiece(SubRecipeView view, RecipeInfo recipe, int? petId)
    {
        recipe = recipe with { ReplacedMaterials = SubRecipeView.GetReplacedMaterials(recipe.Materials) }; // the bag may have changed
        if (!CanBegin(view, recipe, checkSlot: true, out var slot))
        {
            return;
        }

        var (least, most) = BlocksOf(recipe);
        var blocks = (PetFrontHelper.ReduceBlocks(least, petId), PetFrontHelper.ReduceBlocks(most, petId));
        var made = ItemFactory.CreateItemUsable(
            Tables.EquipmentItemRecipeSheet[recipe.RecipeId].GetResultEquipmentItemRow(), Guid.Empty, 0);
        void Send(bool payByCrystal) => Begin(slot, blocks, made, () =>
            ActionManager.Instance.CombinationEquipment(recipe, slot, payByCrystal, useHammerPoint: false, petId)
                .Subscribe(_ => { }, end =>
                {
                    if (end.IsFailure)
                    {
                        TutorialController.Instance.RepeatFirstCraft();
                    }
                }));
        if (recipe.ReplacedMaterials.Count > 0)
        {
            Find<ReplaceMaterialPopup>().Show(recipe.ReplacedMaterials, Pay, petId);
        }
        else
        {
            Send(payByCrystal: false);
        }

        void Pay()
        {
            if (SubRecipeView.GetReplacedMaterials(recipe.Materials).SequenceEqual(recipe.ReplacedMaterials))
            {
                Analyzer.Track(
                    "Vantor/Replace_Combination_Material",
                    ("MaterialCount", recipe.ReplacedMaterials.Values.Sum()),
                    ("BurntCrystal", (long)(SubRecipeView.GetCrystalCost(recipe.ReplacedMaterials) ?? 0)),
                    ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                    ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
                Send(payByCrystal: true);
            }
            else
            {
                MakePiece(view, recipe, petId); // the price has changed, so the player is asked again
            }
        }
    }

    private void Cook(SubRecipeView view, RecipeInfo recipe)
    {
        if (CanBegin(view, recipe, checkSlot: true, out var slot))
        {
            var row = (ConsumableItemRecipeSheet.Row)SharedModel.SelectedRow.Value!;
            var made = ItemFactory.CreateItemUsable(row.GetResultConsumableItemRow(), Guid.Empty, 0);
            Begin(slot, (row.RequiredBlockIndex, row.RequiredBlockIndex), made, () =>
            {
                if (row is EventConsumableItemRecipeSheet.Row)
                {
                    ActionManager.Instance.EventConsumableItemCrafts(RxProps.EventScheduleRowForRecipe.Value!.Id, recipe, slot);
                }
                else
                {
                    ActionManager.Instance.CombinationConsumable(recipe, slot);
                }
            });
        }
    }

    /// <summary>Mixes event materials. This takes no slot: it is done with the next block.</summary>
    private void Mix(RecipeInfo recipe)
    {
        if (RxProps.EventScheduleRowForRecipe.Value is not { } schedule)
        {
            // The event has ended while its recipe was open.
            NotificationSystem.Tell("UI_EVENT_NOT_IN_PROGRESS");
        }
        else if (CanBegin(EventMaterialSubRecipeView, recipe, checkSlot: false, out _))
        {
            ActionManager.Instance.EventMaterialItemCrafts(schedule.Id, recipe.RecipeId, new(recipe.Materials));
            ShowSmith(ItemFactory.CreateMaterial(Tables.EventMaterialItemRecipeSheet[recipe.RecipeId].GetResultMaterialItemRow()), (1, 1));
        }
    }

    private static bool CanBegin(SubRecipeView view, RecipeInfo recipe, bool checkSlot, out int slot)
    {
        if (view.CheckSubmittable(recipe, checkSlot, out slot) is { } reason)
        {
            OneLineSystem.Warn(reason);
            return false;
        }

        return true;
    }

    private void Begin(int slot, (long Least, long Most) blocks, ItemUsable made, System.Action send)
    {
        Find<CombinationSlotsPopup>().OnSendCombinationAction(slot, made);
        send();
        UpdateView();
        ShowSmith(made, blocks);
    }

    /// <summary>Shows the smith until the chain has answered.</summary>
    private void ShowSmith(ItemBase made, (long Least, long Most) blocks)
    {
        var smith = Find<CombinationLoadingScreen>();
        CanvasGroup.Interactable = false;
        smith.OnDisappear = () => CanvasGroup.Interactable = true;
        smith.Take(made, blocks.Least, blocks.Most);
    }
}
