namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a mysterious place.</summary>
[Unbuilt]
public class MysteriousPlacesSliderView : BattleNodeView<MysteriousPlacesSliderView>;
