/*
 * Lets the player type a new name, checks it and passes it to SettingModel. The filter refuses
 * unsuitable characters during typing, and the end of editing stores the text in playerNewName,
 * which the button's handler then tests. The first change is free; later ones go through the
 * diamond check, and both ways end in ChangeNameSuccessful.
 */
namespace Ravok.Game;

/// <summary>The player gives himself a new name.</summary>
public sealed class EditorStringUICtrl : UIBase
{
    const int TextEmpty = 201000017, TextBadWords = 201000020, TextTooLong = 210000095, TextChanged = 210000081;
    /// <summary>
    /// Measured by WeightOf: room for 14 Latin letters or 7 Chinese characters.
    /// </summary>
    const int msgMaxLimit = 14;
    const int TextTitle = 210000078, TextFirstIsFree = 210000079, TextConfirm = 210000080;

    [Authored] public Transform panel = null!;
    [Authored] public Label titleText = null!, desText = null!, btnText = null!;
    [Authored] public InputField changeNameInputField = null!;
    [Authored] public Button closeButton = null!, changeNameBtn = null!;
    [Authored] public Image btnBgImage = null!;

    bool isNeedUseDiamond;
    string playerNewName = "";

    /// <summary>The room that a name takes: a Chinese character counts twice.</summary>
    public static int WeightOf(string name) => name.Sum(c => c is >= '\u4E00' and <= '\u9FBB' ? 2 : 1);

    public override void OnCreate()
    {
        titleText.SetText(TextTitle);
        desText.SetText(TextFirstIsFree);
        closeButton.Clicked += CloseUI;
        changeNameBtn.Clicked += OnChangeNameBtnClick;
        changeNameInputField.EditEnded += OnPlayerNameEndEditHandler;
        changeNameInputField.Filter = OnValidateInputChanged;
    }

    public override void OnShow()
    {
        panel.PlayUIAnimation(UIAnimationEnum.Appear);
        // Clears the field and the stored name together, so that a name from an earlier showing
        // cannot be submitted.
        changeNameInputField.Text = playerNewName = "";
        // Read on each showing, because a successful change can turn the next one from free to
        // paid.
        isNeedUseDiamond = PlayerModel.GameData.ModifiedNameCount > 0;
        desText.Object.Active = !isNeedUseDiamond;
        btnBgImage.Sprite = SpriteAtlasUtil.LoadSprite(isNeedUseDiamond ? "button_yellow_1" : "button_green", AtlasDef.Share);
        btnText.Text = isNeedUseDiamond
            ? $"{MixedTextUtil.GetMixTextString_Supplies(Data.Variable.Diamond)}  {PlayerModel.ModifyNameDiamond}"
            : L10Mgr.GetText(TextConfirm);
    }

    void OnPlayerNameEndEditHandler(string text)
    {
        playerNewName = text;
        // Editing can end without Enter, for instance when the field loses focus. Then the text is
        // only stored, and the button has to be pressed.
        if (Input.WentDown(Key.Enter)) OnChangeNameBtnClick();
    }

    char OnValidateInputChanged(string text, int charIndex, char addedChar)
    {
        // Returning the null character refuses what was typed. A name cannot begin with a blank;
        // if the text already does, the whole field is emptied below.
        if (text.Length == 0 && addedChar == ' ') return '\0';
        if (text.StartsWith(' '))
        {
            changeNameInputField.Text = "";
            return '\0';
        }

        return ComUtil.IsValidChar(addedChar) ? addedChar : '\0';
    }

    void OnChangeNameBtnClick()
    {
        // Blanks alone are no name either.
        if (string.IsNullOrWhiteSpace(playerNewName))
        {
            Toast.Say(TextEmpty);
            return;
        }

        // The check yields the offending word, which goes into the message; null or an empty
        // string lets the name pass.
        if (ComUtil.CheckWordBlock(playerNewName) is { Length: > 0 } word)
        {
            Toast.Say(TextBadWords, word);
            return;
        }

        // Trimmed before it is weighed, so blanks at the ends take no room and are not saved.
        playerNewName = playerNewName.Trim();
        // Six Chinese characters and three letters weigh 15 and are refused; with two letters the
        // weight is 14 and passes.
        if (WeightOf(playerNewName) > msgMaxLimit) Toast.Say(TextTooLong);
        else if (isNeedUseDiamond)
            ComUtil.CheckSuppliesInsufficient(new Article((int)Data.Variable.Diamond, PlayerModel.ModifyNameDiamond), CheckConsumeSuppliesHandler);
        else ChangeNameSuccessful();
    }

    void CheckConsumeSuppliesHandler(bool ok, int costCount, int diamondCount)
    {
        // When the check fails, the window stays open with the name still stored. The two counts
        // are not needed here.
        if (ok) ChangeNameSuccessful();
    }

    void ChangeNameSuccessful()
    {
        // Takes the name from the field playerNewName, which must already be checked and trimmed
        // at this point.
        SettingModel.ModifyName(true, playerNewName);
        CloseUI();
        Toast.Say(TextChanged);
    }

    void CloseUI() => panel.PlayUIAnimation(UIAnimationEnum.Hide).OnUIComplete(UIMgr.HideUI<EditorStringUICtrl>);
}
