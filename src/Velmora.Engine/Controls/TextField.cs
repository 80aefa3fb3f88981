namespace Velmora.Engine;

using System.Globalization;
using System.Numerics;
using R3;

/// <summary>A line that the player writes.</summary>
public class TextField : Control, IPointerClick, IPointerDrag
{
    private const char Dot = '•';

    private static readonly RunLocal<Holder> Current = new(() => new());

    private readonly Subject<string> _changed;
    private readonly Subject<string> _editBegan;
    private readonly Subject<string> _editEnded;
    private string _text = string.Empty;
    private string _composed = string.Empty;
    private int _caret;
    private int _anchor;
    private float _scroll;

    public TextField() => (_changed, _editBegan, _editEnded) = (Tells<string>(new()), Tells<string>(new()), Tells<string>(new()));

    /// <summary>The field that gets what is typed.</summary>
    public static TextField? Focused => Current.Value.Field is { IsActive: true } focused ? focused : null;

    public required Label TextLabel { get; set; }

    /// <summary>Seen as long as there is no text.</summary>
    public Label? Placeholder { get; set; }

    /// <summary>A child of the text's label, as is the selection; the field places both.</summary>
    public Graphic? Caret { get; set; }

    public Graphic? Selection { get; set; }

    /// <summary>Shows dots instead of letters.</summary>
    public bool Masked
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public int MaxLength { get; set; } = 256;

    /// <summary>Which letters the player can write here; all, unless somebody chooses.</summary>
    public Func<char, bool>? Accepts { get; set; }

    public bool IsFocused => Focused == this;

    public string SelectedText => _text[Math.Min(_caret, _anchor)..Math.Max(_caret, _anchor)];

    /// <summary>
    /// A new text is told at once, an equal one is not, so that listeners may write back. What stood behind the caret stays behind it.
    /// </summary>
    public string Text
    {
        get => _text;
        set => Change(value ?? string.Empty, Math.Max(0, (value?.Length ?? 0) - (_text.Length - _caret)));
    }

    public Observable<string> Changed => _changed;

    /// <summary>Tells that the field now gets what is typed.</summary>
    public Observable<string> EditBegan => _editBegan;

    /// <summary>Tells the end of an edit: on Return, on Escape, or when the field loses the focus.</summary>
    public Observable<string> EditEnded => _editEnded;

    /// <summary>Where the caret stands on the screen, for the windows of input methods.</summary>
    internal Vector2 CaretOnScreen
    {
        get
        {
            var place = Vector2.Transform(new(TextLabel.Layout.CaretAt(_caret), 0), TextLabel.Place(TextLabel.Transform.WorldMatrix));
            return TextLabel.SceneObject.GetInParents<Canvas>()?.Camera?.WorldToScreen(new(place, 0)) ?? default;
        }
    }

    public void Focus()
    {
        if (Interactable && !IsFocused)
        {
            ReleaseUnless(this);
            Current.Value.Field = this;
            MoveCaret(_text.Length, selects: false);
            _editBegan.OnNext(_text);
        }
    }

    public void Release()
    {
        if (Current.Value.Field == this)
        {
            Current.Value.Field = null;
            _anchor = _caret;
            _composed = string.Empty;
            Show();
            _editEnded.OnNext(_text);
        }
    }

    public void SelectAll()
    {
        _anchor = 0;
        _caret = _text.Length;
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (IsFocused)
        {
            MoveCaret(CharacterAt(e), selects: false);
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsFocused)
        {
            Focus();
        }
        else if (e.ClickCount == 2)
        {
            SelectAll();
        }
    }

    public void OnDragBegin(PointerEvent e) => Focus();

    public void OnDrag(PointerEvent e) => MoveCaret(CharacterAt(e), selects: true);

    public void OnDragEnd(PointerEvent e)
    {
    }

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
        if (Current.Value.Escaping && Focused is { } focused)
        {
            Input.Use(Key.Escape);
            focused.Release();
        }

