using Realm.Engine.Diagnostics;
using Realm.Engine.Packages;
using Realm.Journeys;
using Realm.Practice.World;

namespace Realm;

/// <summary>Hands the practice world the tables and maps of the content that the game itself reads.</summary>
static class WorldFiles
{
    public static WorldRules Read(CommandLine line)
    {
        try
        {
            return MemoryHome.ReadLand(line.Content);
        }
        catch (PackageException missing)
        {
            Log.Warning($"the practice world has no land: {missing.Message}");
            return WorldRules.None;
        }
    }
}
