namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>The joints that all clothes, hair and tails of heroes hang on. The hero stands at rest with the blade low before him.</summary>
internal static class HeroBones
{
    /// <summary>Two and a half heads make a body that can still run.</summary>
    public const float HeadSize = .92f;

    /// <summary>How high the joints of a hero at rest lie.</summary>
    public const float Hip = 60, Neck = Hip + 58;

    private static readonly SKRect Body = new(-62, -224, 64, 0);

    /// <summary>Goes over all joints from back to front; at each one the caller lays down what he has for it.</summary>
    public static Figure Lay(string name, Action<Figure, string> wear)
    {
        var f = new Figure(name) { Body = Body };
        f.Point("foot_L", -11, -4);
        f.Point("foot_R", 11, -4);
        f.Turn("hip", 0, -Hip, () =>
        {
            On("tail", -12, -6);
            f.Turn("chest", 0, 0, () =>
            {
                InHead(() => On("hair_back", 0, -50));
                On("cape", -4, -56);
                f.Turn("arm_R", 15, -52, 14, () =>
                {
                    wear(f, "arm_R");
                    On("hand_R", 0, 22, -6);
                });
            });
            Leg("R", 11);
            Leg("L", -11);
            f.Turn("chest", 0, 0, () =>
            {
                On("skirt", 0, -14);
                wear(f, "chest");
                InHead(() =>
                {
                    On("ear_R", 27, -92);
                    On("ear_L", -21, -92);
                    wear(f, "head");
                    On("face", 0, -39);
                    On("fringe", 0, -90);
                    f.Point("brow", 0, -60);
                });
                f.Turn("arm_L", -17, -51, 26, () =>
                {
                    wear(f, "arm_L");
                    f.Turn("hand_L", 0, 22, -78, () =>
                    {
                        On("weapon", 0, 27, 118);
                        wear(f, "hand_L");
                    });
                    On("shoulder_L", 0, 0);
                });
            });
            On("swing", 0, 60);
        });
        f.Point("HUD", 0, -235);
        f.Point("HealBorn", 0, -70);
        return f;

        void On(string joint, float x, float y, float turn = 0) => f.Turn(joint, x, y, turn, () => wear(f, joint));

        void InHead(Action parts) => f.Turn("head", 0, Hip - Neck, () => f.At(0, 0, 0, parts, HeadSize, HeadSize));

        void Leg(string side, float x) => f.Turn("leg_" + side, x, -3, () =>
        {
            wear(f, "leg_" + side);
            f.Turn("shin_" + side, 0, 25, () =>
            {
                wear(f, "shin_" + side);
                f.Point("sole_" + side, 0, 34);
            });
        });
    }
}
