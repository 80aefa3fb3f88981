namespace Velmora.Art;

using System;
using Velmora.Engine;

/// <summary>How heroes move. Hair, ears, tails, capes and skirts follow by themselves.</summary>
internal static class HeroMoves
{
    /// <param name="bones">The joints of all heroes.</param>
    /// <param name="isLevel">Whether a runner holds his tool as at rest, in place of trailing it behind him.</param>
    public static Rig Rig(Figure bones, bool isLevel = false) => new Rig(bones)
        .Stands("leg_L", "foot_L", "sole_L").Stands("leg_R", "foot_R", "sole_R")
        .Follows("tail", -62, 1.5f, .2f, .7f)
        .Follows("hair_back", 200, 2.6f, .3f, .5f)
        .Follows("cape", 196, 1.7f, .22f, .8f)
        .Follows("skirt", 180, 3.2f, .3f, .35f)
        .Follows("ear_L", -8, 4.5f, .3f, .5f).Follows("ear_R", 12, 4.5f, .3f, .5f).Follows("fringe", 0, 4.5f, .35f, .12f)
        .Does(Calm(isLevel)).Does(Fight()).Does(Ends()).Does(Manners());

    /// <summary>
    /// Whoever falls holds a long tool aslant, so that it does not cover the face. Whoever kneels leans on it: it slides through the
    /// hand until its tip stands on the ground.
    /// </summary>
    /// <param name="clip">Any movement; only those of beaten heroes change.</param>
    /// <param name="length">How far the tool reaches beyond the hand.</param>
    public static PuppetClip Lean(PuppetClip clip, float length)
    {
        const float hand = 97, reach = 126; // from the hand to the ground: straight down, and along a tool that is held aslant
        const float aslant = 28, turn = (284 + aslant) * MathF.PI / 180; // how the tool lies in the hand of who kneels
        (float Time, float Share)[] change = clip.Name switch
        {
            "TurnOver_01" or "Standing" => [(0, 1), (1, 1)],
            "TurnOver_02" => [(.2f, 0), (.42f, 1)],
            "StandingToIdle" => [(.2f, 1), (.6f, 0)],
            "Die" => [(.36f, 0), (.5f, 1)],
            _ => [],
        };
        if (change.Length == 0 || length <= hand)
        {
            return clip;
        }

        var way = clip.Name == "Die" ? 0 : (length - reach) * .9f;
        return clip with
        {
            Bones =
            [
                .. clip.Bones.Select(track => track is { Bone: "weapon", Property: BoneProperty.Rotation }
                    ? track with { Keys = Array.ConvertAll(track.Keys, Turn) }
                    : track),
                Slide(BoneProperty.X, -MathF.Sin(turn)), Slide(BoneProperty.Y, -MathF.Cos(turn)),
            ],
        };

        Keyframe Turn(Keyframe key)
        {
            var (start, from) = change[0];
            var (end, to) = change[1];
            return key with { Value = key.Value - (aslant * float.Lerp(from, to, Math.Clamp((key.Time - start) / (end - start), 0, 1))) };
        }

        BoneTrack Slide(BoneProperty property, float share) =>
            new("weapon", property, Array.ConvertAll(change, key => new Keyframe(key.Time, key.Share * way * share, Ease.Linear)));
    }

    private static IEnumerable<Motion> Calm(bool isLevel) =>
    [
        new Motion("Idle", 2.4f, true).Move("hip", "0:0 1.2:.8", "0:0 .6:2.4 1.2:0 1.8:2.4").Turn("chest", "0:0 .7:1.6 1.3:-.6 1.9:1.6")
            .Size("chest", null, "0:1 .55:.985 1.15:1.012 1.75:.985").Turn("head", "0:0 .8:-2 1.4:1 2:-1.6")
            .Turn("arm_L", "0:0 .7:3 1.3:-1 1.9:3")
            .Turn("arm_R", "0:0 .75:-4 1.35:1 1.95:-4")
            .Turn("hand_R", "0:0 .8:-5 1.4:0 2:-5")
            .Show("face", (0, ""), (2f, "blink"), (2.12f, "")),
        new Motion("Run", .6f, true) { Stands = false }
            .Move("hip", null, "0:1 .06:4 .19:-8 .3:1 .36:4 .49:-8")
            .Turn("chest", "0:15 .15:11 .3:15 .45:11")
            .Turn("head", "0:-11 .17:-7 .32:-11 .47:-7")
            .Turn("leg_L", "0:-42 .26:50 .33:44 .5:-36").Turn("shin_L", "0:6 .12:24 .26:18 .39:92 .53:22")
            .Turn("leg_R", "0:46 .03:44 .2:-36 .3:-42 .56:50").Turn("shin_R", "0:58 .09:92 .23:22 .3:6 .42:24 .56:18")
            .Turn("arm_L", "0:56 .3:18")
            .Turn("hand_L", "0:30 .3:16")
            .Turn("weapon", isLevel ? "0:-101 .3:-49" : "0:96 .3:112")
            .Turn("arm_R", "0:-82 .3:20")
            .Turn("hand_R", "0:-80 .3:-58")
            .When(.02f, "Footstep")
            .When(.32f, "Footstep"),
    ];

