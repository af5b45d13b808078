/*
 * Runs one command of the content tool, chosen by matching the whole argument list, and ends with
 * an exit code. Commands that only write return 0, check and economy return what their own methods
 * give, a ContentException prints its message and gives 1, and arguments that match no pattern
 * print the usage and give 2.
 */
using Ravok.Content;

const string usage = """
    Content pack                    packs content/ into out/content; only what changed
    Content check                   lists every dangling name; ends with an error when there is one
    Content economy [DAYS]          plays the tables for 28 days, or as many as named, and prints how a player gets on
    Content bundles DIR [NAME …]    packs bundles (all, or those named) as the resource server hands them out
    Content sheet ATLAS FILE.png    all pictures of an atlas on one page
    Content icon PICTURE FILE.ico   a picture of content/art/pictures as Windows shows a program
    """;

try
{
    // Inside the try, so that a ContentException from here ends as a message too.
    ContentFolder content = ContentFolder.Find();
    switch (args)
    {
        case ["pack"]:
            new Packer(content).PackAll();
            return 0;
        case ["check"]:
            return Checker.Run(content);
        case ["economy", .. var days]:
            return EconomyReport.Print(content, days is [var count] ? int.Parse(count) : 28);
        // Without names the slice is empty, which Write takes as all bundles.
        case ["bundles", var folder, .. var names]:
            UpdateServerFolder.Write(content, folder, names);
            return 0;
        case ["sheet", var atlas, var file]:
            ContactSheet.Write(content, atlas, file);
            return 0;
        case ["icon", var picture, var file]:
            WindowsIcon.Write(content, picture, file);
            return 0;
        default:
            Console.Error.WriteLine(usage);
            return 2;
    }
}
catch (ContentException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
