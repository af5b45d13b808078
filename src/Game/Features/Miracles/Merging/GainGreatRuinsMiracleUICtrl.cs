/*
 * Plays an entrance, waits for the player, then plays an exit, all driven by the clips of the
 * panel's light. OnShow starts the "in" clip with the close button dead; when it completes, the
 * "idle" loop starts and the button wakes; a click plays "out", whose completion hides the window.
 * The fades of the content run beside the clips and are kept in sequenceList, so that showing and
 * hiding can clear them.
 */
namespace Ravok.Game;

/// <summary>Announces a great ruin; opened with it or with its table id. When it has closed, the village shows what the ruin changes.</summary>
public sealed class GainGreatRuinsMiracleUICtrl : UIBase
{
    const int TextNewMiracle = 228000001;
    const float frameTime = MiracleLooks.FrameTime;
    const string LightIn = "in", LightIdle = "idle", LightOut = "out";
    const int TextItGives = 228000002, TextSpecialTitle = 228000004, TextSpecial = 228000005, TextChangesTitle = 228000006, TextChanges = 228000007;
    const int TextWonderful = 228000008;

    GainGreatRuinsMiracleView view = null!;
    int newId = 311005;
    MapObjectTableData? tableData;
    LootConvertTableData? lootConvert;
    readonly List<Sequence> sequenceList = [];

    public override void OnCreate()
    {
        view = Get<GainGreatRuinsMiracleView>()!;
        view.collectTitleText.SetText(TextItGives);
        view.desTitleText.SetText(TextSpecialTitle);
        view.desText.SetText(TextSpecial);
        view.tipTitleText.SetText(TextChangesTitle);
        view.tipText.SetText(TextChanges);
        view.closeButtonText.SetText(TextWonderful);
        view.closeButton.Clicked += OnCloseButtonClick;
        view.panelSkeletonGraphic.Puppet.Complete += PanelCompletedHandler;
        // This light switches itself off after its one clip, which is why Play activates it again
        // at each showing.
        view.topSkeletonGraphic.Puppet.Complete += _ => view.topSkeletonGraphic.Object.Active = false;
    }

    public override void OnShow(object? param)
    {
        // A map object gives its own id and an int is taken as it is; anything else, null
        // included, keeps the id of the last showing, or the initial one.
        newId = param switch
        {
            MapObject ruin => ruin.Data.Id,
            int id => id,
            _ => newId,
        };
        ClearSequences();
        view.closeButton.Interactable = false;
        Play(view.panelSkeletonGraphic);
        Play(view.topSkeletonGraphic);
        FadeContentIn();
        Fill();

        static void Play(PuppetGraphic light)
        {
            light.Object.Active = true;
            // Drops whatever an earlier showing left on the tracks before the entrance starts.
            light.Puppet.ClearTracks();
            light.Puppet.Play(0, LightIn, false);
        }
    }

    /// <summary>However it was closed: the converted parts wait hidden for this.</summary>
    public override void OnHide()
    {
        ClearSequences();
        if (GameMgr.CurrentState == GameState.MergeScene && MapMgr.MapEnabled) MapMgr.MoveCameraToGreatRuins(newId);
    }

    public void OnCloseButtonClick()
    {
        // A second click would restart the way out and add another fade; the next entrance enables
        // the button again.
        view.closeButton.Interactable = false;
        view.panelSkeletonGraphic.Puppet.Play(0, LightOut, false);
        view.contentCanvasGroup.Alpha = 1;
        // Starts at frame 4 and takes 5, so the content is gone at frame 9, which is 0.3 seconds
        // after the click.
        sequenceList.Add(Tweens.Sequence().Insert(4 * frameTime, view.contentCanvasGroup.FadeTo(0, 5 * frameTime)));
    }

    /// <summary>
    /// Moves the window to its next stage; a completion of the idle clip matches neither branch and
    /// changes nothing.
    /// </summary>
    void PanelCompletedHandler(PuppetEntry entry)
    {
        if (entry.Clip == LightIn)
        {
            view.panelSkeletonGraphic.Puppet.Play(0, LightIdle, true);
            view.closeButton.Interactable = true;
        }
        else if (entry.Clip == LightOut)
        {
            UIMgr.HideUI(this);
        }
    }

    void FadeContentIn()
    {
        view.contentCanvasGroup.Alpha = 1;
        view.titleText.Alpha = 0;
        Sequence fading = Tweens.Sequence().Insert(10 * frameTime, view.titleText.FadeTo(1, 5 * frameTime));
        // Start and length are in frames: the right icon begins at 52 and is full at 57, or 1.9
        // seconds, and the last text is full at frame 65.
        foreach ((WidgetGroup part, int start, int length) in (ReadOnlySpan<(WidgetGroup, int, int)>)
        [
            (view.leftIconCanvas, 24, 8), (view.middleIconCanvas, 45, 5), (view.rightIconCanvas, 52, 5),
            (view.collectTextBgCanvas, 49, 8), (view.desTextBgCanvas, 50, 8), (view.tipTextBgCanvas, 57, 8),
        ])
        {
            part.Alpha = 0;
            fading.Insert(start * frameTime, part.FadeTo(1, length * frameTime));
        }
        sequenceList.Add(fading);
    }

    void Fill()
    {
        tableData = TableDataMgr.GetSingleMapObjectTableData(newId);
        if (tableData is null) return;
        lootConvert = TableDataMgr.GetSingleLootConvertTableData(tableData.objectType);
        view.titleText.Text = string.Format(L10Mgr.GetText(TextNewMiracle), L10Mgr.GetText(tableData.name));
        view.collectText.SetText(tableData.describe);
        view.ruinsMiracleIcon.Sprite = view.desIcon.Sprite = view.desIcon2.Sprite = SpriteAtlasUtil.GetObjectIcon(newId, false);
        if (lootConvert is null) return;

        Slots.Fill(view.outPutTransform.Object.AllBelow<SImage>(), lootConvert.outputDisplay,
            (output, id) => output.Sprite = SpriteAtlasUtil.GetObjectIcon(id, false));
        view.tipIcon.Sprite = FirstOf(lootConvert.id);
        view.tipIcon2.Sprite = FirstOf(lootConvert.convertItem);

        // Lets the first object of a type stand for the whole type; a type without objects gives
        // no picture.
        static Sprite? FirstOf(int type) => TableDataMgr.GetObjectsByType(type) is [var first, ..] ? SpriteAtlasUtil.GetObjectIcon(first.id, false) : null;
    }

    /// <summary>
    /// A fade left running would go on writing alpha over the values that a new entrance sets, so
    /// OnShow calls this before FadeContentIn.
    /// </summary>
    void ClearSequences()
    {
        foreach (Sequence sequence in sequenceList) sequence.Kill(true);
        sequenceList.Clear();
    }
}
