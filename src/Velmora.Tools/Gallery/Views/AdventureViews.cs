namespace Velmora.Tools.Gallery.Views;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Model.BattleStatus;
using Velmora.Model.State;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;
using Random = Libzarn.Action.Random;

internal static class AdventureViews
{
    /// <summary>A stage that the hero has won long ago.</summary>
    private const int Won = 135;

    private const int Land = 3, Plays = 14;

    /// <summary>The stage before which he stands.</summary>
    private static int Next => States.Instance.LastClearedStage + 1;

    public static IEnumerable<View> All =>
    [
        new("adventure-worlds", Hero.Played, _ => ShowMap()),
        new("adventure-worlds-narrow", Hero.Played, _ => ShowMap()) { Size = View.Narrow },
        new("adventure-worlds-hard", Hero.Played, _ =>
        {
            ShowMap();
            Find<WorldMap>().HardModeButton.Press();
        }),
        new("adventure-worlds-opened", Hero.Played, _ =>
        {
            States.Instance.UnlockedWorldIds.Remove(Land);
            ShowMap();
            States.Instance.UnlockedWorldIds.Add(Land);
            Find<WorldMap>().SetWorldInformation(States.Instance.CurrentAvatarState!.WorldInformation);
        }, Seconds: 0.8),
        new("adventure-stage", Hero.Played, _ => Find<WorldMap>().Show(Land + 1, Next)),
        new("adventure-stage-narrow", Hero.Played, _ => Find<WorldMap>().Show(Land, Won)) { Size = View.Narrow },
        new("adventure-stage-wide", Hero.Played, _ => Find<WorldMap>().Show(Land, Won)) { Size = (1680, 720) },
        new("adventure-preparation", Hero.Played, _ => Prepare(Won)),
        new("adventure-preparation-narrow", Hero.Played, _ => Prepare(Won)) { Size = View.Narrow },
        new("adventure-preparation-runes", Hero.Played, _ => Prepare(Won).Information.Inventory.RuneButton.Tab.IsOn = true),
        new("adventure-preparation-close", Hero.Played, g => Prepare(Enumerable.Range(Won, 50).First(stage =>
        {
            var won = TrialFights.OnStage(Land, stage, food: []);
            g.Wait(won);
            return won.Result < TrialFights.Sure;
        }))),
        new("adventure-preparation-poor", Hero.Played, _ =>
        {
            Gather(stars: 100);
            Prepare(Next, points: 2).Information.Inventory.ConsumableButton.Tab.IsOn = true;
        }),
        new("adventure-preparation-blocked", Hero.Played, g =>
        {
            g.Host.ExpectError("minimum avatar level");
            States.Instance.CurrentAvatarState!.Level = 1;
            Prepare(Won).Information.Inventory.CostumeButton.Tab.IsOn = true;
        }),
        new("adventure-sweep", Hero.Played, _ => Prepare(Won).SweepButton.Press()),
        new("adventure-sweep-not-won", Hero.Played, _ =>
        {
            Prepare(Next).SweepButton.Press();
            Find<SweepPopup>().PageToggle.IsOn = false;
        }),
        new("adventure-sweep-event", Hero.Played, _ =>
        {
            var dungeon = RxProps.EventDungeonRow!;
            RxProps.EventDungeonTicketProgress.Value = new(7, 10, 0, 900);
            Find<SweepPopup>().ShowEventDungeon(RxProps.EventScheduleRowForDungeon.Value!.Id, dungeon.Id, dungeon.StageBegin);
            Find<SweepPopup>().TicketSlider.Slider.Value = 5;
        }),
        new("adventure-sweeping", Hero.Played, _ => Sweep(), Seconds: 2),
        new("adventure-swept", Hero.Played, _ =>
        {
            Sweep();
            Find<SweepResultPopup>().OnActionRender(new Random(3), Game.Instance.Agent.BlockIndex, boosts: null);
        }, Seconds: 4),
        new("adventure-gift", Hero.Played, _ => OfferBuffs(stars: 100)),
        new("adventure-gift-few-stars", Hero.Played, _ => OfferBuffs(stars: 4)),
        new("adventure-gift-list", Hero.Played, _ =>
        {
            OfferBuffs(stars: 100);
            Find<BuffBonusPopup>().BuffListButton.Press();
        }),
        new("adventure-gifts", Hero.Played, _ => DrawBuffs(5)),
        new("adventure-gifts-many", Hero.Played, _ => DrawBuffs(10)),
        new("adventure-gifts-narrow", Hero.Played, _ => DrawBuffs(10)) { Size = View.Narrow },
        new("fight-several", Hero.Played, _ =>
        {
            Prepare(Won);
            Find<BoosterPopup>().Show(Won, maxCount: 17, _ => { });
        }),
        new("adventure-won", Hero.Played, g => SeeEnd(g, Bouts.OnStage(Won)), Seconds: 3),
        new("adventure-won-barely", Hero.Played, g => SeeEnd(g, Bouts.Ending(fight => fight.ClearedWaveNumber == 1)), Seconds: 3),
        new("adventure-lost", Hero.Played, g => SeeEnd(g, Bouts.Ending(fight => fight.ClearedWaveNumber == 0)), Seconds: 3),
        new("adventure-many", Hero.Played, g =>
        {
            g.Watch(Enumerable.Range(Next, 300).Select(stage => Bouts.Several(stage, Plays))
                .First(fight => fight.Several!.ClearedCountForEachWaves[3] == 0));
            SeeEnd(g);
        }, Seconds: 3),
        new("adventure-won-land", Hero.Played, g =>
        {
            const int last = 50;
            States.Instance.UnlockedWorldIds.Set([1]);
            ComeTo(last - 1);
            g.Watch(Bouts.OnStage(last));
            ComeTo(last);
            SeeEnd(g);
        }, Seconds: 3),
    ];

