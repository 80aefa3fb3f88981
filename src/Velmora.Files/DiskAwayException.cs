namespace Velmora.Files;

/// <summary>A link leads nowhere: its disk is not connected. What lies there is not lost, so nothing begins anew in its place.</summary>
public sealed class DiskAwayException(string link) : IOException($"{link} leads to a disk that is not there. Connect it, then try again.")
{
    /// <summary>Whether a path is such a link, or lies behind one. To the system it looks like a stray file.</summary>
    public static void ThrowIfAway(string path)
    {
        for (var place = Path.GetFullPath(path); place is not null; place = Path.GetDirectoryName(place))
        {
            if (new FileInfo(place).LinkTarget is not null && LeadsNowhere(place))
            {
                throw new DiskAwayException(place);
            }
        }
    }

    private static bool LeadsNowhere(string link)
    {
        try
        {
            File.OpenHandle(link).Dispose();
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e is FileNotFoundException or DirectoryNotFoundException; // a folder that is there opens as no file either
        }
    }
}
