/*
 * Shows a scrolling list of languages and reports the confirmed one to a callback. OnCreate wires
 * the list once, and RerefreshUI supplies the languages, the marked one and the callback for this
 * occasion. A click on a CountryItem only moves the mark; the callback runs when the confirm
 * button is pressed.
 */
namespace Ravok.Game;

/// <summary>Asks for a language. What becomes of the answer is the asker's business.</summary>
public sealed class ChooseCountryUICtrl : UIBase
{
    internal const int TextChooseLanguage = 210000071;
    const int TextConfirm = 210000073;

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, confirmButtonText = null!;
    [Authored] public Button closeButton = null!, confirmButton = null!;
    [Authored] public APScrollView aPScrollView = null!;

    List<LanguageTableData> languageList = [];
    LanguageTableData? currentLanguage;
    Action<LanguageTableData>? callback;

    public override void OnCreate()
    {
        titleText.SetText(TextChooseLanguage);
        confirmButtonText.SetText(TextConfirm);
        closeButton.Clicked += OnCloseButtonClick;
        confirmButton.Clicked += OnConfirmButtonClick;
        // Both handlers are attached before Initialize, so that cells created there already get
        // them.
        aPScrollView.Event_OnCreateScrollViewItem += CreateScrollViewItemHandler;
        aPScrollView.Event_OnRefreshScrollViewItem += RefreshScrollViewItemHandler;
        aPScrollView.Initialize(true);
    }

    public override void OnShow() => panel.PlayUIAnimation(UIAnimationEnum.Appear);

    /// <param name="currentCountry">The one that is marked at first.</param>
    /// <param name="callback">Gets the marked language when the player confirms it.</param>
    public ChooseCountryUICtrl RerefreshUI(IEnumerable<LanguageTableData> countryList,
        LanguageTableData currentCountry, Action<LanguageTableData>? callback, bool showDes = false)
    {
        // A copy, so that the indexes used by the refresh handler stay valid if the caller's
        // collection changes later.
        languageList = [.. countryList];
        currentLanguage = currentCountry;
        this.callback = callback;
        aPScrollView.Refresh(languageList.Count);
        return this;
    }

    /// <summary>
    /// Subscribed when the cell is created and not when it is refreshed; otherwise a cell that is
    /// refreshed repeatedly would report one click several times.
    /// </summary>
    void CreateScrollViewItemHandler(SceneObject item) => item.Get<CountryItem>()!.Event_ChoiceLanguageItemChoice += ChooseCountryHandler;

    void RefreshScrollViewItemHandler(SceneObject item, int index)
    {
        CountryItem country = item.Get<CountryItem>()!;
        // The data must be set before Refresh, which compares its id with the marked language.
        country.CurrentLanguageData = languageList[index];
        country.Refresh(currentLanguage);
    }

    void ChooseCountryHandler(CountryItem item)
    {
        currentLanguage = item.CurrentLanguageData;
        // Refreshing the list takes the mark off the old cell as well as putting it on the new
        // one.
        aPScrollView.Refresh(languageList.Count);
    }

    void OnConfirmButtonClick()
    {
        // The closing animation is only started here, so the callback runs while the window is
        // still leaving. The close button takes the same way out without calling it.
        OnCloseButtonClick();
        if (currentLanguage != null) callback?.Invoke(currentLanguage);
    }

    void OnCloseButtonClick() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<ChooseCountryUICtrl>);
}
