namespace Ravok.Game;

/// <summary>
/// Brings the scene "Gallery" to life: every widget, window and renderer in its states, on pages that tabs turn. For looking at after a
/// change of the engine or the pictures.
/// </summary>
public sealed class Gallery : Component
{
    static readonly string[] pages = ["controls", "texts", "lists", "windows", "stage", "guide"];

    protected override void OnStarted()
    {
        GalleryGame.Start();
        foreach (string name in pages)
        {
            SceneObject? page = Object.At(name);
            Object.Child($"{name} tab")!.Get<Toggle>()!.Changed += on => page?.Active = on;
        }
        GalleryControls.Fill(Object.At("controls")!);
        GalleryLists.Fill(Object.At("lists")!);
        GalleryWindows.Fill(Object.At("windows")!);
        GalleryStage.Fill(Scenes.Find("Stage")!);
        GalleryGuide.Fill(Object.At("guide")!, Object.At("controls")!);
    }

    protected override void Update()
    {
        if (!ButtonKey.Step() && Input.WentDown(Key.Escape)) UIMgr.ShowUI<QuitGameUICtrl>();
    }
}
