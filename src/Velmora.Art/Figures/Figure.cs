namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>
/// A cut-out figure as it stands at rest: its parts are laid down back to front, under joints that will turn. Units are pixels at
/// full size, 0, 0 is the ground below it, and down is down.
/// </summary>
internal sealed class Figure(string name)
{
    private readonly Dictionary<string, Joint> _joints = [];
    private readonly List<Layer> _layers = [];
    private readonly List<Layer> _lights = [];
    private readonly List<Piece> _all = [];
    private Joint _joint = new("root", null, default, 0);
    private SKMatrix _here = SKMatrix.Identity;
    private List<Piece>? _variant;
    private Action<SKCanvas, SKPath, Tone>? _dye;

    public string Name => name;

    public IReadOnlyCollection<Joint> Joints => _joints.Values;

    /// <summary>In drawing order; what shines comes last.</summary>
    public IEnumerable<Layer> Layers => _layers.Concat(_lights);

    /// <summary>The body over which one light falls, when this is only a part of it.</summary>
    public SKRect? Body { get; init; }

    public SKRect Bounds => Body ?? _all.Select(piece => piece.Bounds).Aggregate(SKRect.Union);

    /// <summary>Everything that moves together. A joint may be entered again, to put something on it that lies further in front.</summary>
    public void Turn(string joint, float x, float y, float turn, Action parts)
    {
        var before = _joint;
        var place = _here;
        _here = _here.PreConcat(SKMatrix.CreateTranslation(x, y)).PreConcat(SKMatrix.CreateRotationDegrees(turn));
        if (!_joints.TryGetValue(joint, out var known))
        {
            Enter(before);
            _joints[joint] = known = new(joint, before, _here.MapPoint(0, 0), AngleOf(_here));
        }

        _joint = known;
        parts();
        _joint = before;
        _here = place;
    }

    public void Turn(string joint, float x, float y, Action parts) => Turn(joint, x, y, 0, parts);

    /// <summary>A joint at a point of the whole figure. What is on it is given in the figure's own places too.</summary>
    public void Hinge(string joint, float x, float y, Action parts)
    {
        var before = _joint;
        var place = _here;
        if (!_joints.TryGetValue(joint, out var known))
        {
            Enter(before);
            _joints[joint] = known = new(joint, before, new(x, y), 0);
        }

        _joint = known;
        _here = SKMatrix.Identity;
        parts();
        _joint = before;
        _here = place;
    }

    /// <summary>A place without parts: where something is held, hangs or lands.</summary>
    public void Point(string joint, float x, float y) => Turn(joint, x, y, 0, () => { });

    /// <summary>Only places parts; they move with the joint around them.</summary>
    public void At(float x, float y, float turn, Action parts, float sx = 1, float sy = 1)
    {
        var place = _here;
        _here = _here.PreConcat(SKMatrix.CreateTranslation(x, y))
            .PreConcat(SKMatrix.CreateRotationDegrees(turn))
            .PreConcat(SKMatrix.CreateScale(sx, sy));
        parts();
        _here = place;
    }

    /// <summary>A solid part. Marks are kept inside of it.</summary>
    public void Part(SKPath shape, Tone tone, float depth = 5, Action<SKCanvas>? marks = null)
    {
        var dye = _dye;
        Add(new(_here, shape, c => c.Body(shape, tone with { Rim = default }, depth, 0, () =>
        {
            dye?.Invoke(c, shape, tone);
            marks?.Invoke(c);
        })));
    }

    /// <summary>Lays something on every solid part, under its marks.</summary>
    public void Dyed(Action<SKCanvas, SKPath, Tone> dye, Action parts)
    {
        _dye = dye;
        parts();
        _dye = null;
    }

    public void Part(Points cut, Tone tone, float depth = 5, Action<SKCanvas>? marks = null) => Part(Shape.Cut(cut), tone, depth, marks);

    public void Limb(Points bone, Tone tone, float depth = 4, Action<SKCanvas>? marks = null) =>
        Part(Shape.Ribbon(bone), tone, depth, marks);

    /// <summary>Something on the figure that adds nothing to its outline: a face, a buckle.</summary>
    public void Mark(Action<SKCanvas> paint, SKRect reach = default) => Add(new(_here, null, paint) { Reach = reach });

