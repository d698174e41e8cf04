/*
 * Joins the lines of the .txt files directly inside "texts" into one UTF-8 file for the game. Job
 * lists the files, and its function calls Join, which stops at the first malformed line or
 * repeated key.
 */
using System.Text;

namespace Realm.Content.Building;

/// <summary>The language table: the lines "key:text" of all files in "texts", joined.</summary>
static class Texts
{
    public static Job? Job(string source)
    {
        string folder = Path.Combine(source, "texts");
        if (!Directory.Exists(folder)) return null;
        // Ordinal order does not depend on the machine's culture, so the same files give the same
        // bytes.
        string[] files = [.. Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)];
        return new("Xml/zh", files, () => [(".txt", new FileData("xml/zh.txt", Join(files)))]);
    }

    static byte[] Join(string[] files)
    {
        var seen = new Dictionary<string, (string File, int Line)>();
        var all = new StringBuilder();
        foreach (string file in files)
        {
            int number = 0;
            foreach (string line in File.ReadLines(file))
            {
                number++;
                if (line.Length == 0 || line[0] == '#') continue;
                int colon = line.IndexOf(':');
                // This catches a missing colon (-1) and an empty key (0); later colons belong to
                // the text, so "a:b:c" has the key "a".
                if (colon < 1) throw new ContentException(file, number, "a text is written as key:text");
                string key = line[..colon];
                if (!seen.TryAdd(key, (file, number)))
                    throw new ContentException(file, number, $"{key} has a text already: {seen[key].File}({seen[key].Line})");
                all.Append(line).Append('\n');
            }
        }
        return Encoding.UTF8.GetBytes(all.ToString());
    }
}
