/*
 * Checks what drops, item formulas and map phases yield. The constructor fills the shared
 * BaseDataMgr with two drops and one piece of equipment and then shows a player of another job and
 * sex than the equipment is for, so that a matched drop has something to exchange. The fragment
 * test uses a store of its own, and the map test fills the shared one anew.
 */
using Realm.Tables.Authoring;

namespace Realm.Game.Tests.Config;

public sealed class DropTests
{
    const uint Rope = 5, Gold = 900003, Sword = 100000011;

    readonly BaseDataMgr store = BaseDataMgr.instance;

    public DropTests()
    {
        GameData.Reset();
        store.init(TableRecords.Tables(
            new SysDrop { ID = 1, MatchDrop = true, drop_list = [[Rope, 1], [Sword, 1], [Rope, 2], [Sword, 1]] },
            new SysDrop { ID = 2, drop_list = [[Rope, 1], [Rope, 4], [Gold, 100]] },
            new SysEquipVo { id = (int)Sword, job = 1, sex = 1 }));
        GameData.ShowMe(job: 2, sex: 2);
    }

    [Fact]
    public void A_matched_drop_shows_the_players_own_equipment_and_leaves_the_table_as_it_is()
    {
        // Job and sex are both one higher than the sword's: one job adds 100000 to the id, one sex
        // adds 1.
        const uint own = Sword + 100000 + 1;
        // The second round would differ if the first had written its exchange or its sums into the
        // table. Ropes are added up, 1 + 2 = 3, while the two swords stay separate entries.
        for (int i = 0; i < 2; i++)
            Assert.Equal([[Rope, 3UL], [own, 1], [own, 1]], store.GetDropItems(1, true)!);
        Assert.Equal(4, store.GetDropItems(1, false)!.Length);
        Assert.Equal(own, store.GetDropVo(1)!.drop_list[1][0]);
        Assert.Equal([[Rope, 1UL], [Sword, 1], [Rope, 2], [Sword, 1]], store.GetDataById<SysDrop>(1)!.drop_list);
    }

    [Fact]
    public void Drops_are_listed_and_counted_together()
    {
        // An unmatched drop is handed out as the same array by both methods, with its two rope
        // entries unmerged; changing one result changes the other.
        Assert.Same(store.GetDropVo(2)!.drop_list, store.GetDropItems(2, true));
        Assert.Null(store.GetDropItems(3, true));
        uint[] drops = [2, 3, 2];
        // Drop 3 does not exist and is passed over. With true an id is listed once, with false
        // drop 2 gives its three entries twice.
        Assert.Equal([Rope, Gold], store.GetDropItems(drops, true));
        Assert.Equal(6, store.GetDropItems(drops, false).Count);
        // Ropes: (1 + 4) * 2 = 10, as drop 2 is named twice.
        Assert.Equal([(Rope, 10UL), (Gold, 200UL)], store.GetDropItemDic(drops).Select(pair => (pair.Key, pair.Value)));
    }

    [Fact]
    public void A_fragment_belongs_to_the_first_item_that_is_made_of_it()
    {
        var own = new BaseDataMgr();
        own.init(TableRecords.Tables(
            new SysItemVo { id = 1, formula = "[77,5,100]" }, new SysItemVo { id = 2, formula = "[77,9,100]" },
            new SysItemVo { id = 3, formula = "[78,x,1]" }, new SysItemVo { id = 4, formula = "[]" }, new SysItemVo { id = 5, formula = "[79,1,0]" }));
        var errors = new List<string>();
        void Note(string message, string trace, LogKind kind) => errors.Add(message);
        Log.Written += Note;
        // Item 2 also names fragment 77, but item 1 comes first and keeps it. Unusable formulas
        // are logged and do not stop the later ones.
        Assert.Equal([(77u, 1u), (79u, 5u)], own.getCompositeRelations().Select(pair => (pair.Key, pair.Value)));
        Log.Written -= Note;
        Assert.Equal(2, errors.Count);
    }

    [Fact]
    public void Monsters_of_a_map_are_those_of_all_its_phases()
    {
        // The leading element is of another type and must not turn up among the monsters.
        MapElementVo[] Monsters(params int[] ids) => [new() { id = 9, itemType = 1 }, .. ids.Select(id => new MapElementVo { id = id, itemType = 5 })];
        store.init(TableRecords.Tables(new SysMapVo { id = 3, resource = "[[31,0,0],[32,1,1]]" }));
        store.initMapData(new()
        {
            ["map"] = new Dictionary<uint, MapDataVo> { [31] = new() { elements = Monsters(7, 7, 8) }, [32] = new() { elements = Monsters(7) } },
            ["tile"] = new Dictionary<uint, byte[,]> { [0] = new byte[1, 1] },
            ["jumpTile"] = new Dictionary<uint, Dictionary<uint, List<uint>>>(),
        });
        // Without the flag, repeats are dropped within a phase but not between phases: 7, 7, 8
        // gives 7, 8, and the second phase adds its 7 again.
        Assert.Equal([7u, 8, 7], store.GetMapMonList(3, false));
        Assert.Equal([7u, 8], store.GetMapMonList(3, true));
    }
}
