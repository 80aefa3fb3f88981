namespace Velmora.UI;

using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Dispatch;
using Velmora.Dispatch.Arena;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.ViewData;
using Arena = Velmora.Game.Battle.Arena;

/// <summary>Before a duel: the hero and his opponent face each other.</summary>
public sealed partial class ArenaBattlePreparation : FightPreparation
{
    private AvailableOpponentResponse? _info;
    private Duellist? _enemy;
    private BattleTokenResponse? _token;

    /// <summary>The season of the last duel, which may be over since; null before the first one.</summary>
    public SeasonResponse? Season { get; private set; }

    /// <summary>The page on which the player changes his equipment; covers the duel.</summary>
    public required SceneObject GearPage { get; init; }

    public required Button GearButton { get; init; }

    /// <summary>Shown while the bag holds something better for duels.</summary>
    public required Badge GearBadge { get; init; }

    public required PushButton GearDoneButton { get; init; }

    public required HeroStand PlayerStand { get; init; }

    public required HeroStand EnemyStand { get; init; }

    public required Label PlayerName { get; init; }

    public required Label EnemyName { get; init; }

    public required Label PlayerCp { get; init; }

    public required Label EnemyCp { get; init; }

    /// <summary>How much stronger the hero is, or weaker.</summary>
    public required Label Difference { get; init; }

    public required CostButton StartButton { get; init; }

    /// <summary>Turns behind the button as long as it can be pressed.</summary>
    public required Spinner Particles { get; init; }

    /// <summary>Stands in place of the start button, and says why there is none.</summary>
    public required LabelledPart BlockStartingText { get; init; }

    protected override BattleType BattleType => BattleType.Arena;

    protected override ConditionalCostButton Button => StartButton.Conditional();

    /// <summary>No food, since nobody eats before a duel.</summary>
    protected override IReadOnlyList<Consumable> Food => [];

    private static int Interval => States.Instance.GameConfigState?.BattleArenaInterval ?? 0;

    public void Show(SeasonResponse seasonData, AvailableOpponentResponse info, bool ignoreShowAnimation = false)
    {
        Season = seasonData;
        _info = info;
        CoverToBlockClick.SetActive(false);
        GearPage.SetActive(false);
        EnemyName.Text = Duellist.NameOf(info);
        EnemyCp.Text = info.Cp.Parted();
        ShowEnemy(Duellist.Of(info));
        ShowEnemyAsync(info).Forget("The look of an opponent");
        UpdateInventory();
        Show(ignoreShowAnimation);
    }

    /// <summary>Whether enough blocks have passed since the last duel.</summary>
    public static bool IsIntervalValid(long blockIndex) => blockIndex - RxProps.LastArenaBattleBlockIndex.Value >= Interval;

    /// <summary>Updates the window after the hero's equipment may have changed.</summary>
    public void UpdateInventory()
    {
        Information.UpdateInventory(BattleType.Arena, _info!.Cp);
        UpdateHero();
    }

    /// <summary>The opponent of the last duel; null before the first one.</summary>
    public AvailableOpponentResponse? GetCurrentOpponentInfo() => _info;

    protected override void OnCreated()
    {
        base.OnCreated();
        GearButton.SetAction(() => GearPage.SetActive(true));
        GearDoneButton.SetAction(GoBack);
        SubmitWidget = () => (GearPage.ActiveSelf ? GearDoneButton : Button.Button).Press();
        Button.SetCost((CostType.ArenaTicket, 1), (CostType.ActionPoint, ArenaBoard.NecessaryActionPoint));
        BattleRenderer.Instance.OnPrepareArena += Enter;
        Own(Disposable.Create(() => BattleRenderer.Instance.OnPrepareArena -= Enter));
    }

