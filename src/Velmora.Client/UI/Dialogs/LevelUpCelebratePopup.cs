namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>Shows the hero's new level, and what it gives.</summary>
public sealed partial class LevelUpCelebratePopup : PopupWidget
{
    private static readonly StatType[] StatTypes = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

    private long _power;

    public required Triumph Hero { get; init; }

    public required HeroStand Stand { get; init; }

    public Label LevelText => Hero.Word.Label;

    public required Label CpText { get; init; }

    public required Label IncreaseCpText { get; init; }

    public required Label ContinueText { get; init; }

    public required IReadOnlyList<StatLine> ComparisonStatViews { get; init; }

    public void Show(int beforeLevel, int afterLevel, bool ignoreShowAnimation = false)
    {
        var model = Stage.Instance.SelectedPlayer!.Model;
        var tables = TableSheets.Instance;
        if (!tables.CharacterSheet.TryGetValue(model.CharacterId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(CharacterSheet), model.CharacterId);
        }

        model.Level = beforeLevel;
        _power = model.GetCP(tables.CostumeStatSheet);
        model.Level = afterLevel;
        var power = model.GetCP(tables.CostumeStatSheet);
        LevelText.Text = Numbers.Level(afterLevel);
        IncreaseCpText.Text = (power - _power).Signed();
        var before = row.ToStats(beforeLevel);
        var after = row.ToStats(afterLevel);
        foreach (var (line, type) in ComparisonStatViews.Zip(StatTypes))
        {
            var (old, risen) = (before.GetStatAsLong(type), after.GetStatAsLong(type));
            line.Show(type, old);
            var text = type.ValueToLongString(risen);
            line.Gain.Text = risen > old ? text.In(Palette.GetColor(ColorType.TextPositive)) : text;
        }

        Stand.Show(CharacterAppearance.LookOf(model));
        Stand.Play("Win_02");
        Show(ignoreShowAnimation);
        Tween.To(() => _power, value => CpText.Text = (_power = value).Parted(), power, 1).On(CpText);
        StopRoutines();
        StartRoutine(Leave());
        StartRoutine(Reveal.CloseWithPress(this));
    }

    /// <summary>Silent: the level itself has a sound already.</summary>
    protected override void PlayPopupSound()
    {
    }

    private Co Leave()
    {
        yield return Wait.Run(Reveal.CountDown(left => ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", left)));
        Close();
    }
}
