namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class PetSummonResultScreen
{
    /// <summary>The companion lands in the nest; then its name appears.</summary>
    private static readonly AnimatorDefinition Arrives = new(new("Idle", 0), new("Arrive", 0.9f)
    {
        Tracks =
        [
            new(
                "Pet", TrackProperty.AnchoredY, new(0, 470), new(0.35f, PetPieces.Nest, Ease.InCubic),
                new(0.5f, PetPieces.Nest + 34, Ease.OutCubic), new(0.65f, PetPieces.Nest, Ease.InCubic)),
            new("Words", TrackProperty.Alpha, new(0.5f, 0), new(0.9f, 1)),
        ],
    });

    [Template("UI/Prefabs/UI_PetSummonResultScreen")]
    private static SceneObject Create() => Kit.Screen("UI_PetSummonResultScreen", "place/den", page =>
    {
        var (pet, words, banner, text, ok) = page.Celebrate("UI_PET_ARRIVED");
        return new PetSummonResultScreen
        {
            PetSkeletonGraphic = pet,
            PetInfoView = words.PetInfo(banner),
            ContentText = text,
            CloseButton = ok,
            AnimationSequencer = page.With(new Animator { Definition = Arrives }),
        };
    });
}
