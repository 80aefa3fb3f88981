namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The sheet on which all windows lie, each in the layer of its kind.</summary>
public sealed class MainCanvas : ComponentSingleton<MainCanvas>
{
    private readonly List<Canvas> _layers = [];

    /// <summary>While it is up, no window answers the close key.</summary>
    public bool IsTutorialMaskUp { get; set; }

    public Transform GetLayerRootTransform(WidgetType type) => _layers[(int)type].Transform;

    public T AddWidget<T>()
        where T : Widget
    {
        var widget = Widget.Create<T>();
        widget.Initialize();
        return widget;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()), Transform);
        foreach (var type in Enum.GetValues<WidgetType>())
        {
            Canvas layer = new() { SortingOrder = 10 * (int)type };
            var root = SceneObject.Ui(type.ToString(), layer);
            ((RectTransform)root.Transform).Fill();
            Scene.Place(root, canvas.Transform);
            _layers.Add(layer);
        }
    }
}
