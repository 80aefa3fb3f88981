namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Battle;
using Velmora.Dispatch;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>Before the world boss: what the hero wears, and what it takes to fight.</summary>
public sealed partial class RaidPreparation : FightPreparation
{
    private const string SkipKey = "RAID_SKIP";
    private const long PracticeShatterStrikeMaxDamage = 400_000;

    private int _bossId;

    /// <summary>The block at which the last raid was sent, for the time until the chain has recorded it.</summary>
    private long _sentAt;

    /// <summary>Skips the fight, and shows only what it was worth.</summary>
    public required ToggleControl SkipToggle { get; init; }

    public required PushButton StartButton { get; init; }

    public required Label CloseButtonText { get; init; }

    /// <summary>The fee for joining the season, paid with its first fight.</summary>
    public required Label CrystalText { get; init; }

    public required Label TicketText { get; init; }

    /// <summary>The icons of the prices, to which crystals and tickets fly.</summary>
    public required Image CrystalImage { get; init; }

    public required Image TicketImage { get; init; }

    /// <summary>Stands in place of the start button, and says why there is none.</summary>
    public required LabelledPart BlockStartingText { get; init; }

    public required Cover Background { get; init; }

    /// <summary>Lies below the hero.</summary>
    public required Image Foothold { get; init; }

    public required SceneObject CrystalContainer { get; init; }

    public required SceneObject CurrencyContainer { get; init; }

    public bool IsSkipRender => SkipToggle.IsOn;

    protected override BattleType BattleType => BattleType.Raid;

    protected override ConditionalButton Button => StartButton.Conditional();

    /// <summary>Without its brass setting, which also frames the text that stands in its place.</summary>
    protected override SceneObject ButtonPlace => StartButton.SceneObject;

    private static long Now => Game.Instance.Agent.BlockIndex;

    private static RaiderState? Raider => WorldBossStates.IsOnSeason ? WorldBossStates.RaiderState.Value : null;

    private static int Tickets =>
        WorldBossFrontHelper.GetRemainTicket(Raider, Now, States.Instance.GameConfigState?.DailyWorldBossInterval ?? 0);

    /// <summary>How the price of a fight is written: red without a ticket.</summary>
    internal static Colour TicketColour => Palette.GetColor(Tickets > 0 ? ColorType.ButtonEnabled : ColorType.TextDenial);

    /// <summary>The fee for joining the season; 0 between two seasons.</summary>
    public static BigInteger GetEntranceFee() => WorldBossFrontHelper.TryGetCurrentRow(Now, out var season)
        ? CrystalCalculator.CalculateEntranceFee(States.Instance.CurrentAvatarState!.Level, season.EntranceFee).MajorUnit
        : 0;

    public void Show(int bossId, bool ignoreShowAnimation = false)
    {
        _bossId = bossId;
        States.Instance.DressFor(BattleType.Raid);
        CloseButtonText.Text = L10nManager.LocalizeCharacterName(bossId);
        ShowPlace(bossId);
        WorldBoss.ShowHeader();
        CoverToBlockClick.SetActive(false);
        UpdateInventory();
        Show(ignoreShowAnimation);
    }

    public void ShowPlace(int bossId)
    {
        Background.Sprite = WorldBossLook.PlaceOf(bossId);
        Foothold.Sprite = WorldBossLook.FootholdOf(bossId);
        Foothold.Enabled = Foothold.Sprite is not null;
    }

    /// <summary>Updates the window after the hero's equipment may have changed.</summary>
    public void UpdateInventory()
    {
        Information.UpdateInventory(BattleType.Raid);
        UpdateStartButton();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var preferences = EngineHost.Current.Services.Preferences;
        SkipToggle.SetSilently(preferences.GetInt(SkipKey) != 0);
        SkipToggle.Changed.Subscribe(isOn => preferences.Set(SkipKey, isOn ? 1 : 0)).AddTo(this);
        BattleRenderer.Instance.OnPrepareRaid += Enter;
        Own(Disposable.Create(() => BattleRenderer.Instance.OnPrepareRaid -= Enter));
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Prepend(Now)
            .Select(now => WorldBossFrontHelper.TryGetCurrentRow(now, out var season) ? season.Id : 0)
            .DistinctUntilChanged()
            .Skip(1)
            .Subscribe(_ => Questions.Withdraw()));
        OwnWhileActive(WorldBossStates.RaiderState.Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(AgentStateSubject.Crystal.Subscribe(_ => UpdateStartButton()));
        // A start that has failed in any way leaves no loading screen behind.
        OwnWhileActive(BattleRenderer.Instance.IsOnBattle.Where(on => !on).Subscribe(_ => Find<LoadingScreen>().Close()));
    }

    protected override void GoBack()
    {
        base.GoBack();
        Find<WorldBoss>().Show();
    }

    protected override void OnOutfitChanged() => UpdateStartButton();

