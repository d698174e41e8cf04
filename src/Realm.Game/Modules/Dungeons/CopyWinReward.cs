/*
 * Offers calls with empty bodies: goods passed in are neither kept nor shown.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public sealed class CopyWinReward : BaseView<CopyWinReward>
{
    public Action? CallBack;
    public void addOneGoods(uint id, ulong count, byte bind) { }
    public void addComplete(bool show) { }
}