    private static IEnumerable<Motion> Fight() =>
    [
        // The blade goes up over the shoulder, the whole body falls behind it, and the front foot stops it.
        new Motion("Attack", .85f)
            .Move("hip", "0:0 .2:-9 .33:20! .48:22 .85:0", "0:0 .2:7 .26:2 .34:11! .5:9 .85:0")
            .Turn("chest", "0:0 .22:-17 .34:25! .42:21 .55:19 .85:0")
            .Turn("head", "0:0 .22:9 .34:-17 .55:-13 .85:0")
            .Turn("arm_L", "0:0 .22:-238 .26:-240 .34:-112! .42:-98 .55:-100 .85:0")
            .Turn("hand_L", "0:0 .2:30 .34:78! .55:72 .85:0")
            .Turn("weapon", "0:0 .22:40 .27:26 .35:40! .44:52 .58:42 .85:0")
            .Turn("arm_R", "0:0 .22:-82 .35:50 .55:42 .85:0").Turn("hand_R", "0:0 .22:-70 .35:-22 .85:0")
            .Move("foot_R", "0:0 .2:0 .34:38! .58:38 .78:0", "0:0 .2:0 .27:-13 .34:0! .58:0 .68:-8 .78:0")
            .Move("foot_L", "0:0 .1:-14 .62:-14 .8:0", "0:0 .05:-5 .1:0 .62:0 .7:-5 .8:0")
            .Turn("shin_R", "0:0 .34:24 .58:22 .8:0")
            .Show("face", (0, "fierce"), (.66f, ""))
            .Show("swing", (0, ""), (.28f, "1"), (.32f, "2"), (.37f, "3"), (.42f, "4"), (.46f, ""))
            .When(.24f, "AttackStart")
            .When(.35f, "AttackPoint"),
        // A leap that lands with the blade.
        new Motion("CriticalAttack", 1.1f)
            .Move("hip", "0:0 .2:-6 .5:24! .7:26 1.1:0", "0:0 .2:15 .38:-62 .5:15! .6:11 .72:12 1.1:0")
            .Turn("chest", "0:0 .2:14 .36:-24 .5:33! .6:27 .72:25 1.1:0").Turn("head", "0:0 .2:-10 .36:14 .5:-22 .72:-16 1.1:0")
            .Turn("arm_L", "0:0 .18:30 .36:-232 .42:-236 .51:-92! .6:-78 .74:-82 1.1:0")
            .Turn("hand_L", "0:0 .36:34 .51:78! .74:70 1.1:0")
            .Turn("weapon", "0:0 .2:30 .38:20 .51:30! .62:42 .76:36 1.1:0")
            .Turn("arm_R", "0:0 .2:16 .36:-144 .51:60 .72:50 1.1:0").Turn("hand_R", "0:0 .36:-60 .51:-20 1.1:0")
            .Move("foot_R", "0:0 .2:0 .38:26 .5:44! .76:44 1:0", "0:0 .2:0 .36:-58 .5:0! .76:0 .88:-9 1:0")
            .Move("foot_L", "0:0 .2:0 .38:-12 .5:-18! .8:-18 1.04:0", "0:0 .2:0 .34:-46 .5:0! .8:0 .92:-6 1.04:0")
            .Turn("shin_L", "0:0 .2:34 .36:60 .5:14 1.1:0").Turn("shin_R", "0:0 .2:34 .36:44 .5:34 .8:28 1.1:0")
            .Show("face", (0, "fierce"), (.9f, ""))
            .Show("swing", (0, ""), (.44f, "1"), (.48f, "2"), (.54f, "3"), (.59f, "4"), (.63f, ""))
            .When(.3f, "AttackStart")
            .When(.51f, "AttackPoint"),
        new Motion("Casting", 1.2f, true)
            .Move("hip", null, "0:3 .6:-1")
            .Turn("chest", "0:-5 .6:-8")
            .Turn("head", "0:6 .6:9")
            .Turn("arm_L", "0:-92 .6:-98")
            .Turn("hand_L", "0:58 .6:62")
            .Turn("weapon", "0:8 .6:5")
            .Turn("arm_R", "0:20 .6:26")
            .Turn("hand_R", "0:-58 .6:-66")
            .Turn("shin_L", "0:12 .6:4")
            .Turn("shin_R", "0:12 .6:4")
            .Show("face", (0, "blink")),
        new Motion("CastingAttack", .8f)
            .Move("hip", "0:-2 .16:-8 .28:14! .5:14 .8:0", "0:2 .16:6 .28:6 .8:0")
            .Turn("chest", "0:-6 .16:-18 .28:16! .5:13 .8:0")
            .Turn("head", "0:8 .16:10 .28:-11 .5:-9 .8:0")
            .Turn("arm_L", "0:-94 .16:30 .28:22 .8:0")
            .Turn("hand_L", "0:60 .16:20 .28:20 .8:0")
            .Turn("weapon", "0:6 .28:96 .5:90 .8:0")
            .Turn("arm_R", "0:22 .16:-34 .28:-108! .52:-104 .8:0").Turn("hand_R", "0:-60 .16:-110 .28:6! .52:2 .8:0")
            .Move("foot_R", "0:0 .16:0 .28:22! .56:22 .74:0", "0:0 .16:0 .22:-8 .28:0! .56:0 .66:-6 .74:0")
            .Turn("shin_R", "0:4 .28:16 .8:0")
            .Turn("shin_L", "0:4 .8:0")
            .Show("face", (0, "fierce"), (.6f, ""))
            .When(.18f, "AttackStart")
            .When(.29f, "AttackPoint"),
        new Motion("Skill_01", 1)
            .Move("hip", null, "0:0 .3:8 .5:-6 .7:2 1:0")
            .Turn("chest", "0:0 .3:10 .48:-12! .7:-9 1:0")
            .Turn("head", "0:0 .3:-8 .48:10 1:0")
            .Turn("arm_L", "0:0 .3:20 .48:-226! .74:-222 1:0")
            .Turn("hand_L", "0:0 .48:76! .74:72 1:0")
            .Turn("weapon", "0:0 .48:64 .74:62 1:0")
            .Turn("arm_R", "0:0 .3:16 .48:-74 .74:-68 1:0").Turn("hand_R", "0:0 .3:-40 .74:-40 1:0")
            .Turn("shin_L", "0:0 .3:28 .48:0")
            .Turn("shin_R", "0:0 .3:28 .48:0")
            .Show("face", (0, "fierce"), (.8f, ""))
            .When(.4f, "AttackStart")
            .When(.5f, "AttackPoint"),
        // The hero turns around once with the blade held out.
        new Motion("Skill_02", 1)
            .Move("hip", "0:0 .24:-6 .4:10 .56:14 1:0", "0:0 .24:10 .36:2 .56:8 1:0").Size("hip", "0:1 .25:1 .34:-1 .43:1")
            .Turn("chest", "0:0 .24:-16 .44:18! .6:15 1:0")
            .Turn("arm_L", "0:0 .24:46 .36:-80 .44:-112! .62:-104 1:0")
            .Turn("hand_L", "0:0 .24:30 .44:78! .62:74 1:0")
            .Turn("weapon", "0:0 .24:70 .44:58! .62:66 1:0")
            .Turn("arm_R", "0:0 .24:-84 .44:56 .62:46 1:0").Turn("hand_R", "0:0 .24:-40 .62:-40 1:0")
            .Move("foot_R", "0:0 .3:0 .44:26 .66:26 .84:0", "0:0 .3:0 .37:-8 .44:0 .66:0 .75:-6 .84:0")
            .Show("face", (0, "fierce"), (.8f, ""))
            .When(.28f, "AttackStart")
            .When(.45f, "AttackPoint"),
        new Motion("Hit", .55f)
            .Move("hip", "0:0 .06:-15! .2:-12 .55:0", "0:0 .08:4 .3:3 .55:0")
            .Turn("chest", "0:0 .07:-25! .18:-20 .38:5 .55:0")
            .Turn("head", "0:0 .05:14! .16:-14 .34:6 .55:0")
            .Turn("arm_L", "0:0 .08:-58! .3:-30 .55:0")
            .Turn("hand_L", "0:0 .08:46 .55:0")
            .Turn("weapon", "0:0 .1:52 .3:24 .55:0")
            .Turn("arm_R", "0:0 .08:-86! .3:-50 .55:0")
            .Turn("hand_R", "0:0 .08:-14 .55:0")
            .Move("foot_L", "0:0 .03:0 .13:-15 .36:-15 .5:0", "0:0 .03:0 .08:-6 .13:0 .36:0 .43:-5 .5:0")
            .Turn("shin_L", "0:0 .1:16 .5:0")
            .Turn("shin_R", "0:0 .1:20 .5:0")
            .Show("face", (0, "hurt"), (.42f, "")),
    ];

