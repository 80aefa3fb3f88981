namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class MailCell
{
    internal const float Height = 68;

    /// <summary>How far the words keep from the right edge.</summary>
    private const float WithButton = 130, WithoutButton = 20;

    internal static MailCell Create() => ScrollLists.Cell(Height, sheet =>
    {
        var envelope = sheet.Add(new Image(), At.Fill(), null, null);
        return new MailCell
        {
            Envelope = envelope,
            Sheet = sheet.With(new Button()),
            IconImage = sheet.Image(At.Left(16, 50, 50), null),
            Content = sheet.Label(At.Fill(80, 6, WithButton, 22), Look.Paper.At(16).To(Align.MiddleLeft)),
            Time = sheet.Label(At.Along(6, 16, 80, 130), Look.PaperQuiet.At(12.5f).To(Align.MiddleLeft)),
            Button = sheet.Button(At.Right(14, 104, 46), Dye.Heather, size: 17).Says("UI_READ"),
        };
    });
}
