/*
 * Checks the cells of columns that have a Holds text against the Meaning parsed from it, and adds
 * a TableError for what does not fit. Check walks tables, columns and rows; one Wrong overload
 * unpacks text lists and outer array levels, the other judges lists and single values, and both
 * return a message, or null when nothing is wrong. Ids are looked up in key sets that Known builds
 * from the same tables and keeps, so the tables must be filled before Check runs.
 */
using System.Globalization;

namespace Realm.Tables.Authoring;

/// <summary>Compares the values of all records with what their columns stand for, once every table has been read.</summary>
sealed class References(Dictionary<string, List<AuthoredRow>> tables, List<TableError> errors)
{
    readonly Dictionary<string, HashSet<Int128>> known = [];

    public void Check()
    {
        foreach (var (name, rows) in tables)
            foreach (var column in TableList.Find(name)!.Columns.Where(column => column.Holds != ""))
            {
                var meaning = Meaning.Parse(column.Holds);
                var field = TableList.Find(name)!.RecordType.GetField(column.Name)!;
                // A record gets at most one error for each column, since Wrong returns the first
                // message it finds.
                foreach (var row in rows)
                    if (Wrong(field.GetValue(row.Record)!, column.Type, meaning) is { } message)
                        errors.Add(row.Error(column.Name, message));
            }
    }

    /// <summary>
    /// Peels one [] at each call: with type u32[][] and a Depth of 1, each inner u32[] is judged as
    /// a list of its own.
    /// </summary>
    string? Wrong(object value, string type, Meaning meaning)
    {
        if (type == "string" && meaning is { Places: not null } or { IsAnyList: true })
        {
            string text = (string)value;
            // Both texts stand for an empty list, so they never reach the parser.
            if (text is "" or "0")
                return meaning.NotEmpty ? "at least one entry is needed" : null;
            try
            {
                value = ListText.Parse(text.Trim());
            }
            catch (FormatException error)
            {
                return error.Message;
            }
            return meaning.IsAnyList ? null : Wrong(value, meaning);
        }

        // The outer levels of an array are lists of what the schema describes.
        if (type.Count(letter => letter == '[') > meaning.Depth)
            return ((Array)value).Cast<object>().Select(entry => Wrong(entry, type[..^2], meaning)).FirstOrDefault(wrong => wrong is not null);
        return Wrong(value, meaning);
    }

    string? Wrong(object value, Meaning meaning)
    {
        if (meaning.Places is { } places)
        {
            if (value is not System.Collections.IList list)
                return $"\"{value}\" must be a list";
            if (list.Count == 0)
                return meaning.NotEmpty ? "at least one entry is needed" : null;
            // With Repeats every entry is held against places[0]; otherwise entry i is held
            // against places[i], and entries past the last place go unchecked.
            for (int i = 0; i < list.Count && (meaning.Repeats || i < places.Count); i++)
                if (Wrong(list[i]!, places[meaning.Repeats ? 0 : i]) is { } wrong)
                    return wrong;
            return null;
        }

        if (value is System.Collections.IList)
            return "there is a list where one value belongs";
        if (meaning.Range is null && !TableList.Ids.ContainsKey(meaning.Word))
            return null;
        // Int128 takes negative i32 values as well as the whole range of u64.
        if (!Int128.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out var number))
            return $"\"{value}\" is not a number";
        if (meaning.Range is var (smallest, largest))
            return number >= smallest && number <= largest ? null : $"{number} is not between {smallest} and {largest}";
        // 0 passes as "refers to nothing", whether or not a record has that key.
        return number == 0 || Known(meaning.Word).Contains(number) ? null : $"there is no {meaning.Word} {number}";
    }

    HashSet<Int128> Known(string id)
    {
        if (known.TryGetValue(id, out var keys))
            return keys;

        // "SysItemVo SysEquipVo", or "SysBuffVo / 100" where the key holds more than the id.
        var parts = TableList.Ids[id].Split(" / ");
        // With "/ 100" a key of 100203 counts as id 1002: the division drops the remainder.
        uint divisor = parts.Length > 1 ? uint.Parse(parts[1], CultureInfo.InvariantCulture) : 1;
        return known[id] = [.. parts[0].Split(' ').SelectMany(name => tables.GetValueOrDefault(name) ?? []).Select(row => (Int128)(row.Key / divisor))];
    }
}
