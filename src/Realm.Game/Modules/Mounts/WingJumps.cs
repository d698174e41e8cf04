/*
 * Both jumps call NotYet once Gate accepts their Id; a refusal ends them there.
 */
namespace Realm.Game.Modules.Mounts;

/// <summary>The ways into wings.</summary>
public sealed class WingJumps : Jumps
{
    [Jump(Function.Wings, Function.WingsPage2), Unbuilt]
    void Wings()
    {
        if (Gate(Id)) NotYet();
    }

    [Jump(Function.WingAppearance), Unbuilt]
    void Appearance()
    {
        if (Gate(Id)) NotYet();
    }
}
