namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model;

public sealed class RaidBossStatus : Component
{
    public required Bar hpBar { get; init; }

    public required Label hpText { get; init; }

    public required Label levelText { get; init; }

    public required Label nameText { get; init; }

    public required Image portrait { get; init; }

    public required BuffLayout buffLayout { get; init; }

    /// <summary>Shows the boss at the start of a wave, with full life.</summary>
    public void SetProfile(Enemy boss)
    {
        SceneObject.SetActive(true);
        levelText.Text = boss.Level.ToString(CultureInfo.InvariantCulture);
        nameText.Text = L10nManager.LocalizeCharacterName(boss.CharacterId);
        portrait.Sprite = WorldBossLook.FaceOf(boss.CharacterId);
        SetHp(boss.HP, boss.HP);
        buffLayout.SetBuff(null);
    }

    public void SetHp(long current, long max)
    {
        current = Math.Max(0, current);
        hpText.Text = Numbers.Of(current, max);
        hpBar.FlowTo(max > 0 ? (float)current / max : 0);
    }
}
