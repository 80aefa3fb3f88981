using System.CommandLine;
using Velmora.Tools.Tables;

RootCommand root = new("Developer tools of Velmora")
{
    TablesCommand.Create(),
};
return root.Parse(args).Invoke();
