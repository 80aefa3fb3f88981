/*
 * Describes effects as data and turns them into scene objects. An Effect holds emitters and child
 * effects; Create walks this tree and makes one scene object with a ParticleEffect for each node.
 * The methods of Effects combine small helpers such as Once, Light, Spray and Around and adjust
 * the results with with-expressions, which change a copy. An essence chooses the pictures by name,
 * fx/essence/kind, so each kind used here must be registered by EffectPictures. Helpers built on
 * Once expect a strip of EffectPictures.Moments frames, and a still picture passed to them needs
 * Frames = 1.
 */
namespace Velmora.Art;

using System;
using System.Numerics;
using Velmora.Engine;

/// <summary>An effect with its parts: what lies behind the fighters, what comes with a second blow, what ends it.</summary>
internal sealed record Effect(string Name, params Emitter[] Emitters)
{
    /// <summary>
    /// Reaches only the ParticleEffect of this object. It is not handed down, so a part that should
    /// keep running sets Loops itself, as "back" does in Lasting.
    /// </summary>
    public bool Loops { get; init; }

    /// <inheritdoc cref="ParticleEffect.LeavesTrail"/>
    public bool LeavesTrail { get; init; }

    /// <summary>
    /// Parts begin with this default again. One that belongs behind the fighters has to name
    /// InGameVFXBackground itself, whatever the effect above it uses.
    /// </summary>
    public string Layer { get; init; } = "InGameVFXForeground";

    /// <summary>
    /// May be nested: in Double the part "first" has no emitters of its own and only carries
    /// another part, "cut".
    /// </summary>
    public Effect[] Parts { get; init; } = [];

    /// <summary>
    /// The offset from the parent. Blow uses (0, -1) to lay its ground ring one unit below the hit;
    /// a part without a value sits exactly on its parent.
    /// </summary>
    public Vector2 Place { get; init; }

    /// <summary>Makes the effect for the scene. Its parts are children with their names.</summary>
    public SceneObject Create(params Component[] first)
    {
        // The components in first come before the ParticleEffect and go to this object only; parts
        // are created without them.
        var made = new SceneObject(
            Name, [.. first, new ParticleEffect {
                Data = new(Name, Emitters) { Loops = Loops }, LeavesTrail = LeavesTrail, SortingLayer = Layer,
            }]);
        foreach (var part in Parts)
        {
            // Create calls itself for each part, so a whole tree is built from the top. The
            // position is set after the part has its parent, since it is meant relative to it.
            Scene.Place(part.Create(), made.Transform).Transform.LocalPosition = new(part.Place, 0);
        }

        return made;
    }
}

/// <summary>The kind of an effect gives its movement, the essence gives its matter. Lengths are for a target of usual size.</summary>
internal static class Effects
{
    /// <summary>
    /// Each pair is a share of the particle's life and the factor at that time. Pop starts at .3,
    /// overshoots to 1.1 after three tenths of the life and settles at 1; Breath is largest halfway
    /// and returns to .4.
    /// </summary>
    private static readonly Curve
        Steady = new((0, 1), (1, 1)), Pop = new((0, .3f), (.3f, 1.1f), (1, 1)), Bloom = new((0, .3f), (1, 1)),
        Breath = new((0, .4f), (.5f, 1), (1, .4f));
    /// <summary>
    /// Degrees with 90 as straight up. The fan leaves 25 degrees free on both sides, so crumbs do
    /// not fly flat along the ground.
    /// </summary>
    private static readonly Span Upward = new(25, 155);
    /// <summary>
    /// InAndOut and Swell begin and end at 0, so what uses them for its alpha neither pops up nor
    /// breaks off. Flash starts at full strength and only fades.
    /// </summary>
    private static readonly Curve
        InAndOut = new((0, 0), (.15f, 1), (.75f, 1), (1, 0)), Flash = new((0, 1), (1, 0)), Swell = new((0, 0), (.3f, 1), (1, 0));

    /// <summary>A plain hit: a burst that is eaten from the middle, and crumbs.</summary>
    public static Effect Hit(string name, Essence e, float size = 1) => new(
        name, Light(e, 2.6f * size, .22f), Once(e, "burst", 2.1f * size, .42f), White(1.7f * size, .1f), Spray(e, 12, 3.6f * size, size));

