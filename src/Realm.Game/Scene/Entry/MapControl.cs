namespace Realm.Game.Scene.Entry;

/// <summary>The messages about maps and who is on them. What belongs together has a file of its own.</summary>
public partial class MapControl : BaseControl<MapControl>
{
    public const int AUTO_CHANGE_MAP_RANGE = 3;
    public const int TYPE_CONST_4_41_ADD_HP = 1;
    public const string Name = nameof(MapControl);

    /// <summary>The story of losing HP may still be played, once for each dungeon.</summary>
    public static bool CanPlayHeroHpChangeStory, CanPlayMonsterHpChangeStory;
    /// <summary>The type of the map that the server named last.</summary>
    public static int MapType;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_4_1, Fun_4_1);
        AppNet.main.addCMD(CMD.CMD_4_2, Fun_4_2);
        // TODO
    }
}
