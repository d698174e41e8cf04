namespace Realm.Game.Modules.Settings;

/// <summary>The small list of lines that the map window can open.</summary>
[Unbuilt]
public class FenXianView : BaseView<FenXianView>;
