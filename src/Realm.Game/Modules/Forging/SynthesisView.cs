namespace Realm.Game.Modules.Forging;

public sealed class SynthesisView : BaseView<SynthesisView>;
