namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Engine;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.UI;

/// <summary>The bar over a fighter's head, and a hero's title over it. The bar appears with the first change of life.</summary>
internal sealed class LifeOverhead
{
    /// <summary>Places over the head: of the bar, and of the title without it, over it, and over it and its buffs.</summary>
    private const float Bar = 24, OverHead = 14, OverBar = 36, OverBuffs = 80;

    private HudContainer? _hud;
    private HpBar? _bar;

    public bool IsThere => _bar is not null;

    /// <summary>Whether neither bar nor title is seen.</summary>
    public bool IsBare => _hud is not { CanvasGroup.Alpha: > 0 };

    private HudContainer Hud => _hud ??= MakeHud();

    /// <param name="model">The fighter's values.</param>
    /// <param name="hp">The life that is left.</param>
    public void Show(Fighter model, long hp)
    {
        if (_bar is null)
        {
            Bear((model as Model.Player)?.Costumes ?? []);
            Hud.Life = _bar = MakeBar(Hud);
            _bar.GreenBar = model is Enemy ? Dye.Ember : Dye.Leaf;
        }

        _bar.Set(hp, model.AdditionalHP, model.HP);
        _bar.SetLevel(model.Level);
        _bar.SetBuffs(model.Buffs);
        Hud.TitleSocket.AnchoredPosition = new(0, model.Buffs.Count > 0 ? OverBuffs : OverBar);
    }

    /// <summary>Shows the title among these costumes, if there is one.</summary>
    public void Bear(IEnumerable<Costume> costumes)
    {
        if (costumes.FirstOrDefault(costume => costume.ItemSubType == ItemSubType.Title) is { } title)
        {
            Hud.TitleSocket.AnchoredPosition = new(0, OverHead);
            Hud.TitleSocket.Bear(title);
        }
    }

    public void Follow(Transform fighter, Vector3 offset, bool isSeen)
    {
        _hud?.UpdatePosition(fighter, offset);
        _hud?.UpdateAlpha(isSeen ? 1 : 0);
    }

    public void Remove()
    {
        _hud?.SceneObject.Destroy();
        _hud = null;
        _bar = null;
    }

    /// <summary>Made unseen, until it has followed its fighter for the first time.</summary>
    private static HudContainer MakeHud()
    {
        var hud = Widget.Create<HudContainer>(activate: true);
        hud.UpdateAlpha(0);
        hud.Transform.SiblingIndex = 0; // behind speech bubbles and numbers
        return hud;
    }

    private static HpBar MakeBar(HudContainer hud)
    {
        var bar = Widget.Create<HpBar>(activate: true);
        bar.Transform.SetParent(hud.Transform, keepWorldPlace: false);
        bar.Rect.AnchoredPosition = new(0, Bar);
        return bar;
    }
}
