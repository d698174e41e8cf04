/*
 * Checks the text helpers of StringUtils and the appending text StringPlus. The list parsers share
 * one theory: Join and Pairs flatten what a parser returns to a single string, which is set
 * against the expected one. The parsers run while the Lists property is being read, so one that
 * throws there spoils the data of the whole theory and not just its own row. The other helpers are
 * called inside their tests.
 */
namespace Realm.Game.Tests.Common.Util;

public sealed class StringUtilsTests
{
    /// <summary>The forms in which tables write lists; | stands between the pieces of a result, ; between its rows.</summary>
    public static TheoryData<string, string> Lists => new()
    {
        { Join(StringUtils.GetValueListFromString("[a, b,,c]")), "a|b|c" },
        { Join(StringUtils.GetValueListFromString1("[[a,b],[c,d]]")), "a,b|c,d" },
        { Join(StringUtils.GetValueListFromString2("[[1,2],[3,4]]")), "[1,2]|[3,4]]" },
        { Join(StringUtils.GetValueCost("[[a,b],[c,d]]")), "a,b|c,d" },
        { Join(StringUtils.GetMonsterList("[{1,1001,5},{2,1002,3}]")), "1001|1002" },
        { Join(StringUtils.GetMonsterList("[]")), "" },
        { Join(StringUtils.GetStringToInt("[1, 2]")), "1|2" },
        { Join(StringUtils.GetStringToInt("12")), "" },
        { Join(StringUtils.GetStringToInt(null)), "" },
        { Join(StringUtils.GetArrayStringToInt("12")), "12" },
        { Join(StringUtils.GetArrayStringToInt("[]")), "" },
        { Join(StringUtils.GetArrayStringToInt2("[[1,2],[3,-4]]").Select(Join)), "1|2|3|-4" },
        { Join(StringUtils.GetArrayStringToInt3("[[[1,2]],[[3,4]]]").Select(entry => Join(entry[0]))), "1|2|3|4" },
        { Join(StringUtils.GetIntArrayFromJson3("[[5,1,10],[6,1,0],[5,1,3]]", false, true)!), "5" },
        { Join(StringUtils.GetIntArrayFromJson3("[[5,1,10],[6,1,0],[5,1,3]]", true, false)!), "5|6|5" },
        { StringUtils.GetIntArrayFromJson3("[]", true, true) == null ? "nothing" : "", "nothing" },
        { Pairs(StringUtils.GetSingleKeyAndKeyPairArrayString("[3,[1,20],[2,30]]")), "3: 1=20 2=30" },
        { string.Join("; ", StringUtils.GetGetSingleKeyAndKeyPairArrayList("[{a,b,c,d,e},{f,g}]").Select(Pairs)), "a: b=c d=e; f: " },
    };

    [Theory, MemberData(nameof(Lists))]
    public void Lists_in_table_texts_are_taken_apart(string result, string expected) => Assert.Equal(expected, result);

    [Fact]
    public void Ranges_are_joined_to_the_widest()
    {
        // The two ends may come from different rows: 5 is the low end of the second, 30 the high
        // end of the third.
        StringUtils.GetAttrRange("[[10,20],[5,15],[8,30]]", out int min, out int max);
        Assert.Equal((5, 30), (min, max));
    }

    /// <summary>
    /// The edges matter here: a trailing point passes where one decimal place is allowed, while an
    /// empty text is refused, and so is a point where scale is 0.
    /// </summary>
    [Theory]
    [InlineData("12", 2, 0, true)]
    [InlineData("123", 2, 0, false)]
    [InlineData("12.", 2, 1, true)]
    [InlineData("12.34", 2, 1, false)]
    [InlineData("1.5", 2, 0, false)]
    [InlineData("", 2, 1, false)]
    [InlineData("1", 0, 0, false)]
    public void Typed_numbers_are_limited_in_their_digits(string text, int precision, int scale, bool valid) =>
        Assert.Equal(valid, StringUtils.IsNumber(text, precision, scale));

    [Fact]
    public void Texts_are_cut_measured_and_compared()
    {
        // The opening mark stays; the text after it goes, together with the closing mark.
        Assert.Equal("abc]def", StringUtils.removeMiddleString("abc]xyz·def", "]", "·"));
        Assert.Equal("abc", StringUtils.removeMiddleString("abc", "]", "·"));
        // The suffix is cut at the last point, the right part begins after the first separator,
        // and decoding goes one level deep, so a doubly encoded sign stays encoded once.
        Assert.Equal(("a.b", "b=c", "&lt;"), (StringUtils.GetNoSuffixString("a.b.png"), StringUtils.RightString("a=b=c", "="), StringUtils.GetDecodeUrl("&amp;lt;")));
        // The Chinese character counts as two: 1 + 1 + 2.
        Assert.Equal(4, StringUtils.GetCharLength("ab龙"));
        // One differing letter in five gives 1 - 1/5 = 0.8. Empty and null count as the same text
        // here, whereas isEquals below denies that two nulls are equal.
        Assert.Equal((0.8f, 1f, 0f), (StringUtils.Leven("abcde", "abcdf"), StringUtils.Leven("", null), StringUtils.Leven("abc", "xyz")));
        Assert.Equal((false, true, false, true), (StringUtils.IsValidConfigParam("0"), StringUtils.IsValidConfigParam("1001"), StringUtils.isEquals(null, null), StringUtils.isEquals("a", "a")));

        // The + changes the left operand and returns that same object, so text itself reads "ab"
        // afterwards.
        StringPlus text = "a";
        Assert.Same(text, text + "b");
        Assert.Equal("ab", text);
    }

    static string Join<T>(IEnumerable<T> pieces) => string.Join('|', pieces);

    /// <summary>
    /// An entry without pairs keeps the blank after its colon, hence "f: " at the end of the last
    /// row.
    /// </summary>
    static string Pairs(SingleKeyAndKeyPairArrayData data) => $"{data.key}: {string.Join(' ', data.kvList.Select(pair => $"{pair.Key}={pair.Value}"))}";
}
