namespace Ravok.Game;

/// <summary>An input field whose limit counts a Chinese character as three Latin ones, as the room that it takes.</summary>
public sealed class InputField_QZ : InputField
{
    const int WideWeight = 3;

    /// <summary>0 means no limit.</summary>
    [Authored] public int m_CharMaxLimit;

    public static int GetStringCharCount(string text) => text.Sum(WeightOf);

    /// <summary>The longest beginning that is not heavier than the limit.</summary>
    public static string TruncateToCharacterLength(string text, int maxLength)
    {
        int length = 0;
        for (int weight = 0; length < text.Length; length++)
        {
            weight += WeightOf(text[length]);
            if (weight > maxLength) break;
        }

        return text[..ComUtil.CutBefore(text, length)];
    }

    public static bool IsChinese(char c) => c is >= '\u4E00' and <= '\u9FA5' or >= '\uFF00' and <= '\uFFEF' or >= '\u3000' and <= '\u303F';

    protected override void OnCreated()
    {
        base.OnCreated();
        Changed += OnValueChangeHandler;
    }

    void OnValueChangeHandler(string content)
    {
        if (m_CharMaxLimit >= 1 && GetStringCharCount(content) > m_CharMaxLimit) Text = TruncateToCharacterLength(content, m_CharMaxLimit);
    }

    static int WeightOf(char c) => IsChinese(c) ? WideWeight : 1;
}