    /// <summary>A critical hit. The picture stands still for two frames, which the light fills.</summary>
    public static Effect Critical(string name, Essence e) => new(
        name, Light(e, 4.4f, .3f), Once(e, "burst", 3.1f, .5f), Once(e, "burst", 2, .4f) with { Delay = .08f, Rotation = new(0, 360) },
        White(3, .14f) with { Rotation = 28 },
        Wave(e, 3.4f, .4f), Spray(e, 20, 5.4f, 1.3f), Spray(Essence.Sap, 8, 6.4f, 1.1f));

    /// <summary>One heavy blow, and the ground takes its share.</summary>
    public static Effect Blow(string name, Essence e, float size) => new(
        name, Light(e, 3.4f * size, .3f), Once(e, "burst", 2.9f * size, .55f), White(2.4f * size, .12f), Wave(e, 2.8f * size, .42f),
        Spray(e, 18, 4.6f * size, 1.2f * size))
    {
        Parts = [new("ground", Flat(e, 2.8f * size, .5f), Dust(7, 1.6f * size)) { Layer = "InGameVFXBackground", Place = new(0, -1) }],
    };

    /// <summary>Two cuts, the second one back.</summary>
    public static Effect Double(string name, Essence e, float size) => new(name, Light(e, 2.4f * size, .2f))
    {
        Parts =
        [
            new("first") { Parts = [new("cut", Cut(e, 2.3f * size, 0), Spray(e, 8, 3.4f * size, size))] },
            new(
                "second", Cut(e, 2.8f * size, 180), Once(e, "burst", 1.8f * size, .4f) with { Delay = .07f },
                White(1.8f * size, .1f) with { Delay = .05f }, Spray(e, 12, 4.4f * size, size)),
        ],
    };

    /// <summary>A ring goes through the target and takes what clung to it along.</summary>
    public static Effect Removal(string name, Essence e, float size) => new(
        name, Light(e, 2.4f * size, .3f), Wave(e, 3 * size, .45f), Wave(e, 2.2f * size, .45f) with { Delay = .1f },
        Once(e, "burst", 1.6f * size, .4f),
        new Emitter($"fx/{e.Name}/chevron")
        {
            Burst = 8, Shape = EmitterShape.Ring, Area = new(.4f * size, .5f * size), Speed = 2.6f * size, Drag = 2, Lifetime = .5f,
            Size = .3f * size, Aligned = true, SizeOverLife = new((0, 1), (1, .3f)),
        });

    /// <summary>Columns break out of the ground one after the other, over the whole side of the enemy.</summary>
    public static Effect Area(string name, Essence e, float width) =>
        new(name, [.. Rising(e, width, isBehind: false), Spray(e, 10, 3.6f, 1.1f) with { Delay = .2f, Angle = Upward }])
        {
            // Rising splits the columns by index: odd ones belong to the effect itself, even ones
            // to "ground" on the background layer. Both calls must get the same width and essence,
            // or the two rows would no longer interlock. In "loop" the rate grows with the width,
            // so the crumbs stay equally dense: 5.4 gives 27 a second, 2.6 gives 13.
            Parts =
            [
                new("ground", [Flat(e, width * .9f, .6f), Flat(e, width * .66f, .6f) with { Delay = .2f }, Dust(
                    10, width), .. Rising(e, width, isBehind: true)]) { Layer = "InGameVFXBackground" },
                new("loop", new Emitter($"fx/{e.Name}/crumb")
                {
                    Rate = 5 * width, Duration = .5f, Shape = EmitterShape.Box, Area = new(width, .3f), Angle = new(70, 110),
                    Speed = new(1.6f, 3.8f), Lifetime = new(.4f, .8f), Size = new(.2f, .4f), Spin = new(-260, 260),
                }) { Loops = true }, new(
                    "finisher", Light(e, 2 + width * .7f, .4f), Once(e, "burst", 1.6f + width * .5f, .6f) with { Offset = new(0, .9f) },
                    White(1.4f + width * .4f, .14f) with { Offset = new(0, .9f) }, Spray(e, 18, 6, 1.4f) with { Angle = Upward }),
                new("last", Dust(8, width) with { Delay = .1f }) { Layer = "InGameVFXBackground" },
            ],
        };

