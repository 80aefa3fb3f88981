namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Dispatch.Summon;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI.Model;

/// <summary>The window in which dust or QMZ is paid for summons of equipment, runes and costumes.</summary>
public sealed partial class Summon : Widget
{
    private const int TutorialDone = 50005;

    private SummonObject? _selected;
    private int _summonCount = SummonHelper.AllowedSummonCount[1];

    /// <summary>Whether the last draw was the guide's, who explains what came.</summary>
    private bool _isDrawOfGuide;

    /// <summary>In the order of the tabs.</summary>
    public enum SummonType
    {
        GRIMORE,
        ARUA,
        RUNE,
        COSTUME,
    }

    /// <summary>Whether the player can pay for a draw; clothes do not count.</summary>
    public static bool HasNotification =>
        TableSheets.Instance.EquipmentSummonSheet.Values.Concat<SummonSheet.Row>(TableSheets.Instance.RuneSummonSheet.Values)
            .Any(row => ((CostType)row.CostMaterial).IsEnough(row.CostMaterialCount));

    public required Button InfoButton { get; init; }

    /// <summary>The picture behind the window. Each kind of summon has its place at another height of it.</summary>
    public required RectTransform BackgroundRect { get; init; }

    public required Image BottomImage { get; init; }

    /// <summary>The first one takes silver dust.</summary>
    public required IReadOnlyList<SummonCostButton> CostButtons { get; init; }

