/*
 * Sends the requests of module 136: Init asks for seven boss types, one message each in the order
 * listed, while the hooks for level, fight points and first show do nothing.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class BossRemindControl : BaseControl<BossRemindControl>
{
    public void OnRoleLvChange(int oldLv, int newLv, bool checkGuildBoss, bool checkZazeDoor) { }
    public void OnFightPointChange(ulong old, ulong now) { }
    public void Request_136_1(byte type) => Send(Module_136.write_136_1(type));
    /// <param name="focus">Clients know it by the list alone.</param>
    public void Request_136_2(byte type, byte focus, List<uint> bossIds) => Send(Module_136.write_136_2(type, bossIds));
    public void Init()
    {
        foreach (byte type in (ReadOnlySpan<byte>)[1, 7, 6, 3, 5, 4, 9]) Request_136_1(type);
    }

    public void FirstShow() { }
}
