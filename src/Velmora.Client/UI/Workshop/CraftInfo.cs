namespace Velmora.UI;

using Libzarn.Types.Assets;

/// <summary>The craft that a companion would help with. Without a sub-recipe its number is 0.</summary>
/// <param name="RecipeID">The recipe.</param>
/// <param name="SubrecipeId">The way in which it is made.</param>
/// <param name="CostCrystal">What is paid for missing materials.</param>
/// <param name="RequiredBlockMin">How long it takes without any option.</param>
/// <param name="RequiredBlockMax">How long it takes with all of them.</param>
public sealed record CraftInfo(int RecipeID, int SubrecipeId, FungibleAssetValue CostCrystal, long RequiredBlockMin, long RequiredBlockMax);
