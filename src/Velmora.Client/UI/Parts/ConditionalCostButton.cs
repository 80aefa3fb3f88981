namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>A button with a price. While the player has too little, a press shows him where to get more.</summary>
public sealed class ConditionalCostButton(CostButton button) : ConditionalButton(button.Button)
{
    private (CostType Type, long Cost)[] _costs = [];

    /// <summary>When false, the owner of the button tells what is missing.</summary>
    public bool ShowCostAlert { get; set; } = true;

    /// <summary>What a press does while the player can pay; otherwise he is shown what is missing.</summary>
    public void OnPaid(System.Action action) => OnSubmitSubject.Subscribe(_ => action()).AddTo(this);

    public void SetCost(CostType type, long cost) => SetCost((type, cost));

    /// <summary>Sets the price. Parts of it that cost nothing are left out, and of one kind the last part counts.</summary>
    public void SetCost(params IEnumerable<(CostType Type, long Cost)> costs)
    {
        _costs = [.. costs.Where(cost => cost.Cost > 0).GroupBy(cost => cost.Type).Select(same => same.Last())];
        Button.HearsKeys = _costs.Length > 0 && _costs.All(cost => cost.Type.ComesBack());
        UpdateObjects();
    }

    public long GetCost(CostType type) => _costs.FirstOrDefault(cost => cost.Type == type).Cost;

    /// <summary>The first thing of which the player has too little.</summary>
    public CostType CheckCost() => _costs.FirstOrDefault(cost => cost.Type.Blocks() && !cost.Type.IsEnough(cost.Cost)).Type;

    public override void UpdateObjects()
    {
        button.Ask([.. _costs.Select(cost => new Cost(cost.Type.Icon(), cost.Cost, cost.Type.IsEnough(cost.Cost), cost.Type.Blocks()))]);
        base.UpdateObjects();
    }

    protected override bool CheckCondition() => CheckCost() == CostType.None && base.CheckCondition();

    protected override void OnClickButton()
    {
        if (ShowCostAlert && CheckCost() is var type and not CostType.None)
        {
            Widget.Find<PaymentPopup>().ShowLack(type, GetCost(type));
        }

        base.OnClickButton();
    }
}
