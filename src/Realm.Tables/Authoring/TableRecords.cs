namespace Realm.Tables.Authoring;

public static class TableRecords
{
    /// <summary>
    /// All tables as the reader hands them over, holding records that were made in code. A record whose key is 0 gets the
    /// one that its table's rule makes, and what was left out is empty, as from the file.
    /// </summary>
    public static Dictionary<string, Dictionary<uint, object>> Tables(params IEnumerable<object> records)
    {
        var tables = TableList.All.ToDictionary(table => table.Name, _ => new Dictionary<uint, object>());
        foreach (object record in records)
        {
            var type = record.GetType();
            var table = TableList.Find(type.Name) ?? throw new ArgumentException($"{type.Name} has no table.");
            foreach (var column in table.Columns)
                if (type.GetField(column.Name)! is var field && field.GetValue(record) is null)
                    field.SetValue(record, Cell.Default(column.Type));
            var rows = tables[type.Name];
            if (table.KeyOf(record) == 0 && KeyRule.Parse(table.Key).Make(column => type.GetField(column)!.GetValue(record), rows.Count + 1) is { } key)
                type.GetField("unikey")!.SetValue(record, key);
            rows.Add(table.KeyOf(record), record);
        }
        return tables;
    }
}