        Current.Value.Escaping = false;
    }

    internal void Compose(string text)
    {
        _composed = text;
        Show();
    }

    /// <summary>Takes the place of what is selected.</summary>
    internal void Type(string typed)
    {
        _composed = string.Empty;
        var from = Math.Min(_caret, _anchor);
        var to = Math.Max(_caret, _anchor);
        var clean = string.Concat(typed.Where(c => !char.IsControl(c) && Accepts?.Invoke(c) is not false));
        var room = Math.Max(0, MaxLength - (_text.Length - (to - from)));
        clean = clean.Length > room ? clean[..(room > 0 && char.IsHighSurrogate(clean[room - 1]) ? room - 1 : room)] : clean;
        Change(_text[..from] + clean + _text[to..], from + clean.Length);
    }

    /// <summary>Whether the key is the field's own; Return, Tab and Escape stay for the window.</summary>
    internal bool TakeKey(Key key, IReadOnlySet<Key> held)
    {
        var control = held.Contains(Key.Control);
        var shift = held.Contains(Key.Shift);
        switch (key)
        {
            case Key.Backspace:
                Erase(PreviousCharacter());
                return true;
            case Key.Delete:
                Erase(NextCharacter());
                return true;
            case Key.Left:
                MoveCaret(PreviousCharacter(), shift);
                return true;
            case Key.Right:
                MoveCaret(NextCharacter(), shift);
                return true;
            case Key.Home or Key.Up:
                MoveCaret(0, shift);
                return true;
            case Key.End or Key.Down:
                MoveCaret(_text.Length, shift);
                return true;
            case Key.A when control:
                SelectAll();
                return true;
            case Key.C or Key.X when control:
                Copy(cut: key == Key.X);
                return true;
            case Key.V when control:
                Type(EngineHost.Current.Services.System.Clipboard);
                return true;
            case Key.Return:
                Release();
                return false;
            case Key.Escape:
                Current.Value.Escaping = true;
                return false;
            default:
                return false;
        }
    }

    protected override void OnCreated()
    {
        TextLabel.Markup = false;
        TextLabel.Wraps = false;
        Show();
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Release();
    }

    /// <summary>A field that is switched off takes no more letters.</summary>
    protected override void ShowState()
    {
        base.ShowState();
        if (!Interactable)
        {
            Release();
        }
    }

    /// <summary>By now all its parts stand in their places.</summary>
    protected override void OnStarted() => Show();

    protected override void OnFrame()
    {
        if (Caret is { } caret)
        {
            caret.Enabled = IsFocused && Clock.Real.TotalSeconds % 1 < 0.55;
        }
    }

    private int NextCharacter() => _caret < _text.Length ? _caret + StringInfo.GetNextTextElementLength(_text, _caret) : _caret;

    private int PreviousCharacter() => StringInfo.ParseCombiningCharacters(_text).LastOrDefault(start => start < _caret);

    private int CharacterAt(PointerEvent e) => Matrix3x2.Invert(TextLabel.Place(TextLabel.Transform.WorldMatrix), out var inverse)
        ? Math.Min(_text.Length, TextLabel.Layout.CharacterAt(Vector2.Transform(e.World, inverse).X))
        : _caret;

    /// <summary>The selection, or else everything up to the given place.</summary>
    private void Erase(int to)
    {
        _anchor = _anchor == _caret ? to : _anchor;
        Type(string.Empty);
    }

    private void Copy(bool cut)
    {
        if (!Masked && SelectedText.Length > 0)
        {
            EngineHost.Current.Services.System.Clipboard = SelectedText;
            if (cut)
            {
                Type(string.Empty);
            }
        }
    }

    private void MoveCaret(int to, bool selects)
    {
        _caret = Math.Clamp(to, 0, _text.Length);
        _anchor = selects ? _anchor : _caret;
        Show();
    }

    private void Change(string text, int caret)
    {
        var changed = _text != text;
        _text = text;
        _caret = caret;
        _anchor = caret;
        Show();
        if (changed)
        {
            _changed.OnNext(text);
        }
    }

    private void Show()
    {
        if (TextLabel is not { Exists: true })
        {
            return;
        }

        TextLabel.Text = Masked ? new(Dot, _text.Length) : _text.Insert(_caret, _composed);
        Placeholder?.SceneObject.SetActive(TextLabel.Text.Length == 0);
        var caret = PlaceOf(_caret + _composed.Length);
        ScrollTo(caret);
        Put(Caret, caret, caret);
        var (from, to) = _composed.Length > 0
            ? (_caret, _caret + _composed.Length)
            : (Math.Min(_caret, _anchor), Math.Max(_caret, _anchor));
        Put(Selection, PlaceOf(from), PlaceOf(to));
        if (Selection is { } selection)
        {
            selection.Enabled = from < to && (IsFocused || _composed.Length > 0);
        }
    }

    /// <summary>The place of a character, from the left side of the label. An empty field begins where its example does.</summary>
    private float PlaceOf(int character)
    {
        var label = TextLabel.Text.Length == 0 && Placeholder is { } example ? example : TextLabel;
        return Vector2.Transform(new(label.Layout.CaretAt(character), 0), label.Place(Matrix3x2.Identity)).X - label.Rect.Rect.X;
    }

    private static void Put(Graphic? graphic, float from, float to)
    {
        if (graphic is not { Exists: true })
        {
            return;
        }

        var rect = graphic.Rect;
        rect.AnchorMin = rect.AnchorMin with { X = 0 };
        rect.AnchorMax = rect.AnchorMax with { X = 0 };
        rect.Pivot = rect.Pivot with { X = 0 };
        rect.AnchoredPosition = rect.AnchoredPosition with { X = from };
        rect.SizeDelta = from == to ? rect.SizeDelta : rect.SizeDelta with { X = to - from };
    }

    /// <summary>A text that is longer than its field moves so that the caret stays in view.</summary>
    private void ScrollTo(float caret)
    {
        var width = TextLabel.Rect.Size.X;
        var scroll = TextLabel.Layout.Size.X <= width || !IsFocused ? 0 : Math.Clamp(_scroll, caret - width, caret);
        if (scroll != _scroll)
        {
            TextLabel.Rect.AnchoredPosition -= new Vector2(scroll - _scroll, 0);
            _scroll = scroll;
        }
    }

    private sealed class Holder
    {
        public TextField? Field { get; set; }

        public bool Escaping { get; set; }
    }
}
