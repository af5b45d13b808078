namespace Ravok.Game;

/// <summary>How far a chest on the board has come.</summary>
public enum BattleChestState
{
    None = 0,
    WaitingOpen = 1,
    Opening = 2,
    WaitingClaim = 3,
}

/// <summary>The stars on a chest's lid, which follow it when it opens.</summary>
public sealed class BattleChestStar : Component
{
    /// <summary>An object for one star, one for two, and so on.</summary>
    [Authored] public List<SceneObject> chestOpenStars = [], chestCloseStars = [];

    public BattleChestState state;
    public int starCount, boxId;

    IEnumerable<SceneObject> Stars => chestOpenStars.Concat(chestCloseStars);

    public void SetStar(BattleChestState state, int boxId, int starCount)
    {
        if (starCount == 0) return;
        (this.state, this.boxId, this.starCount) = (state, boxId, starCount);
        List<SceneObject> looks = state == BattleChestState.WaitingClaim ? chestOpenStars : state == BattleChestState.None ? [] : chestCloseStars;
        SceneObject? shown = looks.ElementAtOrDefault(starCount - 1);
        foreach (SceneObject star in Stars) star.Active = star == shown;
        if (shown?.Get<BoneFollower>() is not { } follower) return;
        follower.Renderer = Object.GetAbove<PuppetRenderer>();
        follower.Initialize();
    }

    public void SetOrder(string layer, int order)
    {
        foreach (SceneObject star in Stars)
            if (star.Get<Renderer>() is { } renderer) (renderer.SortingLayerName, renderer.SortingOrder) = (layer, order + 1);
    }
}
