namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.ViewData;
using Player = Velmora.Game.Character.Player;

/// <summary>The hero in a fight: face, name, life, and what works on him.</summary>
public sealed partial class Status : Widget
{
    private int _turnLimit;

    /// <summary>The plate behind the name, shown only in fights.</summary>
    public required Image Board { get; init; }

    public required Image CharacterView { get; init; }

    public required Label NameText { get; init; }

    public required Label LevelText { get; init; }

    public required Bar HpBar { get; init; }

    public Label HpText => HpBar.Label!;

    public required Bar ExpBar { get; init; }

    /// <summary>In the village: the experience of this level, and what the next one needs.</summary>
    public required Label ExpText { get; init; }

    public required BuffLayout BuffLayout { get; init; }

    public required Tooltip BuffTooltip { get; init; }

    public required SceneObject BattleTimerContainer { get; init; }

    public required Label BattleTimerView { get; init; }

    /// <summary>Shows this hero from now on.</summary>
    public void UpdatePlayer(Player player)
    {
        Show();
        SetFighting(true);
        CharacterView.Sprite = SpriteHelper.GetFace(CharacterAppearance.LookOf(player.Model));
        NameText.Text = States.Instance.CurrentAvatarState?.Name ?? string.Empty;
        UpdateBattle(player);
    }

    public void ShowBattleStatus() => SetFighting(true);

    public void ShowBattleTimer(int timeLimit)
    {
        _turnLimit = timeLimit;
        BattleTimerContainer.SetActive(timeLimit > 0);
        Count(0);
    }

    /// <summary>Life, experience and what works on him, as far as the fight has been seen.</summary>
    public void UpdateBattle(Player player)
    {
        var model = player.Model;
        var need = Math.Max(1, model.Exp.Need);
        var gained = model.Exp.Need + player.EXP - model.Exp.Max;
        LevelText.Text = model.Level.ToString(CultureInfo.InvariantCulture);
        HpText.Text = Numbers.Of(player.CurrentHp, model.HP);
        var share = model.HP > 0 ? (float)player.CurrentHp / model.HP : 0;
        HpBar.FlowTo(Seen(share));
        HpBar.Pour(share < ProgressBar.Danger ? Dye.Ember : Dye.Leaf);
        ExpBar.Value = Seen(gained / (float)need);
        ExpBar.Label!.Text = Numbers.Of(gained, need);
        BuffLayout.SetBuff(model.Buffs);
    }

    public void UpdateForLobby(AvatarState avatarState, IReadOnlyList<Equipment> equipments, IReadOnlyList<Costume> costumes)
    {
        CharacterView.Sprite = SpriteHelper.GetFace(CharacterAppearance.LookOf(avatarState, equipments, costumes));
        NameText.Text = avatarState.NameWithHash;
        SetFighting(false);
        BattleTimerContainer.SetActive(false);
        BuffLayout.SetBuff(null);
        ShowLevel(avatarState);
    }

    /// <summary>In the village: his level, and his way to the next one.</summary>
    public void ShowLevel(AvatarState avatarState)
    {
        LevelText.Text = avatarState.Level.ToString(CultureInfo.InvariantCulture);
        if (TableSheets.Instance.CharacterLevelSheet.TryGetValue(avatarState.Level, out var row))
        {
            var gained = avatarState.Exp - row.Exp;
            HpBar.Value = Math.Clamp((float)gained / row.ExpNeed, 0, 1);
            ExpText.Text = $"{L10nManager.Localize("UI_EXPERIENCE")} {Numbers.Of(gained, row.ExpNeed)}";
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        Event.OnPlayerTurnEnd.Subscribe(Count).AddTo(this);
        BuffLayout.SetAction((icon, buff) =>
        {
            Transform.SiblingIndex = int.MaxValue; // so that the tooltip opens over the tasks
            BuffTooltip.PointAt(
                icon, buff.GetLocalizedName(),
                $"{buff.GetLocalizedDescription()}\n{L10nManager.Localize("UI_REMAININGTURN", buff.RemainedDuration)}");
        });
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(Event.OnUpdatePlayerStatus.Subscribe(UpdateBattle));
    }

    /// <summary>The player may have made the window broader or narrower.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        MakeRoom();
    }

    /// <summary>In a fight the large bar shows the hero's life, in the village his way to the next level.</summary>
    private void SetFighting(bool isFighting)
    {
        Board.Enabled = isFighting;
        HpText.Text = isFighting ? HpText.Text : string.Empty;
        (NameText.Look, NameText.Size) = isFighting ? (Look.Caption.Letters, 17) : (Look.Title.Letters, 21);
        HpBar.Pour(Dye.Leaf); // a fight may have ended with a warning
        MakeRoom();
        ExpBar.SceneObject.SetActive(isFighting);
        ExpText.SceneObject.SetActive(!isFighting);
        BuffTooltip.SceneObject.SetActive(false);
    }

    private void MakeRoom()
    {
        NameText.Rect.Fill(Board.Enabled ? BesideLife : new(50, -1, PlateWidth - 50 - Room, 35));
        HpBar.Rect.SizeDelta = HpBar.Rect.SizeDelta with { X = Board.Enabled ? LifeWidth : Math.Min(HomeWidth, Room) };
    }

    /// <summary>A little that is left can be seen, too.</summary>
    private static float Seen(float share) => share > 0 ? Math.Clamp(share, 0.1f, 1) : 0;

    private void Count(int turn) => BattleTimerView.Text = $"{Math.Min(turn, _turnLimit)}/{_turnLimit}";
}
