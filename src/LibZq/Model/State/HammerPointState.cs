namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>The points that a character has gathered by crafting one recipe.</summary>
public class HammerPointState(Address address, int recipeId) : IState
{
    public HammerPointState(Address address, List serialized) : this(address, serialized[0].ToInteger()) =>
        HammerPoint = serialized[1].ToInteger();

    public Address Address { get; } = address;

    public int RecipeId { get; } = recipeId;

    public int HammerPoint { get; private set; }

    /// <summary>A table sets the limit, and a recipe that it does not name gathers nothing.</summary>
    public void AddHammerPoint(int point, CrystalHammerPointSheet? sheet = null)
    {
        if (sheet is null)
        {
            HammerPoint += point;
        }
        else if (sheet.TryGetValue(RecipeId, out var row))
        {
            HammerPoint = Math.Min(HammerPoint + point, row.MaxPoint);
        }
    }

    public void ResetHammerPoint() => HammerPoint = 0;

    public IValue Serialize() => new List(RecipeId.Serialize(), HammerPoint.Serialize());
}
