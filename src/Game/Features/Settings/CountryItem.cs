/*
 * Draws one language in the list and reports a click on it. The owner first sets
 * CurrentLanguageData, which writes the name, and then calls Refresh with the marked language,
 * which sets the colours and whether the button responds.
 */
namespace Ravok.Game;

/// <summary>One language to choose.</summary>
public sealed class CountryItem : APScrollViewItem
{
    static readonly Color Chosen = new(129 / 255f, 176 / 255f, 113 / 255f), Free = new(240 / 255f,
        226 / 255f, 205 / 255f), FreeText = new(125 / 255f, 85 / 255f, 38 / 255f);

    [Authored] public Button choiceLanguageButton = null!;
    [Authored] public Image choicedLanguageImage = null!;
    [Authored] public Label choicedLanguageButtonText = null!;

    public Action<CountryItem>? Event_ChoiceLanguageItemChoice;

    public LanguageTableData? CurrentLanguageData
    {
        get;
        set
        {
            field = value;
            // Null leaves the former name on the button.
            if (value != null) choicedLanguageButtonText.SetText(value.nameID);
        }
    }

    public void Refresh(LanguageTableData? choiceLanguage)
    {
        // Compared by id, so two separate objects for one language count as the same.
        bool chosen = choiceLanguage?.id == CurrentLanguageData?.id;
        // The marked language cannot be clicked again, so a click always stands for a change.
        choiceLanguageButton.Interactable = !chosen;
        choicedLanguageImage.Color = chosen ? Chosen : Free;
        choicedLanguageButtonText.Color = chosen ? Color.White : FreeText;
    }

    protected override void OnCreated() => choiceLanguageButton.Clicked += () => Event_ChoiceLanguageItemChoice?.Invoke(this);
}
