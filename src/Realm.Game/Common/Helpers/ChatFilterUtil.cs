namespace Realm.Game.Common.Helpers;

/// <summary>Tells whether a message that the player is about to send looks like an advertisement.</summary>
public static class ChatFilterUtil
{
    const int MIN_WORD_LEN_1 = 3;               // shorter messages are none
    const int MIN_WORD_LEN_2 = 12;              // up to here only with a broad character of the sample
    const float MAX_SIMILARITY = 0.75f;
    const int MostSampleLetters = 14;

    /// <summary>Characters that advertisements are made of.</summary>
    static string ADVERTISEMENT_SAMPLE => Word("ChatFilterUtil_100");

    public static bool isAdvertisement(string words)
    {
        if (words.Length < MIN_WORD_LEN_1) return false;
        if (words.Length <= MIN_WORD_LEN_2 && !isContainChineseAdvertisementWords(words)) return false;
        string kept = filterUnNormalWords(words);
        if (kept.Length == 0) return false;
        string sample = ADVERTISEMENT_SAMPLE;
        int alike = kept.Count(sample.Contains);
        return (float)alike / kept.Length > MAX_SIMILARITY || alike > MostSampleLetters;
    }

    public static bool isContainChineseAdvertisementWords(string words)
    {
        string sample = ADVERTISEMENT_SAMPLE;
        return words.Any(letter => isChinese(letter) && sample.Contains(letter));
    }

    public static string filterUnNormalWords(string words) => string.Concat(words.Where(isNormalWord));

    /// <summary>Letters and digits in all the forms that advertisers hide them in.</summary>
    public static bool isNormalWord(char charCode) =>
        char.IsAsciiLetterOrDigit(charCode) || isChinese(charCode) || charCode is '[' or ']' or
            >= '\u2488' and <= '\u2490' or '\u3010' or '\u3011' or >= '\uFF10' and <= '\uFF19' or '\uFF31' or '\uFF39' or '\uFF51' or '\uFF59';

    public static bool isChinese(char charCode) => charCode is >= '\u4E00' and <= '\u9FBB';

    public static bool containChinese(string words) => words.Any(isChinese);
}