    private static void ShowMap() =>
        Find<WorldMap>().Show(States.Instance.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);

    private static BattlePreparation Prepare(int stage, int points = 120)
    {
        ReactiveAvatarState.UpdateActionPoint(points);
        var land = ((stage - 1) / 50) + 1;
        var page = Find<BattlePreparation>();
        page.Show(StageType.HackAndSlash, land, stage, $"{L10nManager.LocalizeWorldName(land)} {stage}");
        Find<HeaderMenuStatic>().Show(AssetVisibleState.Battle, ignoreShowAnimation: true);
        return page;
    }

    private static void Sweep()
    {
        var stage = TableSheets.Instance.StageSheet[Won];
        Find<SweepResultPopup>().Show(
            stage, Land, Plays, apStonePlayCount: 0, Plays * StageRewardExpHelper.GetExp(States.Instance.CurrentAvatarState!.Level, Won));
    }

    private static CrystalRandomSkillState Gather(int stars)
    {
        CrystalRandomSkillState state =
            new(Addresses.GetSkillStateAddressFromAvatarAddress(States.Instance.CurrentAvatarState!.Address), Next);
        state.Update(stars, TableSheets.Instance.CrystalStageBuffGachaSheet);
        States.Instance.SetCrystalRandomSkillState(state);
        return state;
    }

    private static void OfferBuffs(int stars)
    {
        Gather(stars);
        Prepare(Next).RandomBuffButton.Button.Press();
    }

    private static void DrawBuffs(int count)
    {
        var state = Gather(stars: 100);
        state.Update([.. TableSheets.Instance.CrystalRandomBuffSheet.Keys.Take(count)]);
        Find<BuffBonusResultPopup>().Show(Next, state);
    }

    private static void ComeTo(int stage) =>
        States.Instance.CurrentAvatarState!.WorldInformation = new(0, TableSheets.Instance.WorldSheet, stage);

    private static void SeeEnd(Ground g, BattleLog fight)
    {
        g.Watch(fight);
        SeeEnd(g);
    }

    private static void SeeEnd(Ground g)
    {
        ReactiveAvatarState.UpdateActionPoint(81);
        g.Host.Until(() => Find<BattleResultPopup>().IsActive(), limit: 300);
    }
}
