using System.Text;

namespace Realm.Game.Login;

/// <summary>Makes up names for new roles and for players that the game plays itself.</summary>
public class RoleRandomNameMode : BaseMode<RoleRandomNameMode>
{
    const string Url = "Xml/RandomName.assetbundle";
    const int LongestName = 6, Tries = 30;

    static readonly List<List<string>> plain = [["s"], ["t", "s"], ["s", "t"]];

    public bool isLoaded;
    public Action? handler;
    NameParts? parts;

    /// <summary>Reads the table. A handler is called once, when that is done.</summary>
    public void LoadRandomNameData(Action? handler)
    {
        if (isLoaded)
        {
            HandleCallBack();
            return;
        }
        this.handler = handler;
        AssetManager.Instance.LoadAsset<FileData>(Url, file => LoadRandomNameCallback(file?.Text), Priority.res);
    }

    public void LoadRandomNameCallback(string? text)
    {
        parts = NameParts.Read(text);
        isLoaded = parts != null;
        HandleCallBack();
    }

    public void HandleCallBack()
    {
        var waiting = handler;
        handler = null;
        waiting?.Invoke();
    }

    /// <param name="sex">2 is female.</param>
    /// <param name="nameValue">Gives the same name each time; 0 makes up another one.</param>
    public string getRandomName(int sex, ulong nameValue)
    {
        var layouts = DifferentManager.instance.GetRandomRoleNameLayout();
        if (parts?.Of(sex) is not { } list || layouts.Count == 0) return "";
        // They may be made for parts of a single letter. With longer ones every name would be torn off.
        if (!layouts.Exists(layout => layout.Sum(token => ShortestOf(list, token)) <= LongestName)) layouts = plain;
        string name = "";
        // A seed whose name is too long gives that of the next one.
        for (ulong attempt = 0; attempt < Tries; attempt++)
        {
            name = Make(list, layouts, nameValue == 0 ? 0 : nameValue + attempt);
            if (name.Length <= LongestName) return name;
        }
        return name[..LongestName];
    }

    int ShortestOf(NameParts.Sex list, string token) => token switch
    {
        "s" => list.Single.Min(static part => part.Length),
        "d" => list.Second.Min(static part => part.Length),
        "t" => parts!.Special.Min(static part => part.Length),
        "x" => list.First.Min(static part => part.Length) + Word("RoleCreateView.NameSplit").Length,
        _ => 0,
    };

    string Make(NameParts.Sex list, List<List<string>> layouts, ulong seed)
    {
        var layout = Pick(layouts, 0);
        if (layout.Count > 4) throw new InvalidOperationException("name layout too long!");
        var name = new StringBuilder();
        int singles = 0, seconds = 0, specials = 0, firsts = 0;
        foreach (string token in layout)
            _ = token switch
            {
                "s" => Add(Pick(list.Single, singles++)),
                "d" => Add(Pick(list.Second, seconds++)),
                "t" => Add(Pick(parts!.Special, specials++)),
                "x" => Add(Pick(list.First, firsts++)).Append(Word("RoleCreateView.NameSplit")),
                _ => name,
            };
        return name.Replace("\n", "").ToString();

        // "Rania", not "RaNia".
        StringBuilder Add(string part) => name.Append(name.Length > 0 && char.IsLetter(name[^1]) ? part.ToLowerInvariant() : part);

        T Pick<T>(IReadOnlyList<T> from, int counter) => from[seed == 0 ? Platform.Random.Next(from.Count) : (int)((seed + (ulong)counter) % (ulong)from.Count)];
    }

    public string CheckName(string? str) => str ?? "";
}
