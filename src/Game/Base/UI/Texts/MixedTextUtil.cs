/*
 * Builds the sprite tag that puts a currency's picture into a text, with the picture's name chosen
 * by the currency.
 */
namespace Ravok.Game;

/// <summary>Pictures of currencies among the letters of a text.</summary>
public static class MixedTextUtil
{
    public const string Gold_Name = "classfication_12";
    public const string Diamond_Name = "classfication_6";
    public const string Recruit_Name = "classfication_10";
    public const string Ap_Name = "classfication_5";
    public const string Competition_Name = "classfication_11";

    public static string GetMixTextString_Supplies(Data.Variable supplies) => $"<sprite name=\"{NameOf(supplies)}\">";

    /// <summary>
    /// A currency without a name of its own gets one from its enum number, so an unlisted value of
    /// 42 gives supplies_42.
    /// </summary>
    static string NameOf(Data.Variable supplies) => supplies switch
    {
        Data.Variable.Money => Gold_Name,
        Data.Variable.Diamond => Diamond_Name,
        Data.Variable.RecruitPoints => Recruit_Name,
        Data.Variable.Ap => Ap_Name,
        Data.Variable.MergeCompetitionPoints => Competition_Name,
        _ => $"supplies_{(int)supplies}",
    };
}
