namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>The boss and its waves, each stronger than the one before.</summary>
public sealed class WorldBossInformation : Component
{
    private readonly List<SkillSign> _skills = [];
    private IReadOnlyList<WorldBossCharacterSheet.WaveStatData> _waves = [];
    private int _bossId, _wave;

    public required Image BossImage { get; init; }

    public required Label BossName { get; init; }

    public required Label Wave { get; init; }

    public required Label Content { get; init; }

    /// <summary>Health, strike, guard, fury, aim, speed.</summary>
    public required IReadOnlyList<Label> Stats { get; init; }

    public required Button LeftButton { get; init; }

    public required Button RightButton { get; init; }

    public required Func<SkillSign> Skill { get; init; }

    public required Tooltip Tooltip { get; init; }

    public void Show(int bossId)
    {
        _bossId = bossId;
        _wave = 0;
        _waves = TableSheets.Instance.WorldBossCharacterSheet.TryGetValue(bossId, out var row) ? row.WaveStats : [];
        UpdateView();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RightButton.SetAction(() => Turn(1));
        LeftButton.SetAction(() => Turn(-1));
    }

    protected override void OnStarted() => Tooltip.SceneObject.SetActive(false);

    /// <summary>Shows the next or the previous wave; after the last one comes the first.</summary>
    private void Turn(int by)
    {
        _wave = (_wave + by + _waves.Count) % _waves.Count;
        UpdateView();
    }

    private void UpdateView()
    {
        if (_wave >= _waves.Count)
        {
            return;
        }

        var now = _waves[_wave];
        BossImage.Sprite = WorldBossLook.FigureOf(_bossId);
        BossName.Text = L10nManager.LocalizeCharacterName(_bossId);
        Wave.Text = L10nManager.Localize("UI_WORLD_BOSS_WAVE_FORMAT", _wave + 1);
        Content.Text = L10nManager.Localize($"UI_BOSS_{_bossId}_INFO_WAVE{_wave + 1}");
        foreach (var (label, (type, value)) in Stats.Zip(
            [
                (StatType.HP, now.HP), (StatType.ATK, now.ATK), (StatType.DEF, now.DEF), (StatType.CRI, now.CRI),
                (StatType.HIT, now.HIT), (StatType.SPD, now.SPD),
            ]))
        {
            label.Text = type.ValueToString(value);
        }

        int[] all = [now.EnrageSkillId, .. TableSheets.Instance.WorldBossActionPatternSheet.TryGetValue(_bossId, out var pattern)
            ? pattern.Patterns.ElementAtOrDefault(_wave)?.SkillIds ?? []
            : []];
        _skills.Fill(Skill, [.. all.Distinct()], (sign, id) =>
        {
            sign.Icon.Sprite = Assets.Load<Sprite>(id == now.EnrageSkillId ? "icon/fury" : IconOf(id));
            sign.Name.Text = L10nManager.Localize($"SKILL_NAME_{id}");
            sign.Button.SetAction(() => Tooltip.PointAt(
                sign.Rect, L10nManager.Localize($"SKILL_NAME_{id}"), L10nManager.Localize($"SKILL_DESCRIPTION_{id}")));
        });
    }

    private static string IconOf(int skillId) => TableSheets.Instance.SkillSheet.TryGetValue(skillId, out var row)
        ? row.SkillCategory switch
        {
            SkillCategory.DoubleAttack => "icon/strike",
            SkillCategory.AreaAttack => "icon/horn",
            _ => "icon/battle",
        } : "icon/battle";

    /// <summary>What the beast can do. A press tells more.</summary>
    public sealed class SkillSign : Component
    {
        public required Button Button { get; init; }

        public required Image Icon { get; init; }

        public required Label Name { get; init; }
    }
}
