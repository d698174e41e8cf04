namespace Realm.Game.Modules.Forging;

[Unbuilt]
public sealed class SynthesisView : BaseView<SynthesisView>;
