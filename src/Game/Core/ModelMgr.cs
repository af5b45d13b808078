namespace Ravok.Game;

/// <summary>Creates every model once and leads all of them, in a fixed order, through the logins of the run.</summary>
public static class ModelMgr
{
    static readonly List<IModel> modelList = [];

    static ModelMgr() => StaticState.OnReset(modelList.Clear);

    public static IReadOnlyList<IModel> Models => modelList;

    public static void Initialize() => throw new NotImplementedException();

    public static void InitializeGameData()
    {
        foreach (IModel model in modelList) model.InitializeGameData();
    }

    public static void InitializeDependentData()
    {
        foreach (IModel model in modelList) model.InitializeDependentData();
    }

    public static void Clear()
    {
        foreach (IModel model in modelList) model.Clear();
    }
}
