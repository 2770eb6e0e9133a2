// Hands the command line to the editor's tool and returns its result as the exit code.
return Tivra.Tools.PlotPoint.PlotPointEditor.Tool.Run(args);
