namespace Realm.Game.Modules.Bag;

// Marks that few cells show. Each is made when somebody first asks for it: a bag of a hundred plain cells has a thousand objects less.
public sealed partial class ItemContainer : IHiddenChildren
{
    internal static readonly string[] marks =
        [IC_LV_TAG, IC_NOJOB, IC_Right_ICon, IC_BIND, IC_EQUIPNOBIND, IC_ELF, IC_MALLTIPS, IC_STAR, IC_Right_Value, IC_TRANS];

    public UISprite? spriteLevelTag => Part(IC_LV_TAG);
    public UISprite? spriteRIcon => Part(IC_Right_ICon);
    public UISprite? spriteBind => Part(IC_BIND);
    public UISprite? equipNoBind => Part(IC_EQUIPNOBIND);
    public UISprite? ElfTips => Part(IC_ELF);
    public UISprite? MallTips => Part(IC_MALLTIPS);
    public UILabel? labelRLab => Owner.Find(IC_Right_Value)?.Get<UILabel>();
    public UILabel? labelTrans => Owner.Find(IC_TRANS)?.Get<UILabel>();
    public UIGrid? gridStars => Owner.Find(IC_STAR)?.Get<UIGrid>();
    public SceneObject? go_noJob => Owner.Find(IC_NOJOB);

    /// <summary>One that does not exist is hidden already.</summary>
    void ShowMark(string name, bool on) => (on ? Owner.Find(name) : ItemManager.Made(Owner, name))?.SetActive_EX(on);

    SceneObject? IHiddenChildren.Reveal(ReadOnlySpan<char> name)
    {
        foreach (string mark in marks)
            // Before it is set up, a cell has only what its layout brought.
            if (name.SequenceEqual(mark) && ItemManager.Made(Owner, IC_ICON) is { } icon) return ItemManager.Instance.AddMark(Owner, icon, mark, IsGray);
        return null;
    }
}
