/*
 * Compares lists kept by hand with the classes found by reflection, so that a class that was not
 * registered fails a test. Most tests take the candidates from the game's assembly and remove what
 * CalledBy finds in the registering method; whatever is left is missing. CalledBy reads the
 * method's IL and does not run it. It sees only that method's own body, so registrations moved
 * into a helper would no longer count.
 */
using System.Reflection;
using System.Reflection.Emit;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>The few lists that are kept by hand, because their order matters or their floor knows no feature: nobody may be missing.</summary>
public sealed class RegistrationTests
{
    const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Type[] classes = [.. typeof(GameMgr).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false, IsGenericType: false })];

    static IEnumerable<Type> Models => classes.Where(type => type.IsAssignableTo(typeof(IModel)));

    [Fact]
    public void Every_model_is_made() => Assert.Empty(Models.Except(CalledBy(ModelMgr.Initialize).Select(made => made.DeclaringType)));

    [Fact]
    public void Every_local_record_has_its_table() =>
        Assert.Empty(classes.Where(type => type.BaseType == typeof(LocalDBBase))
            .Except(CalledBy(GameMgr.InitializeLocalDB).Where(call => call.IsGenericMethod).Select(call => call.GetGenericArguments()[0])));

    /// <summary>A cache is what a model saves with a "Save…()" of its own.</summary>
    [Fact]
    public void Every_cache_of_a_model_is_saved_at_the_end()
    {
        // These two are allowed to be missing from SaveAllData; another exception has to be added
        // here by name.
        MethodBase[] savedEarlier = [((Action)MergeSceneModel.SaveFlyWillowCacheData).Method, ((Action)RankModel.SaveRankCacheData).Method];
        Assert.Empty(classes.Where(type => type.Name.EndsWith("Model"))
            .SelectMany(model => model.GetMethods(Statics)).Where(method => method.Name.StartsWith("Save") && method.GetParameters().Length == 0)
            .Except(CalledBy(GameMgr.SaveAllData)).Except(savedEarlier));
    }

    [Fact]
    public void Every_window_that_gets_bars_exists()
    {
        // The field is looked up by its name as a string, so renaming it breaks this test only at
        // run time.
        var bars = (Dictionary<string, SuppliesBarEnum>)typeof(SuppliesBarDisplayData).GetField("barsOfWindows", Statics)!.GetValue(null)!;
        Assert.Empty(bars.Keys.Except(classes.Where(type => type.IsAssignableTo(typeof(UIBase))).Select(type => type.Name)));
    }

    /// <summary>Read from its code, so that no game has to run for it.</summary>
    static IEnumerable<MethodBase> CalledBy(Action caller)
    {
        // The highest byte of a metadata token names its table: 0x06 for methods of this assembly,
        // 0x2B for generic methods with their type arguments filled in. Calls into other
        // assemblies mostly use another table and are passed over.
        const byte ownMethod = 0x06, genericMethod = 0x2B;
        byte[] code = caller.Method.GetMethodBody()!.GetILAsByteArray()!;
        for (int at = 0; at + 4 < code.Length; at++)
            if ((code[at] == OpCodes.Call.Value || code[at] == OpCodes.Newobj.Value) && code[at + 4] is ownMethod or genericMethod && code[at + 3] == 0)
            {
                yield return caller.Method.Module.ResolveMethod(BitConverter.ToInt32(code, at + 1))!;
                // Skips the token just read, so that its bytes are not taken for another call.
                at += 4;
            }
    }
}
