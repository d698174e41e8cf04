using Realm.Engine.Assets;
using Realm.Engine.Diagnostics;
using Realm.Engine.Packages;
using Realm.Practice.World;

namespace Realm;

/// <summary>Hands the practice world the tables and maps of the content that the game itself reads.</summary>
static class WorldFiles
{
    public static WorldRules Read(CommandLine line)
    {
        var packages = new PackageFiles(line.Content);
        try
        {
            return WorldRules.Read(Bytes("Xml/BinData"), Bytes("Xml/MapData"));
        }
        catch (PackageException missing)
        {
            Log.Warning($"the practice world has no land: {missing.Message}");
            return WorldRules.None;
        }

        byte[] Bytes(string address) => packages.Open(address).Load<FileData>().Bytes;
    }
}