    private static IEnumerable<Motion> Ends() =>
    [
        new Motion("Die", 1.1f) { Stands = false }
            .Move("hip", "0:0 .1:-10 .5:-30 1.1:-32", "0:0 .12:-5 .3:10 .5:37! .6:30 .7:36")
            .Turn("hip", "0:0 .12:-10 .5:-84! .6:-76 .7:-82")
            .Turn("chest", "0:0 .1:-20 .4:14 .52:4 .64:14 .75:8")
            .Turn("head", "0:0 .08:16 .3:18 .52:-14! .64:6 .78:0")
            .Turn("arm_L", "0:0 .14:-70 .5:-80 .62:-64 .8:-70")
            .Turn("hand_L", "0:0 .5:62 .8:58")
            .Turn("weapon", "0:0 .3:40 .54:112! .64:104 .74:110")
            .Turn("arm_R", "0:0 .14:-84 .5:-30 .62:4 .8:-4")
            .Turn("hand_R", "0:0 .14:-40 .5:-10 .8:-4")
            .Turn("leg_L", "0:0 .2:-12 .42:-40 .55:-4! .64:-14 .75:-6")
            .Turn("leg_R", "0:0 .2:-20 .42:-56 .57:4! .66:-8 .78:0")
            .Turn("shin_L", "0:0 .2:26 .42:34 .6:4")
            .Turn("shin_R", "0:0 .2:34 .42:48 .62:22")
            .Show("face", (0, "hurt"), (.6f, "faint")),
        // The knee gives way; the blade goes into the ground and holds whoever leans on it.
        new Motion("TurnOver_02", 1.1f)
            .Move("hip", "0:0 .16:-7 .44:-2 .7:-4", "0:0 .14:-2 .42:28! .56:24 .72:26")
            .Turn("chest", "0:0 .16:-12 .44:16! .6:8 .8:10")
            .Turn("head", "0:0 .16:-8 .5:20! .66:8 .9:14")
            .Turn("arm_L", "0:0 .2:-150 .42:-108! .6:-113 .8:-111")
            .Turn("hand_L", "0:0 .2:30 .42:66! .6:70 .8:68")
            .Turn("weapon", "0:0 .2:120 .42:164! .8:166")
            .Grow("weapon", "0:1 .42:.9")
            .Turn("arm_R", "0:0 .2:-90 .46:-27! .8:-29")
            .Turn("hand_R", "0:0 .2:-30 .46:-46")
            .Move("foot_L", "0:0 .14:0 .42:-30", "0:0 .14:0 .28:-6 .42:-17!")
            .Move("foot_R", "0:0 .1:0 .34:25", "0:0 .1:0 .22:-9 .34:0!")
            .Turn("shin_L", "0:0 .42:112")
            .Turn("shin_R", "0:0 .42:88")
            .Show("face", (0, "hurt"), (.5f, "faint")),
        Kneel("TurnOver_01", "faint"),
        new Motion("Win", 1.2f)
            .Move("hip", null, "0:0 .16:12 .38:-38 .56:8! .68:-2 .8:1 1.2:0")
            .Turn("chest", "0:0 .16:10 .38:-9 .58:2 1.2:-2")
            .Turn("head", "0:0 .16:-8 .38:8 .58:-3 .8:4 1.2:3")
            .Turn("arm_L", "0:0 .16:16 .36:-232! .56:-216 .7:-228 1.2:-226")
            .Turn("hand_L", "0:0 .36:84! .56:70 .7:80 1.2:78")
            .Turn("weapon", "0:0 .36:72! .56:86 .7:74 1.2:76")
            .Turn("arm_R", "0:0 .16:6 .36:-156! .58:-84 .8:-70 1.2:-72").Turn("hand_R", "0:0 .36:-10 .58:-100 .8:-106")
            .Move("foot_L", null, "0:0 .2:0 .38:-36 .54:0!")
            .Move("foot_R", "0:0 .2:0 .38:8 .54:0!", "0:0 .2:0 .38:-46 .54:0!")
            .Turn("shin_L", "0:0 .16:30 .38:34 .54:18 .7:0")
            .Turn("shin_R", "0:0 .16:30 .38:66 .54:18 .7:0")
            .Show("face", (0, ""), (.2f, "glad")),
        new Motion("Win_02", 1.2f)
            .Move("hip", null, "0:0 .2:6 .36:-3 .5:2 .7:0")
            .Turn("chest", "0:0 .2:7 .38:-7! .6:-4")
            .Turn("head", "0:0 .2:-5 .4:6 .6:4")
            .Turn("arm_R", "0:0 .2:10 .38:-116! .52:-104 .66:-112")
            .Turn("hand_R", "0:0 .2:-100 .38:-54! .52:-70 .66:-60")
            .Turn("arm_L", "0:0 .3:-6")
            .Turn("shin_L", "0:0 .2:20 .38:0")
            .Turn("shin_R", "0:0 .2:20 .38:0")
            .Show("face", (0, ""), (.2f, "glad")),
        // Twice into the air, the second time all around.
        new Motion("Win_03", 1.7f)
            .Move("hip", null, "0:0 .14:11 .32:-30 .48:9! .6:12 .84:-54 1.06:9! 1.18:-2 1.3:0")
            .Size("hip", "0:1 .7:1 .79:-1 .88:1")
            .Turn("chest", "0:0 .14:10 .32:-8 .5:8 .84:-10 1.1:2 1.7:-2")
            .Turn("head", "0:0 .14:-8 .32:8 .5:-6 .84:10 1.1:-3 1.7:4")
            .Turn("arm_L", "0:0 .14:10 .32:-120 .5:-40 .84:-236! 1.06:-214 1.2:-228")
            .Turn("hand_L", "0:0 .32:50 .5:20 .84:84 1.2:78")
            .Turn("weapon", "0:0 .32:40 .84:74 1.06:88 1.2:76")
            .Turn("arm_R", "0:0 .14:6 .32:-154 .5:-14 .84:-164 1.1:-82 1.3:-72")
            .Turn("hand_R", "0:0 .32:-10 .5:-70 .84:-10 1.1:-102")
            .Move("foot_L", null, "0:0 .18:0 .32:-28 .46:0! .64:0 .84:-52 1.04:0!")
            .Move("foot_R", null, "0:0 .18:0 .32:-36 .46:0! .64:0 .84:-60 1.04:0!")
            .Turn("shin_L", "0:0 .14:28 .32:30 .48:26 .6:32 .84:40 1.04:20 1.2:0")
            .Turn("shin_R", "0:0 .14:28 .32:50 .48:26 .6:32 .84:64 1.04:20 1.2:0")
            .Show("face", (0, "glad")),
    ];

