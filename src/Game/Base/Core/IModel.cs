namespace Ravok.Game;

/// <summary>Holds one feature's state for the whole run; <see cref="ModelMgr"/> leads it through the logins.</summary>
public interface IModel
{
    /// <summary>Once a process, after every model exists: subscribe here.</summary>
    void Initialize() { }

    /// <summary>At each login: take the feature's share of the game data.</summary>
    void InitializeGameData() { }

    /// <summary>Right after every model has its game data: what depends on other models.</summary>
    void InitializeDependentData() { }

    /// <summary>The login has ended: drop its state, stay subscribed.</summary>
    void Clear() { }
}
