/*
 * Builds one button for each method of RuntimeUnitTest that carries QZUnitTestAttribute, by
 * cloning the "Item" child into "Content". A click runs the method by reflection with the field's
 * current text and logs the time it took.
 */
using System.Diagnostics;
using System.Reflection;

namespace Ravok.Game;

/// <summary>The console's page with a button for each test of <see cref="RuntimeUnitTest"/>.</summary>
public sealed class DebugUI_UnitTest : Component
{
    /// <summary>What the tests are given.</summary>
    [Authored] public InputField m_Input = null!;

    protected override void OnStarted()
    {
        SceneObject list = Object.Child("Template")!, item = Object.Child("Item")!;
        IEnumerable<MethodInfo> methods = typeof(RuntimeUnitTest).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        // Reflection promises no order of methods, so sorting by token keeps the buttons in a
        // steady one.
        foreach (MethodInfo test in methods.OrderBy(method => method.MetadataToken))
        {
            // Methods without the attribute, inherited ones included, get no button.
            if (test.GetCustomAttribute<QZUnitTestAttribute>()?.TestDescript is not { } description) continue;
            SceneObject entry = Scenes.Clone(item);
            entry.Transform.SetParent(Object.Child("Content")!.Transform, keepWorld: false);
            (entry.Name, entry.Active) = (test.Name, true);
            entry.Child("Item Label")!.Get<Label>()!.Text = Literal.Of(description);
            entry.Get<Button>()!.Clicked += () => Run(test, description);
        }

        Toggle toggle = Object.Child("Toggle")!.Get<Toggle>()!;
        toggle.Changed += open => list.Active = open;
        // Set after the handler is attached, so that the change can reach the list.
        toggle.IsOn = true;
    }

    void Run(MethodInfo test, string description)
    {
        long begun = Stopwatch.GetTimestamp();
        // A test must take exactly one string. Its exception arrives unwrapped and skips the log
        // line below.
        test.Invoke(Get<RuntimeUnitTest>(), BindingFlags.DoNotWrapExceptions, null, [m_Input.Text], null);
        // Measures until the method returns; work it leaves running is not counted.
        TimeSpan took = Stopwatch.GetElapsedTime(begun);
        Debug.Log(
            $"<color=green>测试用例</color>\t<color=yellow>{description}</color>\t执行完成！耗时:<color=red>{took.TotalMilliseconds}毫秒\t{took.TotalSeconds}秒</color>");
    }
}
