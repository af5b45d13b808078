/*
 * Lends out the windows that stand over sentry towers and takes them back into one pool, so they
 * can be used again.
 */
namespace Ravok.Game;

/// <summary>The editor's windows over sentry towers.</summary>
public static class PoolMgr_SentryTowerEditorUICtrl
{
    const float Height = 4, Scale = 0.03f;

    static readonly TemplatePool<SentryTowerEditorUICtrl> windows = new(() => PoolMgr.PoolRoot);

    public static SentryTowerEditorUICtrl GetSentryTowerEditorUICtrl(Transform tagert)
    {
        SentryTowerEditorUICtrl window = windows.Get();
        // Place and scale are set at each loan, relative to the new tower, because a reused window
        // may come from another one.
        window.Transform.SetParent(tagert, keepWorld: false);
        (window.Transform.LocalPosition, window.Transform.LocalScale) = (new(0, Height, 0), new(Scale));
        return window;
    }

    public static void RecycleOneSentryTowerEditorUICtrl(SentryTowerEditorUICtrl window) => windows.Recycle(window);

    public static void RecycleAllSentryTowerEditorUICtrl() => windows.RecycleAll();
}
