namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Engine;
using Velmora.Model;
using Velmora.UI;

/// <summary>The bar over a fighter's head. It comes with the first news of his life.</summary>
internal sealed class LifeOverhead
{
    private HudContainer? _hud;
    private HpBar? _bar;

    public bool IsThere => _bar is not null;

    public void Show(Fighter model, long hp)
    {
        _hud ??= Widget.Create<HudContainer>(activate: true);
        _bar ??= MakeBar(_hud);
        _bar.Set(hp, model.AdditionalHP, model.HP);
        _bar.SetLevel(model.Level);
        _bar.SetBuffs(model.Buffs);
    }

    public void Follow(Transform fighter, Vector3 offset, bool isSeen)
    {
        _hud?.UpdatePosition(fighter, offset);
        _hud?.UpdateAlpha(isSeen ? 1 : 0);
    }

    public void Remove()
    {
        _hud?.SceneObject.Destroy();
        (_hud, _bar) = (null, null);
    }

    private static HpBar MakeBar(HudContainer hud)
    {
        var bar = Widget.Create<HpBar>(activate: true);
        bar.Transform.SetParent(hud.Transform, keepWorldPlace: false);
        bar.Rect.AnchoredPosition = default;
        return bar;
    }
}
