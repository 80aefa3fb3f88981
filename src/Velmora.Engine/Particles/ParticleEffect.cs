/*
 * Describes particle effects as data and plays them. ParticleEffect registers for motion when
 * activated; each Advance then moves its clock, lets the emitters give birth for the stretch of
 * time just passed, ages the particles and decides whether the effect loops or ends. Drawing only
 * reads the same particle list and changes no particle. Play has to come before any birth, because
 * it sizes the arrays that are indexed by emitter.
 */
namespace Velmora.Engine;

using System.Numerics;

/// <summary>A value between two bounds, drawn anew for each particle.</summary>
public readonly record struct Span(float Minimum, float Maximum)
{
    /// <summary>
    /// One number becomes both bounds, which lets an emitter say Size = 0.3f.
    /// </summary>
    public static implicit operator Span(float value) => new(value, value);

    public float Draw() => PresentationRandom.Range(Minimum, Maximum);
}

public enum EmitterShape
{
    Point,
    Circle,
    Box,
    Ring,
}

/// <summary>Where particles come from and what becomes of them. Lengths are world units, angles degrees.</summary>
public sealed record Emitter(string Picture)
{
    /// <summary>How many moments the picture holds side by side; a particle goes through them once.</summary>
    public int Frames { get; init; } = 1;

    /// <summary>The middle of the place where they are born.</summary>
    public Vector2 Offset { get; init; }

    public float Delay { get; init; }

    /// <summary>How many particles are born at once.</summary>
    public int Burst { get; init; }

    /// <summary>How many particles are born in each second of the emitter's duration.</summary>
    public float Rate { get; init; }

    /// <summary>
    /// The seconds after Delay in which Rate counts: a rate of 20 over 0.5 gives 10 particles. The
    /// burst does not depend on it.
    /// </summary>
    public float Duration { get; init; } = 0.5f;

    public Span Lifetime { get; init; } = 0.6f;

    public EmitterShape Shape { get; init; }

    /// <summary>
    /// Circle and Ring take this as radii, Box as full width and height: 0.2 reaches 0.2 from the
    /// middle in a circle but 0.1 in a box. Point ignores it.
    /// </summary>
    public Vector2 Area { get; init; } = new(0.2f, 0.2f);

    /// <summary>
    /// Direction of flight: 0 is along positive X, 90 along positive Y. Ring ignores it and sends
    /// particles outwards.
    /// </summary>
    public Span Angle { get; init; } = new(0, 360);

    public Span Speed { get; init; } = 1;

    public Span Size { get; init; } = 0.3f;

    public Span Rotation { get; init; }

    public Span Spin { get; init; }

    public float Gravity { get; init; }

    public float Drag { get; init; }

    public Curve SizeOverLife { get; init; } = new((0, 1), (1, 0));

    public Curve AlphaOverLife { get; init; } = new((0, 1), (0.7f, 1), (1, 0));

    public Colour Colour { get; init; } = Colour.White;

    public Colour? EndColour { get; init; }

    public Blend Blend { get; init; }

    /// <summary>Whether particles turn to where they fly.</summary>
    public bool Aligned { get; init; }
}

public sealed record EffectData(string Name, params Emitter[] Emitters)
{
    public bool Loops { get; init; }

    /// <summary>A loop begins anew when the last emitter is through, not when the last particle is gone.</summary>
    public float LoopLength => Emitters.Length == 0 ? 0 : Emitters.Max(emitter => emitter.Delay + emitter.Duration);

    /// <summary>
    /// A pure burst is born in one moment, so its emitter's duration does not count. With delay
    /// 0.1, duration 0.5 and a longest life of 0.6, a burst takes 0.7 and a rate 1.2.
    /// </summary>
    public float Duration => Emitters.Length == 0 ? 0 : Emitters.Max(
        emitter => emitter.Delay + (emitter.Burst > 0 && emitter.Rate <= 0 ? 0 : emitter.Duration) + emitter.Lifetime.Maximum);
}

/// <summary>Plays an effect. It ends in game time whether anybody sees it or not.</summary>
public class ParticleEffect : Component, IWorldRenderer, IMotion
{
    private readonly List<Particle> _particles = [];
    private Look[] _looks = [];
    /// <summary>
    /// For each emitter, the fraction of a particle still due, carried from step to step.
    /// </summary>
    private float[] _owed = [];
    private float _time;
    /// <summary>
    /// Stays true until the last particle is gone, whereas _isRunning only tells whether births and
    /// the clock's end still matter.
    /// </summary>
    private bool _isPlaying;
    private bool _isRunning;
    private Vector3 _place;

    public required EffectData Data { get; set; }

    public string SortingLayer { get; set; } = "InGameVFXForeground";

