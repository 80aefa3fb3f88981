namespace Velmora.Engine;

using System.ComponentModel;
using System.Diagnostics;

/// <summary>Opens pages on desktops that have a program for it.</summary>
internal static class Browser
{
    /// <summary>
    /// The opener's exit code tells whether there was a browser. Where the opener is the browser itself, it comes only when that is closed.
    /// </summary>
    public static async Task OpenAsync(Uri page, Action<Uri> refuse)
    {
        try
        {
            using var opener = Process.Start("xdg-open", [page.AbsoluteUri]);
            await opener.WaitForExitAsync();
            if (opener.ExitCode == 0)
            {
                return;
            }
        }
        catch (Win32Exception e)
        {
            Debug.Info($"Nobody opens pages here: {e.Message}");
        }

        refuse(page);
    }
}