    /// <summary>On one knee, leaning on the blade.</summary>
    private static Motion Kneel(string name, string face) => new Motion(name, 1.8f, true)
        .Move("hip", "0:-4", "0:26 .9:27.5")
        .Turn("chest", "0:10 .9:13")
        .Turn("head", "0:14 1:18")
        .Turn("arm_L", "0:-111 .9:-114")
        .Turn("hand_L", "0:68")
        .Turn("weapon", "0:166")
        .Grow("weapon", "0:.9")
        .Turn("arm_R", "0:-29 .9:-32")
        .Turn("hand_R", "0:-46")
        .Move("foot_L", "0:-30", "0:-17")
        .Move("foot_R", "0:25")
        .Turn("shin_L", "0:112")
        .Turn("shin_R", "0:88")
        .Show("face", (0, face));

    private static IEnumerable<Motion> Manners() =>
    [
        // Falls in and lands on bent knees.
        new Motion("Appear", .8f)
            .Move("root", null, "0:-170 .28:0!")
            .Move("hip", null, "0:-4 .28:0 .36:20! .52:-3 .66:1 .8:0")
            .Turn("chest", "0:-10 .28:-4 .38:20 .56:-4 .8:0")
            .Turn("head", "0:8 .38:-8 .56:4 .8:0")
            .Turn("arm_L", "0:-70 .28:-60 .4:16 .8:0")
            .Turn("arm_R", "0:-120 .28:-104 .4:-4 .8:0").Turn("hand_R", "0:-40 .4:-40 .8:0")
            .Turn("shin_L", "0:30 .28:12 .37:50 .56:0")
            .Turn("shin_R", "0:44 .28:12 .37:50 .56:0"),
        new Motion("Disappear", .6f)
            .Move("hip", null, "0:0 .18:18 .3:-4")
            .Turn("chest", "0:0 .18:14 .3:-8")
            .Turn("shin_L", "0:0 .18:44 .3:20")
            .Turn("shin_R", "0:0 .18:44 .3:36")
            .Move("root", null, "0:0 .24:0 .6:-260")
            .Size("root", "0:1 .24:1 .34:.82 .6:.5", "0:1 .24:1 .34:1.2 .6:1.3")
            .Turn("arm_L", "0:0 .18:24 .32:-130")
            .Turn("arm_R", "0:0 .18:6 .32:-164").Turn("hand_R", "0:0 .18:-40"),
        Kneel("Standing", "blink"),
        new Motion("StandingToIdle", 1)
            .Move("hip", "0:-4 .7:0", "0:26 .2:28 .62:-2 .8:1 1:0")
            .Turn("chest", "0:10 .2:16 .6:-4 1:0")
            .Turn("head", "0:14 .25:18 .62:-3 1:0")
            .Turn("arm_L", "0:-111 .2:-114 .6:4 1:0")
            .Turn("hand_L", "0:68 .6:0")
            .Turn("weapon", "0:166 .2:166 .6:-6 1:0")
            .Grow("weapon", "0:.9 .6:1")
            .Turn("arm_R", "0:-29 .2:-32 .6:6 1:0")
            .Turn("hand_R", "0:-46 .6:0")
            .Move("foot_L", "0:-30 .24:-30 .56:0", "0:-17 .24:-17 .4:-9 .56:0")
            .Move("foot_R", "0:25 .4:25 .66:0", "0:0 .4:0 .54:-7 .66:0")
            .Turn("shin_L", "0:112 .2:112 .6:0")
            .Turn("shin_R", "0:88 .2:88 .6:0")
            .Show("face", (0, "blink"), (.34f, "")),
        new Motion("Touch", .8f)
            .Move("hip", null, "0:0 .1:7 .24:-20 .38:6! .5:-1 .8:0")
            .Turn("chest", "0:0 .1:5 .24:-8 .42:3 .8:0")
            .Turn("head", "0:0 .1:-4 .26:10 .5:6 .8:0")
            .Turn("arm_L", "0:0 .24:-30 .5:4 .8:0")
            .Turn("arm_R", "0:0 .24:-84 .5:-54 .8:0")
            .Turn("hand_R", "0:0 .24:-70 .8:0")
            .Move("foot_L", null, "0:0 .14:0 .24:-15 .36:0!")
            .Move("foot_R", null, "0:0 .14:0 .24:-18 .36:0!")
            .Turn("shin_L", "0:0 .1:20 .24:20 .4:0")
            .Turn("shin_R", "0:0 .1:20 .24:34 .4:0")
            .Show("face", (0, "glad"), (.7f, "")),
        new Motion("Greeting", 1.6f)
            .Move("hip", null, "0:0 .3:3 .6:0 .9:3 1.2:0")
            .Turn("chest", "0:0 .3:-4 1.2:-3 1.6:0")
            .Turn("head", "0:0 .3:7 .7:3 1.1:7 1.6:0")
            .Turn("arm_R", "0:0 .3:-108 1.25:-108 1.6:0")
            .Turn("hand_R", "0:0 .3:-68 .45:-34 .6:-74 .75:-34 .9:-74 1.05:-36 1.25:-60 1.6:0")
            .Show("face", (0, ""), (.15f, "glad"), (1.4f, "")),
        new Motion("Emotion", 1.4f)
            .Move("hip", null, "0:0 .12:4 .24:-3 .36:4 .48:-3 .6:4 .72:-2 .9:0")
            .Turn("chest", "0:0 .2:-7 1:-6 1.4:0")
            .Turn("head", "0:0 .2:9 .32:5 .44:10 .56:5 .68:10 .8:6 1.4:0")
            .Turn("arm_R", "0:0 .25:-64 1:-62 1.4:0")
            .Turn("hand_R", "0:0 .25:-112 1:-110 1.4:0")
            .Show("face", (0, "glad"), (1.2f, "")),
    ];
}
