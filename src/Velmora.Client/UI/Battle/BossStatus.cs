namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model;
using Velmora.Model.Buff;
using Velmora.ViewData;

/// <summary>Life and buffs of the boss, or of the other hero.</summary>
public sealed class BossStatus : Component
{
    private const float Seconds = 0.2f;

    private Tween? _motion;

    public required Image Portrait { get; init; }

    public required Label InfoText { get; init; }

    public required Label LevelText { get; init; }

    public required Bar HpBar { get; init; }

    public Label HpText => HpBar.Label!;

    public required BuffLayout BuffLayout { get; init; }

    public void Show(Enemy boss)
    {
        var id = boss.RowData?.Id ?? boss.CharacterId;
        Show(boss.CurrentHP, boss.HP, boss.Level, L10nManager.LocalizeCharacterName(id), SpriteHelper.GetCharacterIcon(id));
    }

    public void Show(long current, long max, int level, string name, Sprite? face)
    {
        _motion?.Kill();
        Transform.LocalScale = new(0, 0, 1);
        _motion = Transform.Scale(1, Seconds).Ease(Ease.OutCubic);
        Portrait.Sprite = face;
        InfoText.Text = name;
        LevelText.Text = level.ToString(CultureInfo.InvariantCulture);
        HpBar.Value = 1;
        BuffLayout.SetBuff(null);
        SceneObject.SetActive(true);
        SetHp(current, max);
    }

    public void SetHp(long current, long max)
    {
        HpText.Text = $"{Math.Max(0, current).Parted()}/{max.Parted()}";
        HpBar.FlowTo(max > 0 ? (float)current / max : 0);
    }

    public void SetBuff(IReadOnlyDictionary<int, Buff> buffs) => BuffLayout.SetBuff(buffs);

    public void Close(bool ignoreAnimation = false)
    {
        if (ignoreAnimation)
        {
            SceneObject.SetActive(false);
        }
        else
        {
            _motion?.Kill();
            _motion = Transform.Scale(0, Seconds).Ease(Ease.InCubic).OnComplete(() => SceneObject.SetActive(false));
        }
    }
}
