/*
 * Plays the celebration of a new level as one sequence: the star leaves the experience bar, lands,
 * and the digits roll from the old number to the new. The caller sets oldLevel and nowLevel and
 * then calls Init, which resets the widgets, shows the old number and starts the sequence.
 * Halfway, ChangeLevel shows the new number and starts the rolling. The static isShowing is true
 * from Init until the sequence completes or Clear is called.
 */
using System.Globalization;

namespace Ravok.Game;

/// <summary>A new level: the star flies up from the bar, and the old number rolls over to the new one.</summary>
public sealed class LevelUpTip : BindableComponent
{
    const float coefficient = 0.25f, Drop = 100, DigitHeight = 50, RollTime = 0.2f, FadeTime = 0.5f;
    const int TextLevelUp = 201000039;

    /// <summary>Other celebrations wait.</summary>
    public static bool isShowing;

    [Authored] public Label levelUpTipText = null!;
    [Authored] public Image expStarImage = null!, backgroundLight = null!;
    [Authored] public Label oldHundredsDigitText = null!, oldTenDigitText = null!, oldSingleDigitText = null!;
    [Authored] public Label newHundredsDigitText = null!, newTenDigitText = null!, newSingleDigitText = null!;
    [Authored] public SceneObject oldHundredsDigit = null!, oldTenDigit = null!, oldSingleDigit = null!;
    [Authored] public SceneObject newHundredsDigit = null!, newTenDigit = null!, newSingleDigit = null!;

    /// <summary>
    /// Set both before Init: the old level is read there at once, the new one later, when the star
    /// has landed.
    /// </summary>
    public int oldLevel, nowLevel;

    Sequence? sequence;

    static LevelUpTip() => StaticState.OnReset(() => isShowing = false);

    Label[] OldDigits => [oldHundredsDigitText, oldTenDigitText, oldSingleDigitText];

    Label[] NewDigits => [newHundredsDigitText, newTenDigitText, newSingleDigitText];

    /// <param name="callback1">It begins to fade.</param>
    /// <param name="callback2">It has gone.</param>
    /// <param name="wait">Seconds until the star leaves the bar.</param>
    public void Init(Action? callback1, Action? callback2, float wait = 0)
    {
        isShowing = true;
        levelUpTipText.SetText(TextLevelUp);
        expStarImage.Object.Active = false;
        // Without a living bar the star starts from wherever it stands.
        if (ComUtil.CurrentExpBar.Alive()) expStarImage.Transform.Position = ComUtil.CurrentExpBar.tipButton.Transform.Position;
        expStarImage.Transform.LocalScale = new(coefficient, coefficient, 1);
        expStarImage.Color = backgroundLight.Color = Color.White;
        levelUpTipText.Alpha = 1;
        levelUpTipText.Object.Active = backgroundLight.Object.Active = false;

        // Old digits start visible in place, new ones transparent and 50 below, ready to roll up.
        foreach (Label digit in OldDigits) Place(digit, 0, 1);
        foreach (Label digit in NewDigits) Place(digit, -DigitHeight, 0);
        // Hides the six places again after Place has switched their labels on; Display then shows
        // just those that the number needs.
        foreach (SceneObject digit in (SceneObject[])[oldHundredsDigit, oldTenDigit, oldSingleDigit, newHundredsDigit, newTenDigit, newSingleDigit])
            digit.Active = false;

        DisplayOldLevel();
        PlayLevelUpAnimation(callback1, callback2, wait);
    }

    public void Clear()
    {
        sequence?.Kill();
        sequence = null;
        isShowing = false;
    }

    /// <summary>From the highest digit.</summary>
    public static List<int> ClassificationDigit(int level) => level switch
    {
        > 99 => [level / 100, level % 100 / 10, level % 10],
        > 9 => [level / 10, level % 10],
        _ => [level],
    };

    void DisplayOldLevel() => Display(oldLevel, oldHundredsDigit, oldTenDigit, oldSingleDigit, OldDigits);

    void DisplayNewLevel() => Display(nowLevel, newHundredsDigit, newTenDigit, newSingleDigit, NewDigits);

