using Realm.Engine.Motion;

namespace Realm.Game.Ui.Helpers;

/// <summary>Ways that several windows take: to the panel that gives an item, and into view.</summary>
public class CommonMode : BaseMode<CommonMode>
{
    public void OpenPanel(int panelId, uint goodsId = 0, GuideSourceItemVO? vo = null) { } // TODO

    /// <summary>The open tween of a window that has none of its own: it fades in.</summary>
    public TweenPlay GetOpenViewAlphaTween(SceneObject gameObject)
    {
        if (gameObject.Get<TweenAlpha>() == null)
            gameObject.Add(new TweenAlpha { Enabled = false, duration = 0.5f, from = 0, to = 1, method = Ease.QuadOut });
        return gameObject.GetOrAdd<TweenPlay>();
    }

    public float GetfloatMinValue(float value) => Math.Max(value, 1);

    /// <summary>Whether an object stands somewhere below another; it is not below itself.</summary>
    public static bool IsChild(SceneObject parent, SceneObject child)
    {
        for (var above = child.Parent; above != null; above = above.Parent)
            if (above == parent) return true;
        return false;
    }
}
