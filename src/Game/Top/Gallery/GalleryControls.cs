/*
 * Wires two sliders to labels that print their value, and puts input fields and a button into
 * focused, partly selected and pressed states.
 */
namespace Ravok.Game;

static class GalleryControls
{
    public static void Fill(SceneObject page)
    {
        // The percent format multiplies by 100, so 0.25 reads 25%.
        Show("smooth", v => $"{v:0%}");
        Show("steps", v => $"{v:0}");
        InputField written = page.Child("written")!.Get<InputField>()!;
        written.Text = "Honeydew Hollow 蜜露谷";
        written.Focus();
        // Counts back from the caret, so text and focus come first.
        written.SelectionAnchor = written.CaretPosition - 3;
        page.Child("pressed")!.Get<Button>()!.OnPointerDown(new());
        page.Child("page")!.Get<InputField>()!.Text = "Several lines,\nas long as they fit.";

        void Show(string name, Func<float, string> write)
        {
            Label label = page.Child($"{name} value")!.Get<Label>()!;
            page.Child(name)!.Get<Slider>()!.Changed += value => label.Text = write(value);
        }
    }
}
