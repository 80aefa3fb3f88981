/*
 * Plays clips on a skeleton of bones and draws the pictures that hang on them. A motion step moves
 * the tracks on and then calls Pose, which mixes the playing clips into _pose and chains the
 * result into _matrices. Emitting, measuring and bone lookups read those matrices and the
 * SlotState objects, so they show the figure as of the last Pose. SetData rebuilds this shared
 * state and has to run before anything reads it. Outlines come from the puppet itself, or from an
 * enabled PuppetGroup right above it, which also lends its Entrance.
 */
namespace Velmora.Engine;

using System.Numerics;
using R3;

/// <summary>Moves and draws a cut-out figure, in the world or on a canvas.</summary>
public class Puppet : Graphic, IWorldRenderer, IMotion
{
    private const float PixelsPerUnit = 100;

    private readonly Subject<(PuppetEntry Entry, string Name)> _events = new();
    private readonly Subject<PuppetEntry> _completed = new();
    private readonly Dictionary<string, SlotState> _slots = [];
    private readonly Dictionary<string, int> _boneIndices = [];
    private PuppetData _data = null!;
    private BonePose[] _pose = [];
    private Matrix3x2[] _matrices = [];
    private Entrance _entrance = new();

    /// <summary>
    /// Runs before the object initialiser sets Data, whose setter poses the figure and needs
    /// Tracks.
    /// </summary>
    public Puppet() => Tracks = new(this);

    public required PuppetData Data
    {
        get => _data;
        set => SetData(value);
    }

    public PuppetTracks Tracks { get; }

    public string SortingLayer { get; set; } = "Character";

    public int SortingOrder { get; set; }

    public bool FlipX { get; set; }

