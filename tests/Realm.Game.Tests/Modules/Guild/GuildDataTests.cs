/*
 * Checks how GuildMode and MeVo keep the guild's data when replies come early, twice or in an odd
 * order. Stand opens the main view and tells the player's own guild and post; HearGuild then
 * brings the guild's record and HearMembers its list of members. Until HearGuild has run,
 * MyGuildInfo is null, and several tests begin in that state on purpose. The others build on Stand
 * and compare the mode's lists, dots and waiting times.
 */
namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The guild's data against odd, early and repeated replies.</summary>
public sealed class GuildDataTests : CaseTest
{
    const ulong Own = 7;
    const uint Noon = 1740830400, Day = 86400;

    static GuildMode Mode => GuildMode.Instance;
    static MeVo Me => MeVo.instance;

    void Stand(byte post = 1)
    {
        Show(Write(nameof(MainView), "include hero\nopen MainView"));
        // The text joins icon and name with a #. It is heard after the view is open, and post 1,
        // the default, is the leader's.
        Hear(Reply_4.write_4_34(Me.Id, Own, "3020104#Lions", post));
    }

    /// <summary>
    /// Position 100 stands for a member without a post.
    /// </summary>
    static PGuildMember Member(ulong id, byte position = 100) => new() { id = id, name = $"Member {id}", position = position };

    void HearMembers(params IEnumerable<PGuildMember> members) => Hear(Reply_31.write_31_7(0, Own, 1, 1, [.. members]));
    void HearGuild(ushort level = 1, uint fund = 0, uint created = Noon) =>
        Hear(Reply_31.write_31_6(0, new() { id = Own, lvl = level, createTime = created }, new() { fund = fund }));

    [Fact]
    public void What_comes_before_the_guilds_record_changes_only_what_is_there()
    {
        Stand();
        // None of these replies may throw although there is no record to change yet.
        foreach (var reply in (ByteStream[])
                 [
                     Reply_31.write_31_3(0, 5, 2), Reply_31.write_31_13(5, "Fenn", false, 0), Reply_31.write_31_21(0, Me.Id, "Aldric", 1, 1, 30, 0, Own, "Lions", 0),
                     Reply_31.write_31_37(0, 70001, 70002), Reply_31.write_31_46(0, 1, []), Reply_31.write_31_48(0, 1, 3, 5, []), Reply_31.write_31_49(0, Noon + 60),
                     Reply_31.write_31_50(0, 5, 1), Reply_31.write_31_60(0, 500), Reply_31.write_31_74(9, 1), Reply_31.write_31_81([new() { key = 12, val = 3 }, new() { key = 99 }]),
                     Reply_31.write_31_83(0, 1, []), Reply_8.write_8_86(0, Noon),
                 ])
            Hear(reply);
        // The time of the upgrade and the next skill are kept, as they do not live in the record;
        // the record itself must not be made up.
        Assert.Equal((Noon + 60, 70002u, null, null), (Mode.levelUpTime, Mode.LearnSkillId, Mode.MyGuildInfo, Mode.GuildSkills));
        Assert.Equal([5ul], Mode.GrantRoles);
        Assert.False(Mode.CheckSalaryHhhd());
        // The fund holds 30. It is unsigned, so simply taking 200 from it would wrap to
        // 4294967126; it has to stop at 0.
        HearGuild(level: 2, fund: 30);
        Mode.UpdateHiringInfo(200, 0);
        Mode.UpdateHiringSuccess();
        Assert.Equal(0u, Mode.MyGuildInfo!.other.fund);
    }

    [Fact]
    public void The_players_own_guild_is_heard_while_a_map_loads()
    {
        // With AppMap.me null there is no figure on a map, so the guild has to be stored without
        // one.
        Show(Write(nameof(MainView), "include hero\nopen MainView\nset AppMap.me null"));
        Hear(Reply_4.write_4_34(Me.Id, Own, "3020104#Lions", 2));
        Assert.Equal((Own, "Lions", "3020104", (byte)2), (Me.guildId, Me.guildName, Me.guildIcon, Me.guildPosition));
        Hear(Reply_31.write_31_12(0, [new() { id = 5, name = "Fenn" }]));
        // Guild 0 means that the player has none, and the applicants of the old one go with it.
        Hear(Reply_4.write_4_34(Me.Id, 0, "", 0));
        Assert.Equal((0ul, "", 0), (Me.guildId, Me.guildName, Mode.VerifyList!.Count));
    }

    [Fact]
    public void The_newest_day_of_the_log_stands_first_also_at_a_change_of_month()
    {
        PGuildLog On(int day) => new() { type = 2, time = (uint)(Noon + day * Day), name1 = "[b]Fenn" };
        Stand();
        // The days come mixed, and the key is the day of the month. Sorting by key would put 28
        // before 1, though 1 is the newest, so the order has to follow the time.
        Hear(Reply_31.write_31_15(1, 1, [On(-1), On(-2), On(0), On(-1)]));
        Assert.Equal([(1, 1), (28, 2), (27, 1)], Mode.GetLogsInfo().Select(day => (day.Key, day.Value.Count)));
        // The name carries markup, which must not reach the log's text.
        Assert.DoesNotContain("[b]", Mode.GetLogContent(On(0)));
    }

