/*
 * Sends the requests about portraits and passes the answers on. Each handler first checks the code
 * with Accepted; 11/4 then writes the worn portrait into MeVo, while 11/5, 11/6 and 11/7 change
 * RoleHeadIconModel, whose listeners redraw. An offer by 11/7 comes without a request from this
 * class.
 */
using System.Globalization;

namespace Realm.Game.Modules.Roles.HeadIcons;

/// <summary>Server traffic of the player's portrait: a chosen one, or a photo.</summary>
[MadeAtFirstUse]
public sealed class RoleHeadIconControl : BaseControl<RoleHeadIconControl>
{
    const uint Approved = 3;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_11_4, Fun_11_4);
        AppNet.main.addCMD(CMD.CMD_11_5, Func_11_5);
        AppNet.main.addCMD(CMD.CMD_11_6, Func_11_6);
        AppNet.main.addCMD(CMD.CMD_11_7, Func_11_7);
    }

    /// <param name="icon">The number of its picture.</param>
    public void RequestUseCustomHeadIcon(uint icon) => Send(Module_11.write_11_4(icon.ToString(CultureInfo.InvariantCulture)));

    public void RequestCustomHeadIconList() => Send(Module_11.write_11_5());
    /// <summary>
    /// The message carries 16 bits, so an id must not exceed 65535.
    /// </summary>
    public void RequestFireCustomHeadIcon(uint customIconId) => Send(Module_11.write_11_6((ushort)customIconId));

    void Fun_11_4(INetData data)
    {
        var msg = data.Read<SettingCustomIconMsg_11_4>();
        MyDebug.Log($"The server answers 11/4 with {msg.code}");
        // An accepted answer that names no portrait leaves the player's own as it is.
        if (!Accepted((int)msg.code) || string.IsNullOrEmpty(msg.customIcon)) return;
        // The player's data must be set before the updates below, because listeners read
        // custom_icon to find the worn head.
        var me = MeVo.instance;
        (me.icon_state, me.custom_icon, me.MyHeadIconPass, me.isShowSq) = (Approved, msg.customIcon, true, false);
        RoleMode.Instance.DataUpdateWithParam(RoleMode.Update_AVATAR_UPLOAD, null);
        RoleMode.Instance.DataUpdate(RoleMode.Update_AVATAR_UPLOAD);
        RoleMode.Instance.DataUpdateWithParam(RoleMode.UPDATE_AVATAR_IMAGE, me.Id.ToString(CultureInfo.InvariantCulture));
    }

    void Func_11_5(INetData data)
    {
        var msg = data.Read<SettingHeadInfoMsg_11_5>();
        if (Accepted((int)msg.code)) RoleHeadIconModel.Instance.UpdateHeadIconInfoList(msg);
    }

    void Func_11_6(INetData data)
    {
        var msg = data.Read<SettingActivationCustomIconMsg_11_6>();
        if (Accepted((int)msg.code)) RoleHeadIconModel.Instance.UpdateFireOKHeadIcon(msg.customIconId);
        else RoleHeadIconModel.Instance.DataUpdate(RoleHeadIconModel.ACTIVATION_REFUSED);
    }

    void Func_11_7(INetData data)
    {
        var msg = data.Read<SettingPushHairMsg_11_7>();
        if (Accepted((int)msg.code)) RoleHeadIconModel.Instance.UpdateCanFireHeadIcon(msg.customIconId);
    }
}
