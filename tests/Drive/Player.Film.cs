using System.Globalization;
using Ravok.Engine;

namespace Ravok.Drive;

// Animations on film: every frame lasts the same time, however long it takes to draw and save.
sealed partial class Player
{
    const int FilmRate = 60;

    /// <summary>What the names of its pictures begin with; null while none is made.</summary>
    string? film;
    int frameOfFilm, framesAPicture;

    void StartFilm(string name, int picturesASecond)
    {
        if (picturesASecond is < 1 or > FilmRate) throw new LineFailed($"a film has 1 to {FilmRate} pictures a second");
        (film, frameOfFilm, framesAPicture) = (name, 0, FilmRate / picturesASecond);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(name))!);
        Clock.CaptureFrameRate = FilmRate;
    }

    void EndFilm()
    {
        film = null;
        Clock.CaptureFrameRate = 0;
    }

    void Expose()
    {
        if (film is null || frameOfFilm++ % framesAPicture != 0) return;
        File.WriteAllBytes(string.Create(CultureInfo.InvariantCulture, $"{film}-{(frameOfFilm - 1) / framesAPicture:000}.png"), Picture.Save());
    }
}
