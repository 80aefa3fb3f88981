namespace Velmora.Art;

using System;
using Velmora.Engine;

/// <summary>What a hero is made of. Every choice fits every other: all hang on the same joints and move as one.</summary>
internal static class HeroParts
{
    private static readonly Lazy<Rig> Moving = new(() => HeroMoves.Rig(HeroBones.Lay("hero", (_, _) => { })));
    private static readonly Lazy<Rig> MovingLevel = new(() => HeroMoves.Rig(HeroBones.Lay("hero", (_, _) => { }), isLevel: true));

    /// <summary>A part that is chosen once, with a skin for each choice.</summary>
    /// <param name="part">hair_back, hair_front, tail, ear or face.</param>
    /// <param name="skin">The name of a choice, from 0.</param>
    public static PuppetData Choose(string part, Func<int, string> skin) => Moving.Value.Dress(
        part,
        Enumerable.Range(0, HeroDyes.Choices).Select(i => (skin(i), HeroBones.Lay($"{part}/{i}", (f, joint) => Add(f, joint, part, i)))));

    /// <summary>One choice without the hero who wears it.</summary>
    public static Figure Alone(int choice, params (string Part, string Joint)[] pieces) => HeroBones.Lay($"choice/{choice}", (f, joint) =>
    {
        foreach (var piece in pieces.Where(piece => piece.Joint == joint))
        {
            Add(f, joint, piece.Part, choice);
        }
    });

    /// <summary>An ornament of the partner's collection, with a skin for each choice.</summary>
    public static PuppetData Ornament(string part) => Moving.Value.Dress(part, Enumerable.Range(1, HeroOrnaments.Kinds).Select(i => (
        FigureNames.Ornament(i), HeroBones.Lay($"{part}/{i}", (f, joint) => HeroOrnaments.Add(f, joint, part, i)))));

    /// <summary>A body with what it wears; the names are those of its skins.</summary>
    public static PuppetData Body(string name, IEnumerable<(string Skin, Action<Figure, string> Wear)> wardrobe) => Moving.Value.Dress(
        name, wardrobe.Select(skin => (skin.Skin, HeroBones.Lay($"{name}/{skin.Skin}", skin.Wear))));

    /// <summary>A whole figure as one puppet.</summary>
    public static PuppetData Whole(Figure figure)
    {
        var moving = figure.Joints.Any(joint => joint.Name == Guise.Hanging) ? MovingLevel : Moving;
        var puppet = moving.Value.Dress(figure.Name, [(figure.Name, figure)]);
        var held = figure.Layers.Where(layer => layer is { Joint.Name: "weapon", HasLine: true }).ToArray();
        return held.Length == 0
            ? puppet
            : puppet with { Clips = [.. puppet.Clips.Select(clip => HeroMoves.Lean(clip, held.Max(layer => layer.Height)))] };
    }

    public static Figure Dressed(string name, Action<Figure, string> wear, HeroLook look) => HeroBones.Lay(name, (f, joint) =>
    {
        foreach (var (part, choice) in ((string, int)[])
            [("hair_back", look.Hair), ("tail", look.Tail), ("ear", look.Ears), ("face", look.Eyes), ("hair_front", look.Hair)])
        {
            Add(f, joint, part, choice, hasHat: look.Ears < 0);
        }

        wear(f, joint);
        foreach (var part in HeroOrnaments.Parts)
        {
            HeroOrnaments.Add(f, joint, part, look.Ornament(part));
        }
    });

    private static void Add(Figure f, string joint, string part, int choice, bool hasHat = false)
    {
        if (choice < 0)
        {
            return; // under a hood
        }

        var dye = HeroDyes.Furs[choice];
        f.Dyed(
            (c, shape, tone) =>
            {
                // Ribbons, leaves and bare skin keep their own colours.
                if (tone.Base == dye.Colour || tone.Light == dye.Colour)
                {
                    dye.Lay(c, shape);
                }
            },
            () =>
            {
                switch (part, joint)
                {
                    case ("hair_back", "hair_back"):
                        HeroHead.HairBack(f, choice);
                        break;
                    case ("hair_front", "fringe"):
                        HeroHead.Fringe(f, choice, hasHat);
                        break;
                    case ("tail", "tail"):
                        HeroTails.Tail(f, choice);
                        break;
                    case ("face", "face"):
                        HeroHead.Face(f, HeroDyes.Eyes[choice]);
                        break;
                    case ("ear", "ear_L" or "ear_R"):
                        HeroHead.Ear(f, choice, joint == "ear_L");
                        break;
                }
            });
    }
}
