namespace Velmora.UI;

using R3;
using Velmora.Engine;

/// <summary>One thing, and how many of it. Whoever opens it listens to the model, and closes it.</summary>
public abstract class ItemCountPopup<T> : PopupWidget
    where T : Model.ItemCountPopup<T>
{
    private CompositeDisposable _bound = [];

    public required Label TitleText { get; init; }

    public Label? InformationText { get; init; }

    public PushButton? CancelButton { get; init; }

    public required ItemCell ItemView { get; init; }

    public required CostButton SubmitButton { get; init; }

    /// <summary>Null until the popup was opened.</summary>
    protected T? Data { get; private set; }

    public void Pop(T data)
    {
        SetData(data);
        Show();
    }

    public virtual void SetData(T data)
    {
        Clear();
        Data = data;
        var submit = SubmitButton.Conditional();
        Follow(data.TitleText, text => TitleText.Text = text);
        Follow(data.SubmitText, text => submit.Text = text);
        Follow(data.Submittable, _ => submit.UpdateObjects());
        if (InformationText is { } information)
        {
            Follow(data.InfoText, text => information.Text = text);
        }

        if (data.Item.Value is { } item)
        {
            Follow(item.Count, count =>
            {
                if (item.ItemBase.Value is { } thing)
                {
                    ItemView.Show(thing, item.CountEnabled.Value ? count : 0);
                }
                else
                {
                    ItemView.Show(item.FungibleAssetValue.Value.Currency * count);
                }
            });
        }
    }

    /// <summary>Each question has its own data, disposed of after the answer.</summary>
    public void Clear()
    {
        _bound.Dispose();
        _bound = [];
        Data?.Dispose();
        Data = null;
        ItemView.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var submit = SubmitButton.Conditional();
        submit.SetCondition(() => Data?.Submittable.Value != false);
        submit.OnClickSubject.Subscribe(state => Data?.OnClickConditional.OnNext((state, Data))).AddTo(this);
        CloseWidget = () => Data?.OnClickCancel.OnNext(Data);
        CancelButton?.SetAction(CloseWidget);
    }

    protected override void OnDiscarded()
    {
        _bound.Dispose();
        Data?.Dispose();
    }

    /// <summary>Follows a value of the model until the popup gets another model.</summary>
    protected void Follow<TValue>(Observable<TValue> value, Action<TValue> show) => _bound.Add(value.Subscribe(show));
}
