namespace Ravok.Game;

/// <summary>What the merge scene's flying objects still hold.</summary>
public sealed class FlyingOutputData : LocalDBBase;
