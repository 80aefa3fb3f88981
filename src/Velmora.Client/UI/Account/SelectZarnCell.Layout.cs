namespace Velmora.UI;

public sealed partial class SelectZarnCell
{
    internal static SelectZarnCell Create() => ScrollLists.Cell(50, box =>
    {
        var line = box.Strip(At.Fill());
        line.Label.Margins = new(20, 0, 0, 0);
        return new SelectZarnCell
        {
            Button = line, Lamp = box.Image(At.Left(14, 18, 18), "ui/lamp/on"), NewMark = box.Image(At.Right(12, 28, 28), "icon/horn"),
        };
    });
}
