namespace Ravok.Game;

/// <summary>Receives what the hosting program answers and reports; lives on the scene object of the same name.</summary>
public sealed class QZNativeCallEngine : Component;
