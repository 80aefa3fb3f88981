namespace Velmora.Engine;

using System.Numerics;

/// <summary>A joint: it turns with the one above it.</summary>
public sealed record Bone(string Name, string? Parent, float X, float Y, float Rotation = 0);

/// <summary>A place for a picture on a bone. Slots are drawn in their order.</summary>
public sealed record Slot(string Name, string Bone, string? Picture)
{
    public Vector2 Offset { get; init; }

    public float Rotation { get; init; }

    public float Scale { get; init; } = 1;

    /// <summary>Light is added to what lies below it.</summary>
    public Blend Blend { get; init; }

    /// <summary>Whether "{picture}/line" lies under the whole figure: all of them together are one line around it.</summary>
    public bool HasLine { get; init; }
}

/// <summary>Other pictures for some of the slots.</summary>
public sealed record Skin(string Name, IReadOnlyDictionary<string, string?> Pictures);

public enum BoneProperty
{
    Rotation, X, Y, ScaleX, ScaleY,
}

public sealed record BoneTrack(string Bone, BoneProperty Property, params Keyframe[] Keys);

/// <summary>
/// Changes a slot's picture at set times: a blink, a closed hand. A name that begins with '/' is a variant of the slot's own
/// picture, whichever skin that comes from.
/// </summary>
public sealed record SlotTrack(string Slot, params (float Time, string? Picture)[] Keys);

public sealed record PuppetClip(string Name, float Length)
{
    public IReadOnlyList<BoneTrack> Bones { get; init; } = [];

    public IReadOnlyList<SlotTrack> Slots { get; init; } = [];

    public IReadOnlyList<(float Time, string Name)> Events { get; init; } = [];
}

/// <summary>A figure of cut-out parts. Units are pixels of its pictures, up is up, and it stands on 0.</summary>
public sealed record PuppetData(string Name, IReadOnlyList<Bone> Bones, IReadOnlyList<Slot> Slots, IReadOnlyList<PuppetClip> Clips)
{
    public IReadOnlyList<Skin> Skins { get; init; } = [];

    public Rect Bounds { get; init; } = new(-100, 0, 200, 250);
}
