namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.State;

/// <summary>Draws buffs for the next fight: crystals pay, once enough stars are gathered.</summary>
public sealed partial class BuffBonusPopup : PopupWidget
{
    private int _stageId;
    private BigInteger _normalCost;
    private BigInteger _advancedCost;

    public required CostButton NormalButton { get; init; }

    public required CostButton AdvancedButton { get; init; }

    /// <summary>The stars gathered and needed; seen while there are too few.</summary>
    public required LabelledPart StarText { get; init; }

    public required PushButton BuffListButton { get; init; }

    /// <summary>The list of all buffs by rank, which covers the two draws.</summary>
    public required SceneObject BuffListView { get; init; }

    public required RectTransform CellContainer { get; init; }

    public required Func<Label> TitlePrefab { get; init; }

    public required Func<ListEntry> BuffPrefab { get; init; }

    public void Show(int stageId, bool hasEnoughStars)
    {
        _stageId = stageId;
        var costs = TableSheets.Instance.CrystalStageBuffGachaSheet;
        _normalCost = CrystalCalculator.CalculateBuffGachaCost(stageId, false, costs).MajorUnit;
        _advancedCost = CrystalCalculator.CalculateBuffGachaCost(stageId, true, costs).MajorUnit;
        foreach (var (button, cost) in ((CostButton, BigInteger)[])[(NormalButton, _normalCost), (AdvancedButton, _advancedCost)])
        {
            button.Conditional().SetCost(CostType.Crystal, (long)cost);
            button.Conditional().Interactable = hasEnoughStars;
        }

        StarText.Text = hasEnoughStars ? string.Empty : $"{StageBuffs.StarsOf(stageId)}/{StageBuffs.StarsNeeded(stageId)}";
        StarText.Whole.SetActive(!hasEnoughStars);
        ShowList(false);
        if (CellContainer.Children.Count == 0)
        {
            List();
        }

        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        BuffListButton.SetAction(() => ShowList(!BuffListView.ActiveSelf));
        Bind(NormalButton, () => Draw(false, _normalCost, "UI_DRAW_NORMAL_BUFF"));
        Bind(AdvancedButton, () => Draw(true, _advancedCost, "UI_DRAW_ADVANCED_BUFF"));
    }

    private void Bind(CostButton button, System.Action draw)
    {
        button.OnPaid(draw);
        button.Conditional().OnClickDisabledSubject.Subscribe(_ =>
            Refuse("UI_HAS_BUFF_NOT_ENOUGH_STAR", StageBuffs.StarsOf(_stageId), StageBuffs.StarsNeeded(_stageId)))
            .AddTo(this);
    }

    private void ShowList(bool isShown)
    {
        BuffListView.SetActive(isShown);
        BuffListButton.Text = L10nManager.Localize(isShown ? "UI_BACK" : "UI_BUFF_LIST");
        CellContainer.AnchoredPosition = CellContainer.AnchoredPosition with { Y = 0 };
    }

    private void List()
    {
        foreach (var rank in TableSheets.Instance.CrystalRandomBuffSheet.Values.GroupBy(row => row.Rank))
        {
            TitlePrefab().Text = $"{rank.Key}";
            foreach (var row in rank)
            {
                if (row.Skill() is { } skill)
                {
                    var line = BuffPrefab();
                    line.Title.Text = skill.GetLocalizedName().In(LocalizationExtensions.GetItemGradeColor(row.Grade()));
                    line.Line.Text = skill.Effect();
                    line.Cell.Show(skill.Icon(), row.Grade());
                }
            }
        }
    }

    private void Draw(bool isAdvanced, BigInteger cost, string key)
    {
        var balance = States.Instance.CrystalBalance;
        var question = balance.GetPaymentFormatText(L10nManager.Localize(key), cost);
        if (StageBuffs.Drawn(States.Instance.CrystalRandomSkillState).Any())
        {
            question += $"\n{L10nManager.Localize("UI_DRAW_REPLACES")}";
        }

        Find<PaymentPopup>().ShowCheckPaymentCrystal(balance.MajorUnit, cost, question, () =>
        {
            var lots = Find<BuffBonusLoadingScreen>();
            lots.Show();
            ActionManager.Instance.HackAndSlashRandomBuff(isAdvanced, (long)cost)
                .Subscribe(_ => { }, end => { if (end.IsFailure) { lots.Close(); } });
            Close();
        });
    }
}
