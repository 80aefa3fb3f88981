namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>Several things of one grade run together and become one, with luck a finer one.</summary>
public sealed partial class Synthesis : Widget
{
    public const int MaxSynthesisCount = 12;

    private const int Tutorial = 1510002;
    private const string TutorialCheckKey = "Tutorial_Check_Synthesis";

    private readonly List<SynthesisCell> _cells = [];
    private ItemSubType _currentItemSubType = ItemSubType.Aura;

    public required SynthesisModule SynthesisModule { get; init; }

    public required SynthesisScroll SynthesisScroll { get; init; }

    public required IReadOnlyList<SynthesizeTapGroup> SynthesisTapGroup { get; init; }

    /// <summary>Stands in the list when nothing can be merged.</summary>
    public required LabelledPart EmptyText { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Whether the hero has enough things of one grade to merge them.</summary>
    private bool HasPlenty => Enum.GetValues<Grade>().Any(grade =>
        SynthesisMaterials.Find(_currentItemSubType, grade).Count
            >= SynthesisMaterials.GetRequiredCount(_currentItemSubType, grade));

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Synthesis);
        SynthesisTapGroup[0].TabButton.SetSilently(true);
        ShowKind(SynthesisTapGroup[0].ItemSubType);
        if (HasPlenty && HeroMemory.Once(TutorialCheckKey))
        {
            TutorialController.Instance.Play(Tutorial);
        }
    }

    /// <summary>Remembers that the tutorial was seen.</summary>
    public void CheckTutorial() => HeroMemory.Keep(TutorialCheckKey);

    internal void ShowKind(ItemSubType kind)
    {
        _currentItemSubType = kind;
        SynthesisModule.KindImage.Sprite = Assets.Load<Sprite>(Kinds.Single(known => known.Type == kind).Icon);
        SynthesisScroll.CellContainer.AnchoredPosition = default;
        UpdateGradeItems();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(GoBack);
        foreach (var (kind, tab) in SynthesisTapGroup)
        {
            tab.Changed.Where(on => on).Subscribe(_ => ShowKind(kind)).AddTo(this);
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(BagStream.Usable.Subscribe(_ => UpdateGradeItems()));
        OwnWhileActive(BoostScheduleFrontHelper.TurnsOf(BoostScheduleSheet.Targets.SynthesizeRequiredCount).Subscribe(_ =>
        {
            var choice = Find<SynthesisRegistrationPopup>();
            if (SynthesisModule.PossibleSynthesis || choice.IsActive())
            {
                NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED");
            }

            choice.Close(ignoreCloseAnimation: true);
            SynthesisModule.Clear(); // other numbers of things make one now
            UpdateGradeItems();
        }));
    }

    private void GoBack()
    {
        Close(true);
        Find<CombinationMain>().Show();
    }

    internal void UpdateGradeItems()
    {
        HashSet<Guid> kept = [.. States.Instance.Worn, .. CollectionModel.FindPieces([])];
        var grades = (
            from grade in Enum.GetValues<Grade>()
            let things = SynthesisMaterials.Find(_currentItemSubType, grade)
            let required = SynthesisMaterials.GetRequiredCount(_currentItemSubType, grade)
            where things.Count > 0 && required is not null
            select (Model: new SynthesizeModel(grade, _currentItemSubType, required.Value), Things: things)).ToArray();
        EmptyText.Whole.SetActive(grades.Length == 0);
        SynthesisModule.Hint.Whole.SetActive(grades.Length > 0);
        if (grades.Length > 0)
        {
            var (nearest, things) = grades.MinBy(grade => grade.Model.RequiredItemCount - grade.Things.Count);
            var missing = nearest.RequiredItemCount - things.Count;
            SynthesisModule.Hint.Text = missing > 0
                ? L10nManager.Localize("UI_SYNTHESIZE_SHORT", nearest.GradeText, missing)
                : L10nManager.Localize("UI_WORKSHOP_SYNTHESIS_GUIDE");
        }

        _cells.Fill(SynthesisScroll.CellTemplate, grades, (cell, grade) =>
        {
            cell.Show(
                grade.Model, grade.Things.Count, grade.Things.Count(thing => SynthesisRegistrationPopup.IsSpare(thing, kept)));
            cell.SelectButton.SetAction(() => Choose(grade.Model, grade.Things.Count));
        });
    }

    /// <summary>Opens the choice of things of a grade; things chosen from another grade are dropped.</summary>
    private void Choose(SynthesizeModel model, int held)
    {
        var popup = Find<SynthesisRegistrationPopup>();
        if (held < model.RequiredItemCount)
        {
            NotificationSystem.Refuse("UI_SYNTHESIZE_LACK_MATERIAL");
        }
        else if (!SynthesisModule.PossibleSynthesis || SynthesisModule.Model == model)
        {
            popup.Show(model, SynthesisModule.UpdateData);
        }
        else
        {
            Find<TwoButtonSystem>().Show(
                L10nManager.Localize("UI_SYNTHESIZE_MATERIAL_CHANGE"), L10nManager.Localize("UI_YES"), L10nManager.Localize("UI_NO"),
                () => popup.Show(model, SynthesisModule.UpdateData), isFree: true);
        }
    }

    public sealed record SynthesizeTapGroup(ItemSubType ItemSubType, ToggleControl TabButton);
}
