/*
 * Picks one of three tasks by the number and first word of the arguments and turns its outcome
 * into an exit code: 0 for success, 1 for failure, 2 for arguments that fit none.
 */
using ContentBuilder;
using ContentBuilder.Languages;

try
{
    switch (args)
    {
        // Has to stand before the case of two folders, which would match these arguments too.
        case ["texts", var repository]:
            return TextUpdate.Run(Path.GetFullPath(repository)) == 0 ? 0 : 1;
        case ["licences", var sources, var content, var files, var output]:
            Licences.Write(new ContentFolders(Path.GetFullPath(sources), Path.GetFullPath(content)), files, output);
            return 0;
        case [var sources, var output]:
            return new ContentBuild(new ContentFolders(Path.GetFullPath(sources), Path.GetFullPath(output))).Run() == 0 ? 0 : 1;
        default:
            Console.Error.WriteLine("""
                ContentBuilder SOURCES OUTPUT: makes what the engine loads of the files in SOURCES
                ContentBuilder licences SOURCES CONTENT FILES OUTPUT: writes the licences of what was made and of the packages from which the listed files come
                ContentBuilder texts REPOSITORY: adds new texts to content/languages and lists what waits for a translation
                """);
            return 2;
    }
}
catch (InvalidDataException error)
{
    // Shows the message without a stack trace; other exceptions pass through.
    Console.Error.WriteLine(error.Message);
    return 1;
}
