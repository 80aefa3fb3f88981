namespace Velmora.Engine;

using R3;

public class Button : Control, IPointerClick
{
    private Subject<Button> _clicked = new();

    public Button() => Own(Disposable.Create(() => _clicked.OnCompleted()));

    public Observable<Button> Clicked => _clicked;

    /// <summary>How long it must have stood there before it takes a press that may have been meant for what stood there before.</summary>
    public TimeSpan Settle { get; set; } = PressGate.Settle;

    /// <summary>Whether a key may press it in place of the pointer. None presses what spends something, or cannot be taken back.</summary>
    public bool HearsKeys { get; set; } = true;

    /// <summary>Replaces everything that a press has done so far.</summary>
    public void SetAction(System.Action? action)
    {
        _clicked.OnCompleted();
        _clicked = new();
        if (action is not null)
        {
            _clicked.Subscribe(_ => action());
        }
    }

    public void Press()
    {
        if (Interactable && IsActive && Input.Admits(this))
        {
            _clicked.OnNext(this);
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
        {
            Press();
        }
    }
}
