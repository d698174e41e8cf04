using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ArenaMainView : BaseView<ArenaMainView>
{
    /// <summary>How the name of a grade is written; <c>IsChange</c> is with a gradient.</summary>
    public sealed record DanInfo(string name, bool IsChange, Color32 colorTog, Color32 colorButtom, Color32 colorEffect);

    public static DanInfo GetDanInfo(uint dan) =>
        new(BaseDataMgr.instance.GetDataById<SysArenaRank>(dan)?.name ?? "", true, Layouts.Color("cream"), Layouts.Color("power"),
            Layouts.Color("ink"));
}
