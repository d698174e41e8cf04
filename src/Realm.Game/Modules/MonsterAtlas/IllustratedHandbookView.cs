namespace Realm.Game.Modules.MonsterAtlas;

/// <summary>The monster atlas.</summary>
[Unbuilt]
public class IllustratedHandbookView : BaseView<IllustratedHandbookView>;
