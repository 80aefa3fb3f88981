namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Each kind of pass has a sky and signs of its own.</summary>
public sealed record SeasonPassUiInfoByType(SeasonPass.PassType Type, string BackGroundSprite, string IconNormalSprite, string IconPremiumSprite, string IconPremiumPlusSprite, string levelBackGroundSprite, Colour LevelTextColor);
