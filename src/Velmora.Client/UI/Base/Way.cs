namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>A way to more of a currency or a material, open from a stage on.</summary>
internal sealed record Way(string Label, System.Action Go, int Stage = 0, string? Locked = null)
{
    public static Way Staking =>
        To("UI_MENU_MONSTER_COLLECTION", GameConfig.RequiredStage.TutorialEnd, "UI_LOCK_MONSTER_COLLECTION_NOTI", () =>
        {
            Lobby.Enter();
            Widget.Find<StakingPopup>().Show();
        });

    public static Way Season =>
        To("UI_MENU_SEASON_PASS", GameConfig.RequiredStage.SeasonPass, "UI_STAGE_LOCK_FORMAT", () => Widget.Find<SeasonPass>().Show());

    public static Way Patrol => To(
        "UI_PATROL_REWARD", GameConfig.RequiredStage.TutorialEnd, "UI_STAGE_LOCK_FORMAT",
        () => Widget.Find<PatrolRewardPopup>().Show());

    public static Way Quests => To("UI_QUEST", 0, null, () => Widget.Find<QuestPopup>().Show());

    public static Way Grinding =>
        To("GRIND_UI_BUTTON", GameConfig.RequiredStage.Grind, "UI_LOCK_GRIND_NOTI", () => Leave(Widget.Find<Grind>()));

    public static Way RuneSummon => To("UI_SUMMON", 0, null, () =>
    {
        var summon = Widget.Find<Summon>();
        summon.CloseWithOtherWidgets();
        summon.ShowKind(Summon.SummonType.RUNE);
    });

    public static Way Refill =>
        To("UI_DAILY_REFILL", 0, null, () => Widget.Find<HeaderMenuStatic>().ActionPoint.ShowMaterialNavigationPopup());

    public static Way Selling =>
        To("UI_SHOP", GameConfig.RequiredStage.Shop, "UI_LOCK_SHOP_NOTI", () =>
            Widget.Find<LobbyMenu>().GoToMarket(TradeType.Sell));

    /// <summary>A market on a page outside; null on networks that have none.</summary>
    public static Way? WebMarket => Game.Instance.CommandLineOptions.WebMarketUrl is { Length: > 0 } url
        ? To("UI_SHOP", GameConfig.RequiredStage.Shop, "UI_LOCK_SHOP_NOTI", () => EngineHost.Current.Services.System.OpenUrl(url))
        : null;

    public bool IsOpen() => Stage == 0 || States.Instance.CurrentAvatarState?.WorldInformation is { } world
        && world.TryGetUnlockedWorldByStageClearedBlockIndex(out var last) && last.StageClearedId >= Stage;

    /// <summary>Goes there, or tells what opens the place.</summary>
    public void Take()
    {
        if (IsOpen())
        {
            Go();
        }
        else
        {
            OneLineSystem.Warn(Locked!);
        }
    }

    public static Way AdventureBoss(Widget caller) =>
        To("WORLD_NAME_ADVENTURE_BOSS", 0, null, () => ShortcutHelper.ShortcutActionForAdventureBoss(caller));

    public static Way Buying(ItemSubTypeFilter goods) =>
        To("UI_SHOP", GameConfig.RequiredStage.Shop, "UI_LOCK_SHOP_NOTI", () =>
            Widget.Find<LobbyMenu>().GoToMarket(TradeType.Buy, goods));

    public static Way WorldBoss(Widget caller) =>
        To("UI_MAIN_MENU_WORLDBOSS", GameConfig.RequiredStage.WorldBoss, "UI_STAGE_LOCK_FORMAT", () =>
            ShortcutHelper.ShortcutActionForWorldBoss(caller));

    /// <summary>
    /// The way to more stones of a rune or a pet, by the tables: to what gives them for nothing, then to the summons, then to other
    /// players. Null for those that nobody may sell, while no world boss carries them.
    /// </summary>
    /// <param name="ticker">The stones.</param>
    /// <param name="caller">The window that shows the way.</param>
    public static Way? ToStones(string ticker, Widget caller)
    {
        var isRune = RuneFrontHelper.TryGetRuneData(ticker, out var rune);
        return ticker == Currencies.DailyRewardRune.Ticker ? Refill
            : ticker == Currencies.StakeRune.Ticker ? Staking
            : isRune && RuneFrontHelper.CanObtain(Game.Instance.Agent.BlockIndex, rune!.Id) ? WorldBoss(caller)
            : ShortcutHelper.IsOnPatrol(reward => reward.Ticker == ticker) ? Patrol
            : isRune && RuneFrontHelper.IsSummoned(rune!.Id) ? RuneSummon
            : RestrictionHelper.CanRegisterTicker(ticker) ? Buying(isRune ? ItemSubTypeFilter.RuneStone : ItemSubTypeFilter.PetSoulStone)
            : null;
    }

    /// <summary>The way to more; null where there is none.</summary>
    /// <param name="type">What is looked for.</param>
    /// <param name="caller">The window that shows the way.</param>
    public static Way? ToMore(CostType type, Widget caller) => ShortcutHelper.PlacesOf(type) switch
    {
        _ when type == CostType.Crystal => Grinding,
        _ when type == CostType.SapphireDust => WebMarket,
        _ when type == CostType.ApPotion => Quests,
        [ShortcutHelper.PlaceType.AdventureBoss, ..] when Game.Instance.AdventureBossData.IsOpen => AdventureBoss(caller),
        [.., ShortcutHelper.PlaceType.SeasonPass] => Season,
        [ShortcutHelper.PlaceType.PatrolReward, ..] => Patrol,
        [ShortcutHelper.PlaceType.Staking, ..] => Staking,
        _ => null,
    };

    /// <summary>Closes all other windows first.</summary>
    internal static void Leave(Widget place)
    {
        place.CloseWithOtherWidgets();
        place.Show();
    }

    private static Way To(string key, int stage, string? lockedKey, System.Action go) =>
        new(
            L10nManager.Localize(key), ShortcutHelper.UnlessFighting(go), stage,
            lockedKey is null ? null : L10nManager.Localize(lockedKey, stage));
}
