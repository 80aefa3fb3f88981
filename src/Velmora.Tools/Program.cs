using System.CommandLine;
using Velmora.Tools.Balance;
using Velmora.Tools.Gallery;
using Velmora.Tools.States;
using Velmora.Tools.Tables;
using Velmora.Tools.Timeline;

RootCommand root = new("Tools for those who build Velmora.")
{
    TablesCommand.Create(),
    BalanceCommand.Create(),
    TimelineCommand.Create(),
    GalleryCommand.Create(),
    FramesCommand.Create(),
    SoundsCommand.Create(),
    StateCommand.Create(),
    BlockCommand.Create(),
};
return root.Parse(args).Invoke();
