namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The buttons of the kit, and what stands on them.</summary>
public static class Buttons
{
    /// <summary>Text and icon are optional; with a price the text moves aside for it.</summary>
    public static PushButton Button(this Box box, At at, Dye dye = Dye.Amber, string text = "", string? icon = null, float size = 20)
    {
        var root = box.Add("PushButton", at, 140, 52);
        var foot = root.Add(new Image(), At.Fill(), null, null);
        var face = root.Add("Face", At.Fill(0, 0, 0, 6.2f));
        var block = face.Add(new Image { TakesHits = false }, At.Fill(), null, null);
        var button = root.With(new PushButton { Foot = foot, Block = block, Face = face.Rect, Target = block });
        button.Label = face.Label(At.Fill(10, 2, 10, 4), (dye == Dye.Amber ? Look.OnAmber : Look.OnDye).At(size), text);
        if (icon is not null)
        {
            button.Icon = face.Image(text.Length > 0 ? At.Left(10, 34, 34) : At.Center(36, 36), icon);
            button.Label.Margins = new(34, 0, 0, 0);
        }

        root.With(new PressMotion { Face = face.Rect });
        button.Dye = dye;
        return button;
    }

    /// <summary>A button whose text comes from the tables.</summary>
    public static PushButton TextButton(this Box box, At at, string key, Dye dye = Dye.Amber) => box.Button(at, dye).Says(key);

    /// <summary>From now on the button shows this text of the tables; its icon moves aside.</summary>
    public static PushButton Says(this PushButton button, string key)
    {
        button.Label!.Says(key);
        if (button.Icon is { } icon)
        {
            At.Left(10, 34, 34).Place(icon.Rect);
        }

        return button;
    }

    /// <summary>The one main button of a screen, in a brass setting.</summary>
    public static PushButton MainButton(this Box box, At at, string text = "", string? icon = null, float size = 26)
    {
        var setting = box.Add("Setting", at, 210, 64, new Image { Sprite = Assets.Load<Sprite>("ui/setting"), TakesHits = false });
        var button = setting.Button(At.Fill(7), Dye.Amber, text, icon, size);
        button.Setting = setting.SceneObject;
        return button;
    }

    /// <summary>A painted thing in a round of wood and brass.</summary>
    public static Button RoundButton(this Box box, At at, string? icon, Dye dye = Dye.Plum)
    {
        var root = box.Add("Button", at, 52, 52);
        var face = root.Add("Face", At.Fill());
        var medal = face.Add(new Image { Sprite = dye.Of("medallion") }, At.Fill(), null, null);
        if (icon is not null)
        {
            face.Image(At.Fill(3), icon);
        }

        var button = root.With(new Button { Target = medal });
        root.With(new PressMotion { Face = face.Rect, Travel = 3 });
        return button;
    }

    /// <summary>An icon before a number; a press tells more.</summary>
    public static Counter Counter(this Box box, At at, string icon)
    {
        var root = box.Add("Counter", at, 140, 31);
        var pill = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/pill") }, At.Fill(12, 0, 0, 0), null, null);
        var label = root.Label(At.Fill(34, 0, 13, 1), Look.Amount.To(Align.MiddleRight));
        return root.With(new Counter { Icon = root.Image(At.Left(-6, 42, 42), icon), Label = label, Target = pill });
    }

    /// <summary>A counter for what comes back by itself, such as tickets: it also shows how full it is, and when there is more.</summary>
    public static Counter TicketCounter(this Box box, At at, string icon)
    {
        var root = box.Add("Counter", at, 150, 31);
        var pill = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/pill") }, At.Fill(12, 0, 0, 0), null, null);
        var gauge = root.Bar(At.Fill(17, 5, 5, 5));
        return root.With(new Counter
        {
            Gauge = gauge,
            Icon = root.Image(At.Left(-6, 42, 42), icon),
            Label = root.Figures(At.Fill(34, 5, 12, 5), 16),
            Left = root.Label(At.Bottom(-17, 120, 16, 12), Look.Caption.At(12)),
            Whole = root.Add("Whole", At.Fill(-6, -5, -4, -20)).Rect,
            Target = pill,
        });
    }

    /// <summary>A place that can be gone to: a round sign and its name below.</summary>
    public static SignButton SignButton(
        this Box box, At at, string icon, string name = "", float size = 63, Dye dye = Dye.Plum, bool hints = false)
    {
        var root = box.Add("SignButton", at, size + 16, size + 22);
        var button = root.RoundButton(At.Top(0, size, size), null, dye);
        var label = root.Label(At.Across(size + 5, 20, -2, -2), Look.Caption.At(size > 56 ? 15 : 13), name);
        Box sign = new(button.SceneObject);
        sign.Add("Hold", At.Bottom(-27, size + 16, 27), new Image { Colour = Colour.Clear }); // a press on the name counts too
        return root.With(new SignButton
        {
            Button = button,
            Label = label,
            Icon = new Box(button.SceneObject.Find("Face")!).Image(At.Fill(3), icon),
            Badge = sign.Badge(At.TopRight(-5, -4), hints: hints),
            Cover = sign.LockCover(round: true),
        });
    }

    /// <summary>A badge that counts: a red one calls the player, a green one only tells what he has left.</summary>
    /// <param name="box">What it belongs to.</param>
    /// <param name="at">Its place.</param>
    /// <param name="calls">Whether it is red.</param>
    /// <param name="hints">Only a dot: something could be done or be better. The full seal is for what waits to be taken.</param>
    public static Badge Badge(this Box box, At at, bool calls = true, bool hints = false)
    {
        var root = box.Add(
            "Badge", at, 22, 22, new Image { Sprite = Assets.Load<Sprite>(calls ? "ui/badge" : "ui/badge/calm"), TakesHits = false });
        var badge = root.With(new Badge { Label = root.Label(At.Fill(), Look.Badge) });
        return hints ? badge.AsDot() : badge;
    }

    /// <summary>A button with a price, which stands in a hollow of the same resin.</summary>
    public static PushButton PriceButton(this Box box, At at, string icon, out Label price, string text = "")
    {
        var button = box.Button(at, Dye.Amber, text, size: 25);
        button.HearsKeys = false;
        Box face = new(button.Face.SceneObject);
        var hollow = face.Add("Hollow", At.Right(12, 116, 38), new Image { Sprite = Assets.Load<Sprite>("ui/hollow"), TakesHits = false });
        button.Hollows.Add(hollow.SceneObject.Get<Image>()!);
        hollow.Image(At.Left(3, 33, 33), icon);
        price = hollow.Label(At.Fill(36, 0, 13, 1), Look.Amount.At(20).To(Align.MiddleRight));
        button.Label!.Margins = new(8, 0, 122, 0);
        return button;
    }

    /// <summary>The knob that closes a popup.</summary>
    public static Button Close(this Box popup)
    {
        var button = popup.RoundButton(At.TopRight(-12, -12, 48, 48), "icon/cross").TurnsBack();
        button.SceneObject.Add(new WayOut());
        return button;
    }

    /// <summary>A round button that explains what is seen.</summary>
    public static Button Help(this Box box, At at) => box.RoundButton(at, "icon/help");
}
