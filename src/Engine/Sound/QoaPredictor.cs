namespace Ravok.Engine;

/// <summary>What the writer and the reader of a QOA sound both expect next, learnt from the last four samples. The file holds only the difference.</summary>
public struct QoaPredictor
{
    public const int SliceLength = 20, FrameLength = SliceLength * 256;

    /// <summary>The sixteen step sizes of which each slice takes one.</summary>
    public static readonly int[] Steps = [.. Enumerable.Range(1, 16).Select(i => (int)Math.Round(Math.Pow(i, 2.75)))];

    /// <summary>The difference that a code stands for, by step and code.</summary>
    public static readonly int[][] Residuals = [.. Steps.Select(
        step => (int[])[.. new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(f => (int)Math.Round(f * step, MidpointRounding.AwayFromZero))])];

    public int H0, H1, H2, H3, W0, W1, W2, W3;

    public readonly int Next => (H0 * W0 + H1 * W1 + H2 * W2 + H3 * W3) >> 13;

    public void Learn(int sample, int residual)
    {
        int delta = residual >> 4;
        W0 += H0 < 0 ? -delta : delta;
        W1 += H1 < 0 ? -delta : delta;
        W2 += H2 < 0 ? -delta : delta;
        W3 += H3 < 0 ? -delta : delta;
        (H0, H1, H2, H3) = (H1, H2, H3, sample);
    }
}
