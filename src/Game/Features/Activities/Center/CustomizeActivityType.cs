namespace Ravok.Game;

/// <summary>The kinds of tab, in the order in which they stand. The name followed by "Panel" is the template of the kind's page.</summary>
public enum CustomizeActivityType
{
    LevelGlory,
    LimitedPackage,
    BindingPhoneNumber,
    BindingPlatform,
    RechargePackage,
    DiamondPurchaseSingle,
    DiamondPurchaseMultiple,
    MonsterPackage,
    ExchangeCode,
    CrownPrivilege,
    PaidSignIn,
}
