namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Model.Mail;
using Velmora.State;

/// <summary>Draws buffs for the next fight: crystals pay, once enough stars are gathered.</summary>
public sealed partial class BuffBonusPopup : PopupWidget
{
    private BigInteger _normalCost;
    private BigInteger _advancedCost;

    public required CostButton normalButton { get; init; }

    public required CostButton advancedButton { get; init; }

    /// <summary>The stars gathered and needed; seen while there are too few.</summary>
    public required LabelledPart starText { get; init; }

    public required PushButton buffListButton { get; init; }

    /// <summary>The list of all buffs by rank, which covers the two draws.</summary>
    public required SceneObject buffListView { get; init; }

    public required RectTransform cellContainer { get; init; }

    public required Func<Label> titlePrefab { get; init; }

    public required Func<ListEntry> buffPrefab { get; init; }

    public required Button closeButton { get; init; }

    public void Show(int stageId, bool hasEnoughStars)
    {
        var costs = TableSheets.Instance.CrystalStageBuffGachaSheet;
        (_normalCost, _advancedCost) = (
            CrystalCalculator.CalculateBuffGachaCost(
                stageId, false, costs).MajorUnit, CrystalCalculator.CalculateBuffGachaCost(stageId, true, costs).MajorUnit);
        foreach (var (button, cost) in ((CostButton, BigInteger)[])[(normalButton, _normalCost), (advancedButton, _advancedCost)])
        {
            button.Conditional().SetCost(CostType.Crystal, (long)cost);
            button.Conditional().Interactable = hasEnoughStars;
        }

        starText.Text = hasEnoughStars ? string.Empty : $"{StageBuffs.StarsOf(stageId)}/{StageBuffs.StarsNeeded(stageId)}";
        starText.Whole.SetActive(!hasEnoughStars);
        ShowList(false);
        if (cellContainer.Children.Count == 0)
        {
            List();
        }

        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        closeButton.SetAction(() => Close());
        buffListButton.SetAction(() => ShowList(!buffListView.ActiveSelf));
        Bind(normalButton, () => Draw(false, _normalCost, "UI_DRAW_NORMAL_BUFF"));
        Bind(advancedButton, () => Draw(true, _advancedCost, "UI_DRAW_ADVANCED_BUFF"));
    }

    private void Bind(CostButton button, System.Action draw)
    {
        button.Conditional().OnSubmitSubject.Subscribe(_ => draw()).AddTo(this);
        button.Conditional().OnClickDisabledSubject.Subscribe(_ =>
            OneLineSystem.Push(
                MailType.System, L10nManager.Localize("UI_HAS_BUFF_NOT_ENOUGH_STAR"), NotificationCell.NotificationType.Alert))
            .AddTo(this);
    }

    private void ShowList(bool isShown)
    {
        buffListView.SetActive(isShown);
        buffListButton.Text = L10nManager.Localize(isShown ? "UI_BACK" : "UI_BUFF_LIST");
        cellContainer.AnchoredPosition = cellContainer.AnchoredPosition with { Y = 0 };
    }

    private void List()
    {
        foreach (var rank in TableSheets.Instance.CrystalRandomBuffSheet.Values.GroupBy(row => row.Rank))
        {
            titlePrefab().Text = $"{rank.Key}";
            foreach (var row in rank)
            {
                if (row.Skill() is { } skill)
                {
                    var line = buffPrefab();
                    (line.Title.Text, line.Line.Text) = (skill.GetLocalizedName(), skill.Effect());
                    line.Cell.Show(skill.Icon(), row.Grade());
                }
            }
        }
    }

    private void Draw(bool isAdvanced, BigInteger cost, string key)
    {
        var balance = States.Instance.CrystalBalance;
        Find<PaymentPopup>()
            .ShowCheckPaymentCrystal(balance.MajorUnit, cost, balance.GetPaymentFormatText(L10nManager.Localize(key), cost), () =>
            {
                var lots = Find<BuffBonusLoadingScreen>();
                lots.Show();
                ActionManager.Instance.HackAndSlashRandomBuff(isAdvanced, (long)cost)
                    .Subscribe(_ => { }, end => { if (end.IsFailure) { lots.Close(); } });
                Close();
            });
    }
}