    protected override void OnStarted() => GearPage.SetActive(false);

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.Subscribe(_ => UpdateStartButton()));
        OwnWhileActive(Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(_ => UpdateStartButton()));
        // A start that has failed in any way leaves no loading screen behind.
        OwnWhileActive(BattleRenderer.Instance.IsOnBattle.Where(on => !on).Subscribe(_ => Find<ArenaBattleLoadingScreen>().Close()));
        OwnWhileActive(RxProps.ArenaRoundChanged.Where(_ => !IsFighting).Subscribe(_ => ArenaJoin.BeginRound(this)));
    }

    /// <summary>Leads from the equipment to the duel, and from the duel to the board.</summary>
    protected override void GoBack()
    {
        if (GearPage.ActiveSelf)
        {
            GearPage.SetActive(false);
            return;
        }

        Close();
        Find<ArenaBoard>().Show();
    }

    protected override void OnOutfitChanged() => UpdateHero();

    protected override void OnClickBattle()
    {
        if (RxProps.ArenaTicketsProgress.Value.CurrentTickets < 1)
        {
            Find<ArenaTicketPopup>().Show();
            return;
        }

        Begin(AskForLeave(), () =>
        {
            var gear = Loadout.Of(BattleType.Arena);
            return _token is { } token
                ? ActionManager.Instance.BattleArena(
                    new(_info!.AvatarAddress), gear.Costumes, gear.Equipments, gear.Runes, Season!.Id, token)
                : null;
        });
    }

    private void UpdateHero()
    {
        var hero = Duellist.Own();
        var cp = States.Instance.TotalCP(BattleType.Arena);
        PlayerStand.Show(hero.Look);
        PlayerName.Text = hero.Name;
        PlayerCp.Text = cp.Parted();
        Difference.Text = (cp - _info!.Cp).Signed();
        Difference.Colour = Palette.GetColor(cp >= _info.Cp ? ColorType.TextPositive : ColorType.TextDenial);
        GearBadge.Show(Information.Inventory.HasBetterFor(BattleType.Arena));
        UpdateStartButton();
    }

    private void ShowEnemy(Duellist enemy)
    {
        _enemy = enemy;
        EnemyStand.Show(enemy.Look);
    }

    private async Task ShowEnemyAsync(AvailableOpponentResponse info)
    {
        if (await _enemy!.ReadLookAsync(new(info.AvatarAddress)) is var known && info == _info)
        {
            ShowEnemy(known);
        }
    }

    private void UpdateStartButton()
    {
        if (_info is null || CoverToBlockClick.ActiveSelf)
        {
            return;
        }

        var reason = !IsFit ? L10nManager.Localize("UI_BATTLE_EQUIPMENT_ABOVE", TooGood)
            : !IsIntervalValid(Game.Instance.Agent.BlockIndex) ? L10nManager.Localize("UI_BATTLE_INTERVAL", Interval)
            : string.Empty;
        Button.UpdateObjects();
        StartButton.SceneObject.SetActive(reason.Length == 0);
        Particles.SceneObject.SetActive(reason.Length == 0 && Button.IsSubmittable);
        BlockStartingText.Text = reason;
        BlockStartingText.Whole.SetActive(reason.Length > 0);
    }

    private Co AskForLeave()
    {
        _token = null;
        StartRoutine(Header.Fly(CostType.ActionPoint, StartButton));
        yield return Wait.Run(Header.Fly(CostType.ArenaTicket, StartButton));
        Find<ArenaBattleLoadingScreen>().Show(Duellist.Own(), _enemy!);
        yield return AskForLeaveAsync(_info!.AvatarAddress);
    }

    private async Task AskForLeaveAsync(string opponent)
    {
        try
        {
            _token = await ApiClients.Instance.Arenaservicemanager.GetBattleTokenAsync(opponent, ActionManager.Hero.ToHex())
                ?? throw new ArenaServiceException("UI_ARENA_BATTLETOKEN_RECIVE_FAIL");
            RxProps.LastBattleId = _token.BattleId;
        }
        catch (Exception e)
        {
            Game.BackToMainAsync(e);
        }
    }

    private void Enter(ArenaFight fight)
    {
        if (IsActive())
        {
            BattleRenderer.Instance.Take(fight);
            Close(ignoreCloseAnimation: true);
            Arena.Instance.Enter(fight);
        }
    }
}
