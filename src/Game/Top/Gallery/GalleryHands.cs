/*
 * Connects buttons to two counters, a shake, two bubbles and a flying reward, then fills shelves
 * that scroll inside an outer list and refreshes the player's widgets. The counters live in the
 * closures and start at zero with each Fill. The player data has to be loaded before.
 */
using static Data.Variable;

namespace Ravok.Game;

/// <summary>What answers to more than a click.</summary>
static class GalleryHands
{
    public static void Fill(SceneObject page)
    {
        SceneObject buttons = page.At("cards/buttons/grid")!;
        int held = 0, taken = 0;
        buttons.Child("hold")!.Get<LongPressDetector>()!.OnLongPress += () => TextOf("hold").Text = $"Hold: {++held}";
        buttons.Child("patient")!.Get<SButton>()!.Clicked += () => TextOf("patient").Text = $"Taken: {++taken}";
        buttons.Child("shake")!.Get<Button>()!.Clicked += () => buttons.Child("shake")!.Get<ButtonShake>()!.ShowTipAnim().Forget();
        CommonDialog_Image gifts = page.Child("gifts bubble")!.Get<CommonDialog_Image>()!;
        CommonDialog_Text words = page.Child("words bubble")!.Get<CommonDialog_Text>()!;
        buttons.Child("gifts")!.Get<Button>()!.Clicked += () =>
        {
            // The bubble's own state decides, so one that was closed by other means opens at the
            // next press.
            if (gifts.Object.Active) gifts.Hide();
            else gifts.Show([new((int)Money, 500), new((int)Diamond, 5), new((int)Brick, 2)]);
        };
        buttons.Child("words")!.Get<Button>()!.Clicked += () =>
        {
            if (words.Object.Active) words.Hide();
            else words.Show("As wide as its text", 0, 0);
        };

        SceneObject nested = page.At("cards/nested")!, shelf = nested.Child("shelf")!;
        ScrollView outer = nested.Child("outer")!.Get<ScrollView>()!;
        for (int i = 0; i < 5; i++)
        {
            SceneObject made = Scenes.Clone(shelf, outer.Content);
            made.Active = true;
            // Even shelves run through eight ids from Fudge on, odd ones through three from
            // NormalCloth on. The count is 1 + 10i + k, so the shelf with i = 2 shows 21 to 30.
            for (int k = 0; k < 10; k++)
                Scenes.Clone(Assets.Load<SceneObject>("CommonRewardItem_92")!, made.Get<ScrollView>()!.Content)
                    .Get<CommonRewardItem>()!.RefreshRewardItem(i % 2 == 0 ? (int)Fudge + k % 8 : (int)NormalCloth + k % 3, 1 + i * 10 + k);
        }

        page.Child("exp")!.Get<ExpComponentBar>()!.Refresh();
        page.Child("info")!.Get<PlayerInfoComponent>()!.Show();
        page.Child("dial")!.Get<LevelAndExpComponent>()!.Show();
        page.Child("learn")!.Get<Button>()!.Clicked += () =>
        {
            // The player gains 400 here; the 8 below goes only to the animation.
            PlayerModel.GameData.ModifyPlayerData(Exp, 400, false, false);
            AnimMgr.PlayUIToUISuppliesTipFlyAnim(new((int)Exp, 8), page.Child("learn")!.Transform.Position, false);
        };

        // A label is a sibling of its button and named after it: "hold" has "holdText".
        Label TextOf(string button) => buttons.Child($"{button}Text")!.Get<Label>()!;
    }
}