    /// <summary>The speed of all clips, on top of their own.</summary>
    public float TimeScale { get; set; } = 1;

    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour with { A = value };
    }

    public Observable<(PuppetEntry Entry, string Name)> Events => _events;

    /// <summary>Tells that a clip has ended, and a loop each of its rounds.</summary>
    public Observable<PuppetEntry> Completed => _completed;

    /// <summary>
    /// Converted from pixels: bounds of (-100, 0, 200, 250) become (-1, 0, 2, 2.5).
    /// </summary>
    public Rect Bounds => new(
        _data.Bounds.X / PixelsPerUnit, _data.Bounds.Y / PixelsPerUnit, _data.Bounds.Width / PixelsPerUnit,
        _data.Bounds.Height / PixelsPerUnit);

    int IMotion.Rank => 3;

    /// <summary>
    /// Looks at the direct parent alone. A disabled group counts as none, so the puppet then draws
    /// its own outline and uses its own Entrance.
    /// </summary>
    private PuppetGroup? Group => Transform.Parent?.SceneObject.Get<PuppetGroup>() is { Enabled: true } group ? group : null;

    private Entrance Entrance => Group?.Entrance ?? _entrance;

    /// <summary>From the figure's pixels to its object's space.</summary>
    private Matrix3x2 Space => Matrix3x2.CreateScale(
        (FlipX ? -1 : 1) * (Transform is RectTransform ? 1 : 1 / PixelsPerUnit), Transform is RectTransform ? 1 : 1 / PixelsPerUnit);

    public bool HasClip(string clip) => _data.Clips.Any(known => known.Name == clip);

    /// <summary>In seconds; whoever waits for a clip that the figure lacks waits for two.</summary>
    public float LengthOf(string clip) => _data.Clips.FirstOrDefault(known => known.Name == clip)?.Length ?? 2;

    /// <summary>
    /// Swaps the figure while its tracks keep playing. An Override survives if the new data has a
    /// slot of the same name; Colour, Shift, IsHidden and the skin's pictures start afresh. The
    /// arrays and indices must be in place before the final Pose, which reads them.
    /// </summary>
    public void SetData(PuppetData data)
    {
        _data = data;
        _entrance = new();
        _pose = new BonePose[data.Bones.Count];
        _matrices = new Matrix3x2[data.Bones.Count];
        _boneIndices.Clear();
        for (var i = 0; i < data.Bones.Count; i++)
        {
            // The same index is used for data.Bones, _pose and _matrices.
            _boneIndices[data.Bones[i].Name] = i;
        }

        // Taken before the clear, or the overrides would be lost with the old states.
        var overrides = _slots.Where(slot => slot.Value.Override is not null).ToDictionary(slot => slot.Key, slot => slot.Value.Override);
        _slots.Clear();
        foreach (var slot in data.Slots)
        {
            _slots[slot.Name] = new() { Picture = slot.Picture, Setup = slot.Picture, Override = overrides.GetValueOrDefault(slot.Name) };
        }

        Pose();
    }

    /// <summary>
    /// An unknown name leaves everything as it is. A skin touches the slots that it lists, so
    /// pictures from an earlier skin stay on the others.
    /// </summary>
    public void SetSkin(string name)
    {
        if (_data.Skins.FirstOrDefault(skin => skin.Name == name) is not { } skin)
        {
            return;
        }

        foreach (var (slot, picture) in skin.Pictures)
        {
            if (_slots.TryGetValue(slot, out var state))
            {
                // Setup is what a clip shows before its first key and what '/' variants are built
                // on; Picture makes the change visible without waiting for a clip.
                state.Setup = state.Picture = picture;
            }
        }
    }

    public SlotState? Slot(string name) => _slots.GetValueOrDefault(name);

    /// <summary>
    /// The result holds an index, not a position: it follows the bone from pose to pose, but has to
    /// be fetched again after SetData, which may give that index to another bone.
    /// </summary>
    public BoneState? Bone(string name) => _boneIndices.TryGetValue(name, out var index) ? new(this, index) : null;

    /// <summary>
    /// How high the visible pictures with an outline reach that hang on a bone and below it; null when there are none. Light does not
    /// count.
    /// </summary>
    public float? TopOf(string bone)
    {
        float? top = null;
        foreach (var slot in _data.Slots)
        {
            // The pattern also fails when the slot has no content, since Content.Area needs one,
            // so empty slots are passed over.
            if (slot.HasLine && IsOn(slot.Bone, bone) && _slots[slot.Name] is { IsHidden: false, Content.Area: var area })
            {
                var place = PlaceOf(slot) * Space;
                // Half the height of the box around the turned picture. A picture of 40 by 100
                // pixels turned by 90 degrees has |M12| = 1 and |M22| = 0 before Space, so half is
                // 20; in the world, Space makes that 0.2.
                var half = (Math.Abs(place.M12) * area.Width / 2) + (Math.Abs(place.M22) * area.Height / 2);
                top = Math.Max(top ?? float.MinValue, Vector2.Transform(area.Center, place).Y + half);
            }
        }

        return top;
    }

    /// <summary>How far the pictures with an outline reach to both sides now; light does not count.</summary>
    public (float Left, float Right) Reach()
    {
        // Starting at 0 keeps both distances from going negative, also when no picture counts.
        var left = 0f;
        var right = 0f;
        foreach (var slot in _data.Slots)
        {
            if (slot.HasLine && _slots[slot.Name] is { IsHidden: false, Content.Area: var area })
            {
                var place = PlaceOf(slot) * Space;
                var middle = Vector2.Transform(area.Center, place).X;
                var half = (Math.Abs(place.M11) * area.Width / 2) + (Math.Abs(place.M21) * area.Height / 2);
                // The left edge lies at middle - half, and its distance to the left of the origin
                // is the negative of that. With middle 0.2 and half 0.5, the figure reaches 0.3 to
                // the left and 0.7 to the right.
                left = Math.Max(left, half - middle);
                right = Math.Max(right, half + middle);
            }
        }

        return (left, right);
    }

    public override void Emit(DrawContext context)
    {
        // Inside a group, PuppetGroup.Emit draws the outlines by calling EmitLines; drawing them
        // here as well would lay them down twice.
        if (Group is null)
        {
            EmitLines(context, context.Matrix);
        }

        var entrance = Entrance;
        var space = Space * context.Matrix;
        foreach (var slot in _data.Slots)
        {
            // IsHidden is tested before Content, whose getter may load a picture, so a hidden slot
            // loads nothing here.
            if (_slots[slot.Name] is { IsHidden: false } state && state.Content is { } content && !IsGone(slot))
            {
                // The slot's own blend wins unless it is Normal; then the puppet's Blend applies.
                context.Add(
                    content, PlaceOf(slot) * space, Colour * state.Colour, Parameters, slot.Blend == Blend.Normal ? Blend : slot.Blend,
                    entrance);
            }
        }
    }

    /// <summary>Everything that the clips exchange for the pictures of now: a blink, a raised arm.</summary>
    internal void EmitVariants(DrawContext context)
    {
        var space = Space * context.Matrix;
        foreach (var slot in _data.Slots.Where(slot => !_slots[slot.Name].IsHidden))
        {
            // Distinct drops repeated names, so a blink that closes the eye three times yields one
            // picture. Null keys drop out later, in ContentsOf.
            var pictures = _data.Clips.SelectMany(clip => clip.Slots)
                .Where(track => track.Slot == slot.Name)
                .SelectMany(track => track.Keys)
                .Select(key => key.Picture)
                .Distinct();
            foreach (var content in _slots[slot.Name].ContentsOf(pictures, slot.HasLine))
            {
                context.Add(content, PlaceOf(slot) * space, Colour, Parameters, Blend);
            }
        }
    }

    /// <summary>Draws the outline, which lies under all parts of the figure.</summary>
    internal void EmitLines(DrawContext context, Matrix3x2 matrix)
    {
        var entrance = Entrance;
        // The matrix is the caller's: Emit hands over that of its own context, a group the one
        // that it works out for this child.
        var space = Space * matrix;
        foreach (var slot in _data.Slots)
        {
            if (slot.HasLine && _slots[slot.Name] is { IsHidden: false } state && state.Line is { } line && !IsGone(slot))
            {
                context.Add(line, PlaceOf(slot) * space, Colour * state.Colour, Parameters, Blend, entrance);
            }
        }
    }

    void IMotion.Advance(float seconds)
    {
        // While the puppet is disabled its clips stand still, and they go on from the same time
        // afterwards.
        if (Enabled)
        {
            // Listeners of Events and Completed run inside this call, before Pose, so they still
            // find the bones where the last pose left them. Pose must follow, or the new times and
            // weights would not show.
            Tracks.Advance(seconds * TimeScale);
            Pose();
        }
    }

    internal void Raise(PuppetEntry entry, string name) => _events.OnNext((entry, name));

    internal void Complete(PuppetEntry entry) => _completed.OnNext(entry);

    /// <summary>
    /// A bone's matrix carries the zero point to the joint, so transforming zero gives the joint's
    /// place in pixels, which Space then turns into object units.
    /// </summary>
    internal Vector2 PositionOf(int bone) => Vector2.Transform(Vector2.Zero, _matrices[bone] * Space);

    protected override void OnActivated() => EngineHost.Current.Motions.Add(this);

    protected override void OnDeactivated() => EngineHost.Current.Motions.Remove(this);

    /// <summary>
    /// Climbs from a bone towards the root until it meets the wanted one; a bone counts as being on
    /// itself. A root has no Parent, which ends the climb with false.
    /// </summary>
    private bool IsOn(string? bone, string wanted)
    {
        while (bone is not null && bone != wanted)
        {
            bone = _data.Bones[_boneIndices[bone]].Parent;
        }

        return bone is not null;
    }

    /// <summary>Whether a bone has shrunk so far that its pictures would only be stray pixels.</summary>
    private bool IsGone(Slot slot)
    {
        var place = _matrices[_boneIndices[slot.Bone]];
        // The length of each row is what one unit along that axis of the bone has become, whatever
        // its rotation. The larger one counts: a bone scaled to 0.05 by 1 is still drawn, one
        // scaled to 0.05 by 0.05 is not. Slot.Scale plays no part.
        return Math.Max(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length()) < 0.06f;
    }

    /// <summary>
    /// Matrices apply from left to right: the picture is scaled and turned in place, moved by
    /// Offset, and then carried along by its bone. In another order, Offset itself would be scaled
    /// or turned by the slot's values.
    /// </summary>
    private Matrix3x2 PlaceOf(Slot slot) => Matrix3x2.CreateScale(slot.Scale)
        * Matrix3x2.CreateRotation(slot.Rotation * MathF.PI / 180)
        * Matrix3x2.CreateTranslation(slot.Offset)
        * _matrices[_boneIndices[slot.Bone]];

    /// <summary>
    /// Bones are rebuilt from nothing, so a clip that stops leaves no trace in them. Slots are not
    /// reset here: one that no playing clip mentions keeps its picture.
    /// </summary>
    private void Pose()
    {
        for (var i = 0; i < _pose.Length; i++)
        {
            // Offsets of 0 and scales of 1 leave a bone as the data places it.
            _pose[i] = new(0, 0, 0, 1, 1);
        }

        // Playing is sorted by track index, so higher tracks are mixed in later, over the lower
        // ones. Within a track the fading clip goes first, because the Weight of the new one
        // blends from whatever is already in _pose.
        for (var i = 0; i < Tracks.Playing.Count; i++)
        {
            var track = Tracks.Playing[i];
            if (track.Fading is { } fading)
            {
                Apply(fading);
            }

            Apply(track.Queue[0]);
        }

        for (var i = 0; i < _pose.Length; i++)
        {
            var bone = _data.Bones[i];
            var pose = _pose[i];
            // The clips' values come on top of the bone's own: rotation and position are added,
            // scale is a factor. A bone at 30 degrees with a pose of 15 is turned by 45.
            var local = Matrix3x2.CreateScale(pose.ScaleX, pose.ScaleY)
                * Matrix3x2.CreateRotation((bone.Rotation + pose.Rotation) * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(bone.X + pose.X, bone.Y + pose.Y);
            // Reads the parent's matrix from this same pass, so Bones has to list parents before
            // their children. A child at (10, 0) under a root at (50, 0) that is turned by 90
            // degrees lands at (50, 10).
            _matrices[i] = bone.Parent is { } parent ? local * _matrices[_boneIndices[parent]] : local;
        }
    }

    private void Apply(PuppetEntry entry)
    {
        var bones = entry.Clip.Bones;
        var slots = entry.Clip.Slots;
        for (var i = 0; i < bones.Count; i++)
        {
            // A clip may name bones that the figure lacks, for instance one still playing after
            // SetData; these are skipped.
            if (_boneIndices.TryGetValue(bones[i].Bone, out var index))
            {
                _pose[index] = _pose[index].With(bones[i].Property, Keyframe.At(bones[i].Keys, entry.Time), entry.Weight);
            }
        }

        for (var i = 0; i < slots.Count; i++)
        {
            if (_slots.TryGetValue(slots[i].Slot, out var slot))
            {
                var keys = slots[i].Keys;
                var last = slots[i].Keys.Length - 1;
                // Searches from the end for the latest key that is due, which relies on keys in
                // ascending time. With keys at 0.5 and 1.0, time 0.7 finds the first, and time 0.3
                // leaves last at -1.
                while (last >= 0 && keys[last].Time > entry.Time)
                {
                    last--;
                }

                // Pictures are not blended: Weight is ignored, and the clip applied last wins.
                slot.Show(last < 0 ? slot.Setup : keys[last].Picture);
            }
        }
    }

    /// <summary>
    /// What the clips add to a bone. It is immutable, so With returns a changed copy that Apply has
    /// to store back.
    /// </summary>
    private readonly record struct BonePose(float Rotation, float X, float Y, float ScaleX, float ScaleY)
    {
        public BonePose With(BoneProperty property, float value, float weight) => property switch
        {
            BoneProperty.Rotation => this with { Rotation = Mix(Rotation, value, weight) },
            BoneProperty.X => this with { X = Mix(X, value, weight) },
            BoneProperty.Y => this with { Y = Mix(Y, value, weight) },
            BoneProperty.ScaleX => this with { ScaleX = Mix(ScaleX, value, weight) },
            _ => this with { ScaleY = Mix(ScaleY, value, weight) },
        };

        /// <summary>
        /// Weight 0 keeps what lies below and 1 replaces it; from 10 to 30 at 0.25 gives 15.
        /// </summary>
        private static float Mix(float from, float to, float weight) => from + ((to - from) * weight);
    }

    /// <summary>
    /// What one slot shows now. Names can change at any time; the pictures are loaded when Content
    /// or Line is next read, and kept until the name or Shift changes.
    /// </summary>
    public sealed class SlotState
    {
        private SpriteContent? _content;
        private SpriteContent? _line;
        private string? _loaded;
        /// <summary>
        /// The last variant built, kept so that Show hands out the same string object again. Load
        /// compares names by reference and would otherwise load anew after each pose.
        /// </summary>
        private (string? Of, string Name, string Picture) _variant = (null, string.Empty, string.Empty);

        public string? Picture { get; set; }

        /// <summary>A picture that clips and skins do not replace, for things that the figure carries.</summary>
        public string? Override { get; set; }

        public Colour Colour { get; set; } = Colour.White;

        public ColourShift? Shift { get; set; }

        public bool IsHidden { get; set; }

        /// <summary>
        /// The slot's own picture, from the data or the skin.
        /// </summary>
        internal string? Setup { get; set; }

        internal string? Current => Override ?? Picture;

        internal SpriteContent? Content
        {
            get
            {
                Load();
                return _content;
            }
        }

        internal SpriteContent? Line
        {
            get
            {
                Load();
                // Load has cleared _line if the picture changed, so an old outline is not paired
                // with a new picture.
                return _line ??= _content is null ? null : ContentOf(_content.Sprite.Name + "/line");
            }
        }

        /// <summary>
        /// A leading '/' is resolved against Setup, as in Show. Null names and names without a
        /// sprite drop out.
        /// </summary>
        internal IEnumerable<SpriteContent> ContentsOf(IEnumerable<string?> pictures, bool hasLine) => pictures
            .Select(picture => picture is ['/', ..] ? (Setup + picture).TrimEnd('/') : picture)
            .OfType<string>()
            .SelectMany(picture => (string[])(hasLine ? [picture, picture + "/line"] : [picture]))
            .Select(ContentOf)
            .OfType<SpriteContent>();

        /// <summary>Shows a picture, or a variant of the slot's own.</summary>
        internal void Show(string? picture)
        {
            if (picture is ['/', ..])
            {
                // With Setup "hand", "/closed" becomes "hand/closed", and a bare "/" gives "hand"
                // again because the last slash is trimmed. A Setup changed by a skin makes the
                // kept variant stale, so it is compared too.
                _variant = _variant.Of == Setup && _variant.Name == picture ? _variant : (Setup, picture, (Setup + picture).TrimEnd('/'));
                picture = _variant.Picture;
            }

            Picture = picture;
        }

        private void Load()
        {
            // Content made with another Shift is stale as well, since ContentOf stores Shift in
            // it.
            if (ReferenceEquals(_loaded, Current) && _content?.Shift == Shift)
            {
                return;
            }

            _loaded = Current;
            _content = Current is { } name ? ContentOf(name) : null;
            _line = null;
        }

        /// <summary>
        /// The rectangle is placed so that the pivot falls on the origin, about which PlaceOf
        /// scales and turns: a width of 80 with a pivot of 0.5 starts at -40.
        /// </summary>
        private SpriteContent? ContentOf(string name) => Assets.Load<Sprite>(name) is not { } picture
            ? null
            : new(picture, new(-picture.Width * picture.Pivot.X, -picture.Height * picture.Pivot.Y, picture.Width, picture.Height))
            {
                Shift = Shift,
            };
    }

    public readonly struct BoneState(Puppet puppet, int index)
    {
        public Vector3 WorldPosition => new(Vector2.Transform(Position, puppet.Transform.WorldMatrix), 0);

        /// <summary>In the space of the puppet's object.</summary>
        public Vector2 Position => puppet.PositionOf(index);
    }
}

