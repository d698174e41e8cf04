using System.Text;

namespace Realm.Cases.Playing;

/// <summary>What stands in a line of a case. It gets its type from the parameter or field that it is for.</summary>
abstract record Value
{
    /// <summary>A number, a name, a path or a member of the game.</summary>
    public sealed record Word(string Text) : Value;
    public sealed record Quoted(string Text) : Value;
    public sealed record List(Value[] Items) : Value;
    /// <param name="Type">Empty where the place says it.</param>
    public sealed record Fields(string Type, (string Name, Value Value)[] Items) : Value;

    /// <exception cref="FormatException">A bracket or quote is not closed, or closes nothing.</exception>
    public static Value[] ReadAll(string text) => new Reader(text).Until(Reader.End);

    sealed class Reader(string text)
    {
        public const char End = '\0';
        int at;

        char Next => at < text.Length ? text[at] : End;

        bool Closes(char closing)
        {
            while (char.IsWhiteSpace(Next) || Next == '#')
                at = Next != '#' ? at + 1 : text.IndexOf('\n', at) is >= 0 and var end ? end : text.Length;
            if (Next == End && closing != End) throw new FormatException($"'{closing}' is missing at the end");
            if (Next != closing) return false;
            at++;
            return true;
        }

        public Value[] Until(char closing)
        {
            List<Value> values = [];
            while (!Closes(closing)) values.Add(One());
            return [.. values];
        }

        Value One()
        {
            if (Next == '"') return Text();
            if (Next == '[')
            {
                at++;
                return new List(Until(']'));
            }
            string word = Letters();
            if (Next == '{') return Record(word);
            return word.Length > 0
                ? new Word(word) : throw new FormatException(Next == End ? "a value is missing" : $"'{Next}' stands where a value should");
        }

        // Brackets that open within a word belong to it: Cards[2].
        string Letters()
        {
            int start = at;
            for (int open = 0; Next is not (End or '{' or '}' or ':' or '"') && !char.IsWhiteSpace(Next) && (Next != ']' || open > 0); at++)
                open += Next == '[' ? 1 : Next == ']' ? -1 : 0;
            return text[start..at];
        }

        Fields Record(string type)
        {
            List<(string, Value)> fields = [];
            for (at++; !Closes('}');)
            {
                string name = Letters();
                if (Next != ':') throw new FormatException($"':' is missing after '{name}'");
                at++;
                fields.Add((name, One()));
            }
            return new(type, [.. fields]);
        }

        Quoted Text()
        {
            var value = new StringBuilder();
            for (at++; Next != '"'; at++)
            {
                if (Next is End or '\n') throw new FormatException("the text has no closing quote");
                bool escaped = Next == '\\';
                if (escaped) at++;
                value.Append(escaped && Next == 'n' ? '\n' : Next);
            }
            at++;
            return new(value.ToString());
        }
    }
}
