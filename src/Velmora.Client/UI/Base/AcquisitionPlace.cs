namespace Velmora.UI;

/// <summary>Where something can be had, and the way there. A place without a stage has number 0.</summary>
public sealed record AcquisitionPlace(ShortcutHelper.PlaceType Type, string GuideText, System.Action OnClick, int StageId = 0);
