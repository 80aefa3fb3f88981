namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Scenery;
using Type = Velmora.Game.Character.CharacterAnimation.Type;

/// <summary>Shows any figure on any ground, and lets it do all that figures can.</summary>
public sealed partial class SkeletonCharacterViewer : DeveloperWindow
{
    private const string Visitor = "dialog_";
    private const float CameraSpeed = 5, Floor = -1.6f;

    private readonly List<PushButton> _animationButtons = [];
    private SceneObject? _place;
    private Stand? _figure;
    private BattleBackground? _background;

    public required TextField SkeletonPrefabIDField { get; init; }

    public required TextField BackgroundPrefabIDField { get; init; }

    /// <summary>Hidden while there is nothing to warn of.</summary>
    public required Label ResourceWarningText { get; init; }

    public required Button LoadSkeletonButton { get; init; }

    public required Button LoadBgButton { get; init; }

    /// <summary>The buttons for a figure's moves, seen while there is a figure.</summary>
    public required Box AnimationButtonParent { get; init; }

    /// <summary>Makes one more of them.</summary>
    public required Func<PushButton> AnimationButton { get; init; }

    public required IReadOnlyList<(CutSceneTest.AnimationType Type, Button Button)> CutSceneButtons { get; init; }

    public static bool IsMonster(string id) => id is ['2' or '9', ..];

    public static bool IsFullCostume(string id) => id.StartsWith('4');

    public static bool IsPlayer(string id) => id is ['1', _, _, _, _, ..];

    public static bool IsPet(string id) => id.StartsWith('1') && !IsPlayer(id);

    public static bool IsNPC(string id) => id.StartsWith('3') || IsVisitor(id);

    public override void OnClickActive()
    {
        base.OnClickActive();
        if (Content.ActiveSelf)
        {
            MakeRoom();
            _figure = new();
            _background = new();
            _place = Scene.Place(new("Viewer"));
            Scene.Place(new("Background", _background), _place.Transform);
            Scene.Place(new("Figure", _figure), _place.Transform).Transform.LocalPosition = new(0, Floor, 0);
        }
        else
        {
            Close();
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        _place?.Destroy();
        _place = null;
    }

    public void LoadSkeletonObject()
    {
        var id = SkeletonPrefabIDField.Text;
        _figure!.SceneObject.SetActive(false);
        AnimationButtonParent.SceneObject.SetActive(false);
        if (id.Length == 0)
        {
            Warn("Resource ID is empty.");
        }
        else if (!IsMonster(id) && !IsNPC(id))
        {
            Warn("Prefab name is invaild.");
        }
        else if (Assets.Load<PuppetData>(IsVisitor(id) ? FigureNames.Visitor(id[Visitor.Length..]) : id) is not { } data)
        {
            Warn(new FailedToLoadResourceException<PuppetData>(id).Message);
        }
        else
        {
            Warn(null);
            _figure.SceneObject.SetActive(true);
            _figure.Show(new(id, new Puppet { Data = data }));
            _animationButtons.Fill(
                AnimationButton, IsNPC(id) ? data.Clips.Select(clip => clip.Name) : Enum.GetNames<Type>(), (button, clip) =>
                {
                    button.Text = clip;
                    button.SetAction(() => Play(clip));
                });
            AnimationButtonParent.SceneObject.SetActive(true);
        }
    }

    public void LoadBackground()
    {
        var name = BackgroundPrefabIDField.Text;
        if (_background!.Name == name)
        {
            return;
        }

        _background.Clear();
        if (Grounds.LayersOf(name).Count == 0)
        {
            Warn(new FailedToLoadResourceException<SceneObject>(name).Message);
        }
        else
        {
            _background.Load(name, 0);
            Warn(null);
        }
    }

    public void Play(string clip)
    {
        var puppet = _figure!.Figure!.GetInChildren<Puppet>()!;
        var known = puppet.HasClip(clip);
        Warn(known ? null : $"Animation not found.\nType : {clip}");
        if (known && Enum.TryParse<Type>(clip, out var type))
        {
            _figure.Play(type);
        }
        else if (known)
        {
            puppet.Tracks.Set(0, clip, loop: true);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Warn(null);
        AnimationButtonParent.SceneObject.SetActive(false);
        LoadSkeletonButton.SetAction(LoadSkeletonObject);
        LoadBgButton.SetAction(LoadBackground);
        foreach (var (type, button) in CutSceneButtons)
        {
            button.SetAction(() => CutSceneTest.Show(type));
        }
    }

    protected override void OnDiscarded() => _place?.Destroy();

    /// <summary>Arrows move the camera, unless somebody writes; Space brings it back.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (_place is null || TextField.Focused is not null)
        {
            return;
        }

        var camera = ActionCamera.Instance;
        var step = CameraSpeed * Clock.RealDelta;
        var place = camera.Cam.Transform.Position;
        camera.SetPosition(place.X + (Axis(Key.Left, Key.Right) * step), place.Y + (Axis(Key.Down, Key.Up) * step));
        if (Input.WentDown(Key.Space))
        {
            camera.SetPosition(0, 0);
        }
    }

    private static bool IsVisitor(string id) => id.StartsWith(Visitor, StringComparison.Ordinal);

    private static int Axis(Key less, Key more) => (Input.IsHeld(more) ? 1 : 0) - (Input.IsHeld(less) ? 1 : 0);

    private void Warn(string? text)
    {
        ResourceWarningText.Text = text ?? string.Empty;
        ResourceWarningText.SceneObject.SetActive(text is not null);
    }

    private sealed class Stand : Character;
}
