namespace Ravok.Game;

/// <summary>
/// Brings the scene "Gallery" to life: every widget, window and renderer in its states, on pages that tabs turn. For looking at after a
/// change of the engine or the pictures.
/// </summary>
public sealed class Gallery : Component
{
    protected override void OnStarted()
    {
        SceneObject controls = Object.At("controls")!;
        GalleryControls.Fill(controls);
        OnTab("controls", null);
        OnTab("texts", null);
        OnTab("lists", GalleryLists.Fill);
        OnTab("windows", GalleryWindows.Fill);
        OnTab("hands", GalleryHands.Fill);
        OnTab("stage", _ => GalleryStage.Fill(Scenes.Find("Stage")!));
        GalleryGuide.Fill(Object.At("guide")!, controls);
        OnTab("guide", null);
    }

    protected override void Update()
    {
        if (!ButtonKey.Step() && Input.WentDown(Key.Escape)) UIMgr.ShowUI<QuitGameUICtrl>();
    }

    /// <summary>Pages come to life when they are first looked at.</summary>
    void OnTab(string name, Action<SceneObject>? fill)
    {
        SceneObject? page = Object.At(name);
        Object.Child($"{name} tab")!.Get<Toggle>()!.Changed += on =>
        {
            page?.Active = on;
            if (!on || fill == null) return;
            GalleryGame.Start();
            fill(page ?? Object);
            fill = null;
        };
    }
}
