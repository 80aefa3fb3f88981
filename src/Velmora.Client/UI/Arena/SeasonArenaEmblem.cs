namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>A seal with the number of a part of the arena's calendar.</summary>
public abstract class ArenaEmblem : Component
{
    public required Image Seal { get; init; }

    public required Label Number { get; init; }

    /// <param name="number">The number on the seal.</param>
    /// <param name="isNormal">False for a dull seal.</param>
    public void SetData(int number, bool isNormal)
    {
        Seal.Sprite = (isNormal ? Dye.Wine : Dye.Asleep).Of("medallion");
        Number.Text = number.ToString(CultureInfo.InvariantCulture);
    }

    public void Show(int number, bool isNormal)
    {
        SetData(number, isNormal);
        SceneObject.SetActive(true);
    }

    public void Hide() => SceneObject.SetActive(false);
}

public sealed class SeasonArenaEmblem : ArenaEmblem;

public sealed class ChampionshipArenaEmblem : ArenaEmblem;

/// <summary>The time between two seasons, which has no number.</summary>
public sealed class OffseasonArenaEmblem : Component
{
    public void Show(int seasonNumber, bool isNormal) => SceneObject.SetActive(true);

    public void Hide() => SceneObject.SetActive(false);
}

public static class ArenaEmblems
{
    public static SeasonArenaEmblem SeasonEmblem(this Box box, At at)
    {
        var seal = box.Seal(at);
        return seal.With(new SeasonArenaEmblem { Seal = seal.SceneObject.Get<Image>()!, Number = NumberOn(seal, Look.Badge.At(13)) });
    }

    public static ChampionshipArenaEmblem ChampionshipEmblem(this Box box, At at)
    {
        var seal = box.Seal(at);
        seal.Image(At.Top(-14, 26, 26), "icon/cup");
        return seal.With(new ChampionshipArenaEmblem { Seal = seal.SceneObject.Get<Image>()!, Number = NumberOn(seal, Look.Badge.At(18)) });
    }

    public static OffseasonArenaEmblem OffseasonEmblem(this Box box, At at)
    {
        var seal = box.Seal(at);
        seal.Image(At.Fill(7), "icon/lantern");
        return seal.With(new OffseasonArenaEmblem());
    }

    private static Box Seal(this Box box, At at) =>
        box.Add("Emblem", at, new Image { Sprite = Dye.Wine.Of("medallion"), TakesHits = false });

    private static Label NumberOn(Box seal, Look look) => seal.Label(At.Fill(3, 0, 3, 1), look);
}
