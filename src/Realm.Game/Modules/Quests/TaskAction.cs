namespace Realm.Game.Modules.Quests;

/// <summary>The codes that a <see cref="QuestTrace"/> begins with.</summary>
public static class TaskAction
{
    // Walks: map, target, and the tile to go to while the target is not in sight.
    public const string Npc = "n", Fly_To_Npc = "fn", MONSTER = "m", Fly_To_MONSTER = "fm", Collect = "t", TzNpc = "tznpc", Special = "ts";
    // The one who is escorted, and then the fields of a walk.
    public const string Protect = "protect";
    // Maps and dungeons.
    public const string ChangeMap = "d", MapEnter = "fbjq", FB = "fb", FBT = "fbt", FB_Normal = "pfb";
    // Windows and guides.
    public const string HouDong = "hd", OpenUI = "c", QiangHua = "qh", Mall_Limit = "sh", Item = "gm", Guide = "gd";
    // What leads nowhere.
    public const string Flower_Give = "zs", Flower_Recive = "sd", Draw = "cj", Commint = "commint";
}
