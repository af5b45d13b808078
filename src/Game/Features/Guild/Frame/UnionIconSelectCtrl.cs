namespace Ravok.Game;

/// <summary>The emblems; opened with (the present one, who is told the choice). Closing reports it.</summary>
public sealed class UnionIconSelectCtrl : UnionListPicker
{
    Action<int>? m_CloseHandler;

    protected override int Count => GuildRules.Emblems;

    public override void OnShow(object? param1)
    {
        (int emblem, m_CloseHandler) = ((int, Action<int>))param1!;
        ShowWith(emblem - 1);
    }

    protected override void ShowRow(SceneObject row, int index, bool chosen)
    {
        row.Part<Image>("Icon").Sprite = SpriteAtlasUtil.GetGuildIcon(index + 1);
        row.Part("SelectBg").Active = chosen;
    }

    protected override void OnCloseBtnClick()
    {
        m_CloseHandler?.Invoke(SelectIndex + 1);
        base.OnCloseBtnClick();
    }
}
