namespace Realm.Game.Modules.Forging;

/// <summary>The one frame that goes from button to button to show which is chosen.</summary>
static class Marks
{
    public static void MarkOn(this SceneObject mark, SceneObject button)
    {
        mark.SetParent(button, keepWorldPlace: false);
        (mark.LocalPosition, mark.Active) = (Vector3.Zero, true);
        // Over the button's ground, below its words.
        mark.SiblingIndex = 1;
    }

    public static void ParkAt(this SceneObject mark, SceneObject root)
    {
        mark.SetParent(root, keepWorldPlace: false);
        mark.Active = false;
    }
}
