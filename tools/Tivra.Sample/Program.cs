// Runs the sample page's tool with the command line and returns its result as the exit code.
return Tivra.Tools.Common.SamplePage.Tool.Run(args);
