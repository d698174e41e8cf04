/*
 * Each method packs its arguments with the Module_160 writer of the same number and hands the
 * result to Send; nothing is checked, stored or returned here.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarControl : BaseControl<MiningWarControl>
{
    public void Sen_160_6(ulong targetId, byte isWin) => Send(Module_160.write_160_6(targetId, isWin));
    public void Sen_160_8(ulong targetId, ulong replayId, byte isWin) => Send(Module_160.write_160_8(targetId, replayId, isWin));
    public void Sen_160_17() => Send(Module_160.write_160_17());
    public void Sen_160_14(ulong replayId) => Send(Module_160.write_160_14(replayId));
    public void Sen_160_16(ulong targetId, ulong replayId) => Send(Module_160.write_160_16(targetId, replayId));
}
