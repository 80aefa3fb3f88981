using System.CommandLine;
using Velmora.Tools.Balance;
using Velmora.Tools.Gallery;
using Velmora.Tools.Tables;

RootCommand root = new("Developer tools of Velmora")
{
    TablesCommand.Create(),
    BalanceCommand.Create(),
    GalleryCommand.Create(),
    FramesCommand.Create(),
    SoundsCommand.Create(),
};
return root.Parse(args).Invoke();
