namespace Velmora.LiveAssets;

/// <summary>What is settled when the client is built. The published file of that name sets nothing so far.</summary>
public sealed class GameConfig
{
    /// <summary>The program that is made for the Korean market.</summary>
    public const string PackageNameForKorean = "velmora-kr";

    public static bool IsKoreanBuild => AppDomain.CurrentDomain.FriendlyName == PackageNameForKorean;

    /// <summary>
    /// The stage that must be cleared before something opens. When the tutorial speaks of it,
    /// <see cref="UI.TutorialController.TutorialStageArray"/> says.
    /// </summary>
    public static class RequiredStage
    {
        public const int WorkShop = 0;
        public const int CraftConsumable = 0;
        public const int Adventure = 0;
        public const int TutorialEnd = 10;
        public const int Arena = 15;
        public const int SeasonPass = 15;
        public const int Shop = 17;
        public const int Rune = 23;
        public const int ChargeAP = 23;
        public const int Sweep = 23;
        public const int Enhancement = 35;
        public const int Grind = 40;
        public const int WorldBoss = 49;
        public const int ShowPopupLobbyEntering = 51;
        public const int Veduruvered = 100;
        public const int CustomCraft = 301;
    }
}
