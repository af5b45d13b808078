using Ravok.Content;

IReadOnlyList<Finding> findings = TableCheck.Run("content");
foreach (Finding finding in findings) Console.WriteLine(finding);
return findings.Count == 0 ? 0 : 1;
