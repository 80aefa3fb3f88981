namespace Velmora.Engine;

/// <summary>Puts together what a camera sees: sorted by layer, then order, then place in the tree.</summary>
internal sealed class DrawCollector : ISceneVisitor
{
    private static readonly RunLocal<DrawCollector> Shared = new(() => new());

    private readonly Stack<SortedRuns<DrawItem>> _open = new([new()]);
    private readonly Stack<SortedRuns<DrawItem>> _spare = new();
    private readonly List<DrawItem> _group = [];

    public static IReadOnlyList<DrawList> CollectAll() => EngineHost.Current.Scene.Cameras.InOrder().ConvertAll(static camera =>
    {
        Collect(camera, camera.View);
        return camera.View;
    });

    public static void Collect(Camera2D camera, DrawList list)
    {
        var collector = Shared.Value;
        list.Begin(camera);
        SceneWalk.Run(camera, collector);
        collector._open.Peek().MoveTo(list.Items);
    }

    public void Sort(string layer, int order) => _open.Peek().Sort(layer, order);

    public void Visit(IRenderer renderer, SceneObject owner, in ScenePlace place)
    {
        try
        {
            renderer.Emit(new(_open.Peek(), owner, place));
        }
        catch (Exception e)
        {
            Debug.WarnOnce($"{owner.Path} could not be drawn: {e}");
        }
    }

    public void EnterMask(SoftMask mask, in ScenePlace place) =>
        _open.Peek().Add(Mark(new MaskContent(mask.Sprite, mask.Rect.Rect), mask, place));

    public void LeaveMask(SoftMask mask, in ScenePlace place) => _open.Peek().Add(Mark(MaskEndContent.Instance, mask, place));

    public void EnterFade(Canvas canvas)
    {
        EnterGroup();
        Sort(canvas.SortingLayer, canvas.SortingOrder);
    }

    /// <summary>A single thing fades by itself. Several become one picture first, or each would show those behind it.</summary>
    public void LeaveFade(CanvasGroup group, in ScenePlace place)
    {
        _open.Peek().MoveTo(_group);
        if (_group is [var only])
        {
            _group[0] = only with { Colour = only.Colour.Fade(group.Alpha) };
        }
        else if (_group.Count > 0)
        {
            var start = Mark(FadeContent.Instance, group, place);
            _group.Insert(0, start with { Colour = start.Colour.Fade(group.Alpha) });
            _group.Add(Mark(FadeEndContent.Instance, group, place));
        }

        LeaveGroup();
    }

    public void EnterGroup() => _open.Push(_spare.TryPop(out var runs) ? runs : new());

    public void LeaveGroup()
    {
        var inner = _open.Pop();
        inner.MoveTo(_group);
        _spare.Push(inner);
        _group.ForEach(_open.Peek().Add);
        _group.Clear();
    }

    private static DrawItem Mark(DrawContent content, Component part, in ScenePlace place) =>
        new(content, part.SceneObject, place.Matrix, Colour.White, place.Clip, Blend.Normal, null);
}
