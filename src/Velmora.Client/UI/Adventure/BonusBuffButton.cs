namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.State;

/// <summary>Counts the stars gathered on a stage; enough of them buy a buff for the next fight.</summary>
public sealed class BonusBuffButton : Component
{
    private int _stageId;

    public required Button Button { get; init; }

    public required Image BuffIconImage { get; init; }

    public required Image BgImage { get; init; }

    public required Label StarCountText { get; init; }

    /// <summary>
    /// Exactly one is seen: the first while stars are missing, the second when a buff can be drawn, the third when one is drawn.
    /// </summary>
    public required SceneObject NormalObject { get; init; }

    public required SceneObject AvailableObject { get; init; }

    public required SceneObject BuffSelectedObject { get; init; }

    private bool HasEnoughStars => StageBuffs.StarsOf(_stageId) >= StageBuffs.StarsNeeded(_stageId);

    /// <summary>Hidden without a stage, and on stages that are won, since those give no buffs.</summary>
    public void SetData(int? stageId)
    {
        _stageId = stageId ?? 0;
        SceneObject.SetActive(
            StageBuffs.StarsNeeded(_stageId) > 0 && States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(_stageId) == false);
        StarCountText.Text = $"{StageBuffs.StarsOf(_stageId)}/{StageBuffs.StarsNeeded(_stageId)}";
        var drawn = HasEnoughStars ? StageBuffs.Drawn(States.Instance.CrystalRandomSkillState).ToArray() : [];
        var next = drawn.FirstOrDefault(row => row.Id == StageBuffs.Chosen) ?? drawn.FirstOrDefault();
        NormalObject.SetActive(next is null);
        AvailableObject.SetActive(next is null && HasEnoughStars);
        BuffSelectedObject.SetActive(next is not null);
        BgImage.Sprite = Assets.Load<Sprite>(next is null ? "ui/medallion/plum" : "ui/medallion/amber");
        if (next?.Skill() is { } skill)
        {
            BuffIconImage.Sprite = Assets.Load<Sprite>(skill.Icon());
        }
    }

    protected override void OnCreated()
    {
        Button.SetAction(() =>
        {
            if (BuffSelectedObject.ActiveSelf)
            {
                Widget.Find<BuffBonusResultPopup>().Show(_stageId, States.Instance.CrystalRandomSkillState!);
            }
            else
            {
                Widget.Find<BuffBonusPopup>().Show(_stageId, HasEnoughStars);
            }
        });
        Widget.Find<BuffBonusResultPopup>().Changed.Subscribe(_ => SetData(_stageId)).AddTo(this);
    }
}