    /// <summary>Light that the figure gives off.</summary>
    public void Shine(float x, float y, float radius, SKColor colour, float power) =>
        Lay(_lights, $"{_joint.Name}_light", isLight: true).Variants[string.Empty].Add(
            new(_here, null, c => c.Glow(x, y, radius, colour, power)) { Reach = new(x - radius, y - radius, x + radius, y + radius) });

    /// <summary>Parts that a movement exchanges for others: open and closed eyes. The first ones are worn at rest.</summary>
    public void Either(string slot, SKRect reach, params (string Variant, Action Parts)[] choices)
    {
        Enter(_joint);
        var layer = new Layer(slot, _joint, false) { Reach = _here.MapRect(reach), IsClosed = true };
        _layers.Add(layer);
        foreach (var (variant, parts) in choices)
        {
            _variant = layer.Variants[variant] = [];
            parts();
        }

        _variant = null;
    }

    /// <summary>What follows on this joint becomes a slot of its own.</summary>
    public void Slot(string slot)
    {
        Enter(_joint);
        _layers.Add(new(slot, _joint, false));
    }

    private static float AngleOf(SKMatrix m) => MathF.Atan2(m.SkewY, m.ScaleX) * 180 / MathF.PI;

    private void Enter(Joint joint) => _joints.TryAdd(joint.Name, joint);

    private void Add(Piece piece)
    {
        if (_variant is { } variant)
        {
            variant.Add(piece);
            return;
        }

        Enter(_joint);
        Lay(_layers, _joint.Name, isLight: false).Variants[string.Empty].Add(piece);
        if (piece.Shape is not null)
        {
            _all.Add(piece);
        }
    }

    private Layer Lay(List<Layer> layers, string slot, bool isLight)
    {
        if (layers is [.., { IsClosed: false } last] && last.Joint == _joint)
        {
            return last;
        }

        var count = Layers.Count(layer => layer.Joint == _joint && layer.Name.StartsWith(slot, StringComparison.Ordinal));
        layers.Add(new(count == 0 ? slot : $"{slot}_{count + 1}", _joint, isLight));
        return layers[^1];
    }
}

/// <summary>Where parts turn: its place and angle at rest.</summary>
internal sealed record Joint(string Name, Joint? Parent, SKPoint Place, float Angle);

/// <summary>One part, painted in its own place and turn.</summary>
internal sealed record Piece(SKMatrix At, SKPath? Shape, Action<SKCanvas> Paint)
{
    public SKRect Reach { get; init; }

    public SKRect Bounds => At.MapRect(Shape?.TightBounds ?? Reach);
}

/// <summary>Parts that always move together and become one picture, or one for each variant.</summary>
internal sealed record Layer(string Name, Joint Joint, bool IsLight)
{
    public Dictionary<string, List<Piece>> Variants { get; } = new() { [string.Empty] = [] };

    public SKRect Reach { get; init; }

    public bool IsClosed { get; init; }

    public bool HasLine => !IsLight && Variants.Values.Any(pieces => pieces.Any(piece => piece.Shape is not null));

    /// <summary>How far the solid parts reach up from their joint, as it is turned at rest.</summary>
    public float Height
    {
        get
        {
            var upright = SKMatrix.CreateRotationDegrees(-Joint.Angle)
                .PreConcat(SKMatrix.CreateTranslation(-Joint.Place.X, -Joint.Place.Y));
            return Variants.Values.SelectMany(pieces => pieces)
                .Where(piece => piece.Shape is not null)
                .Max(piece => -upright.PreConcat(piece.At).MapRect(piece.Shape!.TightBounds).Top);
        }
    }

    /// <summary>The box of the picture, with room for the outline.</summary>
    public SKRect Area
    {
        get
        {
            var area = Variants.Values.SelectMany(pieces => pieces)
                .Select(piece => piece.Bounds)
                .Append(Reach)
                .Where(bounds => !bounds.IsEmpty)
                .Aggregate(SKRect.Union);
            area.Inflate(IsLight ? 0 : 7, IsLight ? 0 : 7);
            return area;
        }
    }
}
