/*
 * Checks how attribute values, large numbers, names and opening days are written for the player.
 * The constructor resets the game data and adds two attributes, 11 shown as a percentage and 1 as
 * a plain number, which the attribute test looks up by id. The activity test sets the server's
 * clock and opening time itself.
 */
namespace Realm.Game.Tests.Common;

public sealed class ValueTextTests
{
    public ValueTextTests()
    {
        GameData.Reset();
        GameData.Add(11, new SysAttributeName { id = 11, name = "Hit", is_precent = true });
        GameData.Add(1, new SysAttributeName { id = 1, name = "Health" });
    }

    /// <summary>
    /// Values are hundredths of a percent, so 10000 is 100%. Note 1500, which keeps one place as
    /// "15.0%", while 20000 has none.
    /// </summary>
    [Theory]
    [InlineData(0, "0%")]
    [InlineData(5, "0.05%")]
    [InlineData(1230, "12.3%")]
    [InlineData(1234, "12.34%")]
    [InlineData(1500, "15.0%")]
    [InlineData(20000, "200%")]
    public void Percentages_show_as_many_places_as_they_need(ulong value, string text) => Assert.Equal(text, VoUtils.GetPercentAttr(value));

    /// <summary>
    /// Shortening starts at 100,000 and cuts instead of rounding: 12,345,678 gives 12.34M, not
    /// 12.35M.
    /// </summary>
    [Theory]
    [InlineData(99_999, "99999")]
    [InlineData(100_000, "100K")]
    [InlineData(12_345_678, "12.34M")]
    [InlineData(123_456_789, "123M")]
    [InlineData(12_345_678_901, "12.3B")]
    public void Large_numbers_are_short(ulong value, string text) => Assert.Equal(text, VoUtils.GetStringValue(value));

    /// <summary>
    /// A number beside a slash is being compared and stays ungrouped, even with a colour tag in
    /// between. The last row has both forms of the same number in one text.
    /// </summary>
    [Theory]
    [InlineData("Left: {0}", "Left: 1,200")]
    [InlineData("Left: {0}/{1}", "Left: 1200/5000")]
    [InlineData("{0}: [c=bad]{0}[-]/{1}", "1,200: [c=bad]1200[-]/5000")]
    public void Numbers_are_grouped_unless_they_are_compared(string text, string said) => Assert.Equal(said, StringUtils.Say(text, 1200, 5000));

    /// <summary>
    /// A unit without a placeholder is put after the digits. Zeros in the unit count as digits: 12
    /// with "0K" is 120K, and 1234567 with "00M" is 123,456,700M, which is written as 123456.7B.
    /// </summary>
    [Theory]
    [InlineData("1.20", "亿", "1.20亿")]
    [InlineData("12", "{0}万 gold", "12万 gold")]
    [InlineData("12", "({0}0K)", "(120K)")]
    [InlineData("1234567", "00M", "123456.7B")]
    public void The_language_says_in_which_steps_it_counts(string digits, string unit, string text) => Assert.Equal(text, ShortNumber.Of(digits, unit));

    [Fact]
    public void Attributes_read_as_a_line()
    {
        // 1200 is 12.0%; needHitBase adds a base of 100%.
        Assert.Equal("Hit：112.0%", VoUtils.RoleAttrFormat(11, 1200, false, needHitBase: true));
        Assert.Equal("[925d3c]Health：[-][96612d]70[-]", VoUtils.RoleAttrFormat(1, 70));
        List<PKeyValue> list = [new() { key = 32, val = 100 }, new() { key = 33, val = 250 }];
        // The value of key 33 is found in the list and becomes the upper end.
        Assert.Equal("100-250", PlayerConst.GetSpecialPropertyByList(list[0], list));
        // Key 223 is itself an upper end; without a partner in the list the lower end reads as 0.
        Assert.Equal("0-80", PlayerConst.GetSpecialPropertyByList(new PKeyValue { key = 223, val = 80 }, list));
        // Joining a range takes an entry out of the caller's own list: two went in, one is left.
        Assert.Single(list);
        // The +3 follows type, not val. The range [1..] leaves the first character unchecked.
        Assert.Equal("   [129f31]+3", PlayerConst.GetAttrByPKeyValue([new PKvt { key = 1, val = 5, type = 3 }], false)["Health"][1..]);
        Assert.Equal("[db0606]x[-]", ColorConst.Red2Text("x"));
    }

    /// <summary>
    /// Chinese characters count double: a limit of 4 lets two of them through but four Latin
    /// letters.
    /// </summary>
    [Theory]
    [InlineData("Miriam", 4, "Miri...")]
    [InlineData("Mira", 4, "Mira")]
    [InlineData("剑圣无双", 4, "剑圣...")]
    public void Long_names_are_cut(string name, int length, string shown) => Assert.Equal(shown, VoUtils.GetSimpleName(name, length));

    [Fact]
    public void A_boss_shows_what_it_is_good_at()
    {
        var monster = new SysMonsterVo { name = "Slime", lvl = 3, element = 1 };
        Assert.Equal("Lv. 3 Slime", MonsterConst.MonsterName(monster));
        monster.quality = 3;
        // With quality 3 the words for the element come in front, and the blanks around the level
        // are doubled.
        Assert.Equal("[Strong blows]  Lv. 3  Slime", MonsterConst.MonsterName(monster));
    }

    // The server opened on Saturday, 3 January 2026; the activity runs on Tuesdays and Fridays at 20:00.
    [Theory]
    [InlineData("2026-01-04 12:00", new uint[0], new uint[] { 3 }, "Monday")]
    [InlineData("2026-01-06 12:00", new uint[0], new uint[0], "Tuesday")]
    [InlineData("2026-01-06 21:00", new uint[0], new uint[0], "Friday")]
    [InlineData("2026-01-10 12:00", new uint[0], new uint[0], "Tuesday")]
    [InlineData("2026-01-04 12:00", new uint[] { 6, 0 }, new uint[0], "Friday")]
    public void An_activity_names_the_day_on_which_it_opens_next(string now, uint[] days, uint[] special, string day)
    {
        // Zone 0 makes the server's time agree with Seconds, which reads dates as UTC.
        ServerTime.Instance.SetTick1970(0);
        ServerTime.Instance.Timestamp = Seconds(now);
        Game.Login.LoginMode.Instance.serverTime = (uint)Seconds("2026-01-03 15:00");
        // Special day 3 is Monday the 5th, with the opening day as the first. On Tuesday at 21:00
        // the start at 20:00 has passed, so Friday is next; from Saturday the search runs on into
        // the next week. With days 6 and 0, Tuesday the 6th comes too early and Friday the 9th is
        // named.
        Assert.Equal(day, VoUtils.GetActivityOpenWeek(new SysCrontabActivity { day = days, day_special = special, time = [2, 5], start_hour = 20 }));

        // Subtracting dates ignores their zone, so the zone of the machine has no influence.
        static int Seconds(string date) => (int)(DateTime.Parse(date) - DateTime.UnixEpoch).TotalSeconds;
    }
}
