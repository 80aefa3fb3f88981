namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.TableData;
using Velmora.ViewData;

/// <summary>Shows the buffs that were drawn; the player chooses the one for his next fight.</summary>
public sealed partial class BuffBonusResultPopup : PopupWidget
{
    private int _stageId;

    /// <summary>Has the colour of the buff's rank.</summary>
    public required Image SelectedBuffBg { get; init; }

    public required Image SelectedBuffIcon { get; init; }

    public required Label SelectedBuffText { get; init; }

    public required IReadOnlyList<BonusBuffView> BuffViewParents { get; init; }

    public required PushButton RetryButton { get; init; }

    public required PushButton CloseButton { get; init; }

    public Subject<CrystalRandomBuffSheet.Row> OnBuffSelectedSubject { get; } = new();

    /// <summary>Tells whenever the buff for the next fight may be another one.</summary>
    public Observable<Unit> Changed => OnBuffSelectedSubject.AsUnitObservable().Merge(OnDeactivatedObservable.AsUnitObservable());

    public void Show(int stageId, CrystalRandomSkillState state)
    {
        _stageId = stageId;
        var drawn = StageBuffs.Drawn(state).Where(row => row.Skill() is not null).Take(BuffViewParents.Count).ToArray();
        BuffViewParents.Show(drawn, (view, row) => view.SetData(row, OnBuffSelectedSubject.OnNext));
        if ((drawn.FirstOrDefault(row => row.Id == StageBuffs.Chosen) ?? drawn.FirstOrDefault()) is { } chosen)
        {
            OnBuffSelectedSubject.OnNext(chosen);
        }

        Show();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnBuffSelectedSubject.Subscribe(Select).AddTo(this);
        CloseButton.SetAction(() => Close());
        SubmitWidget = CloseButton.Press;
        RetryButton.SetAction(() =>
        {
            StageBuffs.Chosen = 0;
            Close();
            Find<BuffBonusPopup>()
                .Show(_stageId, StageBuffs.StarsNeeded(_stageId) is > 0 and var needed && StageBuffs.StarsOf(_stageId) >= needed);
        });
    }

    private void Select(CrystalRandomBuffSheet.Row row)
    {
        StageBuffs.Chosen = row.Id;
        foreach (var view in BuffViewParents)
        {
            view.UpdateSelected(row);
        }

        if (row.Skill() is { } skill)
        {
            SelectedBuffText.Text = skill.GetLocalizedName();
            SelectedBuffBg.Sprite = SpriteHelper.GetItemBackground(row.Grade());
            SelectedBuffIcon.Sprite = Assets.Load<Sprite>(skill.Icon());
        }
    }
}
