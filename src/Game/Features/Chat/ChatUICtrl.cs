namespace Ravok.Game;

/// <summary>The chat.</summary>
public sealed partial class ChatUICtrl : UIBase;
