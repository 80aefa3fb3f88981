namespace Velmora.Engine;

using R3;

/// <summary>One of several texts, chosen from a list that opens on press.</summary>
public class DropDown : Control, IPointerClick
{
    private readonly Subject<int> _changed;
    private IReadOnlyList<string> _options = [];
    private int _index;

    public DropDown() => _changed = Tells<int>(new());

    public required Label Caption { get; set; }

    /// <summary>Hidden until the list is open; the items go below it.</summary>
    public required SceneObject List { get; set; }

    /// <summary>Makes one line of the list.</summary>
    public required Func<string, Button> Item { get; set; }

    public Observable<int> Changed => _changed;

    /// <summary>With fewer options than before, the choice moves to the last one.</summary>
    public IReadOnlyList<string> Options
    {
        get => _options;
        set
        {
            _options = value;
            Index = _index;
            Show();
        }
    }

    public int Index
    {
        get => _index;
        set
        {
            var before = _index;
            SetSilently(value);
            if (_index != before)
            {
                _changed.OnNext(_index);
            }
        }
    }

    public bool IsOpen => List.ActiveSelf;

    public void SetSilently(int index)
    {
        _index = Math.Clamp(index, 0, Math.Max(0, _options.Count - 1));
        Show();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (Interactable)
        {
            SetOpen(!IsOpen);
        }
    }

    protected override void OnCreated() => List.SetActive(false);

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        SetOpen(false);
    }

    /// <summary>A press anywhere else closes the list, and so does the back key.</summary>
    protected override void OnFrame()
    {
        if (!IsOpen)
        {
            return;
        }

        if (Input.WentDown(Key.Escape))
        {
            Input.Use(Key.Escape);
            SetOpen(false);
        }
        else if (Input.PointerWentDown && !(Input.LastPressed is { } pressed && (pressed.IsBelow(List) || pressed.IsBelow(SceneObject))))
        {
            SetOpen(false);
        }
    }

    private void SetOpen(bool open)
    {
        foreach (var old in List.Transform.Children.ToArray())
        {
            old.SceneObject.Destroy();
        }

        for (var i = 0; open && i < _options.Count; i++)
        {
            var item = Item(_options[i]);
            var index = i;
            Scene.Place(item.SceneObject, List.Transform);
            item.SetAction(() =>
            {
                SetOpen(false);
                Index = index;
            });
        }

        List.SetActive(open);
    }

    private void Show() => Caption.Text = _index < _options.Count ? _options[_index] : string.Empty;
}
