/*
 * Loads board bodies by their number, clones each one and checks that it has something to draw and
 * that every listed child path leads to a renderer with a sprite.
 */
using Ravok.Engine;
using Ravok.Game;

namespace Ravok.GameTests;

/// <summary>Pictures that code finds below a board object's body by their names.</summary>
public sealed class BoardLooksTests : GameTest
{
    [Theory]
    [InlineData(100501, "spriteRenderer")]
    [InlineData(450103, "spriteRenderer/WallGroup/up", "spriteRenderer/WallGroup/left", "spriteRenderer/WallGroup/right", "spriteRenderer/WallGroup/down")]
    [InlineData(700003, "700003/EggGroup/egg1", "700003/EggGroup/egg2", "700003/EggGroup/egg3", "700003/front")]
    [InlineData(420201, "ruinMapObject")]
    public void Bodies_have_the_parts_that_change(int id, params string[] parts)
    {
        MapObject thing = Scenes.Clone(Assets.Load<SceneObject>($"{id}")!).Get<MapObject>()!;
        // A body may show a plain sprite or a skeleton; a skeleton counts only with its data and a
        // start skin name that is not empty.
        Assert.True(thing.spriteRenderer?.Sprite is not null || thing.skeletonAnimation is { Data: not null, StartSkin.Length: > 0 });
        Assert.All(parts, part => Assert.NotNull(thing.Object.At(part)?.Get<SpriteRenderer>()?.Sprite));
    }
}
