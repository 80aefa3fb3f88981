namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.UI.Model;

/// <summary>The window in which things of one grade are chosen for a synthesis.</summary>
public sealed partial class SynthesisRegistrationPopup : PopupWidget
{
    /// <summary>From this level on, equipment is never chosen automatically.</summary>
    private const int AutoSelectLimitLevel = 4;

    private readonly List<ItemBase> _chosen = [];
    private IReadOnlyList<ItemBase> _items = [];
    private IReadOnlySet<Guid> _worn = new HashSet<Guid>();
    private SynthesizeModel? _model;
    private Action<IReadOnlyList<ItemBase>, SynthesizeModel>? _register;

    public required ThingScroll SynthesisInventory { get; init; }

    /// <summary>The name of the thing that was touched last; the other texts are about it, too.</summary>
    public required Label ItemNameText { get; init; }

    public required Label ItemPowerText { get; init; }

    public required Label ItemStatsText { get; init; }

    public required ItemCell SynthesisItemView { get; init; }

    public required PushButton AutoSelectButton { get; init; }

    public required Button AutoSelectAllButton { get; init; }

    public required PushButton RegistrationButton { get; init; }

    public required Label NumberSynthesisText { get; init; }

    public required Label TypeText { get; init; }

    public required Label HoldText { get; init; }

    private int Most => _model!.RequiredItemCount * Synthesis.MaxSynthesisCount;

    private bool IsFull => _chosen.Count >= Most;

    /// <summary>Opens with what was chosen before, if the grade is the one shown last.</summary>
    public void Show(SynthesizeModel model, Action<IReadOnlyList<ItemBase>, SynthesizeModel> register, bool ignoreShowAnimation = false)
    {
        var isSame = model == _model;
        _model = model;
        _register = register;
        _items = SynthesisMaterials.Find(model.ItemSubType, model.Grade);
        _worn = States.Instance.Worn;
        _chosen.RemoveAll(item => !isSame || !_items.Contains(item));
        TypeText.Tell(model.GradeText, (int)model.Grade);
        HoldText.Text = model.HoldText(_items.Count);
        AutoSelectButton.Label!.Text = L10nManager.Localize("UI_SYNTHESIZE_AUTO_SELECT", model.RequiredItemCount);
        SynthesisInventory.UpdateData(_items.Select(item => (item, 0)), jumpToFirst: !isSame);
        ShowItem(_items[0]);
        if (!isSame)
        {
            TryAutoSelect(1);
        }

        Refresh();
        Show(ignoreShowAnimation);
    }

    /// <summary>Forgets what was chosen: it was sent, or taken out again.</summary>
    internal void Clear() => _model = null;

    protected override void OnCreated()
    {
        base.OnCreated();
        AutoSelectButton.SetAction(() => AutoSelect(1));
        AutoSelectAllButton.SetAction(() =>
        {
            _chosen.Clear();
            AutoSelect(Synthesis.MaxSynthesisCount);
        });
        SubmitWidget = RegistrationButton.Press; // it spends nothing yet
        RegistrationButton.Conditional().OnSubmitSubject.Subscribe(_ => Confirm()).AddTo(this);
        RegistrationButton.Conditional().OnClickDisabledSubject
            .Subscribe(_ => NotificationSystem.Refuse("UI_SYNTHESIZE_COUNT_CHECK", _model!.RequiredItemCount))
            .AddTo(this);
        SynthesisInventory.Context.MarksOf =
            item => (_chosen.Contains(item) ? CellMarks.Chosen : CellMarks.None) | (IsWorn(item) ? CellMarks.Worn : CellMarks.None);
        SynthesisInventory.Context.OnClick.Subscribe(Toggle).AddTo(this);
    }

    /// <summary>Whether automatic choice may use the thing.</summary>
    /// <param name="item">The thing.</param>
    /// <param name="kept">What is worn, and what the album still lacks.</param>
    internal static bool IsSpare(ItemBase item, IReadOnlySet<Guid> kept) =>
        !kept.Contains(((INonFungibleItem)item).NonFungibleId) && item is not Equipment { Level: >= AutoSelectLimitLevel };

    private bool IsWorn(ItemBase item) => _worn.Contains(((INonFungibleItem)item).NonFungibleId);

