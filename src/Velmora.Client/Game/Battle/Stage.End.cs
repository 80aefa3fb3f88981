namespace Velmora.Game.Battle;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.BattleStatus;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

/// <summary>How a fight ends, and what the player may do then.</summary>
public sealed partial class Stage
{
    private static readonly (int Stage, string Name)[] Menus =
        [(GameConfig.RequiredStage.Arena, "UI_MAIN_MENU_RANKING"), (GameConfig.RequiredStage.WorldBoss, "UI_WORLD_BOSS")];

    /// <summary>Whether the fight is on a stage, and not on a floor of a tower.</summary>
    internal bool IsOfLand => StageType is StageType.HackAndSlash or StageType.Veduruvered or StageType.EventDungeon;

    private Co CoStageEnd(StageFight fight)
    {
        var log = fight.Log;
        var guide = Widget.Find<Tutorial>();
        guide.Stop(); // hints for the fight end with it
        var hasHint = log.IsClear && guide.ShowHint(log.StageId, clearedWave: 3);
        yield return _replay.Conclude(); // now the hero is what the fight has made of him
        yield return AllIdle();
        SettleAll();
        yield return Wait.Seconds(1);

        // Praise would cover the settings.
        yield return Wait.While(() => Widget.TryFind<SettingPopup>(out var settings) && settings.IsActive());
        var battle = Widget.Find<Battle>();
        Boss = null;
        battle.BossStatus.Close(ignoreAnimation: true);
        battle.EnemyPlayerStatus.Close(ignoreAnimation: true);
        if (log.IsClear)
        {
            battle.StageProgressBar.Won = log.WaveCount;
            if (fight.Climb is { LastClearedFloor: var won })
            {
                battle.FloorProgressBar.SetCompleted(won);
            }

            yield return Wait.Run(CoGuidedQuest(log.StageId));
            if (hasHint)
            {
                yield return Wait.Run(guide.CoRead());
            }
        }
        else if (Monsters.Any())
        {
            foreach (var monster in Monsters)
            {
                monster.Win(3);
                monster.LeaveAfter(1);
            }

            yield return Wait.Seconds(1);
        }

        yield return Wait.Run(CoLearn(_lesson));
        var isReading = Widget.Find<HeaderMenuStatic>().IsWindowOpen;
        battle.Close();
        guide.Close(ignoreCloseAnimation: true);
        if (log.NewlyCleared && IsOfLand)
        {
            yield return Wait.Run(CoUnlockMenu(log.StageId));
            yield return Wait.Seconds(0.75);
        }

        yield return Wait.Run(CoCurtain(log));
        if (fight.Climb is { } climb)
        {
            ShowHero(false);
            Widget.Find<AdventureBossResultPopup>().Show(log.Score, climb);
            yield break;
        }

        if (StageType == StageType.InfiniteTower)
        {
            Widget.Find<InfiniteTowerStageCondition>().Close();
            ShowHero(false);
            Widget.Find<InfiniteTowerResultPopup>().Show(log.IsClear, log.StageId, _result.Rewards, FellWithLast(log));
            yield break;
        }

        _result = Complete(_result, fight) with { WaitsForPress = isReading };
        if (log.IsClear && StageType != StageType.EventDungeon)
        {
            yield return Wait.Run(CoDialog(log.StageId));
        }

        ShowHero(false);
        if (log.IsClear && SelectedPlayer is { } player)
        {
            player.StartRun();
            player.RunSpeed /= 2; // the land passes by behind the result, no faster than one can read before it
        }

        // One dark screen follows the other, without the bright scene in between.
        var recipes = log.NewlyCleared ? FindNewRecipes(log.StageId) : [];
        yield return Wait.Run(CoUnlockRecipe(recipes));
        Widget.Find<BattleResultPopup>().Show(_result, fight.Several is not null, recipes);
        Analyzer.Track(
            "Vantor/Stage End", ("StageId", log.StageId), ("ClearedWave", log.ClearedWaveNumber),
            ("CP", States.Instance.CurrentAvatarState is { } hero
                ? CPHelper.GetCPV2(hero, TableSheets.Instance.CharacterSheet, TableSheets.Instance.CostumeStatSheet)
                : null),
            ("FoodCount", fight.FoodCount),
            ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
            ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
    }

    private static IReadOnlyList<EquipmentItemRecipeSheet.Row> FindNewRecipes(int stage) =>
        [.. TableSheets.Instance.EquipmentItemRecipeSheet.Values.Where(
            recipe => recipe.UnlockStage == stage)];

    /// <summary>The hero's last move: joy, or exhaustion.</summary>
    private Co CoCurtain(BattleLog log)
    {
        IsShowHud = false;
        if (SelectedPlayer is not { } player)
        {
            yield break;
        }

        switch (log.Outcome)
        {
            case BattleLog.Result.TimeOver:
                player.Flash(CharacterAnimation.Type.TurnOver_02);
                yield return Wait.Seconds(2);
                break;
            case BattleLog.Result.Win:
                if (!player.IsAlive)
                {
                    player.Play(CharacterAnimation.Type.StandingToIdle); // whoever falls in a later wave has won all the same
                    yield return Wait.Seconds(player.LengthOf(CharacterAnimation.Type.StandingToIdle));
                }

                player.Win(StageType == StageType.AdventureBoss ? 3 : log.ClearedWaveNumber);
                player.ShowSpeech("PLAYER_WIN");
                player.Pet?.Play("BattleEnd");
                yield return Wait.Seconds(2.2);
                break;
        }

        ObjectPool.Instance.ReleaseExcept([.. Actors.Select(actor => actor.SceneObject)]);
    }

    /// <summary>Whether the last enemy of the last wave has fallen and the fight is lost all the same, since the hero fell too.</summary>
    private static bool FellWithLast(BattleLog log) => !log.IsClear
        && log.OfType<SpawnWave>().LastOrDefault() is { } wave
        && wave.WaveNumber == log.WaveCount
        && wave.Enemies.All(enemy => log.Any(step => step is Dead && step.Character.Id == enemy.Id));

    private BattleResultPopup.Model Complete(BattleResultPopup.Model result, StageFight fight)
    {
        var log = fight.Log;
        if (fight.Several is { } all)
        {
            result = result with { Exp = all.Exp, Rewards = all.Rewards, ClearedCountForEachWaves = all.ClearedCountForEachWaves };
        }
        else if (log.ClearedWaveNumber < result.ClearedCountForEachWaves.Length)
        {
            result.ClearedCountForEachWaves[log.ClearedWaveNumber] = 1;
        }

        var tables = TableSheets.Instance;
        result = result with
        {
            State = log.Outcome,
            IsClear = log.IsClear,
            FellWithLast = FellWithLast(log),
            IsStageWon = result.IsOfEvent
                ? RxProps.EventDungeonInfo.Value?.IsCleared(log.StageId) == true
                : States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(log.StageId) == true,
            IsExitReserved = IsExitReserved,
            ClearedWaveNumber = log.ClearedWaveNumber,
            WorldID = log.WorldId,
            StageID = log.StageId,
            ActionPoint = ReactiveAvatarState.ActionPoint,
            LastClearedStageId = States.Instance.LastClearedStage,
        };
        if (result.IsOfEvent)
        {
            return tables.EventDungeonSheet.TryGetValue(log.WorldId, out var dungeon)
                ? result with { WorldName = dungeon.GetLocalizedName(), IsEndStage = log.StageId == dungeon.StageEnd }
                : result;
        }

        return tables.WorldSheet.TryGetValue(log.WorldId, out var world)
            ? result with
            {
                WorldName = world.GetLocalizedName(),
                IsEndStage = log.StageId == world.StageEnd,
                IsNextStageLocked = log.StageId != world.StageEnd && !WorldOpenFront.IsStageOpen(world.Id, log.StageId + 1),
            }
            : result;
    }

    /// <summary>Strikes the stage from the list of tasks.</summary>
    private Co CoGuidedQuest(int stage)
    {
        if (StageType == StageType.InfiniteTower)
        {
            yield break;
        }

        var isDone = false;
        Widget.Find<Battle>().ClearStage(stage, _ => isDone = true);
        yield return Wait.Until(() => isDone, 5, "the list of tasks");
    }

    private static Co CoUnlockMenu(int stage)
    {
        foreach (var menu in Menus.Where(menu => menu.Stage == stage))
        {
            var popup = Widget.Find<CelebratesPopup>();
            popup.Show(menu.Name);
            yield return Wait.While(popup.IsActive);
        }
    }

    private static Co CoUnlockRecipe(IEnumerable<EquipmentItemRecipeSheet.Row> recipes)
    {
        foreach (var recipe in recipes)
        {
            var popup = Widget.Find<CelebratesPopup>();
            popup.Show(recipe);
            yield return Wait.While(
                () => popup.AnimationState.Value is Widget.AnimationStateType.Showing or Widget.AnimationStateType.Shown);
        }
    }

    private static Co CoDialog(int stage)
    {
        foreach (var row in TableSheets.Instance.StageDialogSheet.Values.Where(row => row.StageId == stage).OrderBy(row => row.DialogId))
        {
            Widget.Find<Status>().Close(ignoreCloseAnimation: true); // a speaker's hat would lie on it
            var popup = Widget.Find<DialogPopup>();
            popup.Show(row.DialogId);
            yield return Wait.While(popup.IsActive);
        }
    }
}
