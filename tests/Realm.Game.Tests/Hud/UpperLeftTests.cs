/*
 * Checks the upper left of the main screen inside a running world instead of a prepared case. Each
 * test begins with Stand, which enters the world and waits for the panel, then changes the hero or
 * a model, sends the news or calls the view, and reads the panel by path. Tables and models are
 * shared through their instances, so tests that alter them put them back in a finally block.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>What stands beside the player's head once its time has come.</summary>
public sealed class UpperLeftTests : WorldTest
{
    const uint JobLevels = 1134;

    static SceneObject Panel => MainTopLeftView.Instance.gameObject!;
    /// <summary>
    /// Reads the node's own flag, not whether its parents are visible. A path that does not exist
    /// fails instead of counting as hidden.
    /// </summary>
    static bool Shows(string path) => Panel.Find(path)!.Active;
    static string Text(string path) => Panel.Find(path)!.Get<UILabel>()!.text;

    /// <summary>
    /// The order matters: MainView has to be loaded before it can be opened, and only then does the
    /// upper left come up. The last two seconds let it settle.
    /// </summary>
    void Stand()
    {
        Arrive();
        Until(() => MainView.Instance.gameObject.Alive(), "the main screen is loaded");
        MainView.Instance.OpenView();
        Until(() => MainTopLeftView.Instance is { IsOpened: true, isInited: true }, "the upper left is there");
        Seconds(2);
    }

    [Fact]
    public void A_new_player_sees_only_what_is_open()
    {
        Stand();
        Assert.DoesNotContain(true, new[] { "btn_zz", "pet", "money/gold", "money/lingshi_bd", "ChangeJob_Scroll" }.Select(Shows));
    }

    [Fact]
    public void The_next_job_is_announced_before_it_opens_and_then_follows_its_trials()
    {
        Stand();
        var table = BaseDataMgr.instance.GetTable(nameof(SysMiscClient));
        // The row is remembered, as the table is shared; afterwards it is put back, or removed if
        // there was none.
        table.TryGetValue(JobLevels, out object? before);
        table[JobLevels] = new SysMiscClient { num = [[55, 60], [60, 70]] };
        try
        {
            // At 54 the entry is hidden, and at 55, the first number of the first pair, it
            // appears, though 60 is not yet reached. After one change, level 65 alone is not
            // enough: phase 0 hides the entry and phase 2 shows it. After two changes nothing is
            // left to announce.
            Assert.Equal((false, ""), Entry(54, 0, 0));
            Until(() => Entry(55, 0, 0).Shown, "its icon has flown in");
            Assert.Equal(LanguageManager.GetWord("MainTopLeftView_100"), Text("btn_zz/label"));
            Assert.False(Entry(65, 1, 0).Shown);
            Assert.Equal((true, LanguageManager.GetWord("MainTopLeftView_400")), Entry(65, 1, 2));
            Assert.False(Entry(99, 2, 3).Shown);
        }
        finally
        {
            if (before == null) table.Remove(JobLevels);
            else table[JobLevels] = before;
            (Me.ChangeJobLevel, ChangeJobTaskModel.Instance.CurPhase) = (0, 0);
        }

        static (bool Shown, string Text) Entry(int level, byte changes, byte phase)
        {
            (Me.Level, Me.ChangeJobLevel, ChangeJobTaskModel.Instance.CurPhase) = (level, changes, phase);
            ChangeJobTaskModel.Instance.DataUpdate(ChangeJobTaskModel.TWOTURN_PAHSE_UPDATE);
            Seconds(2);
            return (Shows("btn_zz"), Text("btn_zz/label"));
        }
    }

    /// <summary>
    /// One of two chapters done gives [1/2], but only at level 3; at 0 and 12 the count is empty
    /// while the level itself still shows. Either kind of news has to refresh it.
    /// </summary>
    [Theory]
    [InlineData(0, "", ChapterMode.UPDATE_INFO)]
    [InlineData(3, "[1/2]", ChapterMode.UPDATE_INFO)]
    [InlineData(3, "[1/2]", ChapterMode.UPDATE_GET)]
    [InlineData(12, "", ChapterMode.UPDATE_INFO)]
    public void Chapters_are_counted_between_the_first_and_the_last_VIP_level(byte vip, string text, int news)
    {
        Stand();
        var chapters = ChapterMode.Instance;
        try
        {
            chapters.info.list = [new PMainChapter(), new PMainChapter()];
            (chapters.overNum, Me.vip) = (1, vip);
            chapters.DataUpdate(news);
            Assert.Equal((true, vip.ToString(), text), (Shows("juese/btn_vip"), Text("juese/vip/value"), Text("juese/vip/times")));
        }
        finally
        {
            chapters.info.list.Clear();
            chapters.overNum = 0;
        }
    }

    /// <summary>
    /// On map 30001 health below 20 is lifted to 25; exactly 20 is left alone, and so is 19 on
    /// another map.
    /// </summary>
    [Theory]
    [InlineData(30001, 19, 25)]
    [InlineData(30001, 20, 20)]
    [InlineData(10001, 19, 19)]
    public void Nobody_falls_on_the_map_of_the_first_lesson(uint map, ulong hp, ulong after)
    {
        Stand();
        (Me.mapId, Me.Hp, Me.CurHp) = (map, 100, hp);
        MainTopLeftView.Instance.Update();
        // The second pass must leave the lifted 25 as it is and show it.
        MainTopLeftView.Instance.Update();
        Assert.Equal((after, $"{after}/100"), (Me.CurHp, Text("juese/hp/value")));
    }

    [Fact]
    public void The_head_of_a_beaten_monster_goes_but_never_with_that_of_the_next()
    {
        const string Head = "btn_Otherhead/root/info";
        Stand();
        Server.World.Console.Run("go 10002");
        Until(() => MainTopLeftView.Instance.IsOpened && AppMap.Instance.monsterList.Count > 0, "there are monsters");
        Seconds(2);
        // Others fight here too, and every small monster that is hit would send the head away.
        BattleMode.Instance.dataUpdated -= MainTopLeftView.Instance.UpdateMonstarHp;
        var next = AppMap.Instance.monsterList.Last(monster => !monster.IsDie).MonsterVo!;
        // Each call makes a new monster with the id of the living one, so the id cannot tell the
        // two apart.
        MonsterVo Beaten() => new() { monsterId = next.monsterId, Hp = 100, CurHp = 0 };

        MainTopLeftView.Instance.GetMonsterInfo(Beaten());
        // The head of a beaten monster is still up after 1.3 seconds and gone after 1.7.
        Seconds(1.3);
        Assert.Equal((true, "0%"), (Shows(Head), Text(Head + "/hp/value1")));
        Seconds(0.4);
        Assert.False(Shows(Head));
        MainTopLeftView.Instance.GetMonsterInfo(Beaten());
        Seconds(1);
        // The next monster comes 1 second into that delay. At 2 seconds the old removal would be
        // overdue, so it must have been called off.
        MainTopLeftView.Instance.GetMonsterInfo(next);
        Seconds(1);
        Assert.True(Shows(Head));
    }

    [Fact]
    public void The_scroll_unrolls_and_a_new_text_begins_again()
    {
        Stand();
        var view = MainTopLeftView.Instance;
        var roll = Panel.Find("ChangeJob_Scroll/ScrollView")!.Get<UIPanel>()!;
        view.ShowChangeJobScroll(true, "Petra leads");
        Seconds(2);
        Assert.Equal((true, "Petra leads"), (Shows("ChangeJob_Scroll"), Text("ChangeJob_Scroll/ScrollView/Label")));
        // Z is the width of the clipped area: it has grown to about 600 after two seconds, and a
        // new text sets it back to 0 at once, before any frame passes.
        Assert.InRange(roll.baseClipRegion.Z, 570, 630);
        view.ShowChangeJobScroll(true, "Corvin leads");
        Assert.Equal((0, "Corvin leads"), ((int)roll.baseClipRegion.Z, Text("ChangeJob_Scroll/ScrollView/Label")));
        view.ShowChangeJobScroll(false, "");
        Assert.False(Shows("ChangeJob_Scroll"));
    }
}
