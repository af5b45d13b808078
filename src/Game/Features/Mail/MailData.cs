using System.Globalization;

namespace Ravok.Game;

/// <summary>One mail as the game keeps it; its fields are also the keys of the cache.</summary>
public sealed class MailData
{
    public string onlyId = "";
    public Data.MailType type;
    public Data.MailStatus state;
    public bool isSelect;

    /// <summary>Server time in seconds.</summary>
    public long time;
    public List<Article> rewardList = [];
    public string? title, content;
    public int titleId, contentId;

    /// <summary>What fills the places of the body.</summary>
    public string[]? strs;

    public MailData()
    {
    }

    public MailData(Data.MailItem mail)
    {
        (onlyId, type, state, time, title, content) = (mail.OnlyId, mail.Type, mail.Status, mail.Time, mail.Title, mail.Content);
        (titleId, contentId) = ((int)mail.TitleId, (int)mail.ContentId);
        rewardList = [.. mail.Reward.Select(ComUtil.ConvertConfigItemToArticle)];
        if (mail.Template.Count > 0) strs = [.. mail.Template.Select(value => value.ToString(CultureInfo.InvariantCulture))];
    }

    /// <summary>Nothing is left to do with it.</summary>
    internal bool IsDone => state is Data.MailStatus.Read or Data.MailStatus.Received;

    /// <summary>Puts title and body into the player's language.</summary>
    public void RefreshMailData()
    {
        if (titleId != 0) title = L10Mgr.GetText(titleId);
        if (contentId == 0) return;
        content = L10Mgr.GetText(contentId);
        if (strs is not { Length: > 0 }) return;
        content = type == Data.MailType.LevelRankReward
            ? string.Format(content, L10Mgr.GetText(int.Parse(strs[0], CultureInfo.InvariantCulture)))
            : string.Format(content, strs);
    }
}
