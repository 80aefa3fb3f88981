namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InputBoxPopup
{
    [Template("UI/Prefabs/UI_InputBoxPopup")]
    private static SceneObject Create() => Kit.Popup("UI_InputBoxPopup", MessagePieces.Width, MessagePieces.Height + 56, board =>
    {
        var paper = board.Parchment(At.Fill(26, 42, 26, 100));
        return new InputBoxPopup
        {
            Content = paper.Label(At.Fill(20, 10, 20, 72), Look.Paper),
            InputField = paper.Field(At.Along(16, 46, 24, 24)),
            SubmitButton = board.Onward().Weigh(isFree: true),
            CancelButton = board.Back(),
        };
    });
}
