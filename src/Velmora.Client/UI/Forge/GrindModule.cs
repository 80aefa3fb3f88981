namespace Velmora.UI;

using System.Numerics;
using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Battle;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Forge;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.State.Subjects;
using Velmora.UI.Model;

/// <summary>The equipment that is chosen for the mill, and what grinding it gives.</summary>
public sealed class GrindModule : Component
{
    private const int Most = 50, AutoSelected = 20;

    private readonly List<Equipment> _chosen = [];

    /// <summary>Chosen although the hero wears them: the player was asked.</summary>
    private readonly HashSet<Guid> _agreed = [];

    private ConditionalCostButton _grind = null!;
    private FungibleAssetValue _crystal;

    public required Inventory GrindInventory { get; init; }

    public required CostButton GrindButton { get; init; }

    public required StakingBonus StakingBonus { get; init; }

    public required MaterialTray Scroll { get; init; }

    public required IReadOnlyList<GrindReward> GrindRewards { get; init; }

    public required SceneObject RewardPaper { get; init; }

    /// <summary>Seen while nothing lies in the trough.</summary>
    public required IReadOnlyList<SceneObject> Prompts { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }

    public required Button RemoveAllButton { get; init; }

    public required Button AutoSelectButton { get; init; }

    /// <summary>The millstone, from which the crystals fly.</summary>
    public required RectTransform Wheel { get; init; }

    private bool IsFull => _chosen.Count >= Most;

    public void Show()
    {
        _chosen.Clear();
        GrindInventory.SetGrinding(Click, MarkBag);
        Refresh();
    }

    internal void Click(ItemBase item)
    {
        if (item is not Equipment equipment || _chosen.Remove(equipment))
        {
            Refresh();
        }
        else if (IsFull)
        {
            TellFull();
        }
        else if (States.Instance.Worn.Contains(equipment.ItemId))
        {
            var question = L10nManager.Localize("UI_CONFIRM_EQUIPPED_GRINDING");
            Ask("UI_CONFIRM", question, IconAndButtonSystem.SystemType.Information, () =>
            {
                _chosen.Add(equipment);
                _agreed.Add(equipment.ItemId);
                Follow(); // the bag may have changed
            });
        }
        else
        {
            Add(equipment);
        }
    }

    protected override void OnCreated()
    {
        RemoveAllButton.SetAction(Clear);
        AutoSelectButton.SetAction(AutoSelect);
        _grind = GrindButton.Conditional();
        _grind.ShowCostAlert = false;
        _grind.OnClickSubject.Subscribe(_ => Confirm()).AddTo(this);
        _grind.OnClickDisabledSubject.Subscribe(_ =>
            OneLineSystem.Announce("ERROR_NOT_GRINDING_EQUIPPED"))
            .AddTo(this);
    }

    protected override void OnActivated()
    {
        OwnWhileActive(BagStream.Usable.Subscribe(_ => Follow()));
        OwnWhileActive(ReactiveAvatarState.ObservableActionPoint.AsUnitObservable()
            .Merge(StakingSubject.Level.AsUnitObservable())
            .Subscribe(_ => Refresh()));
        OwnWhileActive(Widget.OnDeactivatedStaticObservable.Where(window => window is AvatarInfoPopup).Subscribe(_ =>
        {
            // What was put on meanwhile; chosen anew, it is asked about.
            _chosen.RemoveAll(item => States.Instance.Worn.Contains(item.ItemId) && !_agreed.Contains(item.ItemId));
            Refresh();
        }));
    }

    private static void Ask(string title, string content, IconAndButtonSystem.SystemType type, System.Action yes)
    {
        var question = Widget.Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(
            L10nManager.Localize(title), content, L10nManager.Localize("UI_WORKSHOP_GRIND"), L10nManager.Localize("UI_CANCEL"),
            localize: false, type, isFinal: true);
        question.ConfirmCallback = yes;
    }

    private static void TellFull() => OneLineSystem.Refuse("ERROR_NOT_GRINDING_OVER", Most);

    private bool IsChosen(ItemBase item) => item is Equipment equipment && _chosen.Contains(equipment);

    private void MarkBag() => GrindInventory.MarkTaken(IsChosen);

    private void Add(Equipment equipment)
    {
        _chosen.Add(equipment);
        Refresh();
    }

    private void Clear()
    {
        _chosen.Clear();
        Refresh();
    }

    /// <summary>Replaces the chosen things by their present records.</summary>
    private void Follow()
    {
        var bag = States.Instance.CurrentAvatarState?.Inventory.Equipments.ToArray() ?? [];
        var chosen = _chosen.Select(old => bag.FirstOrDefault(item => item.ItemId == old.ItemId)).OfType<Equipment>().ToArray();
        _chosen.Clear();
        _chosen.AddRange(chosen);
        Refresh();
    }

