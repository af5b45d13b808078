namespace Ravok.Content;

/// <summary>Runs every check over the content folder and prints what is wrong, one line each.</summary>
public static class Checker
{
    public static int Run(ContentFolder content)
    {
        List<Finding> findings = [.. TableCheck.Run(content.Source), .. AssetCheck.Run(content), .. ClipCheck.Run(content)];
        foreach (Finding finding in findings.Distinct()) Console.WriteLine(finding with { File = Path.IsPathRooted(finding.File) ? content.Relative(finding.File) : finding.File });
        Console.WriteLine($"{findings.Count} findings");
        return findings.Count == 0 ? 0 : 1;
    }
}
