namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>
/// A field that stays in the form it was read from until somebody needs it, and is written back unchanged if nobody does.
/// </summary>
internal struct Kept<T>
{
    private IValue? _form;
    private T? _value;

    public Kept(T value) => _value = value;

    private Kept(IValue form, bool _) => _form = form;

    /// <summary>The form, while the field has not been read.</summary>
    public readonly IValue? Form => _form;

    public static Kept<T> From(IValue form) => new(form, true);

    /// <summary>Fails for a form of another kind. The form itself is kept: a cast to the kind and back makes a copy.</summary>
    public static Kept<T> From<TForm>(IValue form)
        where TForm : IValue => new(form is TForm ? form : (TForm)form, true);

    public T Read(Func<IValue, T> reader)
    {
        if (_form is { } form)
        {
            _value = reader(form);
            _form = null;
        }

        return _value!;
    }

    public readonly IValue Write(Func<T, IValue> writer) => _form ?? writer(_value!);
}