    public int SortingOrder { get; set; }

    public bool PlaysOnActivation { get; set; } = true;

    public Colour StartColour { get; set; } = Colour.White;

    /// <summary>False while the effect is hidden. It goes on when it is shown again.</summary>
    public bool IsPlaying => _isPlaying && IsActive;

    public bool IsStopped => !IsPlaying && _particles.Count == 0;

    /// <summary>Whether particles stay where they are when the effect moves on.</summary>
    public bool LeavesTrail { get; init; }

    /// <summary>When off, the effect plays on without new particles.</summary>
    public bool Emitting { get; set; } = true;

    public int ParticleCount => _particles.Count;

    int IMotion.Rank => 4;

    /// <summary>
    /// Starts from zero and drops living particles. Data that is replaced later needs another Play,
    /// since the arrays are built from it here.
    /// </summary>
    public void Play(bool withChildren = true)
    {
        _time = 0;
        _isPlaying = true;
        _isRunning = true;
        _place = Transform.Position;
        _owed = new float[Data.Emitters.Length];
        _looks = Array.ConvertAll(Data.Emitters, emitter => new Look(emitter));
        _particles.Clear();
        // Passing false keeps a child from calling its own children a second time.
        Each(withChildren, effect => effect.Play(false));
    }

    /// <summary>Ends the effect. Particles that live already fade on their own.</summary>
    public void Stop(bool withChildren = true)
    {
        _isRunning = false;
        Each(withChildren, effect => effect.Stop(false));
    }

    public void Emit(DrawContext context)
    {
        foreach (var particle in _particles)
        {
            var emitter = particle.Emitter;
            // Stays below 1, because Advance removes a particle as soon as its age reaches its
            // lifetime.
            var share = particle.Age / particle.Lifetime;
            if (particle.Look.At(share) is not { } picture)
            {
                continue;
            }

            // Size is the height in world units: 0.3 for a picture 1.5 high gives a scale of 0.2.
            var size = particle.Size * emitter.SizeOverLife.At(share) / picture.Area.Height;
            // Aligned particles disregard Rotation and Spin.
            var turn = emitter.Aligned ? MathF.Atan2(particle.Velocity.Y, particle.Velocity.X) : particle.Rotation * MathF.PI / 180;
            var place = Matrix3x2.CreateScale(size) * Matrix3x2.CreateRotation(turn) * Matrix3x2.CreateTranslation(particle.Position);
            var colour = Colour.Lerp(emitter.Colour, emitter.EndColour ?? emitter.Colour, share).Fade(emitter.AlphaOverLife.At(share))
                * StartColour;
            context.Add(picture, place * context.Matrix, colour, null, emitter.Blend);
        }
    }

    void IMotion.Advance(float seconds)
    {
        if (!IsPlaying)
        {
            return;
        }

        if (LeavesTrail)
        {
            // Positions are relative to the effect, so its movement is taken off again: when it
            // moves by 2, a particle at 1 goes to -1 and stays put in the world.
            var way = Transform.Position - _place;
            _particles.ForEach(particle => particle.Position -= new Vector2(way.X, way.Y));
            _place += way;
        }

        var from = _time;
        _time += seconds;
        // The clock runs on while Emitting is off, so births that fall in that time are not made
        // up for.
        if (_isRunning && Emitting)
        {
            for (var i = 0; i < Data.Emitters.Length; i++)
            {
                Emit(i, from, _time);
            }
        }

        // Each particle is advanced once by the test itself, including those born in this step.
        _particles.RemoveAll(particle => !particle.Advance(seconds));
        if (_isRunning && _time >= (Data.Loops ? Data.LoopLength : Data.Duration))
        {
            // Back at exactly zero, the next step fires the bursts again. Any overshoot is
            // dropped, while the fractions in _owed carry over.
            _time = 0;
            _isRunning = Data.Loops;
        }

        // After Stop, this is what ends the effect, once the remaining particles have faded.
        if (!_isRunning && _particles.Count == 0)
        {
            _isPlaying = false;
        }
    }

    protected override void OnActivated()
    {
        EngineHost.Current.Motions.Add(this);
        if (PlaysOnActivation)
        {
            Play(false);
        }
    }

    /// <summary>
    /// Nothing is kept for a return: activation either plays from the start or, without
    /// PlaysOnActivation, waits for Play.
    /// </summary>
    protected override void OnDeactivated()
    {
        EngineHost.Current.Motions.Remove(this);
        _isPlaying = false;
        _isRunning = false;
        _particles.Clear();
    }

