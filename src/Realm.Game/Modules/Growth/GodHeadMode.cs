/*
 * Keeps the godhead's star count and two flags as plain fields.
 */
namespace Realm.Game.Modules.Growth;

[Unbuilt]
public class GodHeadMode : BaseMode<GodHeadMode>
{
    public void UpdateUpStarHhhd() { }
    public void UpdateSublimeHhhds() { }
    public bool canSublime, canUpStar;
    public uint CurGodHeadStar;
}
