using System.Text.RegularExpressions;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Support;

/// <summary>A player on the first floor of the dungeon, whose monsters stand still. A test may pass the map off as any other.</summary>
public abstract partial class BattleTest : WorldTest
{
    const uint Dungeon = 20004;

    readonly SysMapVo row;
    readonly (int, int) usual;

    protected BattleTest()
    {
        Arrive();
        row = BaseDataMgr.instance.GetMapVo(Dungeon)!;
        usual = (row.type, row.subtype);
        Until(() => MainView.Instance.gameObject.Alive(), "the main screen is loaded");
        Server.Sends(Reply_4.write_4_2(Dungeon, 1, 13, 9));
        Until(() => MapParser.Instance.MapId == Dungeon && !MapMode.Instance.IsChangingScene && Panel.IsOpened && !StartLoadingView.Instance.IsOpened, "the player stands in the dungeon", 1200);
        Seconds(2);
        MonsterMgr.CanSetAi = false;
        foreach (var monster in AppMap.Instance.monsterList.ToArray()) MonsterMgr.Instance.RemoveMonster(monster.ID.ToString());
    }

    protected static BattleView Panel => BattleView.Instance;
    protected static MeDisplay Player => AppMap.Instance.me!;
    protected static UIHand Screen => new(MainView.Instance.gameObject!);

    /// <summary>The numbers that float over the scene.</summary>
    protected static List<string> Texts =>
        [.. HudView.Instance.MountPoint!.AllBelow<HeadInfoItem>().Where(item => item.Type != HeadInfoItemType.None).Select(item => string.Concat(Letter.Matches(item.Owner.GetBelow<UILabel>()!.text)))];

    // Each letter of a picture font follows the number of its colour.
    [GeneratedRegex(@"(?<=\d_).")]
    private static partial Regex Letter { get; }

    /// <summary>The panel opens anew, as on a map of this kind.</summary>
    protected void PassOff(int type, int subtype, uint id = Dungeon)
    {
        (row.type, row.subtype) = (type, subtype);
        MapParser.Instance.MapId = Me.mapId = id;
        MapParser.Instance.MapVo = row;
        MapParser.Instance.CacheMapTypes(false);
        Panel.OpenView();
    }

    public override void Dispose()
    {
        (row.type, row.subtype) = usual;
        Panel.ResetGuide();
        base.Dispose();
    }
}
