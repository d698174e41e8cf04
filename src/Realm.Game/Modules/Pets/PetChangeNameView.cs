/*
 * Takes a new name for the pet handed to OpenView, strips blanks while the player types, and sends
 * the name through PetControl once it is neither empty nor filtered.
 */
namespace Realm.Game.Modules.Pets;

/// <summary>Asks for a pet's new name, over the pet window.</summary>
public sealed class PetChangeNameView : SimpleView
{
    [Child("input")]      UIInput ipt_name;
    [Child("btn_change")] Button btn_change;

    PetVo? vo;

    public override void Init()
    {
        base.Init();
        ipt_name.onChange = LimitSpecialChar;
        btn_change.onClick = _ => Change();
        view!.ClosesOnEscape(Hide, Change);
    }

    public void OpenView(PetVo vo)
    {
        this.vo = vo;
        Show();
        UpdateInfo();
    }

    void UpdateInfo() => ipt_name.value = "";

    /// <summary>Names have no blanks.</summary>
    void LimitSpecialChar(string typed)
    {
        string clean = typed.Replace(" ", "").Replace("\n", "");
        // Assigned only on a difference, so it settles even if the assignment raises onChange
        // again: "a b" becomes "ab", which passes unchanged.
        if (clean != typed) ipt_name.value = clean;
    }

    void Change()
    {
        string name = ipt_name.value;
        if (name.Length == 0) MessageManager.Show(Word("PetChangeNameView_100"));
        else if (ChatView.Instance.ContainsFilterName(name))
        {
            MessageManager.Show(Word("RoleCreateView_700"));
            ipt_name.value = "";
        }
        else if (vo?.pPet is { } pet)
        {
            // Without a pPet record nothing is sent and the window stays open.
            PetControl.Instance.requset11(pet.id, name);
            Hide();
        }
    }
}
