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
    public required Image board { get; init; }

    public required Image characterView { get; init; }

    public required Label nameText { get; init; }

    public required Label levelText { get; init; }

    public required Bar hpBar { get; init; }

    public Label hpText => hpBar.Label!;

    public required Bar expBar { get; init; }

    public required BuffLayout buffLayout { get; init; }

    public required Tooltip buffTooltip { get; init; }

    public required SceneObject battleTimerContainer { get; init; }

    public required Label battleTimerView { get; init; }

    /// <summary>Shows this hero from now on.</summary>
    public void UpdatePlayer(Player player)
    {
        Show();
        SetFighting(true);
        characterView.Sprite = SpriteHelper.GetFace(CharacterAppearance.LookOf(player.Model));
        nameText.Text = States.Instance.CurrentAvatarState?.name ?? string.Empty;
        UpdateBattle(player);
    }

    public void ShowBattleStatus() => SetFighting(true);

    public void ShowBattleTimer(int timeLimit)
    {
        _turnLimit = timeLimit;
        battleTimerContainer.SetActive(timeLimit > 0);
        Count(0);
    }

    /// <summary>Life, experience and what works on him, as far as the fight has been seen.</summary>
    public void UpdateBattle(Player player)
    {
        var (model, need) = (player.Model, Math.Max(1, player.Model.Exp.Need));
        levelText.Text = model.Level.ToString(CultureInfo.InvariantCulture);
        hpText.Text = $"{player.CurrentHp:N0}";
        hpBar.FlowTo(model.HP > 0 ? (float)player.CurrentHp / model.HP : 0);
        expBar.Value = Math.Clamp((model.Exp.Need + player.EXP - model.Exp.Max) / (float)need, 0, 1);
        buffLayout.SetBuff(model.Buffs);
    }

    public void UpdateForLobby(AvatarState avatarState, IReadOnlyList<Equipment> equipments, IReadOnlyList<Costume> costumes)
    {
        characterView.Sprite = SpriteHelper.GetFace(CharacterAppearance.LookOf(avatarState, equipments, costumes));
        (nameText.Text, levelText.Text) = (avatarState.NameWithHash, avatarState.level.ToString(CultureInfo.InvariantCulture));
        SetFighting(false);
        battleTimerContainer.SetActive(false);
        buffLayout.SetBuff(null);
        if (TableSheets.Instance.CharacterLevelSheet.TryGetValue(avatarState.level, out var row))
        {
            hpBar.Value = Math.Clamp((float)(avatarState.exp - row.Exp) / row.ExpNeed, 0, 1);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        Event.OnPlayerTurnEnd.Subscribe(Count).AddTo(this);
        buffLayout.SetAction((icon, buff) =>
        {
            Transform.SiblingIndex = int.MaxValue; // so that the tooltip opens over the tasks
            buffTooltip.PointAt(
                icon, buff.GetLocalizedName(),
                $"{buff.GetLocalizedDescription()}\n{L10nManager.Localize("UI_REMAININGTURN", buff.RemainedDuration)}");
        });
    }

    /// <summary>In a fight the large bar shows the hero's life, in the village his way to the next level.</summary>
    private void SetFighting(bool isFighting)
    {
        (board.Enabled, hpText.Text) = (isFighting, isFighting ? hpText.Text : string.Empty);
        (nameText.Look, nameText.Size) = isFighting ? (Look.Caption.Letters, 17) : (Look.Title.Letters, 21);
        nameText.Rect.Fill(isFighting ? BesideLife : Alone);
        // In the village the purse begins there.
        hpBar.Rect.SizeDelta = hpBar.Rect.SizeDelta with { X = isFighting ? LifeWidth : LifeWidth - 20 };
        expBar.SceneObject.SetActive(isFighting);
        buffTooltip.SceneObject.SetActive(false);
    }

    private void Count(int turn) => battleTimerView.Text = $"{Math.Min(turn, _turnLimit)}/{_turnLimit}";
}
