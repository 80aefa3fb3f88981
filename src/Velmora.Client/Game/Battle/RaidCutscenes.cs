namespace Velmora.Game.Battle;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Scenery;
using static Velmora.Game.Character.CharacterAnimation.Type;

/// <summary>
/// The great moments of a raid: the beast comes, uses its skills, leaves and falls. The camera goes near to whoever falls, and a press
/// ends them early.
/// </summary>
public sealed class RaidCutscenes(RaidStage stage) : TimelinePlayer
{
    private const string End = "end";

    /// <summary>What the camera looks at, and how much of the usual height it sees.</summary>
    private static readonly Vector3 All = new(0, 0, 1), Fall = new(1.9f, -0.7f, 0.8f), Hero = new(-2.6f, -1.2f, 0.6f);

    /// <summary>Skills for which the beast has a scene of its own.</summary>
    private static readonly Dictionary<int, CharacterAnimation.Type> Skills =
        new() { [250003] = Skill_01, [250007] = Skill_01, [250004] = Skill_02, [250008] = Skill_02 };

    private float? _end;

    public static bool IsThereFor(int skillId) => Skills.ContainsKey(skillId);

    public Co CoAppear() => CoPlay(stage.Boss!, Appear, All);

    public Co CoRunAway() => CoPlay(stage.Boss!, Disappear, All);

    public Co CoFallDown() => CoPlay(stage.Boss!, Die, Fall, slow: 0.45f);

    public Co CoPlayerDefeat() => CoPlay(stage.Player!, Die, Hero, slow: 0.5f);

    public Co CoSkill(int skillId) => CoPlay(stage.Boss!, Skills[skillId], All);

    /// <summary>Ends the scene that is playing; false when there is none.</summary>
    public bool Skip()
    {
        if (!IsPlaying || _end is not { } end)
        {
            return false;
        }

        Time = end;
        _end = null;
        return true;
    }

    private Co CoPlay(RaidCharacter doer, CharacterAnimation.Type move, Vector3 look, float slow = 1)
    {
        yield return Wait.EndOfFrame;
        yield return stage.AllIdle();
        var length = Math.Max(0.8f, doer.LengthOf(move)) + 0.15f;
        System.Action begin = move is Appear or Disappear ? () => doer.Play(move) : () => doer.Flash(move);
        Timeline scene = new(
            length,
            new SignalTrack("move", (0, begin)),
            new ShotTrack("camera", new TimelineClip(0, length, look) { EaseIn = length / 3, EaseOut = 0.3f }),
            new TimeScaleTrack("time", new TimelineClip(0.15f, length * 0.4f, slow)),
            new MarkerTrack("markers", (End, length - 0.05f)));
        _end = scene.TimeOf(End);
        ActionCamera.Instance.Idle(); // the last blow may still hold the clock of the game
        Play(scene);
        yield return Wait.While(() => IsPlaying, 15, $"the scene {move}");
    }

    /// <summary>Leads the camera; the clip's data says to where, and its third number how near.</summary>
    private sealed class ShotTrack(string name, params TimelineClip[] clips) : TimelineTrack(name, clips)
    {
        private float _size;

        public override void Begin(TimelinePlayer player) => _size = ActionCamera.Instance.Cam.OrthographicSize;

        public override void Mix(TimelinePlayer player, float from, float to)
        {
            var shot = Clips.Aggregate(Vector3.UnitZ, (place, clip) => Vector3.Lerp(place, (Vector3)clip.Data!, clip.WeightAt(to)));
            Look(player, shot, _size * shot.Z);
        }

        public override void Stopped(TimelinePlayer player)
        {
            if (!Scene.IsQuitting) // the camera may be gone
            {
                Look(player, default, _size);
            }
        }

        /// <summary>Points the camera at a shot, but never past the edge of the painted place.</summary>
        private void Look(TimelinePlayer player, Vector3 shot, float size)
        {
            var camera = ActionCamera.Instance;
            var free = _size - size;
            shot.X *= player.Transform.LocalScale.X; // the place may be mirrored
            camera.Cam.OrthographicSize = size;
            camera.SetPosition(Math.Clamp(shot.X, -free * camera.Cam.Aspect, free * camera.Cam.Aspect), Math.Clamp(shot.Y, -free, free));
        }
    }
}
