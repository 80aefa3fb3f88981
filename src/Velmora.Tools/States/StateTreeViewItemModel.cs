namespace Velmora.Tools.States;

using System.Globalization;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>A stored value as a tree that can be read and edited, and be made a value again.</summary>
public sealed partial class StateTreeViewItemModel : IState
{
    private readonly List<StateTreeViewItemModel> _children = [];
    private IValue _origin;
    private string _aliasContent = string.Empty;

    public StateTreeViewItemModel(
        IValue data, StateTreeViewItemModel? parent = null, int? index = null, IKey? key = null, string? alias = null)
    {
        (Value, _origin) = (data, data);
        SetValue(data);
        Parent = parent;
        var place = index?.ToString(CultureInfo.InvariantCulture) ?? (key is null ? null : ParseToString(key));
        if (place is null)
        {
            _aliasContent = alias ?? string.Empty;
            return;
        }

        if (parent is null)
        {
            throw new ArgumentException("index or key parameter is not null when parent is null.");
        }

        IndexOrKeyContent = place;
        alias = alias ?? GetAlias(place);
        if (parent.Value is List)
        {
            (Index, _aliasContent) = (index, alias);
        }
        else if (parent.Value is Dictionary)
        {
            SetKey(key, alias);
        }
    }

    public IValue Value { get; private set; }

    public ValueKind ValueType => Value.Kind;

    public IReadOnlyList<StateTreeViewItemModel> Children => _children;

    public IReadOnlyList<StateTreeViewItemModel>? Siblings => Parent?.Children;

    public StateTreeViewItemModel? Parent { get; private set; }

    /// <summary>Where it will stand in the list around it.</summary>
    public int? Index { get; private set; }

    public IKey? Key { get; private set; }

    /// <summary>As somebody typed it, also when it is no value of this kind.</summary>
    public string ValueContent { get; private set; } = string.Empty;

    public string IndexOrKeyContent { get; private set; } = string.Empty;

    public string AliasContent => OverrideAliasContent ?? _aliasContent;

    public string? OverrideAliasContent { get; set; }

    public int TreeViewItemId { get; private set; }

    /// <summary>What it was called before the last renumbering.</summary>
    public int TreeViewItemIdPrev { get; private set; }

    /// <param name="value">What it is from now on.</param>
    /// <param name="reuseChildren">Those that still have a place stay the same objects.</param>
    public void SetValue(IValue value, bool reuseChildren = false)
    {
        if (!reuseChildren || value.Kind != Value.Kind)
        {
            _children.Clear();
        }

        Value = value;
        ValueContent = ParseToString(value);
        switch (value)
        {
            case List list:
                _children.RemoveRange(Math.Min(list.Count, _children.Count), Math.Max(0, _children.Count - list.Count));
                for (var i = 0; i < list.Count; i++)
                {
                    SetChild(i < _children.Count ? _children[i] : null, list[i], i, null);
                }

                break;
            case Dictionary dictionary:
                _children.RemoveAll(child => child.Key is null || !dictionary.ContainsKey(child.Key));
                foreach (var (key, entry) in dictionary)
                {
                    SetChild(_children.Find(child => key.Equals(child.Key)), entry, null, key);
                }

                break;
        }
    }

    /// <summary>What it was made as comes back as it was; anything else begins empty.</summary>
    public void SetValueKindContent(ValueKind kind)
    {
        if (kind != ValueType)
        {
            SetValue(kind == _origin.Kind ? _origin : EmptyOf(kind));
        }
    }

    /// <summary>A text that is no such value is kept as it was typed, and the value stays.</summary>
    public void SetValueContent(string valueContent, bool updateValue = true)
    {
        try
        {
            if (updateValue)
            {
                SetValue(ParseToValue(valueContent, ValueType));
                return;
            }
        }
        catch (Exception e) when (e is FormatException or ArgumentException)
        {
            // Somebody is still typing.
        }

        ValueContent = valueContent;
    }

    /// <summary>What its keys and indexes lead to from here down, as in "2/count".</summary>
    public StateTreeViewItemModel? Find(string way) => way.Split('/', StringSplitOptions.RemoveEmptyEntries).Aggregate(
        this, (StateTreeViewItemModel? parent, string key) => parent?._children.Find(child => child.IndexOrKeyContent == key));

