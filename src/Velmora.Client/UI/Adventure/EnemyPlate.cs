namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>How strong the enemies are, and what would come of a fight with them.</summary>
public sealed class EnemyPlate : Component
{
    private int _asked;
    private long? _power;
    private string _caption = string.Empty;
    private string _strength = string.Empty;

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
        _caption = L10nManager.Localize(caption);
        _strength = strength;
        IsTooStrong = false;
        Caption.Text = _caption;
        Strength.Text = _strength;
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

    /// <summary>Shows the outlook once the trial fights are over, unless others have begun meanwhile.</summary>
    /// <param name="won">How many of them the hero wins.</param>
    internal void Ask(Task<int> won) => Ask(won, Tell);

    /// <summary>Shows the outlook on the first of several fights, which are fought one after the other.</summary>
    /// <param name="won">How many of the fights each trial wins.</param>
    /// <param name="tell">Told how many of them the hero should win.</param>
    internal void Ask(Task<int[]> won, Action<int> tell) => Ask(won, trials =>
    {
        Tell(trials.Count(count => count > 0));
        tell(trials.OrderDescending().ElementAt(TrialFights.Sure - 1));
    });

    /// <summary>
    /// The number of fights stands in place of the enemies' strength where it may go either way, and where it speaks against the two
    /// powers.
    /// </summary>
    /// <param name="won">How many of the simulated fights the hero has won.</param>
    internal void Tell(int won)
    {
        IsTooStrong = won < TrialFights.FewestWins;
        (Outlook.Text, Outlook.Colour) = won switch
        {
            >= TrialFights.Sure => (L10nManager.Localize("UI_OUTLOOK_GOOD"), Palette.GetColor(ColorType.TextPositive)),
            >= TrialFights.FewestWins => (L10nManager.Localize("UI_OUTLOOK_EVEN"), Palette.GetColor(ColorType.ButtonEnabled)),
            _ => (L10nManager.Localize("UI_OUTLOOK_BAD"), Palette.GetColor(ColorType.TextDenial)),
        };
        var isClose = won is >= TrialFights.FewestWins and < TrialFights.Sure;
        var isSurprising = _power is { } power && (Hero?.Power >= power ? IsTooStrong : won >= TrialFights.Sure);
        var isCounted = isClose || isSurprising;
        Caption.Text = isCounted ? L10nManager.Localize("UI_OUTLOOK_TRIALS") : _caption;
        Strength.Text = isCounted ? Numbers.Of(won, TrialFights.Count) : _strength;
        if (isCounted)
        {
            Hero?.Cp.Colour = Colour.White; // green beside a warning would be believed first
        }
    }

    private void Ask<T>(Task<T> won, Action<T> tell)
    {
        Trials = TellAsync();
        Trials.Forget("What would come of a fight");

        async Task TellAsync()
        {
            var asked = ++_asked;
            var result = await won;
            if (asked == _asked)
            {
                tell(result);
            }
        }
    }
}

public static class EnemyPlates
{
    public static EnemyPlate EnemyPlate(this Box page, At at, AvatarInformation hero) => page.Board(at).Enemies(hero);

    /// <summary>Shows the enemies on a board that is there already.</summary>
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
