namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model;

public sealed class RaidBossStatus : Component
{
    public required Bar HpBar { get; init; }

    public required Label HpText { get; init; }

    public required Label LevelText { get; init; }

    public required Label NameText { get; init; }

    public required Image Portrait { get; init; }

    public required BuffLayout BuffLayout { get; init; }

    /// <summary>Shows the boss at the start of a wave, with full life.</summary>
    public void SetProfile(Enemy boss)
    {
        SceneObject.SetActive(true);
        LevelText.Text = boss.Level.ToString(CultureInfo.InvariantCulture);
        NameText.Text = L10nManager.LocalizeCharacterName(boss.CharacterId);
        Portrait.Sprite = WorldBossLook.FaceOf(boss.CharacterId);
        HpBar.Value = 1;
        SetHp(boss.HP, boss.HP);
        BuffLayout.SetBuff(null);
    }

    public void SetHp(long current, long max)
    {
        current = Math.Max(0, current);
        HpText.Text = Numbers.Of(current, max);
        HpBar.FlowTo(max > 0 ? (float)current / max : 0);
    }
}
