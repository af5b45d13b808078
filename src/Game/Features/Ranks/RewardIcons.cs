namespace Ravok.Game;

/// <summary>Bare pictures with their numbers, for lists that have no room for frames.</summary>
static class RewardIcons
{
    /// <param name="template">Has a picture and a label below it.</param>
    public static void Fill(Transform parent, SceneObject template, IEnumerable<Article>? rewards, Vector2 room, string sign)
    {
        int used = 0;
        foreach (Article reward in rewards ?? [])
        {
            SceneObject cell = used < parent.Children.Count ? parent.Children[used].Object : Scenes.Clone(template, parent);
            cell.Active = true;
            cell.AllBelow<Image>().First().SetSpriteWithSize(SpriteAtlasUtil.GetObjectIcon(reward.id, false), room);
            cell.AllBelow<Label>().First().Text = sign + reward.count;
            used++;
        }

        for (int i = used; i < parent.Children.Count; i++) parent.Children[i].Object.Active = false;
    }
}
