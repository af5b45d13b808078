/*
 * Formats the score, trophies, stars and player details, reading the score from the running
 * simulation at each call.
 */
namespace Ravok.Game;

/// <summary>How all panels of the battle window show the same things.</summary>
static class BattleLooks
{
    public static BattleOutputData Score => BattleSystem.logicBattleSystem.OutputData;

    /// <summary>
    /// The cast cuts off the fraction: 0.996 shows 99%, so 100% appears only at full destruction.
    /// </summary>
    public static string Destroyed => $"{(int)(Score.destructRate * 100)}%";

    /// <summary>
    /// Null counts as zero, which is written "+0"; 12 gives "+12" and -8 gives "-8".
    /// </summary>
    public static string Signed(int? change) => (change ?? 0).ToString("+0;-0", System.Globalization.CultureInfo.InvariantCulture);

    public static Sprite? Star(bool bright) => SpriteAtlasUtil.LoadSprite(bright ? "icon_star_2" : "icon_star_1", AtlasDef.DefensiveScene);

    public static void LightStars(List<Image> stars, int count)
    {
        for (int i = 0; i < stars.Count; i++) stars[i].Sprite = Star(i < count);
    }

    public static void ShowPlayer(Data.PlayerData? player, APAvatarComponent avatar, params IEnumerable<Label> names)
    {
        player ??= new();
        avatar.ShowAvatar(player.Avatar, (int)player.CurrentAvatar, (int)player.Level, canClick: false);
        foreach (Label name in names) name.Text = player.Nickname;
    }
}
