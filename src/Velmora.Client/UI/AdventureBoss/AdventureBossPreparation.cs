namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>Before the tower: what the hero wears, and how many potions the way up takes.</summary>
public sealed partial class AdventureBossPreparation : StagePreparation
{
    private AdventureBossPreparationType _type;

    public enum AdventureBossPreparationType
    {
        /// <summary>Fights for new floors.</summary>
        Challenge,

        /// <summary>Passes the floors that are won once more, without a fight.</summary>
        BreakThrough,
    }

    public required Label CloseButtonText { get; init; }

    /// <summary>The floor on which the hero stands.</summary>
    public required SceneObject HasBg { get; init; }

    protected override BattleType BattleType => BattleType.Adventure;

    public void Show(string closeButtonName, int requiredCost, AdventureBossPreparationType type, bool ignoreShowAnimation = false)
    {
        _type = type;
        Analyzer.Track(
            "Vantor/Click AdventureBoss Prepareation", ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
            ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        Show(ignoreShowAnimation);
        CloseButtonText.Text = closeButtonName;
        CoverToBlockClick.SetActive(false);
        Information.UpdateInventory(BattleType.Adventure);
        Button.SetCost(CostType.ApPotion, requiredCost);
        UpdateStartButton();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => UpdateStartButton()));
    }

    protected override void OnClickBattle()
    {
        var price = Header.Fly(CostType.ApPotion, StartButton);
        var season = (int)Game.Instance.AdventureBossData.SeasonInfo.Value.Season;
        if (_type == AdventureBossPreparationType.Challenge)
        {
            Begin(price, () =>
            {
                var gear = Loadout.Of(BattleType);
                var food = Depart();
                return ActionManager.Instance.ExploreAdventureBoss(
                    gear.Costumes, gear.Equipments, [.. food.Select(item => item.ItemId)], gear.Runes, season);
            });
        }
        else
        {
            Begin(price, () =>
            {
                var gear = Loadout.Of(BattleType);
                _ = Depart();
                return ActionManager.Instance.SweepAdventureBoss(gear.Costumes, gear.Equipments, gear.Runes, season);
            });
        }

        IReadOnlyList<Consumable> Depart() => Depart<AdventureBoss>(StageType.AdventureBoss, LoadingScreen.LoadingType.AdventureBoss);
    }

    private void UpdateStartButton()
    {
        if (States.Instance.CurrentAvatarState is not null)
        {
            Button.UpdateObjects();
            ShowStart(IsFit);
        }
    }
}
