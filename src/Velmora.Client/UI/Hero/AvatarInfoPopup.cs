namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.LiveAssets;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.StartUp;
using Velmora.State;

/// <summary>The player's own hero: all that he wears and carries.</summary>
public sealed partial class AvatarInfoPopup : PopupWidget
{
    /// <summary>Level and name.</summary>
    internal const string NicknameTextFormat = "<color=#B38271>Lv.{0}</color> {1}";

    public required AvatarInformation Information { get; init; }

    public required Label NicknameText { get; init; }

    public required PresetTab AdventureButton { get; init; }

    public required PresetTab ArenaButton { get; init; }

    public required PresetTab RaidButton { get; init; }

    public required Button CloseButton { get; init; }

    /// <summary>Brings the mill, where equipment becomes crystal, to the bag.</summary>
    public required Button GrindButton { get; init; }

    /// <summary>Takes the mill away again.</summary>
    public required Button DressButton { get; init; }

    public required GrindModule GrindModule { get; init; }

    /// <summary>Stands behind the mill.</summary>
    public required SceneObject MillWall { get; init; }

    /// <summary>All that makes room for the mill.</summary>
    public required IReadOnlyList<SceneObject> Wardrobe { get; init; }

    /// <summary>A look from the partner's collection can be worn over the costumes.</summary>
    public required Button QelSlotButton { get; init; }

    private TabStrip<BattleType> Presets =>
        field ??= new((BattleType.Adventure, AdventureButton.Tab), (BattleType.Arena, ArenaButton.Tab), (BattleType.Raid, RaidButton.Tab));

    private IEnumerable<InventoryCell> Weapons => Information.Inventory.Scroll.SceneObject.GetAllInChildren<InventoryCell>()
        .Where(cell => cell.Item?.ItemBase?.ItemSubType == ItemSubType.Weapon);

    public override void Initialize()
    {
        base.Initialize();
        Information.Initialize(isAvatarInfo: true, UpdateNotification);
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        var hero = States.Instance.CurrentAvatarState!;
        NicknameText.Text = string.Format(CultureInfo.InvariantCulture, NicknameTextFormat, hero.Level, hero.NameWithHash);
        QelSlotButton.SceneObject.SetActive(Qel.CanConnect || Qel.IsVisible(hero.Address, out _, out _));
        ShowWardrobe();
    }

    /// <summary>Closes the window, and lets the screen below show what the hero wears now.</summary>
    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        var open = FindWidgets().Where(widget => widget.IsActive()).Select(widget => widget.SceneObject).ToArray();
        foreach (var bag in open.SelectMany(window => window.GetAllInChildren<Inventory>()))
        {
            bag.MarkEquipped();
        }

        foreach (var other in open.SelectMany(window => window.GetAllInChildren<AvatarInformation>()))
        {
            other.UpdateView();
        }

        if (TryFind<ArenaBattlePreparation>(out var duel) && duel.IsActive())
        {
            duel.UpdateInventory(); // also while its page of equipment is closed
        }
    }

    public void TutorialActionClickAvatarInfoFirstInventoryCellView() => Weapons.FirstOrDefault()?.Press();

    public void TutorialActionCloseAvatarInfoWidget() => Close();

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = GoBack;
        CloseButton.SetAction(() => Close());
        GrindButton.SetAction(BringMill);
        DressButton.SetAction(ShowWardrobe);
        QelSlotButton.SetAction(() => Find<ProfileSelectPopup>().Show());
        Presets.Chosen.Subscribe(type =>
        {
            States.Instance.DressFor(type); // an empty outfit follows the one for adventures
            Information.UpdateView(type);
        }).AddTo(this);
    }

    /// <summary>From the mill, the way back leads to the hero.</summary>
    private void GoBack()
    {
        if (GrindModule.SceneObject.ActiveSelf)
        {
            ShowWardrobe();
        }
        else
        {
            Close();
        }
    }

    private void ShowWardrobe()
    {
        Exchange(isGrinding: false);
        Presets[BattleType.Adventure].SetSilently(true);
        Information.UpdateInventory(BattleType.Adventure);
    }

    private void Exchange(bool isGrinding)
    {
        GrindModule.SceneObject.SetActive(isGrinding);
        MillWall.SetActive(isGrinding);
        DressButton.SceneObject.SetActive(isGrinding);
        GrindButton.SceneObject.SetActive(!isGrinding);
        foreach (var part in Wardrobe)
        {
            part.SetActive(!isGrinding);
        }
    }

    private void BringMill()
    {
        if (States.Instance.CurrentAvatarState?.WorldInformation.IsStageCleared(GameConfig.RequiredStage.Grind) is not true)
        {
            StageLocks.Tell(GameConfig.RequiredStage.Grind);
            return;
        }

        ShortcutHelper.UnlessFighting(() =>
        {
            Exchange(isGrinding: true);
            GrindModule.Show();
        })();
    }

    /// <summary>Marks the outfits for which the bag holds something better.</summary>
    private void UpdateNotification()
    {
        AdventureButton.Badge.Show(Information.Inventory.HasBetterFor(BattleType.Adventure));
        ArenaButton.Badge.Show(Information.Inventory.HasBetterFor(BattleType.Arena));
        RaidButton.Badge.Show(Information.Inventory.HasBetterFor(BattleType.Raid));
    }
}
