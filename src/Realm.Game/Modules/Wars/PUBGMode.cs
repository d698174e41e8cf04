/*
 * Keeps one PUBGBattleInfo that every reader shares and may change.
 */
namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class PUBGMode : BaseMode<PUBGMode>
{
    public PUBGBattleInfo battleInfo { get; } = new();
}

public sealed class PUBGBattleInfo
{
    public int round_;
}