    void PlayLevelUpAnimation(Action? callback1, Action? callback2, float wait)
    {
        Transform star = expStarImage.Transform, light = backgroundLight.Transform;
        // The star lands 100 below this tip's own anchor position, and ChangeLevel puts the light
        // there too.
        Vector2 place = Rect.AnchoredPosition - new Vector2(0, Drop);
        // After the wait, the star grows and flies for 0.3 seconds each and swells for 0.1, so the
        // number changes at 0.7. The bounce ends at 1.1, light and text are in at 1.6, callback1
        // comes at 2.4 and the end at 2.9. The light turns for 3 seconds, longer than the 1.8 it
        // is visible, so it is not seen to stop.
        sequence = Tweens.Sequence()
            .AppendInterval(wait)
            .AppendCallback(() =>
            {
                expStarImage.Object.Active = true;
                SoundMgr.Instance?.Play(SoundDataEnum.sfx_ui_level_up);
            })
            .Append(star.ScaleTo(new Vector3(0.4f, 0.4f, 1), 0.3f))
            .Append(star.ScaleTo(Vector3.One, 0.3f))
            .Join(expStarImage.Rect.AnchorPosXTo(place.X, 0.3f).SetEase(TipFlyMgr.X_Curve))
            .Join(expStarImage.Rect.AnchorPosYTo(place.Y, 0.3f).SetEase(TipFlyMgr.Y_Curve))
            .Append(star.ScaleTo(1.2f, 0.1f))
            .AppendCallback(() => ChangeLevel(place))
            .Append(star.ScaleTo(0.8f, 0.1f)).Append(star.ScaleTo(1.1f, 0.1f)).Append(star.ScaleTo(1, 0.2f))
            .Append(backgroundLight.FadeTo(1, FadeTime).OnStart(() => light.RotateBy(new(0, 0, 360), 3).SetEase(Ease.Linear)))
            .Join(levelUpTipText.FadeTo(1, FadeTime))
            .AppendInterval(0.8f)
            .Append(backgroundLight.FadeTo(0, FadeTime).SetEase(Ease.OutQuint).OnStart(callback1))
            .Join(levelUpTipText.FadeTo(0, FadeTime)).Join(expStarImage.FadeTo(0, FadeTime));
        // Joined to the last step, so the digits fade together with star, light and text.
        foreach (Label digit in (Label[])[.. OldDigits, .. NewDigits]) sequence.Join(digit.FadeTo(0, FadeTime));
        sequence.OnComplete(() =>
        {
            // The field is emptied before callback2 runs, while isShowing is still true during
            // that call and falls only after it.
            sequence = null;
            callback2?.Invoke();
            isShowing = false;
        });
    }

    void ChangeLevel(Vector2 place)
    {
        backgroundLight.Object.Active = levelUpTipText.Object.Active = true;
        // Init left the text opaque and the light white, so both go to 0 here for the later fade
        // to have something to do.
        backgroundLight.Alpha = levelUpTipText.Alpha = 0;
        backgroundLight.Rect.AnchoredPosition = place;
        levelUpTipText.Rect.AnchoredPosition = place - new Vector2(0, Drop);
        DisplayNewLevel();
        (Label[] old, Label[] now) = (OldDigits, NewDigits);
        // From 9 to 10 the hundreds are empty in both and skipped, the tens go from empty to 1 and
        // the ones from 9 to 0. A skipped place keeps its old label, which shows the same digit,
        // while the new one stays transparent.
        for (int i = 0; i < old.Length; i++)
        {
            // The last digit rolls even from 10 to 20.
            if (i < old.Length - 1 && old[i].Text == now[i].Text) continue;
            RollOut(old[i]);
            RollIn(now[i]);
        }
    }

    static void Place(Label digit, float y, float alpha)
    {
        digit.Object.Active = true;
        digit.Color = Color.White.WithAlpha(alpha);
        digit.Rect.AnchoredPosition = new(0, y);
    }

    static void RollOut(Label digit)
    {
        // Moves up from where it stands, 0 to 50, as the new digit comes from -50 to 0.
        digit.Rect.AnchorPosYTo(digit.Rect.AnchoredPosition.Y + DigitHeight, RollTime);
        digit.FadeTo(0, RollTime);
    }

    static void RollIn(Label digit)
    {
        digit.FadeTo(1, RollTime);
        digit.Rect.AnchorPosYTo(0, RollTime);
    }

    static void Display(int level, SceneObject hundreds, SceneObject tens, SceneObject ones, Label[] texts)
    {
        List<int> digits = ClassificationDigit(level);
        SceneObject[] places = [hundreds, tens, ones];
        for (int i = 0; i < places.Length; i++)
        {
            // Aligns the digits to the right. Level 42 has two digits, so the places get the
            // indexes -1, 0 and 1: the hundreds are hidden and emptied, and 4 and 2 follow. The
            // empty text lets ChangeLevel see a place that comes into use as changed.
            int digit = i - places.Length + digits.Count;
            places[i].Active = digit >= 0;
            texts[i].Text = digit >= 0 ? digits[digit].ToString(CultureInfo.InvariantCulture) : "";
        }
    }
}
