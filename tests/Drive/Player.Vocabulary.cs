using System.Reflection;
using System.Text.Json.Nodes;

namespace Ravok.Drive;

/// <summary>
/// Makes a method of <see cref="Player"/> a command of scripts. Its parameters (string, int, float, optional ones, a last string[]) are the
/// line's words. It returns nothing, or a routine that goes on once a frame.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Makes a method of <see cref="Player"/> without parameters, which returns a <see cref="JsonNode"/>, something to print and expect.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class SubjectAttribute(string name) : Attribute
{
    public string Name => name;
}

// Features bring their own commands and subjects, in files of their own.
sealed partial class Player
{
    static readonly MethodInfo[] methods = typeof(Player)
        .GetMethods(BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static);

    IEnumerable<string> DoMarked(Line line)
    {
        MethodInfo command = methods.FirstOrDefault(method => method.GetCustomAttribute<CommandAttribute>()?.Name == line.Command && Takes(method, line.Words))
            ?? throw new LineFailed($"there is no command \"{line.Command}\" with {line.Words.Length} words");
        object?[] values = [.. command.GetParameters().Select((parameter, i) => Value(parameter, line.Words.Skip(i).ToArray()))];
        foreach (string moment in Call(command, values) as IEnumerable<string> ?? ["done"]) yield return moment;
    }

    JsonNode SeeMarked(string subject) =>
        methods.FirstOrDefault(method => method.GetCustomAttribute<SubjectAttribute>()?.Name == subject) is { } look
            ? (JsonNode)Call(look, [])!
            : throw new LineFailed($"nobody can print \"{subject}\"");

    object? Call(MethodInfo method, object?[] values) => method.Invoke(this, BindingFlags.DoNotWrapExceptions, null, values, null);

    static bool Takes(MethodInfo method, string[] words)
    {
        ParameterInfo[] single = [.. method.GetParameters().Where(parameter => parameter.ParameterType != typeof(string[]))];
        return words.Length >= single.Count(parameter => !parameter.IsOptional)
            && (words.Length <= single.Length || single.Length < method.GetParameters().Length);
    }

    static object? Value(ParameterInfo parameter, string[] rest) =>
        parameter.ParameterType == typeof(string[]) ? rest
        : rest.Length == 0 ? parameter.DefaultValue
        : parameter.ParameterType == typeof(int) ? (object)Whole(rest[0])
        : parameter.ParameterType == typeof(float) ? Number(rest[0])
        : rest[0];
}
