/*
 * Shows one received gift with its giver, goods and charm, and offers to chat or to send flowers
 * back. OpenView with requestdata only sends the request; FlowerControl stores the answer in
 * FlowerMode and then opens the window, which fills itself from there. Both buttons end in
 * CloseView, and that asks FlowerControl for the next unread note.
 */
namespace Realm.Game.Modules.Marriage.Flowers;

/// <summary>The note that comes with flowers, or with eggs. The next one is read when this is put away.</summary>
public sealed class FlowerAlertView : BaseView<FlowerAlertView>
{
    const byte Woman = 2;

    public override string url => "UI/Flower/FlowerReceiveAlert.assetbundle";
    public override ViewType viewType => ViewType.CityView;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool WaitsForMap => true;

    [Child("content")]          UILabel lab_content;
    [Child("name")]             UILabel lab_name;
    [Child("picture")]          UISprite sp_picture;
    [Child("btn_chat")]         Button btn_chat;
    [Child("btn_flower")]       Button btn_flower;
    [Child("btn_flower/label")] UILabel lab_flower;

    public PFlowerRole? data;
    public byte type = (byte)FlowerType.one;
    public bool requsetData;

    /// <param name="requestdata">Asks for a note of this kind; the window comes with the answer.</param>
    public void OpenView(bool requestdata, byte type)
    {
        (requsetData, this.type) = (requestdata, type);
        if (requestdata) FlowerControl.Instance.request6(type);
        else OpenView();
    }

    public override void Init() => (btn_chat.onClick, btn_flower.onClick) = (OnChat, OnFlower);

    public override void HandleAfterOpenView() => ShowNote();

    public override void CloseView()
    {
        // Read before the base closes the window; closing one that was not open must not ask for
        // another note.
        bool wasOpen = IsOpened;
        base.CloseView();
        if (wasOpen) FlowerControl.Instance.ReadNext();
    }

    void ShowNote()
    {
        if (FlowerMode.Instance.ReceiveFlowerMsg is not { } note) return;
        data = note.sender;
        lab_name.SetLiteral(data.name);
        var item = FlowerMode.Instance.getSysFlowerByType(note.type);
        string goods = ColorUtils.GetEquipColor(item?.color ?? 1, $"{item?.name} ×{note.times}");
        // Multiplied as long: 1,000 × 3,000,000 would not fit an int.
        long charm = (long)FlowerMode.Instance.getFlowerCharmValue(note.type, true) * note.times;
        string giver = Word(data.sex == Woman ? "FlowerAlertView_100" : "FlowerAlertView_200"), time = TimeUtil.GetSaidTime(note.presentTime);
        bool isEggs = note.type == (byte)FlowerType.eggs;
        lab_flower.text = Word(isEggs ? "FlowerAlertView_700" : "FlowerAlertView_800");
        // The charm is shown without its sign, so -200 reads as 200; the words for eggs and for
        // flowers differ instead.
        lab_content.text = Word(isEggs ? "FlowerAlertView_500" : "FlowerAlertView_300", time, goods) + "\n\n"
            + Word(isEggs ? "FlowerAlertView_600" : "FlowerAlertView_400", $"[00cc2d]{Math.Abs(charm):N0}[-]", giver);
        sp_picture.SetItemIcon(item?.icon ?? 0);
    }

    void OnChat(SceneObject go)
    {
        // Without a role id there is nobody to talk to, but the note is still put away.
        if (data is { roleId: not 0 }) ChatMode.Instance.requestChatRoleInfo(data.roleId, ChatMode.ForTalk);
        CloseView();
    }

    void OnFlower(SceneObject go)
    {
        if (data is { roleId: not 0 }) FlowerView.Instance.OpenView(data.roleId);
        CloseView();
    }
}