/// <summary>Puppets right below it are parts of one body: a single line runs around them all.</summary>
public class PuppetGroup : Graphic, IWorldRenderer
{
    public string SortingLayer { get; set; } = "Character";

    public int SortingOrder { get; set; }

    internal Entrance Entrance { get; } = new();

    /// <summary>
    /// Draws the outlines that the puppets leave out when they find this group above them. Inactive
    /// children and disabled puppets are skipped.
    /// </summary>
    public override void Emit(DrawContext context)
    {
        foreach (var part in Transform.ActiveChildren)
        {
            if (part.SceneObject.Get<Puppet>() is { Enabled: true } puppet)
            {
                puppet.EmitLines(context, part.MatrixBelow(context.Matrix));
            }
        }
    }
}

/// <summary>Stays at a bone of a puppet.</summary>
public class BoneFollower : Component
{
    public required Puppet Puppet { get; set; }

    public required string Bone { get; set; }

    /// <summary>In the space of the puppet's object; it turns and grows with it.</summary>
    public Vector2 Offset { get; set; }

    protected override void OnLateFrame()
    {
        // Without the puppet or the bone, the object stays where it last was.
        if (Puppet.Exists && Puppet.Bone(Bone) is { } bone)
        {
            // The offset is added after the bone's matrix and Space have been applied, so neither
            // the bone's rotation nor FlipX affects it.
            Transform.Position = new(Vector2.Transform(bone.Position + Offset, Puppet.Transform.WorldMatrix), 0);
        }
    }
}
