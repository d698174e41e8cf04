namespace Realm.Game.Hud;

/// <summary>Tells who lingers in a gate how to go through it.</summary>
public sealed class TeleportView : BaseView<TeleportView>
{
    const string Pointer = "100341";

    public override bool IsLazyUI => true;

    [Child("mask")]            UISprite mask;
    [Child("node")]            SceneObject node;
    [Child("node/Label")]      public UILabel text;
    [Child("node/effectNode")] EffectSlot effectNode;

    bool showMask;
    int x, y;

    /// <param name="param">The map's scene_tips: on, delay, darken the rest, x, y. Without a place the last one holds.</param>
    public void ShowGuide(uint[] param)
    {
        if (IsOpened) return;
        showMask = param is [_, _, 1, ..];
        if (param is [_, _, _, var right, var up, ..]) (x, y) = ((int)right, (int)up);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        HideNode();
        ShowEffect();
    }

    public void HideNode() => node.Active = mask.Owner.Active = false;

    public void ShowNode()
    {
        node.Active = mask.Owner.Active = true;
        (mask.alpha, node.LocalPosition) = (showMask ? 1 : 0, new(x, y, 0));
    }

    public void ShowEffect()
    {
        ShowNode();
        effectNode.Play(Pointer);
    }
}