    /// <summary>Chooses spare equipment of all kinds, the weakest first.</summary>
    private void AutoSelect()
    {
        if (IsFull)
        {
            TellFull();
            return;
        }

        Belongings belongings = new(_chosen);
        var now = Game.Game.Instance.Agent.BlockIndex;
        Equipment[] left = [.. States.Instance.CurrentAvatarState!.Inventory.Items
            .Where(entry => !entry.Locked).Select(entry => entry.ItemBase).OfType<Equipment>()
            .Where(item => item.RequiredBlockIndex <= now && !_chosen.Contains(item))];
        Equipment[] spare = [.. left.Where(item => belongings.IsSpare(item))
            .OrderBy(item => item.Grade).ThenBy(CPHelper.GetCP).Take(Math.Min(AutoSelected, Most - _chosen.Count))];
        if (spare.Length == 0)
        {
            OneLineSystem.Refuse(belongings.WhyNoneIsSpare(left) ?? "UI_GRIND_NOTHING_SPARE");
        }

        _chosen.AddRange(spare);
        Refresh();
    }

    private void Refresh()
    {
        _agreed.IntersectWith(_chosen.Select(item => item.ItemId));
        MarkBag();
        Scroll.Show([.. _chosen.Select(item => ((ItemBase)item, 1))], Click);
        RemoveAllButton.Interactable = _chosen.Count > 1;
        _grind.SetCost(CostType.ActionPoint, Grinding.CostAp);
        _grind.Interactable = _chosen.Count > 0;
        foreach (var prompt in Prompts)
        {
            prompt.SetActive(_chosen.Count == 0);
        }

        List<Action<GrindReward>> rewards = [];
        if (_chosen.Count > 0 && GrindingRewards.TryCalculateGrindingReward(_chosen, out _crystal, out var materials))
        {
            var found = materials.OrderBy(entry => entry.Key.GetMaterialPriority())
                .ThenByDescending(entry => entry.Key.Grade)
                .ThenBy(entry => entry.Key.Id)
                .Select(entry => ((ItemBase)entry.Key, entry.Value)).ToArray();
            rewards =
            [
                view => view.ShowWithFavReward(_crystal),
                .. found.Select(reward => (Action<GrindReward>)(view => view.ShowWithItemReward(reward))),
            ];
            if (rewards.Count > GrindRewards.Count)
            {
                rewards[GrindRewards.Count - 1] = view => view.ShowWithButton(
                    () => Widget.Find<GrindRewardPopup>().Show([_crystal], found));
            }
        }

        RewardPaper.SetActive(rewards.Count > 0);
        for (var i = 0; i < GrindRewards.Count; i++)
        {
            if (i < rewards.Count)
            {
                rewards[i](GrindRewards[i]);
            }
            else
            {
                GrindRewards[i].HideAndReset();
            }
        }
    }

    /// <summary>Asks before equipment is ground that is valuable or still wanted by the album.</summary>
    private void Confirm()
    {
        var album = CollectionModel.NameMissed(_chosen);
        var warning = _chosen.Any(item => item.Level > 0 || item.HasSkill()) ? "UI_GRINDING_CONFIRM"
            : album.Length > 0 ? "UI_GRIND_FOR_GOOD"
            : null;
        if (warning is null)
        {
            Pay();
            return;
        }

        Ask("UI_WARNING", album + L10nManager.Localize(warning), IconAndButtonSystem.SystemType.Error, Pay);
    }

    private void Pay()
    {
        if (_grind.CurrentState == ConditionalButton.State.Normal)
        {
            Send(chargeAp: false);
        }
        else
        {
            Widget.Find<PaymentPopup>().ShowPotionForMove(Grinding.CostAp, () => Send(chargeAp: true));
        }
    }

    private void Send(bool chargeAp)
    {
        if (_chosen.Count == 0)
        {
            return; // the chosen things have left the bag while the player was asked
        }

        AudioController.Instance.PlaySfx(SfxCode.Heal);
        CanvasGroup.Interactable = false;
        var crystal = _crystal.MajorUnit;
        var miller = Widget.Find<GrindingLoadingScreen>();
        miller.OnDisappear = () => CanvasGroup.Interactable = true; // however late the chain is
        miller.Take(_crystal);
        ActionManager.Instance.Grinding([.. _chosen], chargeAp, (long)crystal).Subscribe(
            evaluation =>
            {
                if (evaluation.Exception is not null)
                {
                    miller.Leave();
                }
                else
                {
                    miller.Present(() => Pour(crystal));
                }
            },
            _ => { });
        Clear();
    }

    /// <summary>Crystals fly from the stone to their counter, one after another; the more there are, the more are seen.</summary>
    private void Pour(BigInteger crystal)
    {
        if (!IsActive)
        {
            return;
        }

        var icon = Widget.Find<HeaderMenuStatic>().CounterOf(CostType.Crystal).Icon;
        for (var i = crystal > 100_000 ? 15 : crystal > 1000 ? 10 : 5; i > 0; i--)
        {
            ItemMoveAnimation.Show(
                icon.Sprite!, Wheel.Position, icon.Transform.Position, seconds: 0.6f + (0.06f * i),
                middleXGap: PresentationRandom.Range(-2f, 2f));
        }
    }
}
