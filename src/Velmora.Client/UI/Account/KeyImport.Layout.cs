namespace Velmora.UI;

using Velmora.Engine;

public static class KeyImportExtensions
{
    public static KeyImport KeyImport(this Box page, Colour night)
    {
        var root = page.Add("KeyImport", At.Fill());
        root.Add("Shade", At.Fill(), new Image { Colour = night });
        var question = root.Panel(At.Center(520, 344, 0, -44)); // below the messages
        question.Banner("BTN_IMPORT_KEY", width: 270);
        var questionText = question.Label(At.Across(44, 56, 34, 34), Look.Body);
        question.Text(At.Across(104, 66, 34, 34), Look.Quiet.At(14.5f).To(Align.MiddleCenter) with { Wraps = true }, "UI_KEY_AND_WORLDS");
        var guide = root.Panel(At.Center(460, 372));
        guide.Banner("BTN_IMPORT_KEY", width: 270);
        var paper = guide.Parchment(At.Across(42, 214, 28, 28));
        var field = question.Field(At.Across(180, 46, 34, 34));
        field.Placeholder!.Says("UI_IMPORT_KEY_PATH");
        var ways = question.Row(At.Bottom(30, 464, 58), 10);
        var exchange = root.Panel(At.Center(480, 380));
        exchange.Banner("BTN_IMPORT_KEY", width: 270);
        var sheet = exchange.Parchment(At.Across(44, 220, 28, 28));
        sheet.Image(At.Top(38, 40, 30), "icon/next");
        return root.With(new KeyImport
        {
            Exchange = exchange.SceneObject,
            ExchangeCloseButton = exchange.Close(),
            OldFace = sheet.Portrait(At.Top(14, 80, 80, -86)),
            NewFace = sheet.Portrait(At.Top(14, 80, 80, 86)),
            ExchangeText = sheet.Label(At.Along(10, 108, 20, 20), Look.Paper),
            SaveButton = exchange.TextButton(At.BottomLeft(30, 30, 200, 58), "UI_KEY_BACKUP"),
            TakeButton = exchange.TextButton(At.BottomRight(30, 30, 200, 58), "UI_KEY_EXCHANGE_YES", Dye.Ember),
            Question = question.SceneObject,
            QuestionText = questionText,
            PathField = field,
            CloseButton = question.Close(),
            CameraButton = ways.TextButton(At.Size(148, 58), "BTN_CAMERA", Dye.Heather),
            GalleryButton = ways.TextButton(At.Size(148, 58), "BTN_GALLERY", Dye.Heather),
            PathButton = ways.TextButton(At.Size(148, 58), "UI_OK"),
            Guide = guide.SceneObject,
            GuideCloseButton = guide.Close(),
            GuideImages = [paper.Image(At.Top(16, 104, 104), "icon/key"), paper.Image(At.Top(16, 104, 104), "icon/code")],
            GuideText = paper.Label(At.Along(16, 66, 24, 24), Look.Paper),
            GuideNextButton = guide.TextButton(At.Bottom(28, 190, 58), "BTN_NEXT"),
            CodeReaderView = Reader(root),
        });
    }

    private static CodeReaderView Reader(Box root)
    {
        var view = root.Add("CodeReader", At.Fill());
        var back = view.Header("UI_SCAN_CODE");
        var frame = view.Panel(At.Center(420, 420, 0, 4));
        view.Board(At.Bottom(36, 480, 42)).Text(At.Fill(18, 0, 18, 1), Look.Caption.At(17), "UI_SCAN_CODE_CONTENT");
        return view.With(
            new CodeReaderView { BackButton = back, CameraImage = frame.Add(new RawImage { TakesHits = false }, At.Fill(26), null, null) });
    }
}
