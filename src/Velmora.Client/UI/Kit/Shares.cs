namespace Velmora.UI;

public static class ShareExtensions
{
    /// <summary>A column of the screen from one share of its width to another, so that wide and narrow screens are divided alike.</summary>
    public static Box Share(this Box box, float from, float to, float top = 0, float bottom = 0, float left = 0, float right = 0)
    {
        var share = box.Add("Share", At.Fill(left, top, right, bottom));
        share.Rect.AnchorMin = new(from, 0);
        share.Rect.AnchorMax = new(to, 1);
        return share;
    }
}