    private void Each(bool withChildren, Action<ParticleEffect> call)
    {
        if (withChildren)
        {
            // The array is a snapshot, so a call may alter the tree without upsetting the loop.
            foreach (var child in SceneObject.GetAllInChildren<ParticleEffect>().Where(effect => effect != this).ToArray())
            {
                call(child);
            }
        }
    }

    private void Emit(int index, float from, float to)
    {
        var emitter = Data.Emitters[index];
        from -= emitter.Delay;
        to -= emitter.Delay;
        // Steps share their bounds, so just one of them crosses zero. With a delay of 0.1, the
        // step from 0.09 to 0.11 becomes -0.01 to 0.01 and fires the burst.
        if (from <= 0 && to > 0)
        {
            for (var i = 0; i < emitter.Burst; i++)
            {
                _particles.Add(new(emitter, _looks[index]));
            }
        }

        // Only the overlap with the emitter's duration counts. At a rate of 20, a step from 0 to
        // 0.12 owes 2.4: two are born and 0.4 waits.
        _owed[index] += emitter.Rate * Math.Max(0, Math.Min(to, emitter.Duration) - Math.Max(from, 0));
        for (; _owed[index] >= 1; _owed[index]--)
        {
            _particles.Add(new(emitter, _looks[index]));
        }
    }

    /// <summary>The moments of an emitter's picture.</summary>
    private sealed class Look(Emitter emitter)
    {
        private SpriteContent[]? _moments;

        public SpriteContent? At(float share)
        {
            // Loaded at the first drawing and shared by the emitter's particles. A picture that
            // fails to load leaves an empty array, so it is not tried again before the next Play.
            _moments ??= Assets.Load<Sprite>(emitter.Picture) is { } picture ? Cut(picture, emitter.Frames) : [];
            // Of 4 moments, share 0.5 shows index 2; the bound keeps a share of 1 on the last.
            return _moments.Length == 0 ? null : _moments[Math.Min((int)(share * _moments.Length), _moments.Length - 1)];
        }

        private static SpriteContent[] Cut(Sprite picture, int count)
        {
            var width = picture.WorldSize.X / count;
            var height = picture.WorldSize.Y;
            // Each moment hangs on the picture's pivot at its own width. Of 4, index 2 takes the
            // part that starts at 0.5 and is 0.25 wide.
            return [.. Enumerable.Range(0, count)
                .Select(i => new SpriteContent(picture, new(-width * picture.Pivot.X, -height * picture.Pivot.Y, width, height))
                {
                    Part = new((float)i / count, 0, 1f / count, 1),
                })];
        }
    }

    private sealed class Particle
    {
        public Particle(Emitter emitter, Look look)
        {
            (Emitter, Look) = (emitter, look);
            // The floor keeps the division of age by lifetime defined.
            Lifetime = Math.Max(0.01f, emitter.Lifetime.Draw());
            Size = emitter.Size.Draw();
            Rotation = emitter.Rotation.Draw();
            var around = PresentationRandom.Range(0, MathF.Tau);
            // The root spreads a circle's particles evenly over its area: a draw of 0.25 lands at
            // half the radius, within which a quarter of the area lies.
            Position = emitter.Offset + emitter.Shape switch
            {
                EmitterShape.Circle =>
                    emitter.Area * MathF.Sqrt(PresentationRandom.Range(0f, 1f)) * new Vector2(MathF.Cos(around), MathF.Sin(around)),
                EmitterShape.Ring => emitter.Area * new Vector2(MathF.Cos(around), MathF.Sin(around)),
                EmitterShape.Box =>
                    emitter.Area * new Vector2(PresentationRandom.Range(-0.5f, 0.5f), PresentationRandom.Range(-0.5f, 0.5f)),
                _ => Vector2.Zero,
            };
            var angle = emitter.Shape == EmitterShape.Ring ? around : emitter.Angle.Draw() * MathF.PI / 180;
            Velocity = emitter.Speed.Draw() * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            _spin = emitter.Spin.Draw();
        }

        private readonly float _spin;

        public Emitter Emitter { get; }

        public Look Look { get; }

        public float Lifetime { get; }

        public float Size { get; }

        public float Age { get; private set; }

        public float Rotation { get; private set; }

        public Vector2 Position { get; set; }

        public Vector2 Velocity { get; private set; }

        public bool Advance(float seconds)
        {
            Age += seconds;
            Velocity += new Vector2(0, -Emitter.Gravity * seconds);
            // Drag 2 over 0.1 seconds leaves 0.8 of the velocity. Over 0.6 seconds the factor
            // would be -0.2 and turn the particle round, hence the floor at zero.
            Velocity *= Math.Max(0, 1 - (Emitter.Drag * seconds));
            Position += Velocity * seconds;
            Rotation += _spin * seconds;
            return Age < Lifetime;
        }
    }
}
