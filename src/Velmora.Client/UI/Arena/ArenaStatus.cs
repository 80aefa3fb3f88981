namespace Velmora.UI;

using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.L10n;
using Velmora.Model;
using Velmora.Model.Buff;

/// <summary>The life and the buffs of one fighter in a duel.</summary>
public sealed class ArenaStatus : Component
{
    public required LevelFace CharacterView { get; init; }

    public required Bar HpBar { get; init; }

    public required Label HpText { get; init; }

    public required Label InfoText { get; init; }

    public required BuffLayout BuffLayout { get; init; }

    public required Animator Animator { get; init; }

    /// <summary>Shows a fighter, whose plate comes in with him.</summary>
    public void Set(ArenaPlayerDigest hero, Address avatar)
    {
        CharacterView.Show(CharacterAppearance.LookOf(hero, avatar), hero.Level);
        InfoText.Text = hero.NameWithHash;
        HpBar.Value = 1; // the last duel may have emptied it
        BuffLayout.SetBuff(null);
        SceneObject.SetActive(false);
    }

    public void SetHp(long current, long max)
    {
        current = Math.Max(0, current);
        HpText.Text = Numbers.Of(current, max);
        HpBar.FlowTo(max > 0 ? (float)current / max : 0);
    }

    public void SetBuff(IReadOnlyDictionary<int, Buff> buffs) => BuffLayout.SetBuff(buffs);

    public void Show()
    {
        SceneObject.SetActive(true);
        Animator.Play("Show");
    }

    public void Close() => Animator.Play("Close");
}
