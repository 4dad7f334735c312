using ContentBuilder;
using ContentBuilder.Languages;

switch (args)
{
    case ["texts", var repository]:
        return TextUpdate.Run(Path.GetFullPath(repository)) == 0 ? 0 : 1;
    case [var sources, var output]:
        return new ContentBuild(new ContentFolders(Path.GetFullPath(sources), Path.GetFullPath(output))).Run() == 0 ? 0 : 1;
    default:
        Console.Error.WriteLine("""
            ContentBuilder SOURCES OUTPUT: makes what the engine loads of the files in SOURCES
            ContentBuilder texts REPOSITORY: adds new texts to content/languages and lists what waits for a translation
            """);
        return 2;
}
