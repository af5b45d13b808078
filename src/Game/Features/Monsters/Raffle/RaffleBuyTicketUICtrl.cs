namespace Ravok.Game;

/// <summary>Buys raffle tickets for diamonds.</summary>
public sealed partial class RaffleBuyTicketUICtrl : UIBase;