    private void TellFull() => NotificationSystem.Refuse("UI_SYNTHESIZE_MAX_COUNT_CHECK", Most, Synthesis.MaxSynthesisCount);

    private void Toggle(ItemBase item)
    {
        ShowItem(item);
        if (IsFull && !_chosen.Contains(item))
        {
            TellFull();
        }
        else if (!_chosen.Remove(item))
        {
            _chosen.Add(item);
        }

        Refresh();
    }

    private void AutoSelect(int times)
    {
        if (IsFull)
        {
            TellFull();
        }
        else if (!TryAutoSelect(times))
        {
            var each = _model!.RequiredItemCount;
            var areKept = _items.Count - _chosen.Count >= each - (_chosen.Count % each);
            NotificationSystem.Refuse(areKept ? "UI_SYNTHESIZE_AUTO_SELECT_KEPT" : "UI_SYNTHESIZE_AUTO_SELECT_NOT_ENOUGH", each);
        }

        Refresh();
    }

    /// <summary>
    /// Completes the begun synthesis and adds more, as far as there are things: the weakest first, none that are worn or that the album
    /// still lacks.
    /// </summary>
    private bool TryAutoSelect(int times)
    {
        var each = _model!.RequiredItemCount;
        HashSet<Guid> kept = [.. _worn, .. CollectionModel.FindPieces(_chosen)];
        var free = _items.Where(item => !_chosen.Contains(item) && IsSpare(item, kept)).ToArray();
        var begun = _chosen.Count % each;
        var room = Math.Min(_chosen.Count + free.Length, Most) / each * each;
        var wanted = Math.Min((times * each) - begun, room - _chosen.Count);
        if (wanted <= 0)
        {
            return false;
        }

        _chosen.AddRange(free.Take(wanted));
        ShowItem(_chosen[^1]);
        return true;
    }

    private void Refresh()
    {
        SynthesisInventory.Refresh();
        NumberSynthesisText.Text = $"× {_chosen.Count / _model!.RequiredItemCount}";
        RegistrationButton.Conditional().Interactable = _chosen.Count > 0 && _chosen.Count % _model.RequiredItemCount == 0;
    }

    private void ShowItem(ItemBase item)
    {
        SynthesisItemView.Show(item);
        ItemNameText.Text = item.GetLocalizedNonColoredName(useElementalIcon: false);
        ItemPowerText.Text = item is Costume costume
            ? costume.GetCPText(TableSheets.Instance.CostumeStatSheet)
            : ((ItemUsable)item).GetCPText();
        ItemStatsText.Text = string.Join('\n', item is ItemUsable usable
            ? usable.StatsMap.GetStats(ignoreZero: true).Select(stat => Text(stat.StatType, stat.Value))
                .Concat(usable.Skills.Concat(usable.BuffSkills).Select(skill => skill.SkillRow.GetLocalizedName()))
            : TableSheets.Instance.CostumeStatSheet.Values.Where(stat => stat.CostumeId == item.Id)
                .Select(stat => Text(stat.StatType, stat.Stat)));

        static string Text(StatType type, decimal value) => $"{type.GetAcronym()} {type.ValueToString(value)}";
    }

    /// <summary>Asks before things are used up that are worn, enhanced or still wanted by the album.</summary>
    private void Confirm()
    {
        var album = CollectionModel.NameMissed(_chosen);
        var warning = _chosen.Any(IsWorn) ? "UI_COLLECTION_REGISTRATION_CAUTION_PHRASE"
            : _chosen.Any(item => item is Equipment { Level: > 0 }) ? "UI_SYNTHESIZE_STRONG_CONFIRM"
            : album.Length > 0 ? "UI_PUT_IN_FOR_GOOD"
            : null;
        if (warning is null)
        {
            Register();
            return;
        }

        var question = Find<IconAndButtonSystem>();
        question.ShowWithTwoButton(
            L10nManager.Localize("UI_WARNING"), album + L10nManager.Localize(warning), L10nManager.Localize("UI_HAND_OVER"),
            L10nManager.Localize("UI_CANCEL"), localize: false, isFinal: true);
        question.ConfirmCallback = Register;
    }

    private void Register()
    {
        if (_model is null)
        {
            NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED"); // while he was asked
            return;
        }

        _register?.Invoke([.. _chosen], _model);
        Close();
    }
}
