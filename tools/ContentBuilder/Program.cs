using ContentBuilder.Build;

if (args.Length != 2)
{
    Console.Error.WriteLine("ContentBuilder SOURCES OUTPUT: makes what the engine loads of the files in SOURCES");
    return 2;
}
return new ContentBuild(new ContentFolders(Path.GetFullPath(args[0]), Path.GetFullPath(args[1]))).Run() == 0 ? 0 : 1;
