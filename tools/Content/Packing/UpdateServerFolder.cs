namespace Ravok.Content;

public static class UpdateServerFolder
{
    public static void Write(ContentFolder content, string folder, string[] names) { }
}
