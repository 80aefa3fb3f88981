namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.ViewData;

/// <summary>A face in its ring with the level on a small shield. A press tells more about whom it belongs to.</summary>
public sealed class LevelFace : Component
{
    public required Button Button { get; init; }

    public required Image Face { get; init; }

    /// <summary>The ring around the face. It has another colour for a look from the partner's collection.</summary>
    public required Image Ring { get; init; }

    public required Label Level { get; init; }

    public void Show(string face, string level) => Show(Assets.Load<Sprite>(face), level);

    internal void Show(HeroLook look, int level) =>
        Show(SpriteHelper.GetFace(look), level.Parted(), look.IsQel);

    /// <summary>A hero of whom only his armour or costume is known.</summary>
    public void Show(int portraitId, int level) =>
        Show(SpriteHelper.GetProfileIcon(portraitId), level.Parted());

    /// <summary>Makes the face and its ring pale, or whole again.</summary>
    public void SetDim(bool isDim)
    {
        Face.Colour = Face.Colour with { A = isDim ? 0.3f : 1 };
        Ring.Colour = Ring.Colour with { A = isDim ? 0.3f : 1 };
    }

    private void Show(Sprite? face, string level, bool isQel = false)
    {
        Face.Sprite = face;
        Level.Text = level;
        Ring.Sprite = (isQel ? Dye.Amber : Dye.Heather).Of("medallion");
    }
}

public static class LevelFaces
{
    public static LevelFace LevelFace(this Box box, At at)
    {
        var root = box.Add("LevelFace", at, 64, 64);
        var size = root.Rect.Size.X;
        var ring = root.Add(new Image { Sprite = Dye.Heather.Of("medallion") }, At.Fill(), null, null);
        var shield = root.Add(
            "Level", At.BottomRight(size * -0.12f, size * -0.12f, size * 0.54f, size * 0.56f),
            new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        return root.With(new LevelFace
        {
            Button = root.With(new Button { Target = ring }),
            Ring = ring,
            Face = new Box(ring.SceneObject).Image(At.Fill(size * 0.03f), null),
            Level = shield.Label(At.Fill(1, 0, 1, size * 0.03f), Look.Badge.At(size * 0.21f)),
        });
    }
}
