/*
 * Finds a table by its exact name, or null, through a dictionary built from All on first use.
 */
namespace Realm.Tables;

public static partial class TableList
{
    static Dictionary<string, Table> ByName => field ??= All.ToDictionary(table => table.Name);

    public static Table? Find(string name) => ByName.GetValueOrDefault(name);
}
