namespace Tagvex.Types;

public enum ValueKind : byte
{
    Null = 0,
    Boolean = 1,
    Integer = 2,
    Binary = 3,
    Text = 4,
    List = 5,
    Dictionary = 6,
}
