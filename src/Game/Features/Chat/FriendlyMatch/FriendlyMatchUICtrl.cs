/*
 * Runs a window with a message field, a switch for the army and two request buttons. OnCreate
 * wires the widgets, and OnShow renews what may have changed since the last showing, then hides
 * both request buttons. The handler of the first request button checks the message for blocked
 * words and, if it finds none, closes the window.
 */
namespace Ravok.Game;

/// <summary>Asks for a friendly match. No button leads here, and no request is ever sent.</summary>
public sealed class FriendlyMatchUICtrl : UIBase
{
    const int TextUsualMessage = 208000027, TextHelpers = 208000037, TextBlockedWord = 201000020;

    [Authored] public Transform panel = null!;
    [Authored] public Button closeButton = null!, cancleButton = null!, switchFormationButton = null!;
    [Authored] public Button requestFriendlyMatchButton = null!, requestFriendlyMatchAddSpeedButton = null!;
    [Authored] public APScrollView assistanceScrollView = null!;
    [Authored] public Label requestAssistanceCountText = null!;
    [Authored] public InputField desInputField = null!;
    [Authored] public List<FormationSwitchItem> formationSwitchItemList = [];
    [Authored] public int msgMaxLimit = 25;

    bool choiceBaseFormation = true;
    /// <summary>
    /// The usual text that OnShow wrote last, kept to tell it from words the player has typed
    /// himself.
    /// </summary>
    string usualMessage = "";

    public override void OnCreate()
    {
        desInputField.Filter = OnValidateInput;
        requestAssistanceCountText.SetText(TextHelpers, 0);
        assistanceScrollView.Initialize(true);
        closeButton.Clicked += () => this.Close(panel);
        cancleButton.Clicked += () => this.Close(panel);
        requestFriendlyMatchButton.Clicked += () =>
        {
            // The pattern holds only for a word with at least one letter, so null and an empty
            // result both let the window close.
            if (ComUtil.CheckWordBlock(desInputField.Text) is { Length: > 0 } word) Toast.Say(TextBlockedWord, word);
            else this.Close(panel);
        };
        requestFriendlyMatchAddSpeedButton.Clicked += () => Debug.LogWarning("冷却时间未到");
        // A list too short for the index gives null, and then nothing is switched: with a single
        // entry, index 1 has no effect.
        switchFormationButton.Clicked += () => formationSwitchItemList.ElementAtOrDefault(choiceBaseFormation ? 0 : 1)?.toggle.IsOn = true;
    }

    public override void OnShow()
    {
        choiceBaseFormation = FriendModel.RefuseAnyApply;
        panel.Appear();
        // The player may have changed the language since; his own words stay.
        if (desInputField.Text == usualMessage) desInputField.Text = usualMessage = L10Mgr.GetText(TextUsualMessage);
        assistanceScrollView.Refresh(1);
        requestFriendlyMatchButton.Object.Active = requestFriendlyMatchAddSpeedButton.Object.Active = false;
    }

    /// <summary>
    /// Hands the shared check this window's own limit, 25 letters unless the authored value
    /// differs. It is read at each letter, so a changed limit holds from the next one.
    /// </summary>
    public char OnValidateInput(string text, int charIndex, char addedChar) => ComUtil.OnValidateInput(text, charIndex, addedChar, msgMaxLimit, true);
}
