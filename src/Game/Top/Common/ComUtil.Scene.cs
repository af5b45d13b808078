namespace Ravok.Game;

// Windows that every feature opens, and the ways between board, canvas and screen.
public static partial class ComUtil
{
    /// <summary>Where the player looks at the board.</summary>
    public static Vector3 CameraPostion => ScreenGestureTool.Instance.MapCamera.Transform.Position;

    /// <summary>Covers the screen until the server has answered; with false for a purchase.</summary>
    public static void ShowLinkServerUI(bool showInteracting)
    {
        if (UIMgr.ShowUI<LinkServerUICtrl>() is not { } overlay) return;
        if (showInteracting) overlay.ShowInteracting();
        else overlay.ShowShopping();
    }

    public static void HideLinkServerUI()
    {
        if (UIMgr.IsOpen<LinkServerUICtrl>()) UIMgr.HideUI<LinkServerUICtrl>();
    }

    /// <summary>
    /// The built-in avatar, or a placeholder until the picture of the outside account is at hand; the callback puts that on the image.
    /// </summary>
    public static void ShowAvatar(Image image, string avatarUrl, int avatarId, Action<string, Sprite> callback) =>
        image.Sprite = AvatarOf(avatarUrl, avatarId, callback);

    /// <inheritdoc cref="ShowAvatar(Image, string, int, Action{string, Sprite})"/>
    public static void ShowAvatar(CircleImage image, string avatarUrl, int avatarId, Action<string, Sprite> callback) =>
        image.sprite = AvatarOf(avatarUrl, avatarId, callback);

    static Sprite? AvatarOf(string avatarUrl, int avatarId, Action<string, Sprite> callback)
    {
        if (avatarId != 0) return SpriteAtlasUtil.LoadSprite($"{avatarId}", AtlasDef.Avatar);
        ThirdPartyAvatarMgr.GetThirdPartyAvatar(avatarUrl, callback);
        return SpriteAtlasUtil.LoadSprite("icon_avatar", AtlasDef.Share);
    }

    /// <summary>Back from a battle to the scene that the player came from.</summary>
    public static void QuitTheFightingScene()
    {
        if (UIMgr.IsOpen<BattleUICtrl>()) UIMgr.HideUI<BattleUICtrl>();
        BattleSystem.RefreshIsOpenAttackUI();
        BattleSystem.ClearBattleSystem();
        if (NoviceGuideMgr.GetSectionData(NoviceGuideSection.MathFighting) is { state: NoviceGuideState.Unlocked } lesson)
        {
            if (lesson.currentIndex != NoviceGuideMgr.MatchFighting_240080)
            {
                NoviceGuideMgr.Instance!.FinishTheGuide(lesson.currentIndex);
                NoviceGuideMgr.Instance.UnlockTheGuide(NoviceGuideMgr.MatchFighting_240085);
            }

            GameMgr.InMergeScene();
        }
        else if (GameMgr.LastMainState == GameState.DefensiveScene)
        {
            GameMgr.InDefensiveScnene();
        }
        else
        {
            GameMgr.InMergeScene();
        }
    }

    /// <summary>A place in the world as one on a canvas that covers the camera's view.</summary>
    public static Vector2 WorldToCanvasPosition(WidgetRect canvas, Camera camera, Vector3 position)
    {
        Vector3 view = camera.WorldToViewport(position);
        return new Vector2(view.X - canvas.Pivot.X, view.Y - canvas.Pivot.Y) * canvas.LocalRect.Size;
    }

    /// <summary>The way back.</summary>
    public static Vector3 CanvasToWorldPosition(WidgetRect canvas, Camera camera, Vector2 anchored)
    {
        Vector2 view = anchored / canvas.LocalRect.Size + canvas.Pivot;
        return camera.ViewportToWorld(new(view, canvas.Position.Z - camera.Transform.Position.Z));
    }

    /// <summary>The pointer is over the rectangle.</summary>
    public static bool JudgeClickTheSpecifiedPosition(WidgetRect rect) => rect.ContainsScreenPoint(Input.PointerPosition, UIMgr.UICamera);

    /// <summary>The pointer is over one of the rectangles.</summary>
    public static bool JudgeClickTheSpecifiedPosition(IEnumerable<WidgetRect> rects) => rects.Any(JudgeClickTheSpecifiedPosition);
}
