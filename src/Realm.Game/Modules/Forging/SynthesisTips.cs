/*
 * Adds to BaseView only a callback for others to set.
 */
namespace Realm.Game.Modules.Forging;

[Unbuilt]
public sealed class SynthesisTips : BaseView<SynthesisTips>
{
    public Action? closedCallback;
}
