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
    public required LevelFace characterView { get; init; }

    public required Bar hpBar { get; init; }

    public required Label hpText { get; init; }

    public required Label infoText { get; init; }

    public required BuffLayout buffLayout { get; init; }

    public required Animator animator { get; init; }

    /// <summary>Shows a fighter, whose plate comes in with him.</summary>
    public void Set(ArenaPlayerDigest hero, Address avatar)
    {
        characterView.Show(CharacterAppearance.LookOf(hero, avatar), hero.Level);
        infoText.Text = hero.NameWithHash;
        buffLayout.SetBuff(null);
        SceneObject.SetActive(false);
    }

    public void SetHp(long current, long max)
    {
        current = Math.Max(0, current);
        hpText.Text = Numbers.Of(current, max);
        hpBar.FlowTo(max > 0 ? (float)current / max : 0);
    }

    public void SetBuff(IReadOnlyDictionary<int, Buff> buffs) => buffLayout.SetBuff(buffs);

    public void Show()
    {
        SceneObject.SetActive(true);
        animator.Play("Show");
    }

    public void Close() => animator.Play("Close");
}
