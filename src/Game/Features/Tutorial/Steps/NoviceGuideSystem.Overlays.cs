namespace Ravok.Game;

// What a step lays over the screen, and the button that it listens to.
public partial class NoviceGuideSystem
{
    /// <summary>The canvas, whose image swallows every touch while a completion is delayed; and the place for overlays on it.</summary>
    protected Transform? GuideCanvas, GuideParent;

    /// <summary>By step, from its first showing on.</summary>
    protected readonly Dictionary<int, SceneObject> uiDic = [];

    public void ShowTheGuide(int step)
    {
        Log.Info($"展示指定引导：{step}");
        if (GetGuide(step) is { } guide) ShowUI(guide);
    }

    public void HideTheGuide(int step)
    {
        Log.Info($"隐藏指定引导：{step}");
        if (GetGuide(step) is { } guide) HideUI(guide);
    }

    /// <summary>Without the animations of leaving.</summary>
    public void CloseTheGuide(int step)
    {
        if (GetGuide(step) is not { } guide || Park(guide) is not { } overlay) return;
        overlay.Active = false;
        foreach (NoviceGuideUI piece in overlay.AllBelow<NoviceGuideUI>()) piece.Close();
    }

    protected void EnableDelayTimeMask(bool enable) => GuideCanvas.OrNull()?.Get<Graphic>()?.Enabled = enable;

    /// <summary>Each name of the path stands anywhere below the one before.</summary>
    static SceneObject? Resolve(string path)
    {
        string[] names = path.Split('/');
        return names.Skip(1).Aggregate(Scenes.Find(names[0]), (above, name) => above?.Child(name));
    }

    void ShowUI(NoviceGuideSingleData guide)
    {
        if (guide is { completeType: CompleteType_3, specifiedButton: null })
        {
            guide.specifiedButton = Resolve(guide.completeCondition)?.Get<Button>();
            guide.specifiedButton?.Object.Add<NoviceGuideComponent_Button>().AddEvent(guide.section, guide.id);
        }

        if (!uiDic.TryGetValue(guide.id, out SceneObject? overlay))
        {
            if (guide.uiName == "" || ResMgr.Load<SceneObject>(guide.uiName) is not { } template) return;
            uiDic[guide.id] = overlay = Scenes.Clone(template, GuideParent);
        }

        if (guide.uiAttackTo != "") overlay.Transform.SetParent(Resolve(guide.uiAttackTo)?.Transform ?? GuideParent, keepWorld: false);
        overlay.Transform.SetAsLastSibling();
        overlay.Rect.Stretch();
        overlay.Active = true;
        foreach (NoviceGuideUI piece in overlay.AllBelow<NoviceGuideUI>())
        {
            // A step may be shown a second time.
            piece.Object.Active = true;
            piece.Show(guide.id);
        }

        if (guide.specifiedButton is { } button) overlay.Get<GuideOverlay>()?.PointAt(() => button);
    }

    void HideUI(NoviceGuideSingleData guide)
    {
        foreach (NoviceGuideUI piece in Park(guide)?.AllBelow<NoviceGuideUI>(includeInactive: false) ?? []) piece.Hide();
    }

    /// <summary>Lets go of the step's button, and takes its overlay out of whatever window it hung in.</summary>
    SceneObject? Park(NoviceGuideSingleData guide)
    {
        if (guide.specifiedButton.OrNull()?.Get<NoviceGuideComponent_Button>() is { } hook)
        {
            hook.RemoveEvent();
            Scenes.Destroy(hook);
        }

        guide.specifiedButton = null;
        SceneObject? overlay = uiDic.GetValueOrDefault(guide.id).OrNull();
        if (guide.uiAttackTo != "") overlay?.Transform.SetParent(GuideParent, keepWorld: false);
        return overlay;
    }
}
