namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>The talk about the hero between two figures of the story, a wolf and a heron.</summary>
public sealed partial class PrologueDialogPopup : PopupWidget
{
    private const double TextInterval = 0.06;

    /// <summary>The wolf's number; all others speak as the heron.</summary>
    private const string Fenrir = "11";

    private int _dialogIndex;
    private Routine? _typing;

    public required Button Anywhere { get; init; }

    /// <summary>Ends the whole story, as the button below this window does.</summary>
    public required Button SkipButton { get; init; }

    public required Label NameText { get; init; }

    public required Label DialogText { get; init; }

    public required Puppet Reriz { get; init; }

    public required Puppet FenrirPuppet { get; init; }

    /// <summary>The number of the talk, from 0 on.</summary>
    public int Talk { get; set; }

    private string Key => $"DIALOG_0_{Talk}_";

    public override void Show(bool ignoreShowAnimation = false)
    {
        Reriz.Colour = FenrirPuppet.Colour = Colour.White with { A = 0 }; // whoever spoke last is gone
        base.Show(ignoreShowAnimation);
        _dialogIndex = 0;
        _typing = StartRoutine(CoType());
    }

    /// <summary>A line that is still being written is there at once; else the next one begins.</summary>
    public void Skip()
    {
        if (AnimationState.Value != AnimationStateType.Shown)
        {
            return;
        }

        if (_typing is { IsEnded: false })
        {
            _typing.Stop();
            DialogText.VisibleCharacters = int.MaxValue;
        }
        else if (++_dialogIndex < L10nManager.LocalizedCount(Key))
        {
            _typing = StartRoutine(CoType());
        }
        else
        {
            Close();
        }
    }

    protected override bool IsTalk => true;

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        SubmitWidget = Skip;
        Anywhere.SetAction(Skip);
        SkipButton.SetAction(() => Find<Synopsis>().SkipAll());
    }

    private Co CoType()
    {
        var (speaker, line) = ParseText(L10nManager.Localize(Key + _dialogIndex));
        if (speaker is not null)
        {
            FenrirPuppet.Fade(speaker == Fenrir ? 1 : 0, 0.3f).Play();
            Reriz.Fade(speaker == Fenrir ? 0 : 1, 0.3f).Play();
            var name = $"NPC_{speaker}_NAME";
            NameText.Text = L10nManager.ContainsKey(name) ? L10nManager.Localize(name) : "???";
        }

        DialogText.Text = line;
        for (var i = 1; i <= line.Length; i++)
        {
            DialogText.VisibleCharacters = i;
            AudioController.Instance.PlaySfx(SfxCode.Typing, 0.1f);
            yield return Wait.Seconds(TextInterval);
        }
    }

    /// <summary>What stands in brackets is for the stage: "[npc:11]" says who speaks.</summary>
    internal static (string? Speaker, string Line) ParseText(string text)
    {
        string? speaker = null;
        while (text.IndexOf('[', StringComparison.Ordinal) is >= 0 and var start && text.IndexOf(']', start) is >= 0 and var end)
        {
            if (text[(start + 1)..end].Split(':', '：') is [var what, var who, ..]
                && what.Trim().Equals("npc", StringComparison.OrdinalIgnoreCase))
            {
                speaker = who.Trim();
            }

            text = text.Remove(start, end + 1 - start);
        }

        return (speaker, text);
    }
}
