namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>How many hammers go into the fire, and how far they bring the piece.</summary>
public sealed partial class AddHammerPopup : PopupWidget
{
    private EnhancementPreview _before = null!;
    private (ItemBase Item, int Held) _hammer;
    private Action<int>? _onApply;
    private int _count;

    public required ItemCell BaseSlot { get; init; }

    public required LevelTextGroup LevelTexts { get; init; }

    public required EnhancementExpSlider EnhancementExpSlider { get; init; }

    /// <summary>The hammer, its name and how many there are.</summary>
    public required ListEntry HammerInformation { get; init; }

    public required HammerCountEditable HammerCount { get; init; }

    public required PushButton ApplyButton { get; init; }

    /// <param name="before">What grows, and what it takes in already.</param>
    /// <param name="hammer">The hammer, and how many of it the hero has.</param>
    /// <param name="onApply">Hears how many the player wants to give.</param>
    public void Show(EnhancementPreview before, (ItemBase Item, int Held) hammer, Action<int> onApply)
    {
        _before = before;
        _hammer = hammer;
        _onApply = onApply;
        BaseSlot.Show(before.Equipment);
        HammerInformation.Cell.Show(hammer.Item, hammer.Held);
        HammerInformation.Title.Text = hammer.Item.GetLocalizedName();
        HammerInformation.Line.Text = $"× {hammer.Held.Parted()}";
        EnhancementExpSlider.Reset();
        Set(_before.CountOf(hammer.Item));
        Show();
        HammerCount.CountInputField.WriteAnew();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var (field, max, reset, steps) = HammerCount;
        SubmitWidget = ApplyButton.Press;
        field.EditEnded.Subscribe(_ => Set(field.Number())).AddTo(this);
        max.SetAction(() => Set(_hammer.Held));
        reset.SetAction(() => Set(0));
        for (var (i, step) = (0, 1); i < steps.Count; i++, step *= 10)
        {
            var more = step;
            steps[i].SetAction(() => Set(_count + more));
        }

        ApplyButton.SetAction(() =>
        {
            _onApply?.Invoke(_count);
            Close();
        });
    }

    /// <summary>Chooses a number of hammers, at most as many as there are.</summary>
    private void Set(long count)
    {
        _count = (int)Math.Clamp(count, 0, _hammer.Held);
        HammerCount.CountInputField.Write(_count);
        var preview = _before.Put(_hammer.Item, _count);
        LevelTexts.CurrentLevelText.Text = $"+{preview.Equipment.Level}";
        LevelTexts.TargetLevelText.Text = $"+{preview.TargetLevel}";
        LevelTexts.LevelProgressText.Text = Numbers.Level(preview.TargetLevel, preview.MaxLevel);
        EnhancementExpSlider.Show(preview);
    }

    public sealed record LevelTextGroup(Label CurrentLevelText, Label TargetLevelText, Label LevelProgressText);

    /// <param name="CountInputField">What is typed here counts.</param>
    /// <param name="MaxButton">All that there are.</param>
    /// <param name="ResetButton">None.</param>
    /// <param name="AddButtons">Each adds ten times as many as the one before it.</param>
    public sealed record HammerCountEditable(
        TextField CountInputField, PushButton MaxButton, Button ResetButton, IReadOnlyList<PushButton> AddButtons);
}
