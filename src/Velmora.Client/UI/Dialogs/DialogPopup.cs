namespace Velmora.UI;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.State;
using Velmora.ViewData;

/// <summary>A talk between the hero and somebody he meets, line by line. Each talk is shown once.</summary>
public sealed partial class DialogPopup : PopupWidget
{
    private string _dialogKey = string.Empty;
    private string _playerPrefsKey = string.Empty;
    private int _dialogIndex;
    private Routine? _typing;
    private Routine? _countdown;
    private System.Action? _onDialogCompleted;

    /// <summary>Seconds until a talk goes on by itself after a whole line.</summary>
    public int Time { get; init; } = 6;

    /// <summary>Seconds from one letter to the next.</summary>
    public float TextInterval { get; init; } = 0.03f;

    public Colour ItemTextColor { get; init; } = 0x8a4526;

    public required Label TxtName { get; init; }

    public required Label TxtDialog { get; init; }

    public required Image ImgCharacter { get; init; }

    public required Image TextArrow { get; init; }

    /// <summary>Counts the seconds in place of the arrow.</summary>
    public required Label TextTimer { get; init; }

    public required Button Anywhere { get; init; }

    public static string GetPlayerPrefsKey(Address address, int dialogId) => $"DIALOG_{address}_{dialogId}";

    public static bool TryGetPlayerPrefsKeyOfCurrentAvatarState(int dialogId, [NotNullWhen(true)] out string? key) =>
        (key = States.Instance.CurrentAvatarState is { } avatar ? GetPlayerPrefsKey(avatar.Address, dialogId) : null) is not null;

    /// <summary>Forgets which talks a hero has heard.</summary>
    public static void DeleteDialogPlayerPrefs(Address address)
    {
        for (var id = 1; HeroMemory.Read(GetPlayerPrefsKey(address, id), address) != 0; id++)
        {
            HeroMemory.Keep(GetPlayerPrefsKey(address, id), 0, address);
        }
    }

    public static void DeleteDialogPlayerPrefsOfCurrentAvatarState() =>
        DeleteDialogPlayerPrefs(States.Instance.CurrentAvatarState?.Address ?? default);

    /// <param name="dialogId">The talk.</param>
    /// <param name="onDialogCompleted">Called after the talk, also when there is none to show.</param>
    public void Show(int dialogId, System.Action? onDialogCompleted = null)
    {
        var key = $"DIALOG_{dialogId}_1_";
        if (!TryGetPlayerPrefsKeyOfCurrentAvatarState(dialogId, out var seen)
            || HeroMemory.Has(seen)
            || !L10nManager.ContainsKey(key + "0"))
        {
            onDialogCompleted?.Invoke();
            return;
        }

        _onDialogCompleted = onDialogCompleted;
        _playerPrefsKey = seen;
        _dialogKey = key;
        _dialogIndex = 0;
        Show();
        Place(ImgCharacter.Rect, BattleRenderer.Instance.IsOnBattle.Value);
        DrawSpeakers();
        Speak();
    }

    /// <summary>A line that is still being written is there at once; else the talk goes on.</summary>
    public void Skip()
    {
        if (!CanHandleInputEvent)
        {
            return;
        }

        if (_typing is { IsEnded: false })
        {
            _typing.Stop();
            TxtDialog.VisibleCharacters = int.MaxValue;
            CountDown();
        }
        else if (L10nManager.ContainsKey($"{_dialogKey}{++_dialogIndex}"))
        {
            Speak();
        }
        else
        {
            HeroMemory.Keep(_playerPrefsKey);
            Close();
            _onDialogCompleted?.Invoke();
        }
    }

    protected override bool IsTalk => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        SubmitWidget = Skip;
        Anywhere.SetAction(Skip);
    }

    /// <summary>In a fight the hero stands on the left: who speaks to him stands where the enemies were, and looks at him.</summary>
    private static void Place(RectTransform speaker, bool isFight)
    {
        speaker.AnchorMin = speaker.AnchorMax = new(isFight ? 1 : 0, 0);
        speaker.AnchoredPosition = new(isFight ? 10 : -10, speaker.AnchoredPosition.Y);
        speaker.LocalScale = new(isFight ? -1 : 1, 1, 1);
    }

    /// <summary>Has everybody drawn who will speak, so that nobody speaks before he is seen.</summary>
    private void DrawSpeakers()
    {
        for (var i = 0; L10nManager.ContainsKey($"{_dialogKey}{i}"); i++)
        {
            Introduce(Parse(i));
            Canvas.Prepare(SceneObject);
        }
    }

    private DialogLine Parse(int index) => DialogLine.Parse(L10nManager.Localize($"{_dialogKey}{index}"), ItemTextColor);

    private void Introduce(DialogLine line)
    {
        if (line.Npc is { } npc)
        {
            TxtName.Text = L10nManager.ContainsKey($"NPC_{npc}_NAME") ? L10nManager.Localize($"NPC_{npc}_NAME") : "???";
            ImgCharacter.Sprite = SpriteHelper.GetDialogPortrait(npc);
        }
        else if (TableSheets.Instance.CharacterSheet.ContainsKey(line.CharacterId))
        {
            TxtName.Text = L10nManager.LocalizeCharacterName(line.CharacterId);
            ImgCharacter.Sprite = SpriteHelper.GetBigCharacterIcon(line.CharacterId);
        }
    }

    private void Speak()
    {
        var line = Parse(_dialogIndex);
        Introduce(line);
        _countdown?.Stop();
        ShowTimer(false);
        _typing = StartRoutine(Write(line));
    }

    private Co Write(DialogLine line)
    {
        yield return Wait.Run(TxtDialog.Type(line.Text, TextInterval, reached =>
        {
            foreach (var shake in line.Shakes.Where(shake => shake.At == reached))
            {
                Jump(shake);
            }
        }));
        CountDown();
    }

    private void CountDown()
    {
        _countdown?.Stop();
        _countdown = StartRoutine(GoOn());

        Co GoOn()
        {
            ShowTimer(true);
            TextTimer.Text = $"({Time})";
            yield return Wait.Seconds(1);
            for (var left = (float)Time; left >= 0.3f; left -= Clock.Delta)
            {
                TextTimer.Text = $"({(int)left})";
                yield return null;
            }

            Skip();
        }
    }

    private void ShowTimer(bool isCounting)
    {
        TextTimer.SceneObject.SetActive(isCounting);
        TextArrow.SceneObject.SetActive(!isCounting);
    }

    private void Jump(DialogLine.Shake shake)
    {
        var speaker = ImgCharacter.Rect;
        var step = shake.Duration / (shake.Loops * 2f);
        var jumps = new Sequence();
        for (var i = 0; i < shake.Loops; i++)
        {
            jumps.Append(speaker.MoveAnchoredBlendable(new(0, -shake.Height), step))
                .Append(speaker.MoveAnchoredBlendable(new(0, shake.Height), step));
        }
    }
}
