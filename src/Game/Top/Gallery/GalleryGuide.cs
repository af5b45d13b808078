/*
 * Gives the mask a material with a hole over the button "green", and places hole and bubble anew
 * whenever GuideWatch reports that the guide was enabled.
 */
using System.Numerics;

namespace Ravok.Game;

/// <summary>Dims a page but for a hole around one button.</summary>
static class GalleryGuide
{
    public static void Fill(SceneObject guide, SceneObject below)
    {
        Image mask = guide.Child("mask")!.Get<Image>()!;
        WidgetRect target = below.Child("green")!.Rect;
        Material dim = new() { Name = "Guide", Shader = "Highlight" };
        mask.Material = dim;
        guide.Add<GuideWatch>().Opened = () =>
        {
            // Turning the tabs may have switched this page off.
            below.Active = true;
            Vector3 place = mask.Rect.ToLocal(target.Position);
            // A button of 200 by 60 gets a hole of 216 by 76.
            dim.Set(Material.MaskRect, new(place.X, place.Y, target.Width + 16, target.Height + 16));
            mask.MarkLooks();
            guide.Child("bubble")!.Rect.LocalPosition = place + new Vector3(68, -98, 0);
        };
    }

    sealed class GuideWatch : Component
    {
        public Action? Opened;

        /// <summary>
        /// Opened is set only after Add has returned, so an enabling during Add finds null.
        /// </summary>
        protected override void OnEnabled() => Opened?.Invoke();
    }
}
