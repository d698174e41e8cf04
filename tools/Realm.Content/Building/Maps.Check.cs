using System.Globalization;
using System.Text.RegularExpressions;
using Realm.Tables;
using Realm.Tables.Authoring;

namespace Realm.Content.Building;

// Maps and tables name each other: whoever stands on a map has a row, and every way and every quest ends on the ground.
static partial class Maps
{
    const int Npc = 4, Monster = 5;
    /// <summary>On a floor of the Tower of Babel a way names one of its doors, and the server says where that leads.</summary>
    const int Doors = 3;

    static void Check(List<Map> maps, string source)
    {
        string folder = Path.Combine(source, "tables");
        var built = TableFile.Build(folder);
        // What is wrong within the tables is told by their own package.
        if (!built.Succeeded) return;
        Dictionary<string, Dictionary<uint, object>> tables = [];
        using (var reading = SysDataRead.Read(built.Bytes, all => tables = all))
            while (reading.MoveNext()) { }
        var faults = new List<ContentException>();

        foreach (var row in tables.GetValueOrDefault(nameof(SysMapVo))?.Values.Cast<SysMapVo>() ?? [])
            foreach (int phase in Phases(row).Where(phase => !maps.Exists(map => map.Id == phase)))
                faults.Add(new(Path.Combine(folder, nameof(SysMapVo)), 0, $"map {row.id} names the layout {phase}, which is not in the folder maps"));
        foreach (var map in maps)
        {
            foreach (var (id, kind, _, _, _) in map.Elements)
                if (kind == Monster && Row<SysMonsterVo>(id) == null) Fault($"monster {id} has no row in SysMonsterVo");
                else if (kind == Npc && Row<SysNpcVo>(id) is var npc && !Phases(Row<SysMapVo>((int)(npc?.mapid ?? 0))).Contains(map.Id))
                    Fault(npc == null ? $"npc {id} has no row in SysNpcVo" : $"npc {id} lives on map {npc.mapid}");
            foreach (var (id, _, _, target, x, y) in map.Transfers)
            {
                if (Row<SysTransPosVo>(id) == null) Fault($"transfer {id} has no row in SysTransPosVo");
                if (target is > 0 and <= Doors && Row<SysBabelTower>(map.Id) != null) continue;
                int first = Phases(Row<SysMapVo>(target)).FirstOrDefault();
                if (maps.Find(other => other.Id == first)?.CanStand(x, y) != true) Fault($"transfer {id} ends at {x} {y} of map {target}, where there is no ground");
            }

            void Fault(string fault) => faults.Add(new(map.File, 1, fault));
        }
        faults.AddRange(new Traces(tables, (map, x, y) =>
            maps.Find(one => one.Id == Phases(Row<SysMapVo>((int)map)).FirstOrDefault())?.CanStand((int)x * Tile, (int)y * Tile) == true).Faults(folder));
        if (faults.Count > 0) throw new AggregateException(faults);

        T? Row<T>(int id) where T : class => tables.GetValueOrDefault(typeof(T).Name)?.GetValueOrDefault((uint)id) as T;
    }

    /// <summary>Whether one can stand on a tile.</summary>
    public delegate bool Ground(int x, int y);

    /// <summary>The ground of each layout. What is wrong with a map is told by its own package.</summary>
    public static Dictionary<int, Ground> Grounds(string source)
    {
        Dictionary<int, Ground> grounds = [];
        foreach (string file in Path.Combine(source, "maps") is var folder && Directory.Exists(folder) ? Directory.GetFiles(folder, "*.xml") : [])
            try
            {
                var map = Read(file);
                grounds[map.Id] = (x, y) => map.CanStand(x * Tile, y * Tile);
            }
            catch (Exception error) when (error is ContentException or AggregateException) { }
        return grounds;
    }

    /// <summary>The layouts of a map's phases: the first number of each group in "[[layout,in,out],…]".</summary>
    public static IEnumerable<int> Phases(SysMapVo? row) =>
        Regex.Matches(row?.resource ?? "", @"\[(\d+)").Select(group => int.Parse(group.Groups[1].Value, CultureInfo.InvariantCulture));
}
