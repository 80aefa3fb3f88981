namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The card of a companion, as it stands among others.</summary>
public static class PetViews
{
    public static PetSlotView PetSlot(this Box box, At at)
    {
        var root = box.Add("PetSlot", at, 172, 226);
        var chosen = root.Add("Chosen", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/board/halo"), TakesHits = false });
        var view = root.Window(At.Fill(), "place/den");
        var info = view.Add("Info", At.Fill());
        var pet = info.Companion(At.Bottom(80, 0, 0), 0.72f);
        var veil = info.Add("Asleep", At.Fill(), new Image { Colour = new(0.09f, 0.06f, 0.16f, 0.62f), TakesHits = false });
        info.Surface(At.Along(0, 74), "ui/dusk");
        var wait = info.Add("Loading", At.Fill());
        wait.Spinner(At.Center(48, 48));
        var grow = info.Image(At.TopRight(8, 8, 30, 30), "icon/plus");
        var call = info.Image(At.TopRight(8, 8, 32, 32), "icon/summon");
        return root.With(new PetSlotView
        {
            Button = root.With(new Button()),
            PetGraphic = pet,
            LevelText = info.Label(At.TopLeft(12, 8, 80, 26), Look.Amount.At(17).To(Align.MiddleLeft)),
            InfoView = info.With(new PetInfoView
            {
                PetNameText = info.Label(At.Along(28, 28, 8, 8), Look.Title.At(19)),
                GradeText = info.Label(At.Along(10, 20, 8, 8), Look.Caption.At(13.5f)),
            }),
            LevelUpNotification = grow.SceneObject,
            DimObject = veil.SceneObject,
            SummonableNotification = call.SceneObject,
            LoadingObject = wait.SceneObject,
            SelectedObject = chosen.SceneObject,
            StateText = wait.Label(At.Center(150, 24, 0, -40), Look.Caption.At(14)),
        });
    }

    public static PetInventory PetInventory(this Box box, At at, bool hasSelectButton = false)
    {
        var scroll = box.Scroll(at, out var content, 7);
        return new Box(scroll.SceneObject).With(new PetInventory
        {
            ScrollRect = scroll, DescriptionViewTemplate = () => Description(content), HasSelectButton = hasSelectButton,
        });
    }

    private static PetDescriptionView Description(Box content)
    {
        var root = content.Add("PetDescription", At.Size(400, 86));
        var strip = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        var words = root.Add("Words", At.Fill());
        var view = words.Window(At.Left(9, 70, 70), "place/den");
        var button = root.With(new Button { Target = strip });
        var busy = words.Text(At.TopRight(66, 10, 66, 24), Look.Quiet.At(15).To(Align.MiddleRight), "UI_AT_WORK");
        var nobody = root.Add("Nobody", At.Fill());
        nobody.Text(At.Fill(24, 0, 24, 1), Look.Heading, "UI_NO_COMPANION");
        return root.With(new PetDescriptionView
        {
            Button = button,
            InUseObject = busy.SceneObject,
            DescriptionObject = words.SceneObject,
            EmptyObject = nobody.SceneObject,
            TitleText = words.Label(At.Fill(94, 8, 132, 50), Look.Heading),
            PetGraphic = view.Companion(At.Bottom(10, 0, 0), 0.36f),
            LevelText = words.Label(At.TopRight(18, 10, 46, 24), Look.Quiet.At(15).To(Align.MiddleRight)),
            DescriptionText = words.Label(At.Fill(94, 38, 18, 8), Look.Body.At(16).To(Align.MiddleLeft)),
            DimmedImage = root.Add(
                new Image { Sprite = Assets.Load<Sprite>("ui/veil"), Colour = new(1, 1, 1, 0.5f), TakesHits = false, Enabled = false },
                At.Fill(), null, null),
        });
    }
}
