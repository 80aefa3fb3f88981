namespace Velmora.Engine;

using System.Numerics;

/// <summary>
/// What a player would find wrong with the screen as it stands: texts that are cut off, parts out of sight, buttons out of reach.
/// </summary>
public static class ScreenCheck
{
    /// <summary>In pixels. Soft edges may reach so far over a border.</summary>
    private const float Tolerance = 1.5f;

    /// <summary>The air above and below letters, in pixels.</summary>
    private const float Line = 8;

    public static IReadOnlyList<string> Faults()
    {
        var visitor = new Visitor();
        foreach (var camera in EngineHost.Current.Scene.Cameras.InOrder().ToArray())
        {
            visitor.Camera = camera;
            SceneWalk.Run(camera, visitor);
        }

        return
        [
            .. visitor.Faults,
            .. visitor.Collisions,
            .. visitor.Controls.Distinct().Select(control => (control.Path, Reach.Of(control).Obstacle))
                .Where(control => control.Obstacle is not null).Select(control => $"{control.Path} {control.Obstacle}."),
        ];
    }

    private sealed class Visitor : ISceneVisitor
    {
        private readonly List<(Label Label, Vector2 Low, Vector2 High)> _texts = [];

        public List<string> Faults { get; } = [];

        /// <summary>Texts of one part that lie over each other; equal ones do so while one picture gives way to the next.</summary>
        public IEnumerable<string> Collisions => _texts.GroupBy(text => text.Label.Transform.Parent).SelectMany(same =>
            same.SelectMany((one, i) => same.Take(i)
                .Where(other => one.Label.PlainText != other.Label.PlainText
                    && Vector2.Min(one.High, other.High) - Vector2.Max(one.Low, other.Low) is { X: > Tolerance, Y: > Line })
                .Select(other => $"{one.Label.SceneObject.Path}: \"{one.Label.PlainText}\" lies over \"{other.Label.PlainText}\".")));

        /// <summary>What should answer when it is pressed.</summary>
        public List<SceneObject> Controls { get; } = [];

        public Camera2D Camera { get; set; } = null!;

        public void Sort(string layer, int order)
        {
        }

        public void Visit(IRenderer renderer, SceneObject owner, in ScenePlace place)
        {
            if (place.Alpha <= 0 || renderer is not Graphic { Transform: RectTransform } graphic)
            {
                return;
            }

            if (graphic is Label { Text.Length: > 0 } label)
            {
                Check(label, place);
            }

            // What lies in a list can be moved into sight.
            if (place is { Clip: null, Mute: null } && owner.Get<Control>() is { Interactable: true })
            {
                Controls.Add(owner);
            }
        }

        public void EnterMask(SoftMask mask, in ScenePlace place)
        {
        }

        public void LeaveMask(SoftMask mask, in ScenePlace place)
        {
        }

        public void EnterGroup()
        {
        }

        public void LeaveGroup()
        {
        }

        private void Check(Label label, in ScenePlace place)
        {
            var text = label.Text.Length > 40 ? label.PlainText[..Math.Min(40, label.PlainText.Length)] + "…" : label.PlainText;
            var margins = label.Margins;
            var room = label.Rect.Size - new Vector2(margins.Left + margins.Right, margins.Top + margins.Bottom) - label.Layout.Size;
            if (room.X < -Tolerance || room.Y < -label.Size / 2)
            {
                Faults.Add(
                    $"{label.SceneObject.Path}: \"{text}\" needs {Math.Max(0, -room.X):0} more in width and {Math.Max(0, -room.Y):0} in height.");
            }

            if (label.Text is ['!', _, .., '!'])
            {
                Faults.Add($"{label.SceneObject.Path} shows a key that has no text: {text}");
            }

            var (low, high) = Bounds(label, place.Matrix);
            _texts.Add((label, low, high));
            if (place.Clip is null
                && (low.X < -Tolerance || low.Y < -Tolerance || high.X > Screen.Size.X + Tolerance || high.Y > Screen.Size.Y + Tolerance))
            {
                Faults.Add($"{label.SceneObject.Path}: \"{text}\" leaves the screen.");
            }
        }

        /// <summary>Where a label's letters stand on the screen.</summary>
        private (Vector2 Low, Vector2 High) Bounds(Label label, Matrix3x2 matrix)
        {
            var place = label.Place(matrix);
            var size = label.Layout.Size;
            var left = ((label.Layout.Settings.MaxWidth ?? size.X) - size.X) * ((int)label.Alignment % 3 / 2f);
            Vector2[] corners = [.. new Vector2[] { new(left, 0), new(left + size.X, 0), new(left, size.Y), new(left + size.X, size.Y) }
                .Select(corner => Vector2.Transform(corner, place)).Select(corner => Camera.WorldToScreen(new(corner, 0)))];
            return (corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        }
    }
}
