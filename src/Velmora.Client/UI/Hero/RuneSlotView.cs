namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.EnumType;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.State;
using Velmora.State.Subjects;

/// <summary>The place for one rune; further ones are bought.</summary>
public sealed class RuneSlotView : Component, IPointerClick
{
    private Action<RuneSlotView>? _onClick;
    private Action<RuneSlotView>? _onDoubleClick;

    public required RuneType RuneType { get; init; }

    public required ItemCell Cell { get; init; }

    public required LockCover LockObject { get; init; }

    public required SceneObject LockPriceObject { get; init; }

    public required Label LockPrice { get; init; }

    public required Image PriceIconImage { get; init; }

    public required SceneObject LoadingObject { get; init; }

    /// <summary>Shown for runes with a skill, which is used in fights without the player's doing.</summary>
    public required SceneObject SkillRuneMarker { get; init; }

    public RuneSlot? RuneSlot { get; private set; }

    /// <summary>The price of a locked slot; null for slots that are not for sale.</summary>
    internal static (CostType Type, int Cost)? PriceOf(RuneSlot slot) =>
        States.Instance.GameConfigState is not { } config ? null : (slot.RuneSlotType, slot.RuneType) switch
        {
            (RuneSlotType.Qmz, RuneType.Stat) => (CostType.QMZ, config.RuneStatSlotUnlockCost),
            (RuneSlotType.Qmz, RuneType.Skill) => (CostType.QMZ, config.RuneSkillSlotUnlockCost),
            (RuneSlotType.Crystal, RuneType.Stat) => (CostType.Crystal, config.RuneStatSlotCrystalUnlockCost),
            (RuneSlotType.Crystal, RuneType.Skill) => (CostType.Crystal, config.RuneSkillSlotCrystalUnlockCost),
            _ => null,
        };

    /// <param name="slot">The slot as the chain knows it.</param>
    /// <param name="rune">The rune that lies in the slot.</param>
    /// <param name="onClick">A press on the slot.</param>
    /// <param name="onDoubleClick">Two quick presses on the slot.</param>
    public void Set(RuneSlot slot, RuneState? rune, Action<RuneSlotView>? onClick, Action<RuneSlotView>? onDoubleClick = null)
    {
        RuneSlot = slot;
        _onClick = onClick;
        _onDoubleClick = onDoubleClick;
        var price = slot.IsLock ? PriceOf(slot) : null;
        LockObject.SceneObject.SetActive(slot.IsLock);
        LockPriceObject.SetActive(price is not null);
        if (price is { } known)
        {
            LockPrice.Text = known.Cost.Parted();
            ColourPrice();
            PriceIconImage.Sprite = Assets.Load<Sprite>(known.Type.Icon());
        }

        LoadingObject.SetActive(LoadingHelper.UnlockRuneSlot.Contains(slot.Index));
        SkillRuneMarker.SetActive(rune is not null && RuneType == RuneType.Skill);
        if (rune is not null)
        {
            Cell.Show(rune);
        }
        else if (slot.IsLock)
        {
            Cell.Clear();
        }
        else
        {
            Cell.Show(RuneType == RuneType.Skill ? "icon/battle" : "icon/rune", 1, marks: CellMarks.Wanted);
        }
    }

    /// <summary>Reddens a rune that the fight forbids.</summary>
    public void SetDim(bool isDim)
    {
        if (RuneSlot is { RuneId: not null })
        {
            Cell.Tray.Colour = Cell.Icon.Colour = isDim ? new(1, 0.35f, 0.35f) : Colour.White;
        }
    }

    public void SetTemporaryLock(bool isLocked) => LockObject.SceneObject.SetActive(isLocked || RuneSlot is { IsLock: true });

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left)
        {
            (e.ClickCount == 1 ? _onClick : e.ClickCount == 2 ? _onDoubleClick : null)?.Invoke(this);
        }
    }

    protected override void OnActivated() =>
        OwnWhileActive(AgentStateSubject.Gold.Merge(AgentStateSubject.Crystal).Subscribe(_ => ColourPrice()));

    private void ColourPrice() =>
        LockPrice.ColourPrice(RuneSlot is not { } slot || PriceOf(slot) is not { } price || price.Type.IsEnough(price.Cost));
}
