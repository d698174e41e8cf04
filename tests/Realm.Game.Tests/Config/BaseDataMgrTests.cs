/*
 * Checks the lookups of BaseDataMgr on small tables made for the purpose. Store turns a few
 * records into tables and hands them to a new manager, so most tests don't touch the shared
 * instance. The test of Misc fills BaseDataMgr.instance instead, because Misc has no parameter for
 * a store. A missing record reads as null or a default, whereas looking up an id in a missing
 * table throws.
 */
using Realm.Tables.Authoring;

namespace Realm.Game.Tests.Config;

public sealed class BaseDataMgrTests
{
    static BaseDataMgr Store(params object[] records)
    {
        var store = new BaseDataMgr();
        store.init(TableRecords.Tables(records));
        return store;
    }

    [Fact]
    public void Records_are_found_by_key_and_by_two_numbers_that_make_one()
    {
        var store = Store(new SysItemVo { id = 4, name = "Rope" }, new SysBuffVo { id = 3, lvl = 2 }, new SysNpcVo { npcId = 1 });

        Assert.Equal("Rope", store.GetDataById<SysItemVo>(4)!.name);
        // The numbers combine as first * 100 + second: 4,294,967,300 less 2^32 is 4, the id of the
        // rope.
        Assert.Equal("Rope", store.GetDataById<SysItemVo>(42_949_673, 0)!.name);        // wraps at 32 bits
        Assert.Same(store.GetDataById<SysItemVo>(4), store.GetDataById("SysItemVo", 4));
        Assert.Equal(2, store.GetSysBuffVo(3, 2)!.lvl);
        // The same wrap for a 64-bit id: 2^32 + 1 finds npc 1.
        Assert.NotNull(store.GetNpcVoById(4_294_967_297UL));
        Assert.Null(store.GetDataById<SysItemVo>(5));
        Assert.Null(store.GetSysBuffVo(3, 1));
        Assert.Equal("", store.NullTableRecord());
    }

    [Fact]
    public void Lists_and_filters_keep_the_order_of_the_table()
    {
        var store = Store(new SysCopyNotice { map = 7, stage = 1, notice = "first" }, new SysCopyNotice { map = 7, stage = 1, notice = "second" }, new SysCopyNotice { map = 8, stage = 1, notice = "other" });

        Assert.Equal(["first", "second", "other"], store.GetDataListByType<SysCopyNotice>().Select(record => record.notice));
        // Two records fit map 7 and stage 1; the earlier one in the table wins.
        Assert.Equal("first", store.getCopyNoticVo(7, 1)!.notice);
        Assert.Null(store.getCopyNoticVo(7, -1));
        Assert.Equal(2, store.GetItems<SysCopyNotice>(record => record.map == 7).Count);
        Assert.Null(store.GetItem<SysCopyNotice>(_ => false));
        // Asking for the whole list of a type without records gives an empty list, unlike a lookup
        // by id, which throws.
        Assert.Empty(store.GetDataListByType<SysTask>());
    }

    [Fact]
    public void A_table_that_is_not_there_is_an_error_and_not_an_empty_answer()
    {
        var empty = new BaseDataMgr();
        Assert.False(empty.inited);
        // These two answer null on a manager that was never filled, while GetDataById throws and
        // names the table.
        Assert.Null(empty.GetDicByType<SysItemVo>());
        Assert.Null(empty.GetMapVo(1));
        Assert.Contains("SysItemVo", Assert.Throws<MissingTableException>(() => empty.GetDataById<SysItemVo>(1)).Message);
        // Being filled is not enough: this store has had its init, but holds no SysTower table.
        Assert.Contains("SysTower", Assert.Throws<MissingTableException>(() => Store().GetDataById<SysTower>(1)).Message);
    }

    [Fact]
    public void Each_store_looks_into_its_own_tables()
    {
        var one = Store(new SysItemVo { id = 1 });
        var two = Store(new SysItemVo { id = 2 });
        // Both stores live at once and hold different ids, so anything remembered across stores
        // would show up here.
        Assert.Equal((true, false, false, true), (one.IsItem(1), one.IsItem(2), two.IsItem(1), two.IsItem(2)));
    }

    [Fact]
    public void A_map_comes_with_the_tiles_that_it_shares()
    {
        var store = new BaseDataMgr();
        byte[,] tiles = { { 1, 0 } };
        // The three names are the keys under which the map data is looked up. Map 9 gets its tiles
        // through imageLinkId 3 and shares the array instead of copying it; having no jump tiles,
        // it keeps null.
        store.initMapData(new()
        {
            ["map"] = new Dictionary<uint, MapDataVo> { [9] = new() { map_id = 9, imageLinkId = 3 } },
            ["tile"] = new Dictionary<uint, byte[,]> { [3] = tiles },
            ["jumpTile"] = new Dictionary<uint, Dictionary<uint, List<uint>>>(),
        });
        Assert.Same(tiles, store.GetMapDataVo(9)!.tiles);
        Assert.Null(store.GetMapDataVo(9)!.jumpTiles);
        Assert.Null(store.GetMapDataVo(8));
    }

    [Fact]
    public void The_base_look_of_a_job_alone_is_that_of_its_first_sex()
    {
        // The key is made of job and sex, 11 being job 1 and sex 1. The second sex stands first in
        // the table, so taking the first record would fail.
        var store = Store(new SysRoleBaseInfoVo { unikey = 12, Name = "second" }, new SysRoleBaseInfoVo { unikey = 11, Name = "first", SkillList = "[10001,10201]" }, new SysSkillBaseVo { id = 10201 });
        Assert.Equal("first", store.GetSysRoleBaseInfo(1)!.Name);
        // Skill 10001 has no record and leaves a null in its place, so positions in the result
        // match those in SkillList.
        Assert.Equal([null, 10201], store.GetBaseSkillByJob(1).Select(skill => skill?.id));
    }

    [Fact]
    public void A_right_belongs_to_the_lowest_vip_level_that_has_it()
    {
        var store = Store(new SysVipDroitVo { vip = 5, type = 11 }, new SysVipDroitVo { vip = 3, type = 11 }, new SysVipDroitVo { vip = 1, type = 6 });
        // Levels 5 and 3 both have right 11, and the lower counts. A right that no level has gives
        // 10000.
        Assert.Equal((3, 10000), (store.GetVIPLowestGrade(11), store.GetVIPLowestGrade(12)));
        Assert.True(store.ContainsType("[1, 3,5]", "3"));
        // Whole entries are compared, not characters, so 13 does not contain 3.
        Assert.False(store.ContainsType("13", "3"));
        Assert.False(store.ContainsType("", ""));
    }

    [Fact]
    public void A_setting_that_is_not_there_reads_as_its_default()
    {
        BaseDataMgr.instance.init(TableRecords.Tables(new SysMiscClient { unikey = 1049, num = [[], [5, 6]], character = [["a"]] }));
        // Row 1, column 1 holds 6. The other three miss in different ways: row 0 is empty, row 2
        // does not exist, and record 1 does not exist.
        Assert.Equal((6u, 9u, 9u, 9u), (Misc.Num(1049, 1, 1), Misc.Num(1049, missing: 9), Misc.Num(1049, 2, 0, 9), Misc.Num(1, missing: 9)));
        Assert.Equal(("a", ""), (Misc.Text(1049), Misc.Text(1049, 1)));
        Assert.Equal([5u, 6], Misc.Row(1049, 1));
    }
}