    /// <summary>
    /// Changes one value below: its keys and indexes from here down, then the value, as in "2/count=5". False when the way leads to
    /// none, or when the value there cannot be such a one. Many numbers are stored as texts: a number in a text stays one.
    /// </summary>
    public bool TryChange(string change)
    {
        var end = change.IndexOf('=');
        var node = end < 0 ? null : Find(change[..end]);
        if (node is null or { ValueType: ValueKind.List or ValueKind.Dictionary or ValueKind.Null })
        {
            return false;
        }

        var before = node.Value;
        node.SetValueContent(change[(end + 1)..]);
        if (node.ValueContent == ParseToString(node.Value) && (before is not Text text || IsSameKind(text.Value, node.ValueContent)))
        {
            return true;
        }

        node.SetValue(before);
        return false;
    }

    /// <summary>Takes effect when what is around it becomes a value.</summary>
    public void SetIndexOrKeyContent(string? indexOrKey, string? alias = null)
    {
        if (indexOrKey is null)
        {
            IndexOrKeyContent = string.Empty;
            _aliasContent = alias ?? string.Empty;
            return;
        }

        if (Parent is null)
        {
            throw new InvalidOperationException("Parent is null.");
        }

        IndexOrKeyContent = indexOrKey;
        alias = alias ?? GetAlias(indexOrKey);
        if (Parent.Value is List)
        {
            Index = int.Parse(indexOrKey, CultureInfo.InvariantCulture);
            _aliasContent = alias;
        }
        else if (Parent.Value is Dictionary)
        {
            SetKey(ParseToKey(indexOrKey), alias);
        }
        else
        {
            throw new InvalidOperationException("Parent's value type is not list or dictionary.");
        }
    }

    public void AddChild(IValue child)
    {
        switch (Value)
        {
            case Dictionary dictionary:
                var key = new Text(dictionary.Count.ToString(CultureInfo.InvariantCulture));
                Value = dictionary.Add(key, child);
                _children.Add(new(child, this, key: key));
                break;
            case List list:
                Value = list.Add(child);
                _children.Add(new(child, this, list.Count));
                break;
            default:
                return;
        }

        ValueContent = ParseToString(Value);
    }

    public void RemoveChild(StateTreeViewItemModel? child)
    {
        if (child is null || _children.IndexOf(child) is not (>= 0 and var place))
        {
            return;
        }

        _children.RemoveAt(place);
        child.Parent = null;
        if (Value is List list)
        {
            Value = list.RemoveAt(place); // the index of the child may have been edited
            for (var i = 0; i < _children.Count; i++)
            {
                _children[i].SetIndexOrKeyContent(i.ToString(CultureInfo.InvariantCulture));
            }
        }
        else if (Value is Dictionary dictionary && child.Key is { } key)
        {
            Value = dictionary.Remove(key);
        }

        ValueContent = ParseToString(Value);
    }

    /// <summary>What the tree says now. Later changes of kind come back to it.</summary>
    public IValue Serialize() => _origin = ValueType switch
    {
        ValueKind.List => new List(_children.OrderBy(child => child.Index).Select(child => child.Serialize())),
        ValueKind.Dictionary => _children.Aggregate(
            Dictionary.Empty,
            (entries, child) => entries.Add(child.Key ?? throw new InvalidOperationException("Key of child is null."), child.Serialize())),
        _ => ParseToValue(ValueContent, ValueType),
    };

    /// <summary>Numbers the tree from its root down, and returns the last number.</summary>
    public int SetTreeViewItemIdRecursive(int treeViewItemId, bool alsoSetPrev = false)
    {
        TreeViewItemIdPrev = alsoSetPrev ? treeViewItemId : TreeViewItemId;
        TreeViewItemId = treeViewItemId;
        return _children.Aggregate(treeViewItemId, (last, child) => child.SetTreeViewItemIdRecursive(last + 1));
    }

    /// <summary>The number now of what had another before the last renumbering; -1 when nothing had it.</summary>
    public int FindIdRecursive(int prevId) => TreeViewItemIdPrev == prevId
        ? TreeViewItemId
        : _children.Select(child => child.FindIdRecursive(prevId)).FirstOrDefault(id => id != -1, -1);

    private void SetChild(StateTreeViewItemModel? known, IValue value, int? index, IKey? key)
    {
        if (known is null)
        {
            _children.Add(new(value, this, index, key));
        }
        else
        {
            known.SetValue(value, reuseChildren: true);
        }
    }

    private void SetKey(IKey? key, string alias)
    {
        Key = key;
        _aliasContent = $"({key?.Kind}){alias}";
    }
}
