namespace Libzarn.Action.Loader;

using Tagvex.Types;

/// <summary>Loads every value as the same type of action.</summary>
public class SingleActionLoader : ActionLoaderBase
{
    public SingleActionLoader(Type type)
    {
        if (!type.IsClass)
        {
            throw new ArgumentException($"Given {nameof(type)} must be a class: {type}", nameof(type));
        }

        if (!typeof(IAction).IsAssignableFrom(type))
        {
            throw new ArgumentException($"Given {nameof(type)} must be assignable to {nameof(IAction)}: {type}", nameof(type));
        }

        Type = type;
    }

    public Type Type { get; }

    protected override IAction Load(long index, IValue value) => Create(Type, value);
}
