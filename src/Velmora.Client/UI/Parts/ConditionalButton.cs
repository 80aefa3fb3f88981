namespace Velmora.UI;

using R3;
using Velmora.Dispatch.Tables;
using Velmora.Engine;

/// <summary>Lets a button refuse: it can still be pressed then, but says why instead of doing what it is for.</summary>
public class ConditionalButton(PushButton button) : Component, IPointerDown, IPointerClick
{
    private readonly Subject<State> _clicked = new();
    private readonly Subject<Unit> _submitted = new();
    private readonly Subject<Unit> _clickedDisabled = new();
    private readonly Dye _dye = button.Dye;
    private readonly Dictionary<State, string> _texts = [];
    private Func<bool>? _condition;
    private string? _conditionInfoKey;
    private bool _sleptBefore;

    public enum State
    {
        Normal,

        /// <summary>The condition does not hold: a press tells why.</summary>
        Conditional,

        Disabled,
    }

    public PushButton Button => button;

    public State CurrentState { get; private set; }

    /// <summary>Every press on a button that is awake, with how it looked.</summary>
    public Observable<State> OnClickSubject => _clicked;

    /// <summary>Presses that may do what the button is for.</summary>
    public Observable<Unit> OnSubmitSubject => _submitted;

    public Observable<Unit> OnClickDisabledSubject => _clickedDisabled;

    public bool IsSubmittable => CurrentState == State.Normal;

    /// <summary>What stands on the button; writing it holds for every state.</summary>
    public string Text
    {
        get => button.Text;
        set
        {
            _texts.Clear();
            button.Text = value;
        }
    }

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            UpdateObjects();
        }
    } = true;

    /// <summary>Gives one state words of its own; the others keep theirs.</summary>
    public void SetText(State state, string text)
    {
        foreach (var other in Enum.GetValues<State>())
        {
            _texts.TryAdd(other, button.Text);
        }

        _texts[state] = text;
        button.Text = _texts[CurrentState];
    }

    /// <param name="condition">Asked again at every press.</param>
    /// <param name="conditionInfoKey">What is told when it does not hold.</param>
    public void SetCondition(Func<bool>? condition, string? conditionInfoKey = null)
    {
        _condition = condition;
        _conditionInfoKey = conditionInfoKey;
        UpdateObjects();
    }

    public virtual void UpdateObjects()
    {
        CurrentState = !Interactable ? State.Disabled : CheckCondition() ? State.Normal : State.Conditional;
        button.Interactable = Interactable;
        button.Dye = CurrentState == State.Conditional ? Dye.Heather : _dye;
        if (_texts.TryGetValue(CurrentState, out var text))
        {
            button.Text = text;
        }
    }

    public void OnPointerDown(PointerEvent e) => _sleptBefore = CurrentState == State.Disabled;

    /// <summary>Tells of presses on a disabled button, but not of the press that has disabled it.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        if (_sleptBefore && CurrentState == State.Disabled)
        {
            _clickedDisabled.OnNext(Unit.Default);
        }
    }

    protected override void OnCreated()
    {
        button.SetAction(() =>
        {
            if (!OldPrices.Leave())
            {
                OnClickButton();
            }
        });
        UpdateObjects();
    }

    protected virtual bool CheckCondition() => _condition?.Invoke() ?? true;

    protected virtual void OnClickButton()
    {
        UpdateObjects();
        var state = CurrentState;
        _clicked.OnNext(state);
        if (state == State.Normal)
        {
            _submitted.OnNext(Unit.Default);
        }
        else if (state == State.Conditional && _conditionInfoKey is not null)
        {
            NotificationSystem.Tell(_conditionInfoKey);
        }
    }
}

public static class ConditionalButtons
{
    public static ConditionalButton Conditional(this PushButton button) =>
        button.SceneObject.Get<ConditionalButton>() ?? button.SceneObject.Add(new ConditionalButton(button));

    /// <summary>Makes the button compare its price with what the player has.</summary>
    public static ConditionalCostButton Conditional(this CostButton button) =>
        button.SceneObject.Get<ConditionalCostButton>() ?? button.SceneObject.Add(new ConditionalCostButton(button));

    /// <inheritdoc cref="ConditionalCostButton.OnPaid"/>
    public static void OnPaid(this CostButton button, System.Action action) => button.Conditional().OnPaid(action);
}
