/*
 * Fills a reward's cell from an article: the frame by its grade, the picture fitted into
 * safeFrame, and the count. The grade is looked up in the table data by id. RewardRow keeps its
 * cells and refreshes them with other articles, so each refresh has to set everything that the
 * last one may have changed.
 */
using System.Globalization;

namespace Ravok.Game;

public enum QualityBoxSize
{
    QualityBox_55 = 55,
    QualityBox_60 = 60,
    QualityBox_75 = 75,
}

/// <summary>A reward in the frame of its quality, for lists of rewards in windows.</summary>
public sealed class CommonRewardItem : BindableComponent
{
    const int UnknownGrade = 2;

    [Authored] public QualityBoxSize qualityBoxSize = QualityBoxSize.QualityBox_60;
    [Authored] public Image bgImage = null!, icon = null!;
    [Authored] public Image? heroIcon;

    /// <summary>The picture stays inside.</summary>
    [Authored] public WidgetRect safeFrame = null!;
    [Authored] public Label countText = null!;

    public Article? CurrentArticle { get; private set; }

    public static string GetCommonRewardItemTemplateName(QualityBoxSize qualityBoxSize)
    {
        // The number in a template's name is not that of the size: 60 gives CommonRewardItem_97,
        // so the name can't be built from the enum's value.
        string name = qualityBoxSize switch
        {
            QualityBoxSize.QualityBox_55 => "CommonRewardItem_92",
            QualityBoxSize.QualityBox_60 => "CommonRewardItem_97",
            QualityBoxSize.QualityBox_75 => "CommonRewardItem_112",
            _ => "",
        };
        Log.Info($"通用奖励预制名称{name}");
        return name;
    }

    public void RefreshRewardItem(Article article) => RefreshRewardItem(article.id, article.count);

    /// <param name="count">Not written when it is 0.</param>
    public void RefreshRewardItem(int id, int count)
    {
        // RewardRow reads this at the click, so a cell used again opens the details of its present
        // article.
        CurrentArticle = new(id, count);
        bgImage.Sprite = SpriteAtlasUtil.GetObjectBox(GetRewardGrade(id));
        icon.SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(id, false), safeFrame.Size);
        countText.Object.Active = count > 0;
        countText.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    public int GetRewardGrade(int id)
    {
        // The variable table goes first: an id found in both tables takes its quality from there,
        // and one found in neither gets UnknownGrade.
        if (TableDataMgr.TryGetSingleVariableTableData(id, out VariableTableData? supplies)) return supplies.quality;
        if (TableDataMgr.TryGetSingleMapObjectTableData(id, out MapObjectTableData? thing)) return thing.rarity;
        Log.Info($"未知Icon，默认为低级品质框等级。 id: {id}");
        return UnknownGrade;
    }
}
