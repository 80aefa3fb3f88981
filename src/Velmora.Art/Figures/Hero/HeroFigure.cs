namespace Velmora.Art;

using Velmora.Engine;

/// <summary>What a hero looks like: armour by its id, the rest by number.</summary>
internal sealed record HeroLook(int Armour = 10210000, int Weapon = 10110000, int Hair = 0, int Ears = 0, int Eyes = 0, int Tail = 0)
{
    public HeroLook(int armour, int choice)
        : this(armour, 10110000, choice, choice, choice, choice)
    {
    }

    /// <summary>Whether the look comes from the partner's collection.</summary>
    public bool IsQel { get; init; }

    /// <summary>How brightly the weapon shines, up to 3.</summary>
    public int WeaponLight { get; init; }

    /// <summary>The id of the aura; 0 for none.</summary>
    public int Aura { get; init; }

    /// <summary>How rich the aura is, up to 2.</summary>
    public int AuraPower { get; init; }

    /// <summary>The highest grade of all that is worn lies as light around the feet.</summary>
    public int Glory { get; init; }

    /// <summary>The colour of the skin, from 0 to 3.</summary>
    public int Skin { get; init; }

    /// <summary>Ornaments of face, eyes and head; 0 for none.</summary>
    public int OnFace { get; init; }

    public int BeforeEyes { get; init; }

    public int OnHead { get; init; }

    /// <summary>A text that is the same for all heroes with this face.</summary>
    public string Face => $"{Hair}-{Ears}-{Eyes}-{Tail}" + (IsQel ? $"-{Skin}-{OnFace}-{BeforeEyes}-{OnHead}" : string.Empty);

    public int Ornament(string part) => part switch { "ac_face" => OnFace, "ac_eye" => BeforeEyes, _ => OnHead };
}

/// <summary>A dressed hero as a stack of puppets, ready to be put anywhere.</summary>
internal static class HeroFigure
{
    /// <summary>From back to front. The sword arm is a body of its own: it passes before the face.</summary>
    public static SceneObject Create(HeroLook look)
    {
        var hero = new SceneObject("Hero", [.. HeroAura.Of(look), new PuppetGroup()]);
        Add("hair_back", "hair_back", look.Hair);
        Add("tail", "tail", look.Tail);
        Add("ear", "ear", look.Ears);
        var back = Body("body_back");
        Add("face", "face", look.Eyes);
        Ornament("ac_face");
        Ornament("ac_eye");
        Add("hair_front", "hair_front", look.Hair);
        Ornament("ac_head");
        var front = Body("body_front");
        foreach (var slot in back.Data.Slots)
        {
            var isArm = FigureNames.IsSwordArm(slot.Name);
            back.Slot(slot.Name)!.IsHidden = isArm;
            front.Slot(slot.Name)!.IsHidden = !isArm;
        }

        front.Slot("weapon")!.Override = FigureNames.WeaponInHand(look.Weapon, look.WeaponLight);
        return hero;

        void Add(string name, string part, int choice) => Part(name, FigureNames.Part(part), FigureNames.Costume(part, choice));

        void Ornament(string part)
        {
            if (look.Ornament(part) is > 0 and var choice)
            {
                Part(part, FigureNames.Part(part), FigureNames.Ornament(choice));
            }
        }

        Puppet Body(string name) => Part(name, FigureNames.Body(look.Armour), $"{look.Armour}-{look.Skin}");

        Puppet Part(string name, string data, string skin)
        {
            var puppet = new Puppet { Data = Assets.Load<PuppetData>(data)! };
            puppet.SetSkin(skin);
            Scene.Place(new(name, puppet), hero.Transform);
            return puppet;
        }
    }

    public static void Play(this SceneObject hero, string clip, bool loop = false, float speed = 1)
    {
        foreach (var puppet in hero.GetAllInChildren<Puppet>())
        {
            puppet.Tracks.Set(0, clip, loop)!.TimeScale = speed;
        }
    }
}
