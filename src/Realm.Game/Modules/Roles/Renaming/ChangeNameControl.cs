using System.Globalization;

namespace Realm.Game.Modules.Roles.Renaming;

/// <summary>A new name: the server checks it, the player confirms it, and everybody on the map is told.</summary>
public sealed class ChangeNameControl : BaseControl<ChangeNameControl>
{
    public string curName = "";

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_3_7, Fun_3_7);
        AppNet.main.addCMD(CMD.CMD_3_8, Fun_3_8);
    }

    public void OpenChangeMeNameView() => ChangeNameView.Instance.OpenView(Check, ChangeNameType.role, 0);

    /// <summary>The plates of pets do not follow.</summary>
    public void ResetPetName(PetDisplay pet) { }

    void Check(string name)
    {
        curName = name;
        Ask(Module_3.write_3_8(name), waits: true);
    }

    void Rename() => Ask(Module_3.write_3_7(curName), waits: true);

    void Fun_3_7(INetData data)
    {
        var msg = data.Read<RoleChangeNameMsg_3_7>();
        bool mine = msg.id == MeVo.instance.Id;
        if (!Accepted(msg.code)) return;

        var display = mine ? AppMap.Instance.me : AppMap.Instance.GetPlayer(msg.id.ToString(CultureInfo.InvariantCulture));
        display?.PlayerVo?.Name = msg.newName;
        display?.ResetName(msg.newName);
        if (!mine) return;
        MeVo.instance.Name = msg.newName;
        MeVo.instance.DataUpdate(MeVo.DATA_NAME_CHANGE);
        MessageManager.Show(Word("ChangeNameControl_200"));
        if (ChangeNameView.Instance.IsOpened) ChangeNameView.Instance.CloseView();
    }

    void Fun_3_8(INetData data)
    {
        // Whoever has closed the window meanwhile is not asked any more.
        if (!Accepted(data.Read<RoleCheckChnameMsg_3_8>().code) || !ChangeNameView.Instance.IsOpened) return;
        string name = $"[00aeee]{UILabel.Literal(curName)}[-]";
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChangeNameControl_300", name), ConfirmCommands.OK_CANCEL, Rename);
    }
}