    /// <summary>Crumbs are drawn in from all sides; where they meet, the spell grows.</summary>
    public static Effect Casting(string name, Essence e, bool heavy = false) => new(
        name,
        new Emitter($"fx/{e.Name}/crumb")
        {
            Rate = heavy ? 44 : 30, Duration = .5f, Offset = new(0, 2.55f), Shape = EmitterShape.Ring, Area = new(1.3f, 1), Speed = -1.7f,
            Drag = -1.4f, Lifetime = .42f, Size = new(.2f, .36f), SizeOverLife = new((0, .6f), (.6f, 1), (1, .5f)),
            AlphaOverLife = new((0, 0), (.2f, 1), (1, 1)),
        },
        Light(e, heavy ? 2.6f : 2, .8f) with { Offset = new(0, 2.55f), AlphaOverLife = Swell, SizeOverLife = Bloom },
        Once(e, "orb", heavy ? 1.1f : .8f, .62f) with
        {
            Delay = .12f, Offset = new(0, 2.55f), Frames = 1, Spin = 300, Rotation = new(0, 90),
            SizeOverLife = new((0, 0), (.8f, 1), (1, 1.2f)),
        },
        Once(e, "burst", heavy ? 2.2f : 1.6f, .34f) with { Delay = .72f, Offset = new(0, 2.55f) },
        Spray(e, heavy ? 14 : 9, 3, .9f) with { Delay = .72f, Offset = new(0, 2.55f) },
        Around(e, "hoop", .06f, .9f))
    {
        // The back half of the hoop has the same height and duration as the front half, so the two
        // read as one ring around the body. Meanwhile the orb overhead lasts from .12 to .74
        // seconds and the burst starts at .72, which hides the orb's end.
        Parts = [new("back", Standing(e, 1), Around(e, "hoop/back", .06f, .9f)) { Layer = "InGameVFXBackground" }],
    };

    /// <summary>A ribbon climbs around the body, and small good things rise.</summary>
    public static Effect Heal(string name, Essence e) => new(
        name, Around(e, "hoop", .04f, 1), Climb(e, "ribbon", 0), Climb(e, "ribbon", .22f), Climb(e, "ribbon", .44f),
        Rain(e, "plus", 9, .34f), Rain(e, "crumb", 12, .26f))
    {
        Parts =
        [
            new("back", Standing(e, 1.1f), Around(e, "hoop/back", .04f, 1), Climb(e, "ribbon/back", .11f), Climb(e, "ribbon/back", .33f))
            {
                // Applies to the whole "back" part, which holds the far halves. Its ribbons start
                // at .11 and .33, midway between the front ones at 0, .22 and .44, so that the
                // climb seems to pass from front to back and round again.
                Layer = "InGameVFXBackground",
            },
        ],
    };

    /// <summary>Rings rise with signs that point where it goes: up for the better, down for the worse.</summary>
    public static Effect Buff(string name, Essence e, bool worse = false) => new(
        name, Lift(e, "hoop", 0, worse), Lift(e, "hoop", .16f, worse), Lift(e, "hoop", .32f, worse),
        new Emitter($"fx/{e.Name}/chevron")
        {
            Rate = 11, Duration = .6f, Delay = .05f, Offset = new(0, worse ? 2 : .5f), Shape = EmitterShape.Box, Area = new(1.5f, .4f),
            Angle = worse ? 270 : 90, Speed = new(1.8f, 2.4f), Lifetime = .7f, Size = new(.34f, .5f),
            Rotation = worse ? 180 : 0, SizeOverLife = Breath, AlphaOverLife = InAndOut,
        },
        Once(e, "orb", .9f, .42f) with
        {
            Delay = .56f, Offset = new(0, worse ? .4f : 2.6f), Frames = 1, SizeOverLife = new((0, 0), (.5f, 1.1f), (1, 0)),
        }, Light(e, 1.8f, .5f) with { Delay = .5f, Offset = new(0, worse ? .4f : 2.6f), AlphaOverLife = Swell })
    {
        // The back halves repeat the delays of the front ones, 0, .16 and .32, and take the same
        // worse, from which Lift gets starting height and direction. If either differed, the rings
        // would come apart at the sides. The orb and its light appear where the movement ends: at
        // 2.6 for the better, at .4 for the worse.
        Parts = [new(
            "back", Standing(e, .9f), Lift(e, "hoop/back", 0, worse), Lift(e, "hoop/back", .16f, worse),
            Lift(e, "hoop/back", .32f, worse)) { Layer = "InGameVFXBackground" }],
    };

