namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.ViewData;
using Random = Libzarn.Action.Random;

/// <summary>How strong the enemies are, and what would come of a fight with them.</summary>
public sealed class EnemyPlate : Component
{
    private const int Tries = 10, Sure = 8, Close = 3;

    private int _asked;
    private long? _power;

    /// <summary>Says what the strength is.</summary>
    public required Label Caption { get; init; }

    public required Label Strength { get; init; }

    public required Label Outlook { get; init; }

    /// <summary>The hero, if his combat power is shown beside that of the enemies.</summary>
    public AvatarInformation? Hero { get; init; }

    public bool IsTooStrong { get; private set; }

    /// <summary>Ends when it is known what would come of a fight.</summary>
    internal Task Trials { get; private set; } = Task.CompletedTask;

    /// <summary>Shows the strength of other enemies, and clears the outlook on a fight with the former ones.</summary>
    public void Show(string strength, string caption = "UI_ENEMY_CP")
    {
        _power = null;
        IsTooStrong = false;
        Caption.Text = L10nManager.Localize(caption);
        Strength.Text = strength;
        Outlook.Text = string.Empty;
        Outlook.Colour = Colour.White;
    }

    /// <inheritdoc cref="Show(string, string)"/>
    public void Show(long power)
    {
        Show(power.Parted());
        _power = power;
    }

    /// <summary>For enemies whose combat power is in no table: shows the highest level among them.</summary>
    public void ShowLevel(IEnumerable<StageWaveSheet.WaveData> waves) =>
        Show(Numbers.Level(HighestLevel(waves)), "UI_STAGE_FOES");

    public static int HighestLevel(IEnumerable<StageWaveSheet.WaveData> waves) =>
        waves.SelectMany(wave => wave.Monsters).Max(monster => monster.Level);

    /// <summary>Simulates the fight several times and shows how often the hero wins. The real fight has other random numbers.</summary>
    /// <param name="type">The kind of fight whose equipment the hero wears.</param>
    /// <param name="food">What the hero eats before the fight.</param>
    /// <param name="fight">Simulates one fight and tells whether the hero has won.</param>
    internal void Ask(BattleType type, IEnumerable<Consumable> food, Func<Velmora.Battle.Fights, Challenger, bool> fight)
    {
        var states = States.Instance;
        var tables = TableSheets.Instance;
        var now = Game.Instance.Agent.BlockIndex;
        // Copies, since the player may change them during the simulation.
        var runes = new RuneSlotState((Tagvex.Types.List)states.CurrentRuneSlotStates[type].Serialize());
        var config = states.GameConfigState!;
        var hero = Challenger.Again(
            states.CurrentAvatarState!, states.CurrentItemSlotStates[type], states.AllRuneState ?? new(), runes,
            states.CollectionState ?? new(), tables) with
        {
            Foods = [.. food.Select(item => item.ItemId)],
        };
        Trials = TellAsync();
        Trials.Forget("What would come of a fight");

        async Task TellAsync()
        {
            var asked = ++_asked;
            var won = await Workers.Run(() => Enumerable.Range(1, Tries).Count(seed => fight(
                new(tables, new Random(seed), now, config.ShatterStrikeMaxDamage),
                hero with { Avatar = (AvatarState)hero.Avatar.Clone() })));
            if (asked == _asked)
            {
                Tell(won);
            }
        }
    }

    /// <summary>Where the fights speak against the two powers, their number stands in place of the enemies' power.</summary>
    /// <param name="won">How many of ten simulated fights the hero has won.</param>
    internal void Tell(int won)
    {
        IsTooStrong = won < Close;
        (Outlook.Text, Outlook.Colour) = won switch
        {
            >= Sure => (L10nManager.Localize("UI_OUTLOOK_GOOD"), Palette.GetColor(ColorType.TextPositive)),
            >= Close => (L10nManager.Localize("UI_OUTLOOK_EVEN"), Palette.GetColor(ColorType.ButtonEnabled)),
            _ => (L10nManager.Localize("UI_OUTLOOK_BAD"), Palette.GetColor(ColorType.TextDenial)),
        };
        if (_power is { } power)
        {
            var isStronger = Hero?.Power >= power;
            var isSurprising = isStronger ? won < Close : won >= Sure;
            Caption.Text = L10nManager.Localize(isSurprising ? "UI_OUTLOOK_TRIALS" : "UI_ENEMY_CP");
            Strength.Text = isSurprising ? Numbers.Of(won, Tries) : power.Parted();
            if (isSurprising)
            {
                Hero?.Cp.Colour = Colour.White; // green beside a warning in red would be believed first
            }
        }
    }
}

public static class EnemyPlates
{
    public static EnemyPlate EnemyPlate(this Box page, At at, AvatarInformation hero) => page.Board(at).Enemies(hero);

    /// <summary>The same without a board of its own.</summary>
    public static EnemyPlate Enemies(this Box plate, AvatarInformation? hero = null)
    {
        plate.Image(At.Left(10, 46, 46), "icon/boss");
        return plate.With(new EnemyPlate
        {
            Hero = hero,
            Caption = plate.Label(At.Across(8, 24, 64, 110), Look.Quiet.At(14)),
            Strength = plate.Label(At.Across(7, 26, 120, 16), Look.Amount.At(19).To(Align.MiddleRight)),
            Outlook = plate.Label(At.Across(32, 24, 64, 16), Look.Heading.At(16)),
        });
    }
}
