namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.TableData;

/// <summary>One land on the map. What it lets the player do, the map decides.</summary>
public sealed class WorldButton : Component, IPointerEnter, IPointerExit
{
    /// <summary>Seconds until the screen that covered the map is gone.</summary>
    private const double Reveal = 0.5;

    private Tween? _hover;
    private BigInteger _openCost;

    public enum WorldState
    {
        Unlocked,
        Locked,

        /// <summary>All conditions are met, and the player can open the land with crystals.</summary>
        Unlockable,
    }

    public required Button Button { get; init; }

    /// <summary>The land in colour, over the grey one of the background; seen when the land is open.</summary>
    public required Image ColorImage { get; init; }

    public required Label WorldName { get; init; }

    /// <summary>The cloth behind the name.</summary>
    public required Image NameFlag { get; init; }

    public required Badge HasNotificationImage { get; init; }

    public required SceneObject LockImage { get; init; }

    public required SceneObject UnlockableImage { get; init; }

    public required Label OpenCostText { get; init; }

    /// <summary>Celebrates that the player has opened the land.</summary>
    public required Burst Opening { get; init; }

    public required WorldOpenStatusBubble OpenStatusBubble { get; init; }

    public Subject<WorldButton> OnClickSubject { get; } = new();

    public WorldState State { get; private set; } = WorldState.Locked;

    public int Id { get; private set; }

    public int StageBegin { get; private set; }

    public int StageEnd { get; private set; }

    public void Set(WorldSheet.Row row)
    {
        State = row.Id == Id ? State : WorldState.Locked;
        Id = row.Id;
        StageBegin = row.StageBegin;
        StageEnd = row.StageEnd;
        WorldName.Text = L10nManager.LocalizeWorldName(WorldMapWorld.LandOf(Id)); // the map itself tells that it is the hard one
        var unlocks = TableSheets.Instance.WorldUnlockSheet;
        _openCost = unlocks.OrderedList!.Any(unlock => unlock.WorldIdToUnlock == Id)
            ? CrystalCalculator.CalculateWorldUnlockCost([Id], unlocks).MajorUnit
            : BigInteger.Zero;
        OpenCostText.Text = _openCost.Parted();
        ColourCost();
    }

    /// <param name="state">How the land looks.</param>
    /// <param name="isNext">Whether the player should go there next.</param>
    public void Show(WorldState state, bool isNext)
    {
        if (IsActive && State == WorldState.Unlockable && state == WorldState.Unlocked)
        {
            StartRoutine(Open());
        }

        State = state;
        ColorImage.Enabled = state == WorldState.Unlocked;
        LockImage.SetActive(state == WorldState.Locked);
        UnlockableImage.SetActive(state == WorldState.Unlockable);
        HasNotificationImage.Show(isNext);
        NameFlag.Sprite = (isNext ? Dye.Ember : Dye.Heather).Of("flag");
    }

    public void OnPointerEnter(PointerEvent e)
    {
        if (State != WorldState.Locked)
        {
            _hover = Transform.Scale(1.1f, 1 / 0.7f).Ease(Ease.Linear).Loops(-1, LoopType.YoYo).Play();
        }
    }

    public void OnPointerExit(PointerEvent e) => Rest();

    protected override void OnCreated() => Button.SetAction(() =>
    {
        Rest();
        OnClickSubject.OnNext(this);
    });

    protected override void OnActivated() => OwnWhileActive(AgentStateSubject.Crystal.Subscribe(_ => ColourCost()));

    protected override void OnDeactivated() => Rest();

    private Co Open()
    {
        yield return Wait.Seconds(Reveal);
        Opening.Play();
        ColorImage.Transform.Punch(0.12f, 0.5f);
    }

    private void ColourCost() => OpenCostText.ColourPrice(States.Instance.CrystalBalance.MajorUnit >= _openCost);

    private void Rest()
    {
        _hover?.Kill();
        Transform.LocalScale = Vector3.One;
    }
}
