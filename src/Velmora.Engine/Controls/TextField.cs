namespace Velmora.Engine;

using System.Globalization;
using R3;

/// <summary>A line that the player writes.</summary>
public class TextField : Control, IPointerClick
{
    private static readonly RunLocal<Holder> Current = new(() => new());

    private readonly Subject<string> _changed = new();
    private readonly Subject<string> _editEnded = new();
    private string _text = string.Empty;

    /// <summary>The one that gets what is typed.</summary>
    public static TextField? Focused => Current.Value.Field is { SceneObject.ActiveInTree: true } focused ? focused : null;

    public required Label TextLabel { get; set; }

    public Label? Placeholder { get; set; }

    public Graphic? Caret { get; set; }

    /// <summary>Shows dots instead of letters.</summary>
    public bool Masked { get; set; }

    public int MaxLength { get; set; } = 256;

    public bool IsFocused => Focused == this;

    public int CaretPosition { get; private set; }

    /// <summary>Another text tells at once, an equal one is silent, so that listeners may write back.</summary>
    public string Text
    {
        get => _text;
        set
        {
            value ??= string.Empty;
            if (_text != value)
            {
                _text = value;
                CaretPosition = Math.Min(CaretPosition, value.Length);
                Show();
                _changed.OnNext(value);
            }
        }
    }

    public Observable<string> Changed => _changed;

    /// <summary>On Return, or when the field loses the focus.</summary>
    public Observable<string> EditEnded => _editEnded;

    public void Focus()
    {
        if (Interactable && !IsFocused)
        {
            ReleaseUnless(this);
            Current.Value.Field = this;
            CaretPosition = _text.Length;
            Show();
        }
    }

    public void Release()
    {
        if (Current.Value.Field == this)
        {
            Current.Value.Field = null;
            Show();
            _editEnded.OnNext(_text);
        }
    }

    public void OnPointerClick(PointerEvent e) => Focus();

    internal static void ReleaseUnless(TextField? field)
    {
        if (Current.Value.Field is { } focused && focused != field)
        {
            focused.Release();
        }
    }

    /// <summary>Escape ends the edit only after the windows have seen the key.</summary>
    internal static void EndOnEscape()
    {
        if (Focused is { } focused && Current.Value.Escaping)
        {
            Input.Use(Key.Escape);
            focused.Release();
        }

        Current.Value.Escaping = false;
    }

    internal void Type(string typed)
    {
        var clean = string.Concat(typed.Where(c => !char.IsControl(c)));
        if (clean.Length > 0 && _text.Length + clean.Length <= MaxLength)
        {
            var at = CaretPosition;
            CaretPosition += clean.Length;
            Text = _text.Insert(at, clean);
            Show();
        }
    }

    /// <summary>Whether the key is the field's own; Return, Tab and Escape stay for the window.</summary>
    internal bool TakeKey(Key key, IReadOnlySet<Key> held)
    {
        var control = held.Contains(Key.Control);
        switch (key)
        {
            case Key.Backspace when CaretPosition > 0:
                var start = PreviousCharacter();
                CaretPosition = start;
                Text = _text.Remove(start, Math.Min(_text.Length, start + LengthAt(start)) - start);
                break;
            case Key.Delete when CaretPosition < _text.Length:
                Text = _text.Remove(CaretPosition, LengthAt(CaretPosition));
                break;
            case Key.Left:
                CaretPosition = CaretPosition > 0 ? PreviousCharacter() : 0;
                break;
            case Key.Right:
                CaretPosition = CaretPosition < _text.Length ? CaretPosition + LengthAt(CaretPosition) : CaretPosition;
                break;
            case Key.Home:
                CaretPosition = 0;
                break;
            case Key.End:
                CaretPosition = _text.Length;
                break;
            case Key.V when control:
                Type(EngineHost.Current.Services.System.Clipboard);
                break;
            case Key.C when control && !Masked:
                EngineHost.Current.Services.System.Clipboard = _text;
                break;
            case Key.Return:
                Release();
                return false;
            case Key.Escape:
                Current.Value.Escaping = true;
                return false;
            case Key.Backspace or Key.Delete:
                break;
            default:
                return false;
        }

        Show();
        return true;
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        Show();
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Release();
    }

    protected override void OnFrame()
    {
        if (Caret is { } caret)
        {
            caret.Enabled = IsFocused && Clock.Real.Milliseconds < 550;
        }
    }

    private int LengthAt(int index) => StringInfo.GetNextTextElementLength(_text, index);

    private int PreviousCharacter() => StringInfo.ParseCombiningCharacters(_text).LastOrDefault(start => start < CaretPosition);

    private void Show()
    {
        TextLabel.Markup = false;
        TextLabel.Text = Masked ? new('•', _text.Length) : _text;
        Placeholder?.SceneObject.SetActive(_text.Length == 0 && !IsFocused);
        if (Caret is { Exists: true } caret)
        {
            var rect = (RectTransform)caret.Transform;
            rect.AnchoredPosition = rect.AnchoredPosition with { X = TextLabel.Layout.CaretAt(CaretPosition) + TextLabel.Margins.Left };
        }
    }

    private sealed class Holder
    {
        public TextField? Field { get; set; }

        public bool Escaping { get; set; }
    }
}
