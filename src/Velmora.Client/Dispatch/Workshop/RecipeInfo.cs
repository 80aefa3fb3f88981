namespace Velmora.Dispatch.Workshop;

using System.Numerics;

/// <summary>A recipe as the player has chosen it, and what it takes from him.</summary>
public sealed record RecipeInfo(
    int RecipeId, int? SubRecipeId, BigInteger CostQmz, IReadOnlyDictionary<int, int> Materials,
    IReadOnlyDictionary<int, int> ReplacedMaterials);
