namespace Velmora.Client.Tests;

using System.Collections;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.TableData;
using Velmora.Tests.Battle;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;
using Infos = System.Collections.Generic.IEnumerable<Velmora.Model.BattleStatus.Skill.SkillInfo>;
using Skill = Velmora.Model.BattleStatus.Skill;

public sealed class FightTests
{
    [Theory]
    [InlineData(4)] // a cure and a blow at the same time
    [InlineData(7)]
    [InlineData(19)]
    public void What_is_shown_ends_as_the_log_does(int seed)
    {
        var fight = ShippedFights.Stage(seed, logEvent: true);
        using var host = TestHost.Start();
        var stage = Scene.Place(new("Stage", new SmallStage())).Get<SmallStage>()!;
        var conclusions = 0;
        stage.Replay.Play(fight.Log.Select(step => step.CoExecute(stage)), () =>
        {
            conclusions++;
            return Task.CompletedTask;
        });
        host.Until(() => !stage.Replay.IsPlaying, limit: 3000);
        Assert.Equal(1, conclusions);
        Assert.All(stage.Figures, figure => Assert.Equal(Math.Max(0, figure.Model.CurrentHP), figure.CurrentHp));
        Assert.DoesNotContain(host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
    }

    [Fact]
    public void A_battle_goes_on_after_a_step_that_fails_and_tells_its_end_once()
    {
        using var host = TestHost.Start();
        host.ExpectError("no such");
        var stage = Scene.Place(new("Stage", new Spot())).Get<Spot>()!;
        List<string> seen = [];
        Replay replay = new(stage);
        Task Say(string word)
        {
            seen.Add(word);
            return Task.CompletedTask;
        }

        IEnumerator Event(string name)
        {
            yield return Part();
            IEnumerator Part()
            {
                yield return Wait.Seconds(0.5);
                seen.Add(name);
                if (name == "b")
                {
                    throw new InvalidOperationException("no such figure");
                }
            }
        }

        Assert.True(replay.Play([Event("a"), Event("b"), Event("c")], () => Say("end")));
        Assert.False(replay.Play([], () => Say("refused")));
        host.Advance(3);
        Assert.Equal(["refused", "a", "b", "c", "end"], seen);
        Assert.False(replay.IsPlaying);

        seen.Clear();
        replay.Play([Event("a"), Event("c")], () => Say("end"));
        host.Advance(0.1);
        replay.Cut();
        host.Advance(3);
        Assert.Equal(["end"], seen);
    }

    [Fact]
    public void One_action_at_a_time_and_none_for_ever()
    {
        using var host = TestHost.Start();
        var figure = Scene.Place(new("Fighter", new Spot())).Get<Spot>()!;
        List<int> begun = [];
        Co Act(int n)
        {
            begun.Add(n);
            yield return Wait.Seconds(n == 1 ? 100 : 1);
        }

        ActionQueue<int> queue = new(figure, Act);
        queue.Add(1);
        queue.Add(2);
        for (var i = 0; i < 20 * 30; i++)
        {
            queue.Next();
            host.Step();
        }

        Assert.Equal([1, 2], begun);
        Assert.False(queue.HasAction);
        Assert.Contains(host.Notes, note => note.Contains("ActionTimer Timeout. Fighter"));
    }

    private sealed class Spot : Component;

    private sealed class Figure(SmallStage stage) : Combatant
    {
        public override Combatant? TargetOf(Blow blow) => stage.Find(blow.Target!);

        public Co CoHeal(IReadOnlyList<Blow> blows) =>
            Strike(CharacterAnimation.Type.Casting, () => Land(blows.Select(blow => blow with { Effect = -blow.Effect }), false));

        public Co CoBuff(IReadOnlyList<Blow> blows) => Strike(CharacterAnimation.Type.Casting, () => { });

        public void Tick(IEnumerable<Blow> blows) => Land(blows, true);

        protected override void OnCreated() => Settle();

        protected override void OnFrame() => Actions.Next();

        protected override Co Strike(CharacterAnimation.Type move, System.Action land)
        {
            yield return Wait.Seconds(0.3);
            land();
            yield return Wait.Seconds(0.3);
        }

        protected override Co Act(ActionParams action) => action.Func(action.Blows);
    }

    private sealed class SmallStage : Component, IStage
    {
        public List<Figure> Figures { get; } = [];

        public Replay Replay => field ??= new(this);

        public Figure? Find(Fighter model) => Figures.Find(figure => figure.Model.Id == model.Id);

        IEnumerator IStage.CoSpawnPlayer(Player character) => Enter([character]);

        IEnumerator IStage.CoSpawnEnemyPlayer(EnemyPlayer character) => Enter([character]);

        IEnumerator IStage.CoSpawnWave(int waveNumber, int waveTurn, List<Enemy> enemies, bool hasBoss) => Enter(enemies);

        IEnumerator IStage.CoNormalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoBlowAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoDoubleAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoDoubleAttackWithCombo(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoAreaAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoFullBuffRemovalAttack(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoShatterStrike(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoNormalAttack);

        IEnumerator IStage.CoHeal(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoHeal);

        IEnumerator IStage.CoBuff(CharacterBase caster, int skillId, Infos skillInfos, Infos? buffInfos) => Queue(caster, skillId, skillInfos, buffInfos, f => f.CoBuff);

        IEnumerator IStage.CoTickDamage(CharacterBase affectedCharacter, int skillId, Infos skillInfos) => Idle(() =>
        {
            Find(affectedCharacter)!.Tick(Read(skillInfos));
        });

        IEnumerator IStage.CoRemoveBuffs(CharacterBase caster) => Nothing();

        IEnumerator IStage.CoDropBox(List<ItemBase> items) => Nothing();

        IEnumerator IStage.CoGetReward(List<ItemBase> rewards, Dictionary<string, int> favRewards) => Idle(() => { });

        IEnumerator IStage.CoGetExp(long exp) => Idle(() => { });

        IEnumerator IStage.CoWaveTurnEnd(int turnNumber, int waveTurn) => Idle(() => Figures.ForEach(figure => figure.Settle()));

        IEnumerator IStage.CoDead(CharacterBase character) => Idle(() => { });

        IEnumerator IStage.CoCustomEvent(CharacterBase character, EventBase eventBase) => eventBase is Tick { SkillInfos: { } infos } && infos.Any(i => i.SkillCategory == SkillCategory.Heal)
            ? Queue(character, 0, infos, null, f => f.CoHeal) : Nothing();

        IEnumerator IStage.CoBreakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters) => Nothing();

        IEnumerator IStage.CoStageBuff(CharacterBase affected, int skillId, Infos skillInfos, Infos? buffInfos) => Nothing();

        private Co Enter(IEnumerable<CharacterBase> fighters)
        {
            yield return Wait.Run(Idle(() => { }));
            foreach (var fighter in fighters)
            {
                Figures.Add(Scene.Place(new("Figure", new Figure(this) { Model = fighter }), Transform).Get<Figure>()!);
            }
        }

        private Co Queue(CharacterBase caster, int skillId, Infos infos, Infos? buffs, Func<Figure, Func<IReadOnlyList<Blow>, Co>> steps)
        {
            var figure = Find(caster)!;
            figure.Actions.Add(new(skillId, Read(infos), Read(buffs ?? []), steps(figure)));
            yield return null;
        }

        private List<Blow> Read(Infos infos)
        {
            List<Blow> blows = [.. infos.Select(Blow.Of)];
            blows.ForEach(blow => Find(blow.Target!)?.Model = blow.Target!);
            return blows;
        }

        private Co Idle(System.Action then)
        {
            yield return Wait.While(() => Figures.Exists(figure => figure.Actions.HasAction), 30, "the figures");
            then();
        }

        private static Co Nothing()
        {
            yield break;
        }
    }
}
