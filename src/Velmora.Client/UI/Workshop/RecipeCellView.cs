namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>A recipe that stands alone: what comes of it, or the stage that opens it.</summary>
public sealed class RecipeCellView : Component
{
    /// <summary>A stage that is further away is not told.</summary>
    private const int Foresight = 50;

    private static readonly Colour DisabledColor = new(0.5f, 0.5f, 0.5f);

    private bool _isFirstOpen;

    public required Button Button { get; init; }

    /// <summary>Gives this card when it is pressed, at most once a second; closed ones are silent.</summary>
    public Observable<RecipeCellView> OnClick =>
        Button.Clicked.ThrottleFirst(TimeSpan.FromSeconds(1)).Where(_ => !IsLocked || _isFirstOpen).Select(_ => this);

    public required Badge HasNotificationImage { get; init; }

    public required Image BackgroundImage { get; init; }

    public required ItemCell ItemView { get; init; }

    public required Label TitleText { get; init; }

    public required Label OptionText { get; init; }

    public required Image ElementalTypeImage { get; init; }

    public required SceneObject LockParent { get; init; }

    public required Label UnlockConditionText { get; init; }

    /// <summary>The chains around a recipe that can be opened now; they shake.</summary>
    public required RectTransformShakeTweener LockVfx { get; init; }

    public bool IsLocked => LockParent.ActiveSelf;

    public void Set(ItemUsable item)
    {
        ItemView.Show(item);
        TitleText.Text = item.GetLocalizedNonColoredName(useElementalIcon: false);
        OptionText.Text = string.Empty;
        ElementalTypeImage.Enabled = item.ElementalType != ElementalType.Normal;
        ElementalTypeImage.Sprite = ElementalTypeImage.Enabled ? item.ElementalType.GetIcon() : null;
        SetLocked(false);
        SetDimmed(false);
    }

    /// <summary>Shows a recipe for equipment as the hero has it: dim while he cannot pay for it.</summary>
    /// <param name="recipe">The recipe.</param>
    /// <param name="hasNotification">Marks it, if the hero is far enough for it.</param>
    /// <param name="isFirstOpen">A recipe that the hero has just reached still has its chains, and can be pressed.</param>
    public void Set(EquipmentItemRecipeSheet.Row recipe, bool hasNotification = false, bool isFirstOpen = false)
    {
        var isReached = RecipeModel.IsReached(recipe);
        _isFirstOpen = isFirstOpen && isReached;
        HasNotificationImage.Show(hasNotification && isReached);
        var result = recipe.GetResultEquipmentItemRow();
        Set(result, result.GetUniqueStat());
        SetLocked(_isFirstOpen || !RecipeModel.IsUnlocked(recipe), recipe.UnlockStage);
        SetDimmed(!SubRecipeView.CanPay(recipe));
    }

    /// <summary>Shows a recipe for food as the hero has it: dim while he cannot pay for it.</summary>
    public void Set(ConsumableItemRecipeSheet.Row recipe)
    {
        HasNotificationImage.Show(false);
        var result = recipe.GetResultConsumableItemRow();
        Set(result, result.GetUniqueStat());
        SetDimmed(!SubRecipeView.CanPay(recipe));
    }

    /// <param name="isLocked">Whether chains hide what comes of it.</param>
    /// <param name="unlockStage">The stage that opens it.</param>
    public void SetLocked(bool isLocked, int unlockStage = 0)
    {
        var cleared = States.Instance.LastClearedStage;
        LockParent.SetActive(isLocked);
        UnlockConditionText.Text = L10nManager.Localize(
            "UI_UNLOCK_CONDITION_STAGE", cleared > 0 && unlockStage <= cleared + Foresight ? unlockStage : "???");
        LockVfx.KillTween();
        if (isLocked && unlockStage <= cleared)
        {
            LockVfx.PlayLoop();
        }
    }

    public void SetDimmed(bool isDimmed)
    {
        ItemView.Mark(isDimmed ? CellMarks.Dim : CellMarks.None);
        BackgroundImage.Colour = ElementalTypeImage.Colour = isDimmed ? DisabledColor : Colour.White;
    }

    private void Set(ItemSheet.Row result, Velmora.Model.Stat.DecimalStat stat)
    {
        Set(ItemFactory.CreateItemUsable(result, Guid.Empty, 0));
        OptionText.Text = $"{stat.StatType.GetAcronym()} {stat.StatType.ValueToString(stat.BaseValueAsLong)}";
    }
}
