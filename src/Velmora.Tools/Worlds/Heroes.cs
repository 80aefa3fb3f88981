namespace Velmora.Tools.Worlds;

using Velmora.Model.Mail;
using Velmora.Module;
using Velmora.Tests;
using Velmora.Tools.Timeline;

/// <summary>Whose game a picture shows.</summary>
internal enum Hero
{
    /// <summary>Nobody has made a hero yet.</summary>
    Nobody,

    /// <summary>Has just been made.</summary>
    New,

    /// <summary>Has won stage 40 and all that comes on the way.</summary>
    Young,

    /// <summary>Has won stage 143 or some more, and has seen every place of the game once.</summary>
    Played,
}

/// <summary>The heroes of all pictures. Each is played once, by the real rules, and always in the same way.</summary>
internal static class Heroes
{
    private const int YoungStage = 40, PlayedStage = 143;

    private static readonly Lazy<Newcomer> Player = new(() => new(1));
    private static readonly Lazy<Life> New = new(() => new(GameWorld.New().WithAvatar(1), GameWorld.Player(1), 7));
    private static readonly Lazy<Life> Young = new(() => KeptLives.Find("young", () => PlayTo(YoungStage)));
    private static readonly Lazy<Life> Played = new(() => KeptLives.Find("played", () =>
    {
        _ = Young.Value; // on the way there
        return PlayTo(PlayedStage);
    }));

    public static Life? Find(Hero hero) => hero switch
    {
        Hero.New => New.Value,
        Hero.Young => Young.Value,
        Hero.Played => Played.Value,
        _ => null,
    };

    /// <summary>He plays on until there is all that comes and goes, and that pictures show.</summary>
    private static Life PlayTo(int stage)
    {
        var player = Player.Value;
        player.PlayUntil(() => player.Stage >= stage && HasEverything(player.Life));
        return player.Life;
    }

    /// <summary>An adventure boss, a work at the smith's, a dish, and a letter from the forge.</summary>
    private static bool HasEverything(Life life)
    {
        var place = Addresses.GetAvatarAddress(life.Player, 0);
        var hero = life.World.GetAvatarState(place)!;
        return life.Height < life.World.GetLatestAdventureBossSeason().EndBlockIndex
            && life.World.GetAllCombinationSlotState(place).Any(slot => slot.WorkCompleteBlockIndex > life.Height)
            && hero.Inventory.Consumables.Any()
            && hero.MailBox.OfType<ItemEnhanceMail>().Any();
    }
}
