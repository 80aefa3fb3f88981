/*
 * Sets up pictures of fights: whole bouts, the marks and words over the fighters, the cutscene and
 * the loading screen. Most setups hand a bout from Bouts to the Ground to watch, and some then
 * move the host's time on before they add something to the running stage. Whatever touches
 * LiveStage.Instance or its selected player has to come after that watching has begun.
 */
namespace Velmora.Tools.Gallery.Views;

using System.Numerics;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;
using LiveStage = Velmora.Game.Battle.Stage;

internal static class BattleViews
{
    /// <summary>
    /// Inside this class the constant takes the name Stage, so the battle's type of that name is
    /// reached through the alias LiveStage.
    /// </summary>
    private const int Stage = 112;

    public static IEnumerable<View> All =>
    [
        new("adventure-battle", Hero.Played, g => g.Watch(Bouts.OnStage(Stage)), Seconds: 6),
        new("adventure-battle-wave", Hero.Played, g => g.Watch(Bouts.OnStage(States.Instance.LastClearedStage + 1)), Seconds: 4),
        new(
            "adventure-battle-floors", Hero.Played,
            g => g.Watch(Bouts.WithAdventureBoss(Game.Instance.AdventureBossData.SeasonInfo.Value.BossId)), Seconds: 6),
        new("adventure-battle-floors-past", Hero.Played, g => g.Watch(
            Bouts.WithAdventureBoss(Game.Instance.AdventureBossData.SeasonInfo.Value.BossId, passed: 3)), Seconds: 12.1),
        new("fight-marks", Hero.Young, Mark, Seconds: 0.3),
        new("fight-words", Hero.Played, g =>
        {
            g.Watch(Bouts.OnStage(Stage));
            // Waits for a moment when the player is silent and carries at least one buff, so that
            // the speech shown next does not meet another one and the buffs are in the picture
            // too.
            g.Host.Until(() => LiveStage.Instance.SelectedPlayer is { IsSpeaking: false, Model.Buffs.Count: > 0 }, limit: 60);
            LiveStage.Instance.SelectedPlayer!.ShowSpeech("PLAYER_BOSS_STAGE");
        }, Seconds: 1),
        new("fight-title", Hero.Played, g => g.Watch(Bouts.OnStage(Stage)), Seconds: 0.6),
        new("fight-cutscene", Hero.Played, g =>
        {
            g.Watch(Bouts.OnStage(Stage));
            // The bout runs on for a while first, so the cutscene falls over a fight under way.
            g.Host.Advance(6);
            AreaAttackCutscene.Show(CharacterAppearance.LookOf(States.Instance.CurrentAvatarState!));
        }, Seconds: 0.4),
        new("fight-loading", Hero.Played, _ => Find<StageLoadingEffect>().Show(
            StageType.HackAndSlash, TableSheets.Instance.StageSheet[Stage + 1].Background, L10nManager.LocalizeWorldName(3), Stage + 1,
            isNext: true, Stage), Seconds: 3),
    ];

    /// <summary>Every kind of number and word that flies over the fighters, at once.</summary>
    private static void Mark(Ground g)
    {
        // The fighters need time to come in, since the place of the marks is taken from the
        // selected player two units above his position.
        g.Watch(Bouts.OnStage(7));
        g.Host.Advance(4);
        var place = LiveStage.Instance.SelectedPlayer!.Transform.Position + new Vector3(0, 2, 0);
        foreach (var kind in Enum.GetValues<DamageText.TextGroupState>())
        {
            // The assignment moves place itself, so the marks stand one unit apart. With n kinds
            // they take 1 to n, the miss takes n + 1 and the critical hit n + 3, which leaves it a
            // wider gap.
            DamageText.Show(place += Vector3.UnitX, default, "412", kind);
        }

        MissText.Show(place += Vector3.UnitX, default, DamageText.TextGroupState.Basic);
        CriticalText.Show(place + (2 * Vector3.UnitX), default, "1284", DamageText.TextGroupState.Damage);
    }
}