    /// <summary>An effect that stays as long as its buff.</summary>
    public static Effect Lasting(string name, Essence e, bool worse = false) => new(
        name, new Emitter($"fx/{e.Name}/crumb")
        {
            Rate = 9, Duration = 1, Offset = new(0, worse ? 2.1f : .3f), Shape = EmitterShape.Box, Area = new(1.6f, .5f),
            Angle = worse ? 270 : 90, Speed = new(.8f, 1.6f), Lifetime = new(.8f, 1.3f), Size = new(.24f, .42f), Spin = new(-120, 120),
            SizeOverLife = Breath, AlphaOverLife = InAndOut,
        })
    {
        // The light in "back" needs its own flag and also a different way of emitting: the single
        // burst of Standing is replaced by a rate. At 1.6 a second and a life of 1.2, about two
        // columns overlap at any time, so the glow breathes without going dark.
        Loops = true,
        Parts = [new("back", Standing(e, 1) with
        {
            Burst = 0, Rate = 1.6f, Duration = 1, AlphaOverLife = new((0, 0), (.5f, .5f), (1, 0)), Lifetime = 1.2f,
        }) { Loops = true, Layer = "InGameVFXBackground" }],
    };

    /// <summary>The greatest moment of a hero's day.</summary>
    public static Effect LevelUp(string name) => new(
        name, Around(Essence.Sap, "hoop", .02f, 1.1f), Climb(Essence.Sap, "ribbon", 0), Climb(Essence.Sap, "ribbon", .2f),
        Climb(Essence.Sap, "ribbon", .4f), Climb(Essence.Sap, "ribbon", .6f),
        Once(Essence.Sap, "burst", 2.8f, .6f) with { Delay = .75f, Offset = new(0, 2.5f) },
        Light(Essence.Sap, 5, .7f) with { Delay = .7f, Offset = new(0, 2.2f) },
        new Emitter("fx/gold")
        {
            Burst = 9, Delay = .78f, Offset = new(0, 2.5f), Angle = new(20, 160), Speed = new(3, 5.4f), Gravity = 7,
            Lifetime = new(.9f, 1.3f), Size = new(.26f, .46f), Spin = new(-300, 300),
            SizeOverLife = new((0, 1), (.8f, 1), (1, 0)), AlphaOverLife = Steady,
        },
        Rain(Essence.Sap, "crumb", 26, .3f), Confetti(24) with { Delay = .8f })
    {
        // The rays come up at .5 seconds and last until 1.9, so they already stand behind the hero
        // when the burst at .75, the gold at .78 and the leaves at .8 go off. The back ribbons at
        // .1, .3 and .5 fall between the front ones.
        Parts = [new("back", new Emitter("fx/rays")
        {
            Burst = 1, Delay = .5f, Offset = new(0, 1.4f), Speed = 0, Lifetime = 1.4f, Size = 5.4f, Spin = 30, SizeOverLife = Pop,
            AlphaOverLife = Swell, Blend = Blend.Add,
        },
            Standing(Essence.Sap, 1.6f), Around(Essence.Sap, "hoop/back", .02f, 1.1f), Climb(Essence.Sap, "ribbon/back", .1f),
            Climb(Essence.Sap, "ribbon/back", .3f), Climb(Essence.Sap, "ribbon/back", .5f)) { Layer = "InGameVFXBackground" }],
    };

