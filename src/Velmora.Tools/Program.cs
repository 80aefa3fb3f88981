return Velmora.Tools.Toolbox.Run(args, Console.Error);
