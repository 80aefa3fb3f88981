namespace Velmora.UI;

using Velmora.ApiClient.SeasonPass;
using Velmora.Engine;

/// <summary>Each kind of pass has a sky, signs and words of its own.</summary>
/// <param name="Type">The kind.</param>
/// <param name="Key">The beginning of the keys of its texts.</param>
/// <param name="BackGroundSprite">Its sky.</param>
/// <param name="IconNormalSprite">The sign of what everybody gets.</param>
/// <param name="IconPremiumSprite">The first sign of what the pass adds.</param>
/// <param name="IconPremiumPlusSprite">The second sign of what the pass adds.</param>
/// <param name="LevelBackGroundSprite">What the level stands on.</param>
/// <param name="LevelTextColor">The colour of the word over the level.</param>
/// <param name="HasEnd">Its season ends, and another one follows.</param>
public sealed record SeasonPassUiInfoByType(
    PassType Type, string Key, string BackGroundSprite, string IconNormalSprite, string IconPremiumSprite, string IconPremiumPlusSprite,
    string LevelBackGroundSprite, Colour LevelTextColor, bool HasEnd = true);