    /// <summary>A chest opens, a quest is done: light first, then what one gets.</summary>
    public static Effect Reward(string name, string thing, int count, float size = 1) => new(
        name, Light(Essence.Sap, 3.4f * size, .5f), Once(Essence.Sap, "burst", 1.9f * size, .42f),
        new Emitter(thing)
        {
            Burst = count, Angle = new(35, 145), Speed = new(2.6f * size, 5 * size), Gravity = 8 * size,
            Lifetime = new(.7f, 1.1f), Size = new(.2f * size, .36f * size), Spin = new(-360, 360),
            SizeOverLife = new((0, .6f), (.15f, 1), (.85f, 1), (1, 0)), AlphaOverLife = Steady,
        },
        Spray(Essence.Sap, 12, 3 * size, .9f * size));

    /// <summary>
    /// The size scales lengths and crumbs but not the number: 16 a second for .6 seconds is about
    /// ten crumbs at any size, so a small twinkle looks denser.
    /// </summary>
    public static Effect Twinkle(string name, Essence e, float size, bool loops = false) => new(
        name, Light(e, 1.2f * size, .5f) with { AlphaOverLife = Swell },
        new Emitter($"fx/{e.Name}/crumb")
        {
            Rate = 16, Duration = .6f, Shape = EmitterShape.Circle, Area = new(.7f * size, .5f * size), Speed = new(.1f, .5f),
            Angle = new(60, 120), Lifetime = new(.3f, .7f), Size = new(.14f * size, .3f * size), SizeOverLife = Breath,
            AlphaOverLife = InAndOut,
        })
    {
        Loops = loops,
    };

    /// <summary>Steel goes under the stone: sparks to one side, crystal to the other.</summary>
    public static Effect Grinding(string name) => new(
        name, Light(Essence.Mint, 2, .4f),
        Spray(Essence.Elements[1], 16, 5, .9f) with { Angle = new(120, 190) },
        Spray(Essence.Mint, 18, 4.6f, 1.1f) with { Angle = new(20, 100), Lifetime = new(.5f, .9f) });

    /// <summary>First flakes, then ice around the feet, then it climbs.</summary>
    public static Effect Frost(string name, Essence e, int level) => Lasting(name, e, worse: true) with
    {
        Parts =
        [
            new("ground", level < 2 ? [] : [Flat(e, 1.5f + (.4f * level), 1.1f) with { Burst = 0, Rate = 1.2f, Duration = 1 }])
            {
                // Level 1 leaves both parts without emitters and shows only the flakes from
                // Lasting; level 2 adds a ground ring of size 2.3; level 3 widens it to 2.7 and
                // adds the ice. The parts exist by name at every level. Setting Parts replaces the
                // whole array, so the column of light that Lasting puts in "back" is not shown
                // here.
                Loops = true, Layer = "InGameVFXBackground",
            }, new("ice", level < 3 ? [] : [Once(e, "rise", 1.3f, 1) with
            {
                Burst = 0, Rate = 3, Duration = 1, Offset = new(0, .1f), Shape = EmitterShape.Box,
                Area = new(1.5f, .2f), Size = new(.8f, 1.5f),
            }]) { Loops = true },
        ],
    };

    /// <summary>Crumbs of light are drawn in from all sides, ever more of them.</summary>
    public static Effect Gathering(string name, Essence e)
    {
        // Crumbs start on a ring, and the negative speed sends them inward. Their alpha stays at 1
        // to the end, so they are still seen when they arrive in the middle.
        Emitter inward = new($"fx/{e.Name}/crumb")
        {
            Rate = 34, Duration = .55f, Shape = EmitterShape.Ring, Area = new(3.4f, 2.6f), Speed = -3.6f, Drag = -1, Lifetime = .62f,
            Size = new(.24f, .5f), Spin = new(-200, 200),
            SizeOverLife = new((0, .5f), (.5f, 1), (1, .4f)), AlphaOverLife = new((0, 0), (.3f, 1), (1, 1)),
        };
        // The second wave is a copy at twice the rate that sets in before the first stops at .55:
        // about 19 crumbs, then 28. The last of them end at .45 + .4 + .62, roughly 1.5 seconds.
        return new(name, inward, inward with { Rate = 70, Delay = .45f, Duration = .4f });
    }

