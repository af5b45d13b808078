/*
 * Sends the typed name to the server and lists the guilds that return with SearchUnionOk; other
 * notifications go to the base class.
 */
namespace Ravok.Game;

/// <summary>Guilds by their name.</summary>
public sealed class UnionSearchSubUI : UnionListSubUI
{
    const int SearchSeconds = 5;

    InputField m_InputeCom = null!;

    /// <summary>
    /// Reads and writes the field directly, so BindUI must have run. The lobby empties it on
    /// hiding.
    /// </summary>
    public string RecoderInputUnionName { get => m_InputeCom.Text; set => m_InputeCom.Text = value; }

    protected override string ButtonName => "SearchBtn";

    public override void BindUI()
    {
        base.BindUI();
        m_InputeCom = Object.Part<InputField>("InputField");
        m_InputeCom.CharacterLimit = GuildRules.LongestName;
        Object.OnClick(ButtonName, OnSearchBtnClick);
    }

    public override void OnReciveNotify(EUnionCode code, object? payload)
    {
        if (code == EUnionCode.SearchUnionOk) Show((List<UnionData>)payload!);
        else base.OnReciveNotify(code, payload);
    }

    void OnSearchBtnClick()
    {
        // An empty name costs no request and starts no rest.
        if (m_InputeCom.Text == "") Toast.Say(GuildTexts.NoGuildFound);
        else if (!IsResting)
        {
            UnionModel.ReqSearchUnion(m_InputeCom.Text);
            StartCd(SearchSeconds);
        }
    }
}
