namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class QelSettingPopup
{
    [Template("UI/Prefabs/UI_QelSettingPopup")]
    private static SceneObject Create() => Kit.Popup("UI_QelSettingPopup", 360, 236, box =>
    {
        box.Banner("UI_QEL_TITLE", width: 180);
        return new QelSettingPopup
        {
            QelButton = box.Button(At.Top(54, 270, 62), icon: "icon/tree").Says("UI_QEL_CONNECT"),
            OpenSeaButton = box.Button(At.Top(130, 270, 62), Dye.Heather, icon: "icon/coin").Says("UI_MARKET"),
        };
    });
}
