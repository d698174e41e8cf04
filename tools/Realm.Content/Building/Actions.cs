/*
 * Turns the text files on models and their actions into one binary table. Job lists the files, and
 * its function has Reader parse them all before Write puts out a table of function names and then
 * each model with its actions, events and rules. Reader works line by line and keeps what the last
 * lines opened, so the order of lines matters: models, then an action, then its moments. Faults
 * stop the work with the file and line they stand in.
 */
using System.Globalization;

namespace Realm.Content.Building;

/// <summary>What happens during the movements of the models, and what may follow them, from the files in "actions".</summary>
static class Actions
{
    sealed record Rule(int State, string Action);
    /// <summary>
    /// Either Function is set and Rule is null, or Function is empty and Rule says what may follow
    /// from this moment on. Percent lies between 0 and 100.
    /// </summary>
    sealed record Event(int Percent, string Function, int Number, Rule? Rule);
    sealed record Action(List<Rule> Rules, List<Event> Events);

    public static Job? Job(string source)
    {
        string folder = Path.Combine(source, "actions");
        if (!Directory.Exists(folder)) return null;
        // Ordinal order makes the result the same on every machine, and decides which files can
        // use the rules and models of others.
        string[] files = [.. Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal)];
        return new("Xml/ActData", files, () => [(".bytes", new FileData("xml/actdata.bytes", Write(files)))]);
    }

    static byte[] Write(string[] files)
    {
        // Names are gathered before anything is written, because events refer to them by their
        // place in this sorted list.
        var models = new Reader().Read(files);
        string[] functions = [.. models.Values.SelectMany(model => model.Values).SelectMany(action => action.Events)
            .Select(told => told.Function).Where(name => name.Length > 0).Distinct().Order(StringComparer.Ordinal)];
        var to = new GameWriter();
        to.Short(functions.Length);
        foreach (string function in functions) to.Text(function);
        to.Short(models.Count);
        foreach (var (key, actions) in models)
        {
            to.Text(key);
            to.Short(actions.Count);
            foreach (var (name, action) in actions)
            {
                to.Text(name);
                to.Short(action.Events.Count);
                foreach (var told in action.Events)
                {
                    // Thousandths of a per cent, and a little more: the game cuts off what comes after the point.
                    to.Int(told.Percent == 100 ? 100_000 : told.Percent * 1000 + 500);
                    // An event that carries a rule has an empty name, which is not in the list:
                    // IndexOf gives -1 and 0 is written. With [A, B], B gives 1.
                    to.Int(Math.Max(0, Array.IndexOf(functions, told.Function)));
                    to.Int(told.Number);
                    to.Text("");
                    // Tells the reader of the table whether a rule follows.
                    to.Byte(told.Rule == null ? 0 : 1);
                    if (told.Rule is { } rule) Write(to, rule);
                }
                to.Short(action.Rules.Count);
                foreach (var rule in action.Rules) Write(to, rule);
            }
        }
        return to.ToArray();
    }

    /// <summary>The game also knows comparisons other than "equals", which is 0.</summary>
    static void Write(GameWriter to, Rule rule)
    {
        to.Byte(0);
        to.Int(rule.State);
        to.Text(rule.Action);
    }

    sealed class Reader
    {
        /// <summary>
        /// Kept from file to file. A set must be read before the line that uses it, and a later one
        /// of the same name counts only for the lines after it.
        /// </summary>
        readonly Dictionary<string, List<Rule>> sets = [];
        readonly Dictionary<string, Dictionary<string, Action>> models = [];
        /// <summary>
        /// Actions that rules lead to, with the place to blame. They are checked after the last
        /// file, since an action may be described further down than the rule that names it.
        /// </summary>
        readonly List<(string File, int Line, Dictionary<string, Action> Model, string Action)> named = [];
        /// <summary>
        /// The models of the last "models" line. It is emptied for each file, so no file can go on
        /// with the models of the one before.
        /// </summary>
        List<Dictionary<string, Action>> current = [];
        /// <summary>
        /// The event lists of the last action line, one for each name in each current model; a
        /// moment is added to them all.
        /// </summary>
        List<List<Event>> events = [];
        string file = "";
        int number;

        public Dictionary<string, Dictionary<string, Action>> Read(string[] files)
        {
            foreach (string path in files)
            {
                (file, number, current, events) = (path, 0, [], []);
                foreach (string line in File.ReadLines(path))
                {
                    // Empty lines and comments count too, so that faults name the true line.
                    number++;
                    string text = line.Split('#')[0].Trim();
                    if (text.Length > 0) Read(text);
                }
            }
            foreach (var (where, line, model, action) in named)
                if (!model.ContainsKey(action)) throw new ContentException(where, line, $"leads to {action}, which is not described for this model");
            return models;
        }

        void Read(string text)
        {
            // The order of these tests is part of the format: what begins with a digit is a
            // moment, so no action's name can. "rules" without a colon falls through to the fault
            // at the end.
            if (text.StartsWith("rules ", StringComparison.Ordinal) && text.Split(':', 2) is [var head, var list]) sets[head[6..].Trim()] = Rules(list);
            else if (text.StartsWith("models ", StringComparison.Ordinal)) Models(text[7..]);
            else if (char.IsAsciiDigit(text[0])) Event(text);
            else if (text.Split(':', 2) is [var names, var rules])
            {
                if (current.Count == 0) throw Fault("stands before the first model");
                events = [];
                foreach (string name in Words(names))
                    foreach (var model in current)
                    {
                        // Replaces an action that was copied from a pattern, with its events, and
                        // never alters it: the pattern shares that object.
                        var action = model[name] = new(Rules(rules), []);
                        events.Add(action.Events);
                        foreach (var rule in action.Rules) named.Add((file, number, model, rule.Action));
                    }
            }
            else throw Fault("is neither rules, models, an action nor a moment");
        }

        void Models(string text)
        {
            // "b c like a" gives b and c a copy each of what a has. What those actions lead to
            // needs no second check, as the copy has all the names of its pattern, which can gain
            // no more.
            string[] halves = text.Split(" like ", 2);
            Dictionary<string, Action>? pattern = null;
            if (halves.Length == 2 && !models.TryGetValue(halves[1].Trim(), out pattern)) throw Fault($"does not know model {halves[1].Trim()}");
            current = [];
            events = [];
            foreach (string key in Words(halves[0]))
            {
                var model = pattern == null ? [] : new Dictionary<string, Action>(pattern);
                if (!models.TryAdd(key, model)) throw Fault($"describes model {key} again");
                current.Add(model);
            }
        }

        /// <summary>"70 95 4 attack2" or "44 CheckDamanage 1".</summary>
        void Event(string text)
        {
            // "70 95 4 attack2" has its first name at 3: the rule is (4, attack2) and the moments
            // are 70 and 95. "44 CheckDamanage 1" has it at 1: the moment is 44 and the number 1.
            // Without a number after the name it is 0.
            if (events.Count == 0) throw Fault("is a moment without an action");
            string[] words = Words(text);
            int told = Array.FindIndex(words, word => !char.IsAsciiDigit(word[0]));
            if (told < 1) throw Fault("says when, but not what happens");
            // A name in small letters is an action, and the number before it the request that it answers.
            bool leads = char.IsAsciiLetterLower(words[told][0]);
            if (leads && told < 2) throw Fault("says what follows, but not which request it answers");
            var rule = leads ? new Rule(Number(words[told - 1]), words[told]) : null;
            int count = told + 1 < words.Length ? Number(words[told + 1]) : 0;
            foreach (string moment in words[..(leads ? told - 1 : told)])
            {
                int percent = Number(moment);
                if (percent > 100) throw Fault($"{percent} % lies after the end");
                foreach (var list in events) list.Add(new(percent, leads ? "" : words[told], count, rule));
            }
            if (rule != null)
                foreach (var model in current) named.Add((file, number, model, rule.Action));
        }

        List<Rule> Rules(string list)
        {
            var rules = new List<Rule>();
            // Two words are always taken as a rule, like "4 attack2"; anything else must be the
            // name of a set, whose rules are put in at this place. An empty list gives no rules.
            foreach (string part in list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
                if (Words(part) is [var state, var action]) rules.Add(new(Number(state), action));
                else if (sets.TryGetValue(part, out var set)) rules.AddRange(set);
                else throw Fault($"does not know the rules \"{part}\"");
            return rules;
        }

        static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

        /// <summary>
        /// Digits only: a sign, a point or a value too large for an int is a fault, so no number
        /// here is negative.
        /// </summary>
        int Number(string word) => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out int value) ? value : throw Fault($"{word} is no number");

        ContentException Fault(string fault) => new(file, number, fault);
    }
}
