namespace Velmora.UI;

using Velmora.Engine;

public static class KeyImportExtensions
{
    public static KeyImport KeyImport(this Box page, Colour night)
    {
        var root = page.Add("KeyImport", At.Fill(), new Image { Colour = night });
        var question = root.Panel(At.Center(420, 236));
        question.Banner(width: 270).Says("BTN_IMPORT_KEY");
        question.Text(At.Across(44, 64, 34, 34), Look.Body, "UI_IMPORT_KEY_CONTENT");
        var guide = root.Panel(At.Center(460, 372));
        guide.Banner(width: 270).Says("BTN_IMPORT_KEY");
        var paper = guide.Parchment(At.Across(42, 214, 28, 28));
        return root.With(new KeyImport
        {
            question = question.SceneObject,
            closeButton = question.Close(),
            cameraButton = question.TextButton(At.BottomLeft(34, 30, 168, 58), "BTN_CAMERA"),
            galleryButton = question.TextButton(At.BottomRight(34, 30, 168, 58), "BTN_GALLERY", Dye.Heather),
            guide = guide.SceneObject,
            guideCloseButton = guide.Close(),
            guideImages = [paper.Image(At.Top(16, 104, 104), "icon/key"), paper.Image(At.Top(16, 104, 104), "icon/code")],
            guideText = paper.Label(At.Along(16, 66, 24, 24), Look.Paper),
            guideNextButton = guide.TextButton(At.Bottom(28, 190, 58), "BTN_NEXT"),
            codeReaderView = Reader(root),
        });
    }

    private static CodeReaderView Reader(Box root)
    {
        var view = root.Add("CodeReader", At.Fill());
        var back = view.Header(string.Empty, out var title);
        title.Says("UI_SCAN_CODE");
        var frame = view.Panel(At.Center(420, 420, 0, 4));
        view.Board(At.Bottom(36, 480, 42)).Text(At.Fill(18, 0, 18, 1), Look.Caption.At(17), "UI_SCAN_CODE_CONTENT");
        return view.With(new CodeReaderView { backButton = back, cameraImage = frame.Add(new RawImage { TakesHits = false }, At.Fill(26), null, null) });
    }
}
