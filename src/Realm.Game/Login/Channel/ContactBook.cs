using System.Text;
using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>The friends whom the simulated channel knows of. Some of their names would be markup.</summary>
static class ContactBook
{
    const string FileName = "fb_invitable_friend_list.txt";

    static readonly string[] names =
    [
        "Anselm", "Beatrix", "Casimir", "Dorothea", "Edmund", "Fenja [b]", "Gideon", "Henrike", "Ignatius", "Jolanda", "Konrad", "Leonie",
        "Matthis", "Nerina", "Oswin",
    ];

    public static void Write() => AppStart.CreateFile(AppStart.PersistentDataPath, FileName, Encoding.UTF8.GetBytes(
        new JsonArray([.. names.Select((name, at) => new JsonObject { ["id"] = $"{7001 + at}", ["name"] = name })]).ToJsonString()));
}
