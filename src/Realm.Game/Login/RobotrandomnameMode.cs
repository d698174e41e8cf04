namespace Realm.Game.Login;

/// <summary>Makes up names for team mates that the game plays itself.</summary>
public class RobotrandomnameMode : BaseMode<RobotrandomnameMode>
{
    const string Url = "Xml/robotrandomname.assetbundle";

    public bool isLoaded;
    public Action? handler;
    NameParts? parts;

    public void LoadRandomNameData(Action? handler)
    {
        if (isLoaded)
        {
            handler?.Invoke();
            return;
        }
        this.handler = handler;
        AssetManager.Instance.LoadAsset<FileData>(Url, file => LoadRandomNameCallback(file?.Text), Priority.res);
    }

    public void LoadRandomNameCallback(string? text)
    {
        parts = NameParts.Read(text);
        isLoaded = parts != null;
        handler?.Invoke();
    }

    public string getRandomName(int sex) => Make(sex, Platform.Random);

    /// <summary>The same name for the same seed: all members of a team call a robot alike.</summary>
    public string getRandomName(int sex, ulong seed) => Make(sex, new Random(seed.GetHashCode()));

    string Make(int sex, Random chance)
    {
        if (parts?.Of(sex) is not { } list) return "";
        return (Any(parts.Special) + Any(list.Single) + Any(list.First) + Any(list.Second)).Replace("\n", "");

        string Any(string[] from) => from[chance.Next(from.Length)];
    }

    public string CheckName(string? str) => str ?? "";
}
