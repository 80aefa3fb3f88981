namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;

internal static class PetPieces
{
    /// <summary>How high over the foot of the screen a companion sits.</summary>
    public const float Nest = 216;

    /// <summary>A companion on its feet, so many times as large as it was drawn.</summary>
    public static Puppet Companion(this Box place, At at, float size, int id = LanternSnail.FirstId)
    {
        Puppet pet = new() { Data = Assets.Load<PuppetData>(FigureNames.Pet(id))!, TakesHits = false };
        var stand = place.Add("Pet", at, 0, 0, pet);
        stand.Rect.LocalScale = new(size, size, 1);
        pet.Tracks.Set(0, "Idle", true);
        return pet;
    }

    public static void Show(this Puppet puppet, int id)
    {
        if (Assets.Load<PuppetData>(FigureNames.Pet(id)) is { } data && data != puppet.Data)
        {
            puppet.Data = data;
            puppet.Tracks.Set(0, "Idle", loop: true);
        }
    }

    public static bool IsGrown(int id, int level) => !TableSheets.Instance.PetCostSheet[id].TryGetCost(level + 1, out _);

    /// <summary>A companion in the light, and below it what it is called and what it can do.</summary>
    public static (Puppet Pet, Box Words, Label Name, Label Content, Button Ok) Celebrate(this Box page, string key)
    {
        var rays = page.Image(At.Center(900, 900, 0, -20), "ui/rays/won");
        rays.Colour = new(1, 1, 1, 0.55f);
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        page.Fireflies();
        var pet = page.Companion(At.Bottom(Nest, 0, 0), 1.9f);
        Theatre.Title(page, key);
        var words = page.Add("Words", At.Bottom(86, 560, 74), new CanvasGroup());
        var paper = words.Parchment(At.Fill());
        return (pet, words, paper.Label(At.Across(8, 28, 20, 20), Look.PaperTitle.At(21).To(Align.MiddleCenter)), paper.Label(
            At.Across(36, 28, 20, 20), Look.Paper.At(16)), page.GoOn());
    }

    public static PetInfoView PetInfo(this Box words, Label name) =>
        words.With(new PetInfoView { PetNameText = name, GradeText = words.Grade(At.TopLeft(-14, -14, 110, 28)) });

    /// <summary>The grade on a small cloth at the corner of what shows the companion.</summary>
    public static Label Grade(this Box box, At at) => box.Add("Grade", at, new Image { Sprite = Dye.Plum.Of("flag"), TakesHits = false })
        .Label(At.Fill(12, 0, 12, 2), Look.Flag.At(14.5f));
}
