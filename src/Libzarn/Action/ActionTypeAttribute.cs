namespace Libzarn.Action;

using Tagvex.Types;

/// <summary>The identifier under which an action type travels in the "type_id" of its plain value.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ActionTypeAttribute : Attribute
{
    public ActionTypeAttribute(string typeIdentifier) => TypeIdentifier = new Text(typeIdentifier);

    public ActionTypeAttribute(int typeIdentifier) => TypeIdentifier = new Integer(typeIdentifier);

    public IValue TypeIdentifier { get; }
}
