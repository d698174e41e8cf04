namespace Realm.Game.Modules.Equipment;

/// <summary>Sets a piece beside the one that is worn.</summary>
[Unbuilt]
public class EquiptTipsCompareView : BaseView<EquiptTipsCompareView>;
