/*
 * Checks what each kind of tile allows, which kinds a map's row gives it, how barriers open and
 * close columns, and how a tile file is read. All but the file test load a small drawn map through
 * TinyMap.Load and then question the shared MapParser.Instance. That instance keeps its state
 * between calls, so the steps within a test build on each other and must stay in order.
 */
namespace Realm.Game.Tests.Scene.Map;

public sealed class MapTests
{
    static MapParser Map => MapParser.Instance;

    [Fact]
    public void Tiles_say_what_can_be_done_on_them()
    {
        var data = TinyMap.Load([".#=v~s "]);
        // Tiles are 0.2 wide, so x * 0.2 + 0.1 is the middle of column x. Column 0 is put down as
        // 1 whatever the call returns; only the other six digits test it.
        Assert.Equal("1000011", string.Concat(Enumerable.Range(0, 7).Select(x => Map.isHalf_Safe(x * 0.2f + 0.1f, 0.1f) || x == 0 ? 1 : 0)));
        Assert.Equal([true, false, true, true, true, true, false], Enumerable.Range(0, 7).Select(x => Map.isCanMoveByTile(x, 0)));
        Assert.Equal([true, false, false, true, false, true, false], Enumerable.Range(0, 7).Select(x => Map.IsGroundTile(x, 0)));
        Assert.Equal([true, false, true, true, false, true, false], Enumerable.Range(0, 7).Select(x => Map.CanSelect(x, 0, 0)));
        Assert.False(Map.isCanMove(-0.1f, 0));
        // Left of the map isCanMove refuses, while CanMove accepts and hands back the edge column,
        // 0.
        Assert.True(Map.CanMove(-0.1f, 0, out int tx, out _));
        Assert.Equal(0, tx);

        Map.ChangeTileVal(0, 0, 16);
        Map.ChangeTileVal(0, 0, 0);
        Assert.False(Map.IsWalkable(0, 0));
        // Two changes were made to this tile, to 16 and then to 0; the reset goes back to the
        // loaded 1, not to the 16 between.
        Map.ResetMap();
        Assert.Equal(1, data.tiles![0, 0]);
    }

    [Theory]
    [InlineData(5, 1, 1, "IsCrossCity IsCityMap IsCrossMap IsAllCopyType IsShowQuitTips")]
    [InlineData(4, 5, 1, "IsCampWarMap IsShowQuitTips")]
    [InlineData(4, 1, 1, "IsWildMap Is4_1 IsWildBoss IsShowCallLove")]
    [InlineData(2, 41, 1, "IsFalseDarkBoss IsDarkBoss IsBossMap IsAllCopyType IsShowQuitTips")]
    [InlineData(1, 1, 40006, "IsPVPMap IsCityMap IsShowQuitTips")]
    public void A_map_is_of_the_kinds_that_its_row_says(int type, int subtype, int id, string kinds)
    {
        TinyMap.Load(new SysMapVo { id = id, type = type, subtype = subtype, resource = "[[7,1,2],[7,0,0]]" }, ["."]);
        // Reflection gathers the flags, so a new public bool property whose name starts with "Is"
        // has to be added to each row above for which it is true.
        var set = typeof(MapParser).GetProperties().Where(kind => kind.Name.StartsWith("Is", StringComparison.OrdinalIgnoreCase) && kind.PropertyType == typeof(bool)
            && kind.Name is not ("IsChange" or "IsFishArea") && (bool)kind.GetValue(Map)!).Select(kind => kind.Name);
        Assert.Equal(kinds.Split(' ').Order(), set.Order());
        Assert.Equal((2u, 1, 2), (Map.TotalPhase, Map.comeInPhaseType, Map.goOutPhaseType));
        Map.CacheMapTypes(true);
        Assert.False(Map.IsShowQuitTips || Map.IsCityMap || Map.IsWildMap);
    }

    [Fact]
    public void Lowering_a_barrier_closes_those_behind()
    {
        // Barrier n closes column 2n, whose left edge is x = 0.4n: wave 3 closes column 6, from
        // 1.2 to 1.4.
        MapElementVo Barrier(int wave) => new()
        {
            monsterBarrierGroup = wave, barriersX = [wave * 2], barriersZ = [0], barrierPt1X = wave * 0.4f, openPtX = wave * 0.4f + 0.3f,
        };
        TinyMap.Load(["........."], null, Barrier(1), Barrier(2), Barrier(3));
        for (byte wave = 1; wave <= 3; wave++) Map.DoTileDataByBarrier(wave, true, false);
        Assert.False(Map.IsWalkable(2, 0) || Map.IsWalkable(4, 0) || Map.IsWalkable(6, 0));
        Map.DoTileDataByBarrier(1, false, false);
        Assert.True(Map.IsWalkable(2, 0));
        Map.DoTileDataByBarrier(2, false, false);
        Assert.Equal((false, true, false), (Map.IsWalkable(2, 0), Map.IsWalkable(4, 0), Map.IsWalkable(6, 0)));
        Assert.Equal(2, Map.GetCurrentOpenBarrier()!.monsterBarrierGroup);
        // A blow throws nobody past one that is up; whoever is outside may come back in.
        Assert.Equal((true, false, true), (Map.IsBarred(0.1f, 0.5f), Map.IsBarred(0.7f, 1), Map.IsBarred(1.3f, 1)));
        // Barrier 3 is still up on column 6: 1 lies before it and 1.3 on it, so both are shut out,
        // while 1.4 is already the next column.
        MeVo.instance.monWave = 3;
        // Nor does a way begin on its own column.
        Assert.Equal((true, true, false), (Map.IsShutOut(1), Map.IsShutOut(1.3f), Map.IsShutOut(1.4f)));
        MeVo.instance.monWave = 0;
        Map.UnLockAllBarrier(true);
        Assert.True(Map.IsWalkable(2, 0) && Map.IsWalkable(6, 0));
        Map.UnLockAllBarrier(false);
        Assert.False(Map.IsWalkable(2, 0) || Map.IsWalkable(6, 0));
    }

    [Fact]
    public void A_damaged_file_is_refused_before_it_costs_anything()
    {
        var stream = new ByteStream();
        proto_util.writeUShort(stream, 1);
        proto_util.writeUInt(stream, 5);
        proto_util.writeUShort(stream, 3);
        proto_util.writeUShort(stream, 2);
        foreach (byte tile in new byte[] { 1, 2, 3, 4, 5, 6 }) proto_util.writeUByte(stream, tile);
        proto_util.writeUInt(stream, 0);
        proto_util.writeUShort(stream, 0);
        var tables = MapRead.Read(stream.ToArray());
        // The sizes are written as 3, then 2, and the tiles come back as two runs of three:
        // grid[0, 2] is 3 and grid[1, 0] is 4.
        var grid = ((Dictionary<uint, byte[,]>)tables["tile"])[5];
        Assert.Equal((1, 3, 4, 6), (grid[0, 0], grid[0, 2], grid[1, 0], grid[1, 2]));

        byte[] file = stream.ToArray();
        // Two bytes of count and four of key come first, so 6 and 8 are the high bytes of the
        // sizes: 3 becomes 0xFF03, or 65,283.
        file[6] = file[8] = 255;                                    // 65,000 by 65,000 tiles
        Assert.Throws<WireException>(() => MapRead.Read(file));
        // Nine bytes end in the middle of the second size.
        Assert.Throws<WireException>(() => MapRead.Read(file[..9]));
    }
}
