namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class InputBoxPopup
{
    [Template("UI/Prefabs/UI_InputBoxPopup")]
    private static SceneObject Create() => Kit.Popup("UI_InputBoxPopup", MessagePieces.Width, 280, board =>
    {
        var field = board.Field(At.Across(118, 52, 40, 40));
        return new InputBoxPopup
        {
            inputField = field,
            inputFieldPlaceHolder = field.Placeholder!,
            content = board.Label(At.Across(30, 76, 40, 40), Look.Body.At(18)),
            submitButton = board.Onward(),
            cancelButton = board.Back(),
        };
    });
}
