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

    public void EnterMask(SoftMask mask, in ScenePlace place) => Add(new MaskContent(mask.Sprite, mask.Rect.Rect), mask, place);

    public void LeaveMask(SoftMask mask, in ScenePlace place) => Add(MaskEndContent.Instance, mask, place);

    public void EnterGroup() => _open.Push(_spare.TryPop(out var runs) ? runs : new());

    public void LeaveGroup()
    {
        var inner = _open.Pop();
        inner.MoveTo(_group);
        _spare.Push(inner);
        _group.ForEach(_open.Peek().Add);
        _group.Clear();
    }

    private void Add(DrawContent content, SoftMask mask, in ScenePlace place) =>
        _open.Peek().Add(new(content, mask.SceneObject, place.Matrix, Colour.White, place.Clip, Blend.Normal, null));
}
