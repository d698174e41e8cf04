namespace Realm.Game.Modules.Forging;

public sealed class SynthesisTips : BaseView<SynthesisTips>
{
    public Action? closedCallback;
}