    /// <summary>What has gathered bursts: rings, crumbs, and gold for the finder.</summary>
    public static Effect Opening(string name, Essence e) => new(
        name, Light(e, 7, .6f), Wave(e, 6, .6f), Wave(e, 4, .5f) with { Delay = .1f },
        Spray(e, 34, 9, 1.6f) with { Lifetime = new(.5f, 1) },
        new Emitter("fx/gold")
        {
            Burst = 14, Angle = new(10, 170), Speed = new(3, 7), Gravity = 8, Lifetime = new(.9f, 1.5f), Size = new(.26f, .5f),
            Spin = new(-300, 300), SizeOverLife = new((0, 1), (.8f, 1), (1, 0)), AlphaOverLife = Steady,
        });

    /// <summary>Leaves and paper for winners.</summary>
    public static Effect Joy(string name, bool loops) => new(name, Confetti(16) with
    {
        Burst = loops ? 0 : 30, Rate = loops ? 14 : 0, Duration = 1, Offset = new(0, 4), Area = new(8, .4f), Shape = EmitterShape.Box,
        Angle = new(250, 290), Speed = new(.4f, 1.2f), Gravity = .8f, Lifetime = new(2.4f, 3.6f),
    }) { Loops = loops };

    /// <summary>Somebody lands or sets out.</summary>
    public static Effect Puff(string name, int count, float width, bool loops = false) =>
        new(name, Dust(count, width) with { Burst = loops ? 0 : count, Rate = loops ? count : 0, Duration = .5f }) { Loops = loops };

    /// <summary>Out of nothing comes somebody.</summary>
    public static Effect Summon(string name, Essence e) => new(
        name, Light(e, 3, .5f) with { Offset = new(0, .9f) }, Once(e, "rise", 3, .7f), Around(e, "hoop", 0, .7f),
        Spray(e, 14, 3, 1) with { Offset = new(0, .8f) })
    {
        // The hoop's far half shares height 0 and .7 seconds with the near half in front. The flat
        // ring lies here too, so that whoever appears stands on it.
        Parts = [new("back", Standing(e, 1.2f), Around(e, "hoop/back", 0, .7f), Flat(e, 2.6f, .5f)) { Layer = "InGameVFXBackground" }],
    };

    /// <summary>Small things that float over a whole battle ground.</summary>
    public static Effect Air(string name, string thing, Span angle, Span speed, Span size, float count = 8) => new(
        name,
        new Emitter(thing)
        {
            Rate = count, Duration = 1, Shape = EmitterShape.Box, Area = new(16, 7), Angle = angle, Speed = speed, Lifetime = new(3, 6),
            Size = size, Rotation = new(-30, 30), Spin = new(-40, 40), SizeOverLife = Steady, AlphaOverLife = InAndOut,
        })
    {
        // The count is a rate per second. With lives of 3 to 6 seconds, 8 a second keep about 36
        // things in the air, and the boss ground with 16 about twice as many.
        Loops = true, LeavesTrail = true, Layer = "InGameVFXBackground",
    };

    /// <summary>
    /// The count is used as a rate over half a second, so a count of 8 lets about four hearts rise.
    /// </summary>
    public static Effect Hearts(string name, int count) => new(name, new Emitter("fx/heart")
    {
        Rate = count, Duration = .5f, Shape = EmitterShape.Box, Area = new(.6f, .2f), Angle = new(70, 110), Speed = new(1, 1.8f),
        Drag = .6f, Lifetime = new(.8f, 1.2f), Size = new(.26f, .44f), Rotation = new(-16, 16),
        SizeOverLife = new((0, 0), (.2f, 1.1f), (.8f, 1), (1, 0)), AlphaOverLife = Steady,
    });

    // ---- emitters ----

    /// <summary>A strip of moments, gone through once on the spot.</summary>
    private static Emitter Once(Essence e, string kind, float size, float seconds) => new($"fx/{e.Name}/{kind}")
    {
        Burst = 1, Frames = EffectPictures.Moments, Speed = 0, Lifetime = seconds, Size = size,
        SizeOverLife = Steady, AlphaOverLife = Steady,
    };

    /// <summary>
    /// The strip sweeps from left to right over the top. A turn of 180 makes it come back from
    /// right to left underneath, and the 12 degrees tilt either cut out of the level.
    /// </summary>
    private static Emitter Cut(Essence e, float size, float turn) => Once(e, "slash", size, .34f) with { Rotation = turn + 12 };

