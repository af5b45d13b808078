namespace Ravok.Game;

public static partial class ComUtil
{
    /// <summary>One frame at 30 a second: the unit in which windows and texts give their animation times.</summary>
    public const float FT = 0.03333f;
    public const float FT60 = 0.016666668f;

    public const string NoText = "noText";
    public const string NullText = "";

    public const string L_UI = "UI";
    public const string L_MAP_OBJECT = "MapObject";
    public const string L_UI_INGAME = "UIInGame";
    public const string L_SpriteUI = "SpriteUI";
    public const string L_FightingUI = "FightingUI";
    public const string L_HideInScene = "HideInScene";

    /// <summary>Milliseconds for which the chat remembers a sent message as a possible repeat.</summary>
    public const long CHAT_REPEAT_MSG_CHECK_RANGE = 1_800_000;

    public static readonly Color ColorA = new(1, 1, 1, 0);
    public static readonly Color ColorA_Black = new(0, 0, 0, 0);

    /// <summary>Pictures for advertisements hide some tips; nothing in the game switches it on.</summary>
    public static bool TOUFANG_TIP;

    public static string DEVICE_LANGUAGE = "";

    static Material? greyMaterial;

    static ComUtil() => StaticState.OnReset(() =>
    {
        USEGEM_TIP = TOUFANG_TIP = false;
        DEVICE_LANGUAGE = "";
        greyMaterial = null;
        worldBlockList = null;
        objectInfoDic.Clear();
        skeletonDic.Clear();
        CurrentGoldBar = null;
        CurrentWaterBar = null;
        CurrentDiamondBar = null;
        CurrentApBar = null;
        CurrentBreakThroughBar = null;
        CurrentFightTicketBar = null;
        CurrentLotteryTicketBar = null;
        CurrentExpBar = null;
    });

    /// <summary>Greys a picture out.</summary>
    public static Material? GreyMaterial => greyMaterial ??= ResMgr.Load<Material>("GrayMaterial");

    /// <summary>Board requests of the merge scene may be sent.</summary>
    public static bool CanSendToServer => GameMgr.CurrentState == GameState.MergeScene;

    public static bool CanSendToServerForBaseCamp => CanSendToServer;

    public static bool CanSendToServerForDefensive => GameMgr.CurrentState == GameState.DefensiveScene;
}