    protected override void OnClickBattle()
    {
        if (!WorldBossFrontHelper.TryGetCurrentRow(Now, out var season))
        {
            Practice();
        }
        else if (Raider is not { } raider)
        {
            Join(season, GetEntranceFee());
        }
        else if (Tickets < 1)
        {
            var price = WorldBossHelper.CalculateTicketPrice(season, raider, States.Instance.GoldBalanceState!.Gold.Currency);
            var bought = raider.PurchaseCount;
            Find<TicketPurchasePopup>()
                .Show(CostType.WorldBossTicket, price, bought, season.MaxPurchaseCount, () =>
                {
                    if (Tickets < 1 && Raider?.PurchaseCount > bought)
                    {
                        NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED"); // another program of the player has bought one
                    }
                    else
                    {
                        RaidIn(season, payQmz: true);
                    }
                });
        }
        else
        {
            Raid(payQmz: false, CostType.WorldBossTicket);
        }
    }

    private void UpdateStartButton()
    {
        if (_bossId == 0 || CoverToBlockClick.ActiveSelf)
        {
            return;
        }

        var isAwake = WorldBossFrontHelper.IsItInSeason(Now);
        var fee = GetEntranceFee();
        CurrencyContainer.SetActive(isAwake);
        StartButton.Label!.Margins = new(0, 0, isAwake ? PriceWidth : 0, 0);
        CrystalContainer.SetActive(Raider is null && fee > 0);
        CrystalText.Text = fee.Parted();
        TicketText.Text = "1";
        CrystalText.Colour = Palette.GetColor(
            States.Instance.CrystalBalance.MajorUnit >= fee ? ColorType.ButtonEnabled : ColorType.TextDenial);
        TicketText.Colour = TicketColour;

        var interval = States.Instance.GameConfigState?.WorldBossRequiredInterval ?? 0;
        var reason = !IsFit ? L10nManager.Localize("UI_BATTLE_EQUIPMENT_ABOVE", TooGood)
            : Now - Math.Max(Raider?.UpdatedBlockIndex ?? 0, _sentAt) < interval ? L10nManager.Localize("UI_BATTLE_INTERVAL")
            : string.Empty;
        StartButton.Text = L10nManager.Localize(isAwake ? "UI_WORLD_BOSS_FIGHT" : "UI_PRACTICE");
        StartButton.SceneObject.SetActive(reason.Length == 0);
        BlockStartingText.Text = reason;
        BlockStartingText.Whole.SetActive(reason.Length > 0);
    }

    /// <summary>Asks for the fee with which the player joins the season, unless it is free.</summary>
    private void Join(WorldBossListSheet.Row season, BigInteger fee)
    {
        if (fee == 0)
        {
            Raid(payQmz: false, CostType.WorldBossTicket);
            return;
        }

        Find<PaymentPopup>().ShowCheckPaymentCrystal(
            States.Instance.CrystalBalance.MajorUnit, fee, L10nManager.Localize("UI_BOSS_JOIN_THE_SEASON"),
            () => RaidIn(season, payQmz: false, CostType.Crystal, CostType.WorldBossTicket));
    }

    /// <summary>Sends nothing when another season, with other prices, has begun since the player was asked.</summary>
    private void RaidIn(WorldBossListSheet.Row season, bool payQmz, params CostType[] flying)
    {
        if (WorldBossFrontHelper.TryGetCurrentRow(Now, out var current) && current.Id == season.Id)
        {
            Raid(payQmz, flying);
        }
        else
        {
            NotificationSystem.Refuse(current is null ? "ERROR_SEASON_OVER" : "UI_BOOST_SCHEDULE_CHANGED");
        }
    }

    private void Raid(bool payQmz, params CostType[] flying) => Begin(Pay(flying), () =>
    {
        var gear = Loadout.Of(BattleType.Raid);
        _sentAt = payQmz ? _sentAt : Now;
        Find<LoadingScreen>().Show(LoadingScreen.LoadingType.WorldBoss);
        return ActionManager.Instance.Raid(gear.Costumes, gear.Equipments, [.. Food.Select(food => food.ItemId)], gear.Runes, payQmz);
    });

    private Co Pay(CostType[] flying)
    {
        foreach (var cost in flying)
        {
            yield return Wait.Run(Header.Fly(cost, cost == CostType.Crystal ? CrystalImage : TicketImage));
        }
    }

    /// <summary>A practice fight between two seasons: simulated here with fresh random numbers, and recorded nowhere.</summary>
    private void Practice()
    {
        var states = States.Instance;
        var tables = TableSheets.Instance;
        var hero = Challenger.Again(
            states.CurrentAvatarState!,
            states.CurrentItemSlotStates[BattleType.Raid],
            states.AllRuneState!,
            states.CurrentRuneSlotStates[BattleType.Raid],
            states.CollectionState!,
            tables) with { Foods = [.. Food.Select(food => food.ItemId)] };
        var fight = new Velmora.Battle.Fights(
            tables, new Libzarn.Action.Random(PresentationRandom.Range(0, int.MaxValue)), Now,
            PracticeShatterStrikeMaxDamage) { LogEvents = true }.Raid(hero, _bossId);
        Begin(new(_bossId, fight.Log, new(hero.Avatar, hero.Runes, hero.RuneSlots), fight.DamageDealt) { IsPractice = true });
    }

    private void Enter(RaidFight fight)
    {
        if (IsActive())
        {
            BattleRenderer.Instance.Take(fight);
            Begin(fight);
        }
    }

    private void Begin(RaidFight fight)
    {
        Find<LoadingScreen>().Close();
        Close(ignoreCloseAnimation: true);
        RaidStage.Instance.Play(fight);
        if (IsSkipRender)
        {
            RaidStage.Instance.SkipBattle();
        }
    }
}