    /// <summary>
    /// Added to what lies behind it, so it brightens and never darkens. By default it is strongest
    /// at once and spreads while it fades; callers that want it to grow first set AlphaOverLife to
    /// Swell.
    /// </summary>
    private static Emitter Light(Essence e, float size, float seconds) => new($"fx/{e.Name}/glow")
    {
        Burst = 1, Speed = 0, Lifetime = seconds, Size = size, SizeOverLife = Bloom, AlphaOverLife = Flash, Blend = Blend.Add,
    };

    /// <summary>
    /// Keeps its full alpha until it disappears, so it works only as a very short flash: the
    /// callers here give it .1 to .14 seconds.
    /// </summary>
    private static Emitter White(float size, float seconds) => new("fx/spark")
    {
        Burst = 1, Speed = 0, Lifetime = seconds, Size = size, Rotation = new(10, 40), SizeOverLife = Bloom, AlphaOverLife = Steady,
    };

    /// <summary>
    /// Fast at first: after half its life the ring has .85 of its size and is still almost opaque,
    /// and it fades over the last small stretch.
    /// </summary>
    private static Emitter Wave(Essence e, float size, float seconds) => new($"fx/{e.Name}/ring")
    {
        Burst = 1, Speed = 0, Lifetime = seconds, Size = size, SizeOverLife = new((0, .2f), (.5f, .85f), (1, 1)),
        AlphaOverLife = new((0, 1), (.5f, .9f), (1, 0)),
    };

    /// <summary>A ring that lies on the ground.</summary>
    private static Emitter Flat(Essence e, float size, float seconds) => new($"fx/{e.Name}/circle")
    {
        Burst = 1, Frames = EffectPictures.Moments, Speed = 0, Lifetime = seconds, Size = size * .39f, SizeOverLife = Pop,
        AlphaOverLife = new((0, 1), (.6f, 1), (1, 0)),
    };

    /// <summary>
    /// Flames and leaves get a negative gravity and drift upward, while other crumbs fall. Flames
    /// and drops also neither start turned nor spin, because they have a top and a bottom, the same
    /// rule that EffectPictures.Crumb follows. They shrink to nothing instead of fading. Callers
    /// that need a later start must replace the delay of .04.
    /// </summary>
    private static Emitter Spray(Essence e, int count, float speed, float size) => new($"fx/{e.Name}/crumb")
    {
        Burst = count, Delay = .04f, Speed = new(speed * .4f, speed), Drag = 3.4f,
        Gravity = e.Crumb is Crumb.Flame or Crumb.Leaf ? -2.4f : 6, Lifetime = new(.36f, .66f), Size = new(.22f * size, .46f * size),
        Rotation = e.Crumb is Crumb.Flame or Crumb.Drop ? new Span(0, 0) : new(0, 360),
        Spin = e.Crumb is Crumb.Flame or Crumb.Drop ? new Span(0, 0) : new(-400, 400),
        SizeOverLife = new((0, 1), (.5f, .9f), (1, 0)), AlphaOverLife = Steady,
    };

    /// <summary>Columns side by side, the tallest in the middle; every other one breaks out behind the fighters.</summary>
    private static IEnumerable<Emitter> Rising(Essence e, float width, bool isBehind)
    {
        // A wave or a whirl takes more room than a tongue of fire.
        var count = (int)(width / (e.Crumb is Crumb.Drop or Crumb.Leaf ? .9f : .5f)) | 1;
        // The two calls share the indices: 0, 2, 4 behind and 1, 3 in front. Which row holds the
        // tallest column depends on the count: the back one for 5, the front one for 11.
        for (var i = isBehind ? 0 : 1; i < count; i += 2)
        {
            // Places the middle of each column between -1 and 1. Five columns stand at -.8, -.4,
            // 0, .4 and .8.
            var aside = ((i + .5f) / count * 2) - 1;
            // The distance from the middle sets both size and delay, so the eruption runs outward:
            // the centre is 3.1 in size and starts at once, a column at .8 is about 2.1 and starts
            // after .24 seconds.
            yield return Once(e, "rise", 3.1f - (1.3f * Math.Abs(aside)), .75f) with
            {
                Delay = .3f * Math.Abs(aside), Offset = new(aside * width / 2, isBehind ? .2f : -.06f),
            };
        }
    }

