namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;

/// <summary>The sheet on which all windows lie, each in the layer of its kind.</summary>
public sealed class MainCanvas : ComponentSingleton<MainCanvas>
{
    /// <summary>Windows that must be there before anybody has signed in.</summary>
    private static readonly Func<bool, Widget>[] First =
    [
        Widget.Create<GrayLoadingScreen>, Widget.Create<DimmedLoadingScreen>, Widget.Create<LoadingScreen>, Widget.Create<SettingPopup>,
        Widget.Create<LoginSystem>, Widget.Create<TitleOneButtonSystem>, Widget.Create<Alert>, Widget.Create<OneButtonSystem>,
        Widget.Create<TwoButtonSystem>, Widget.Create<IconAndButtonSystem>,
    ];

    /// <summary>Windows that are always shown.</summary>
    private static readonly Func<bool, Widget>[] Standing =
        [
            Widget.Create<OneLineSystem>, Widget.Create<NotificationSystem>, Widget.Create<BlockChainMessageSystem>,
            Widget.Create<VersionSystem>,
        ];

    private readonly List<Canvas> _layers = [];
    private readonly CanvasGroup _all = new();

    /// <summary>While the mask of the guide is up, no window below it hears a key.</summary>
    public bool IsTutorialMaskUp { get; set; }

    /// <summary>Whether any window answers to presses.</summary>
    public bool Interactable
    {
        get => _all.Interactable;
        set => _all.Interactable = value;
    }

    /// <summary>Makes the windows that are needed before anybody signs in.</summary>
    public void InitializeFirst()
    {
        foreach (var widget in (Widget[])[.. First.Select(create => create(false)), .. Standing.Select(create => create(true))])
        {
            widget.Initialize();
        }
    }

    /// <summary>Whether the mask of the guide lies over windows of this kind.</summary>
    public bool IsVeiled(WidgetType type) =>
        IsTutorialMaskUp && GetLayer(type).SortingOrder < GetLayer(WidgetType.TutorialMask).SortingOrder;

    public Canvas GetLayer(WidgetType widgetType) => Enum.IsDefined(widgetType)
        ? _layers[(int)widgetType]
        : throw new ArgumentOutOfRangeException(nameof(widgetType), widgetType, null);

    public Transform GetLayerRootTransform(WidgetType type) => GetLayer(type).Transform;

    /// <summary>Moves a layer before or behind others, with all that is drawn in an order of its own there.</summary>
    public void SetSortingOrder(WidgetType type, int sortingOrder)
    {
        var way = sortingOrder - GetLayer(type).SortingOrder;
        foreach (var canvas in GetLayer(type).SceneObject.GetAllInChildren<Canvas>(inactive: true))
        {
            canvas.SortingOrder += way;
        }
    }

    public T AddWidget<T>()
        where T : Widget
    {
        var widget = Widget.Create<T>();
        widget.Initialize();
        return widget;
    }

    /// <summary>Destroys a window; whoever looks for it then gets a new one. False for a window that nobody finds.</summary>
    public bool RemoveWidget<T>(T widget)
        where T : Widget => Widget.TryFind<T>(out var known) && known == widget && Widget.Remove(widget);

    /// <summary>Leaves only the windows of the village.</summary>
    public void InitWidgetInMain()
    {
        foreach (var widget in Widget.FindWidgets().Where(widget =>
            widget.WidgetType == WidgetType.Widget && widget is not (Status or LobbyMenu)))
        {
            widget.Close();
        }

        Widget.Find<Status>().Show();
        Widget.Find<LobbyMenu>().Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Lobby.OnLobbyEnterEvent.Subscribe(_ => EventManager.UpdateEventContainer(Transform)).AddTo(this);
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas(), _all), Transform);
        foreach (var type in Enum.GetValues<WidgetType>())
        {
            // The guide also points at parts of whole screens.
            Canvas layer = new() { SortingOrder = type == WidgetType.TutorialMask ? 75 : 10 * (int)type };
            var root = SceneObject.Ui(type.ToString(), layer);
            ((RectTransform)root.Transform).Fill();
            Scene.Place(root, canvas.Transform);
            _layers.Add(layer);
        }
    }

    /// <summary>A message about a press that was refused closes with the next press.</summary>
    protected override void OnFrame()
    {
        if (Input.AnyWentDown && Widget.TryFind<MessageCatTooltip>(out var cats))
        {
            cats.HideAll(lazyHide: false);
        }
    }
}