    public required IReadOnlyList<SummonObject> SummonObjects { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>1, 10 and 100 draws.</summary>
    public required IReadOnlyList<ToggleControl> CountToggles { get; init; }

    public required Label DescriptionText { get; init; }

    public sealed record SummonObject(
        SummonResult SummonResult, ToggleControl TabToggle, IReadOnlyList<SceneObject> EnableObj,
        Colour BottomImageColor, string DescL10nKey);

    public override void Show(bool ignoreShowAnimation = false) => Show(SummonObjects[0], ignoreShowAnimation);

    /// <summary>Opens at a kind; without one, at the first.</summary>
    public void ShowKind(SummonType? kind)
    {
        if (kind is { } known)
        {
            Show(SummonObjects[(int)known], ignoreShowAnimation: false);
        }
        else
        {
            Show();
        }
    }

    /// <summary>Opens at a kind, under the list of all that may come.</summary>
    public void Show(SummonType summonType, bool ignoreShowAnimation = false)
    {
        var tab = SummonObjects.ElementAtOrDefault((int)summonType)
            ?? throw new ArgumentOutOfRangeException(nameof(summonType), summonType, null);
        Show(tab, ignoreShowAnimation);
        Find<SummonProbabilityPopup>().Show(tab.SummonResult);
    }

    /// <summary>Sends a summon. The player is asked before he pays with QMZ, but not before he pays with dust.</summary>
    public void SummonAction(SummonSheet.Row row, int summonCount)
    {
        if (row.CostQmz > 0 && States.Instance.GoldBalanceState is { Gold: var gold })
        {
            var cost = gold.Currency * ((BigInteger)row.CostQmz * summonCount);
            Find<PaymentPopup>().ShowCheckPaymentQMZ(
                gold, cost, gold.GetPaymentFormatText(L10nManager.Localize("UI_SUMMON"), cost.MajorUnit), () => Send(row, summonCount));
        }
        else
        {
            Send(row, summonCount);
        }
    }

    /// <summary>Repeats the chain's draw with its random seed, and shows the results.</summary>
    public void OnActionRender<T, TSheet>(ActionEvaluation<T> evaluation, BoostScheduleSheet boosts)
        where T : SummonAction<TSheet>
        where TSheet : SummonSheet, new()
    {
        if (IsActive())
        {
            Find<HeaderMenuStatic>().UpdateAssets(AssetVisibleState.Summon);
        }

        var action = evaluation.Action;
        var tables = TableSheets.Instance;
        var results = Find<SummonResultPopup>();
        System.Action? lesson = _isDrawOfGuide ? ExplainAura : null;
        _isDrawOfGuide = false;
        SummonReplay replay = new(action.SummonCount, new Libzarn.Action.Random(evaluation.RandomSeed), evaluation.BlockIndex, boosts);
        Find<CombinationLoadingScreen>().Present(() =>
        {
            switch (action)
            {
                case AuraSummon:
                    var equipment = tables.EquipmentSummonSheet[action.GroupId];
                    results.Show(equipment, action.SummonCount, replay.SimulateEquipment(equipment), lesson);
                    break;
                case RuneSummon:
                    var rune = tables.RuneSummonSheet[action.GroupId];
                    results.Show(rune, action.SummonCount, replay.SimulateRune(rune));
                    break;
                default:
                    var costume = tables.CostumeSummonSheet[action.GroupId];
                    results.Show(costume, action.SummonCount, replay.SimulateCostume(costume));
                    break;
            }
        });
    }

    /// <summary>Leads the tutorial to a single draw of an aura.</summary>
    public void SetCostUIForTutorial()
    {
        CountToggles[0].IsOn = true;
        Select(SummonObjects.First(tab => tab.SummonResult == SummonResult.Aura));
    }

    /// <summary>Draws the first aura. One that the hero already has is shown as the result, and nothing is paid.</summary>
    public void TutorialActionClickNormal1SummonButton()
    {
        if (States.Instance.CurrentAvatarState?.Inventory.Equipments
            .FirstOrDefault(item => item.ItemSubType == ItemSubType.Aura) is { } aura)
        {
            Find<SummonResultPopup>().Show(
                TableSheets.Instance.EquipmentSummonSheet.OrderedList![0], 1, [aura], ExplainAura);
        }
        else
        {
            CostButtons[0].Cost.Button.Press();
            _isDrawOfGuide = true;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = () => GoBack(() => Find<CombinationMain>().Show());
        CloseButton.SetAction(CloseWidget);
        InfoButton.SetAction(() => Find<SummonProbabilityPopup>().Show(_selected!.SummonResult));
        CountToggles[SummonHelper.AllowedSummonCount.ToList().IndexOf(_summonCount)].IsOn = true;
        foreach (var (toggle, count) in CountToggles.Zip(SummonHelper.AllowedSummonCount))
        {
            toggle.Changed.Where(on => on).Subscribe(_ =>
            {
                _summonCount = count;
                SetBySummonResult();
            }).AddTo(this);
        }

        foreach (var tab in SummonObjects)
        {
            tab.TabToggle.Changed.Where(on => on).Subscribe(_ => Select(tab)).AddTo(this);
        }
    }

    private static void ExplainAura() => TutorialController.Instance.Play(TutorialDone);

    private void Show(SummonObject tab, bool ignoreShowAnimation)
    {
        base.Show(ignoreShowAnimation);
        Select(tab);
        SetBySummonResult(); // the balances may have changed
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Summon);
        StartRoutine(DrawAhead.Neighbours([Find<SummonResultPopup>]));
    }

    private void Select(SummonObject tab)
    {
        if (tab == _selected)
        {
            return;
        }

        _selected = tab;
        tab.TabToggle.IsOn = true;
        foreach (var other in SummonObjects)
        {
            foreach (var part in other.EnableObj)
            {
                part.SetActive(other == tab);
            }
        }

        BottomImage.Colour = tab.BottomImageColor;
        DescriptionText.Text = L10nManager.Localize(tab.DescL10nKey);
        BackgroundRect.MoveAnchoredY(SummonPlaces.HeightOf(tab.SummonResult), 0.5f).Ease(Ease.InOutCubic);
        SetBySummonResult();
    }

    /// <summary>Shows the buttons and prices of the chosen summon. Without a summon for silver, the first button is left out.</summary>
    private void SetBySummonResult()
    {
        if (_selected is null)
        {
            return;
        }

        var rows = SummonFrontHelper.GetSummonRowsBySummonResult(_selected.SummonResult);
        var first = rows.Any(row => row.CostMaterial == (int)CostType.SilverDust) ? 0 : 1;
        for (var i = 0; i < CostButtons.Count; i++)
        {
            CostButtons[i].SceneObject.SetActive(false);
            if (i >= first && i - first < rows.Count)
            {
                CostButtons[i].Set(rows[i - first], _summonCount);
            }
        }
    }

    private void Send(SummonSheet.Row row, int summonCount)
    {
        _isDrawOfGuide = false;
        var work = CombinationLoadingScreen.SpeechBubbleItemType.Equipment;
        switch (SummonFrontHelper.GetSummonResultByRow(row))
        {
            case SummonResult.Rune:
                ActionManager.Instance.RuneSummon(row.GroupId, summonCount);
                work = CombinationLoadingScreen.SpeechBubbleItemType.Rune;
                break;
            case SummonResult.FullCostume or SummonResult.Title:
                ActionManager.Instance.CostumeSummon(row.GroupId, summonCount);
                break;
            default:
                ActionManager.Instance.AuraSummon(row.GroupId, summonCount);
                work = CombinationLoadingScreen.SpeechBubbleItemType.Aura;
                break;
        }

        var smith = Find<CombinationLoadingScreen>();
        smith.OnDisappear = null;
        smith.Take(L10nManager.Localize("UI_SUMMONING_IN_PROGRESS"), flies: false, work);
        smith.StartRoutine(ShowWhatMayCome(smith, row));
    }

    /// <summary>Shows the possible results in turn while the smith is there.</summary>
    private static Co ShowWhatMayCome(CombinationLoadingScreen smith, SummonSheet.Row row)
    {
        var details = row.Recipes.Select(recipe => new SummonDetail(recipe.RecipeId)).Where(detail => detail.Exists).ToArray();
        for (var i = 0; smith.IsActive() && details.Length > 0; i = (i + 1) % details.Length)
        {
            smith.ItemView.Show(details[i].Icon, details[i].Grade);
            yield return Wait.Seconds(0.1);
        }
    }
}