    [Theory]
    // Who leads sees a dot as long as the first group of posts has room; the others, as long as their own has, and somebody without a post is there.
    [InlineData(1, new byte[] { 1, 2, 3, 100 }, true)]
    [InlineData(1, new byte[] { 1, 2, 3, 4, 5 }, false)]
    [InlineData(2, new byte[] { 1, 2, 100 }, true)]
    [InlineData(2, new byte[] { 1, 2 }, false)]
    [InlineData(2, new byte[] { 1, 2, 21, 100 }, false)]
    [InlineData(21, new byte[] { 1, 21, 100 }, false)]
    public void A_dot_tells_who_can_fill_a_post(byte own, byte[] posts, bool lit)
    {
        Stand(own);
        HearGuild();
        // The entry with the player's own post gets the player's id, and the others count from 10,
        // so the mode can find the player in the list.
        HearMembers(posts.Select((post, i) => Member(post == own ? Me.Id : (ulong)i + 10, post)));
        Assert.Equal(lit, Mode.CheckSalaryHhhd());
    }

    [Fact]
    public void The_settings_of_a_young_guild_have_a_dot_once_its_record_has_come()
    {
        Stand();
        Mode.Init();
        // The leader sees no dot while the guild's age is unknown; a record that is one day old
        // lights it, and post 3 puts it out.
        Assert.False(Mode.ApplySettingHHHD());
        HearGuild(created: Noon - Day);
        Assert.True(Mode.ApplySettingHHHD());
        Hear(Reply_4.write_4_34(Me.Id, Own, "Lions", 3));
        Assert.False(Mode.ApplySettingHHHD());
    }

    [Fact]
    public void A_post_has_one_holder_and_the_player_stands_first()
    {
        Stand();
        // The player is sent last but has to stand first.
        HearMembers(Member(5, 2), Member(6), Member(Me.Id, 1));
        Assert.Equal(Me.Id, Mode.MyGuildMemberList[0].id);
        // Member 6 takes post 2, so member 5, who held it, falls back to 100.
        Hear(Reply_31.write_31_3(0, 6, 2));
        Assert.Equal([1, 100, 2], Mode.MyGuildMemberList.Select(member => (int)member.position));
        // The same holds for the player: post 1 goes to member 5, and the player keeps the first
        // row without a post.
        Hear(Reply_31.write_31_3(0, 5, 1));
        Assert.Equal([100, 1, 2], Mode.MyGuildMemberList.Select(member => (int)member.position));
        // Position 0 means that the member has left, not that a post was lost.
        Hear(Reply_31.write_31_3(0, 6, 0));
        Assert.Equal(2, Mode.MyGuildMemberList.Count);
    }

    /// <summary>
    /// In pairs from the right, 2030405 is 2, 03, 04, 05: the first picks the cloth and the third
    /// the emblem. Numbers without a picture, such as 0 or 11, fall back to 1.
    /// </summary>
    [Theory]
    [InlineData(0u, "jz_qz1", "jz_hw1")]
    [InlineData(2030405u, "jz_qz2", "jz_hw4")]
    [InlineData(3u, "jz_qz1", "jz_hw1")]
    [InlineData(11991199u, "jz_qz1", "jz_hw1")]
    public void A_flag_is_drawn_whatever_its_number(uint id, string cloth, string emblem)
    {
        Stand();
        var flag = new SceneObject("flag").Add<UISprite>();
        // SetFlag gets just the flag, so the emblem has to be its child with the name icon.
        var mark = new SceneObject("icon", flag.Owner).Add<UISprite>();
        GuildMode.SetFlag(flag, id);
        Assert.Equal((cloth, emblem), (flag.spriteName, mark.spriteName));
    }

    [Fact]
    public void Who_was_asked_cannot_be_asked_again_at_once()
    {
        Stand();
        Hear(Reply_4.write_4_34(Me.Id, 0, "", 0));
        Mode.Init();
        Mode.ApplyCD = 3;
        Hear(Reply_31.write_31_11(0, 9));
        // 2.1 of the 3 seconds have passed, so guild 9 still waits; at 3.2 it is free.
        Seconds(2.1);
        Assert.True(Mode.IsInApplyCD(9));
        Seconds(1.1);
        Assert.False(Mode.IsInApplyCD(9));
    }

    [Fact]
    public void The_end_of_the_wait_for_the_secret_area_is_noticed()
    {
        Stand();
        Hear(Reply_8.write_8_85(2, 3, Noon + 5, 0));
        // Calculated once while the wait still runs. The test does not call it again, so the dot
        // has to light by the passing of time.
        Mode.CalculateSAreaHHHD();
        Assert.Equal((false, 50002u), (Mode.SAreaHHHD, Mode.GetSAreaCurMapId()));
        Seconds(7);
        Assert.True(Mode.SAreaHHHD);
        // Leaving the guild wipes the remaining visits, the wait and the dot.
        Hear(Reply_31.write_31_4(0, Own));
        Assert.Equal((0u, 0, false), (Mode.SAreaRemainTimes(), Mode.SAreaCD(), Mode.SAreaHHHD));
    }
}