    /// <summary>
    /// The clouds keep growing to 1.3 while they fade, so they thin out instead of shrinking away.
    /// They start along a low strip as wide as the width given.
    /// </summary>
    private static Emitter Dust(int count, float width) => new("fx/dust")
    {
        Burst = count, Shape = EmitterShape.Box, Area = new(width, .1f), Angle = new(10, 170), Speed = new(.4f, 1.5f), Drag = 2.4f,
        Lifetime = new(.4f, .8f), Size = new(.3f, .7f), SizeOverLife = new((0, .5f), (1, 1.3f)), AlphaOverLife = new((0, .8f), (1, 0)),
    };

    /// <summary>
    /// Plays its strip once within the given seconds. The front and back kinds are separate
    /// pictures on separate layers, so both need the same height and seconds to fit together.
    /// </summary>
    private static Emitter Around(Essence e, string kind, float height, float seconds) =>
        Once(e, kind, .72f, seconds) with { Offset = new(0, height), SizeOverLife = Pop, AlphaOverLife = InAndOut };

    /// <summary>
    /// The whole picture moves up in addition to the climb that is drawn into the ribbon.
    /// Successive delays turn single ribbons into a spiral.
    /// </summary>
    private static Emitter Climb(Essence e, string kind, float delay) =>
        Once(e, kind, .7f, .6f) with { Delay = delay, Offset = new(0, .25f), Angle = 90, Speed = 2.4f };

    /// <summary>
    /// For the worse the ring starts at 2.2, above the body, and goes down; otherwise it starts at
    /// the ground and goes up. Drag slows it on the way.
    /// </summary>
    private static Emitter Lift(Essence e, string kind, float delay, bool worse) => Around(e, kind, worse ? 2.2f : 0, .6f) with
    {
        Delay = delay, Angle = worse ? 270 : 90, Speed = 4.6f, Drag = 1.6f, SizeOverLife = new((0, .7f), (.3f, 1), (1, .8f)),
    };

    /// <summary>
    /// A still picture, so no Frames are set; its life comes from the curves alone. Lasting
    /// replaces the single burst with a rate to keep the light standing.
    /// </summary>
    private static Emitter Standing(Essence e, float size) => new($"fx/{e.Name}/column")
    {
        Burst = 1, Speed = 0, Lifetime = .95f, Size = 2.7f * size, SizeOverLife = new((0, .8f), (.3f, 1), (1, 1)),
        AlphaOverLife = InAndOut, Blend = Blend.Add,
    };

    /// <summary>
    /// The rate is chosen so that the .6 seconds yield the count asked for: 9 becomes 15 a second.
    /// The kind must be a still such as plus or crumb, because no Frames are set.
    /// </summary>
    private static Emitter Rain(Essence e, string kind, int count, float size) => new($"fx/{e.Name}/{kind}")
    {
        Rate = count / .6f, Duration = .6f, Delay = .1f, Offset = new(0, .5f), Shape = EmitterShape.Box, Area = new(1.5f, .7f), Angle = 90,
        Speed = new(1.4f, 2.6f), Lifetime = new(.5f, .9f), Size = new(size * .7f, size * 1.1f), SizeOverLife = Breath,
        AlphaOverLife = InAndOut,
    };

    /// <summary>
    /// The leaves keep their size until .85 of their life and then shrink to nothing at full alpha,
    /// while their tint goes from white to a warm yellow. Joy uses only the look and overrides the
    /// count, the place and the movement.
    /// </summary>
    private static Emitter Confetti(int count) => new("fx/leaf")
    {
        Burst = count, Offset = new(0, 2.4f), Angle = new(20, 160), Speed = new(2, 5), Drag = 1.2f, Gravity = 3, Lifetime = new(1, 1.8f),
        Size = new(.14f, .3f), Rotation = new(0, 360), Spin = new(-240, 240), SizeOverLife = new((0, 1), (.85f, 1), (1, 0)),
        AlphaOverLife = Steady, Colour = 0xffffff, EndColour = 0xffc870,
    };
}
