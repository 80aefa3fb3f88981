namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class CombinationSlotsPopup
{
    private const float Width = 160, Height = 182, Gap = 10, Cell = 72;

    private const int Count = 8, Columns = 4;

    public override IReadOnlyList<TutorialTarget> TutorialTargets => [new(TutorialTargetType.CombinationSlots, Slots[0])];

    [Template("UI/Prefabs/UI_CombinationSlotsPopup")]
    private static SceneObject Create() => Kit.Popup("UI_CombinationSlotsPopup", 736, 520, box =>
    {
        box.Banner("UI_CRAFTING_SLOTS", width: 200);
        var grid = box.Grid(At.Top(38, (Columns * (Width + Gap)) - Gap, (2 * Height) + Gap), Width, Height, Gap);
        var button = box.PriceButton(At.Bottom(24, 292, 64), "icon/hourglass", out var price);
        button.Says("UI_WORKSHOP_FINISH_ALL");
        CombinationSlot[] slots = [.. Enumerable.Range(0, Count).Select(_ => Slot(grid))];
        var close = box.Close();
        var (veil, board) = box.Over(470, 520);
        var pets = board.PetInventory(At.Fill(24, 44, 22, 58));
        board.Text(At.Bottom(24, 420, 24), Look.Quiet.At(16).To(Align.MiddleCenter), "UI_PET_CHOSEN_AT_START");
        board.Banner("UI_PETS_TITLE", width: 200);
        return new CombinationSlotsPopup
        {
            Slots = slots,
            PetInventory = pets,
            PetBoard = veil.SceneObject,
            PetCloseButton = board.Close(),
            RapidCombinationButton = button,
            OpenCostText = price,
            CloseButton = close,
        };
    });

    private static CombinationSlot Slot(Box grid)
    {
        var root = grid.Add("CombinationSlot", At.Size(Width, Height));
        var strip = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        var none = Container("None");
        none.Image(At.Top(36, 76, 76), "icon/workshop").Colour = new(0.62f, 0.5f, 0.85f, 0.4f);
        none.Text(At.Across(118, 24, 10, 10), Look.Quiet.At(15).To(Align.MiddleCenter), "UI_WORKSHOP_SLOT_FREE");

        var made = Container("Base");
        var item = made.PassiveCell(At.Top(10, Cell, Cell));
        var working = made.Add("Working", At.Fill());
        var preparing = made.Add("Preparing", At.Fill());
        preparing.Spinner(At.Top(20, 56, 56));
        working.Image(At.TopRight(10, 44, 22, 22), "icon/hourglass");
        var mail = Container("WaitReceive");
        var sent = mail.PassiveCell(At.Top(10, Cell, Cell));
        mail.Image(At.Top(56, 36, 36, 32), "icon/mail");
        var pet = Pet(root);
        var badge = root.Badge(At.TopRight(-5, -5));
        foreach (var part in (Box[])[made, mail, preparing])
        {
            part.SceneObject.SetActive(false);
        }

        return root.With(new CombinationSlot
        {
            TouchHandler = root.With(new Button { Target = strip }),
            ItemView = item,
            WaitingReceiveItemView = sent,
            ProgressBar = working.Bar(At.Across(125, 13, 14, 14)),
            HasNotificationImage = badge,
            RequiredTimeText = working.Label(At.Bottom(10, Width - 28, 24), Look.Caption.At(14.5f)),
            ItemNameText = working.Label(At.Across(84, 38, 10, 10), Look.Heading.At(14.5f).To(Align.MiddleCenter) with { Wraps = true }),
            HourglassCountText = working.Label(At.TopRight(4, 65, 34, 18), Look.Caption.At(13)),
            PreparingText = preparing.Label(At.Fill(10, 98, 10, 8), Look.Quiet.At(14).To(Align.TopCenter) with { Wraps = true }),
            WaitingReceiveText = mail.Label(At.Fill(10, 98, 10, 8), Look.Quiet.At(14).To(Align.TopCenter) with { Wraps = true }),
            LockContainer = Lock(root),
            BaseContainer = made.SceneObject,
            NoneContainer = none.SceneObject,
            PreparingContainer = preparing.SceneObject,
            WorkingContainer = working.SceneObject,
            WaitReceiveContainer = mail.SceneObject,
            PetSelectButton = pet,
            CustomCraftObject = Sign("icon/design"),
            RandomOnlyIcon = Sign("icon/masks"),
        });

        Box Container(string name) => root.Add(name, At.Fill());

        SceneObject Sign(string icon)
        {
            var sign = made.Image(At.TopRight(8, 12, 30, 30), icon).SceneObject;
            sign.SetActive(false);
            return sign;
        }
    }

    private static CombinationSlot.PetSign Pet(Box root)
    {
        var button = root.RoundButton(At.TopLeft(-5, -5, 42, 42), null);
        Box face = new(button.SceneObject.Find("Face")!);
        var nobody = face.Image(At.Fill(8), "icon/paw");
        nobody.Colour = new(0.7f, 0.6f, 0.9f, 0.55f);
        var icon = face.Image(At.Fill(3), null);
        icon.Enabled = false;
        return new(button, icon, nobody.SceneObject, face.Label(At.Bottom(-18, 60, 18, 2), Look.Caption.At(13)));
    }

    private static CombinationSlotLockObject Lock(Box root)
    {
        var veil = root.Add("Lock", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/strip/locked") });
        veil.Image(At.Top(24, 92, 92), "ui/lock");
        var price = veil.Add(
            "Price", At.Bottom(22, 108, 34), new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull"), TakesHits = false });
        var wait = veil.Spinner(At.Bottom(18, 40, 40));
        var icon = price.Image(At.Left(4, 29, 29), "icon/crystal");
        wait.SceneObject.SetActive(false);
        veil.SceneObject.SetActive(false);
        return veil.With(new CombinationSlotLockObject
        {
            LockButton = veil.With(new Button()),
            CostIcon = icon,
            CostText = price.Label(At.Fill(34, 0, 10, 1), Look.Amount.At(16.5f)),
            LoadingIndicator = wait.SceneObject,
            LockPriceObject = price.SceneObject,
        });
    }
}
